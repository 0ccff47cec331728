import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

process.env.TZ = settings.timeZone;
const { address } = await serve(settings);
console.log(`Quarnel is ready: ${address}/`);
