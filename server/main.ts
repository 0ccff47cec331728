import { launch } from "./launch.ts";
import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

// the page has tools for developers where the server obeys them
if (settings.development) process.env.VITE_BUILD_TYPE ??= "1";

/** The page and the game. */
await launch(async () => {
  const { game, addresses } = await serve(settings, { logLevel: "warn" });
  return { game, ready: `Quarnel is ready: ${addresses.map(address => `${address}/`).join(" or ")}` };
});
