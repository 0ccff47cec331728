import { launch } from "./launch.ts";
import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

/** The page, as `tools/build.ts` has left it, and the game. */
await launch(async () => {
  const { game, addresses } = await serve(settings, "dist");
  return { game, ready: `Quarnel is ready: ${addresses.map(address => `${address}/`).join(" or ")}` };
});
