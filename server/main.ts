import { launch } from "./launch.ts";
import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

/** The page and the game. */
await launch(async () => {
  const { addresses } = await serve(settings, { logLevel: "warn" });
  return `Quarnel is ready: ${addresses.map(address => `${address}/`).join(" or ")}`;
});
