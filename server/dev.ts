import { launch } from "./launch.ts";
import { serveLive } from "./live.ts";
import { settings } from "./settings.ts";

/** The page and the game for those who build them. */
await launch(async () => {
  const { game, addresses } = await serveLive(settings, { logLevel: "warn" });
  return { game, ready: `Quarnel is live: ${addresses.map(address => `${address}/`).join(" or ")}` };
});
