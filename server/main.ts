import { launch } from "./launch.ts";
import { serve } from "./serve.ts";
import { settings } from "./settings.ts";

/** The page, as `tools/build.ts` has left it in `dist` or another folder, and the game. */
const [folder = "dist"] = process.argv.slice(2);
await launch(async () => {
  const { game, addresses } = await serve(settings, folder);
  return { game, ready: `Quarnel is ready: ${addresses.map(address => `${address}/`).join(" or ")}` };
});
