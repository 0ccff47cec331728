import { GameServer } from "./GameServer.ts";
import { listen } from "./listen.ts";
import { pages } from "./pages.ts";
import { Store } from "./Store.ts";

/** Serves a folder with the built page, and the game, on one port; 0 takes a free one. */
export async function serve({ port, data, host }: { port: number; data: string; host: string }, folder: string) {
  const store = new Store(data);
  const game = new GameServer(store);
  return { game, store, ...(await listen(game, { port, host }, pages(folder))) };
}
