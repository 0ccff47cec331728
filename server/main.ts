import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

const { address } = await serve(settings);
console.log(`Quarnel is ready: ${address}/`);
