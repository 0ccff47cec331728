import { StoreProblem } from "./Store.ts";
import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

process.env.TZ = settings.timeZone;
try {
  Intl.DateTimeFormat("en", { timeZone: settings.timeZone }); // an unknown time zone would pass for UTC
  const { address } = await serve(settings, { logLevel: "warn" });
  console.log(`Quarnel is ready: ${address}/`);
} catch (error) {
  const { port } = settings;
  const { code } = error as NodeJS.ErrnoException;
  if (code === "EADDRINUSE")
    console.error(`Port ${port} is in use by something else. Another port: PORT=${port + 1} npm start`);
  else if (code === "ERR_SOCKET_BAD_PORT") console.error("PORT must be a number from 0 to 65535.");
  else if (error instanceof RangeError) console.error(`QUARNEL_TIME_ZONE: ${error.message}`);
  else if (error instanceof StoreProblem) console.error(error.message);
  else throw error;
  process.exit(1);
}
