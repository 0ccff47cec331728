import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

process.env.TZ = settings.timeZone;
try {
  const { address } = await serve(settings, { logLevel: "warn" });
  console.log(`Quarnel is ready: ${address}/`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== "EADDRINUSE") throw error;
  const { port } = settings;
  console.error(`Port ${port} is in use. Does the game run already? Another port: PORT=${port + 1} npm start`);
  process.exit(1);
}
