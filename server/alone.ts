import { GameServer } from "./GameServer.ts";
import { launch } from "./launch.ts";
import { listen } from "./listen.ts";
import { Store } from "./Store.ts";
import { settings } from "./settings.ts";

/** The game server without the page, for pages that are served from elsewhere. */
await launch(async () => {
  const game = new GameServer(new Store(settings.data));
  const { port } = await listen(game, settings);
  return { game, ready: `Quarnel's server listens on port ${port}` };
});
