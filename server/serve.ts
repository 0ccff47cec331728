import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { createServer as createPages, type InlineConfig } from "vite";
import { GameServer } from "./GameServer.ts";
import { Store } from "./Store.ts";

/** Serves the page and the game on one port; 0 takes a free one. `pages` changes how the page is served. */
export async function serve({ port, data }: { port: number; data: string }, pages: InlineConfig = {}) {
  const store = new Store(data);
  const game = new GameServer(store);
  const http = createServer((request, response) => {
    if (!game.answer(request, response)) vite.middlewares(request, response);
  });
  const vite = await createPages({
    appType: "spa",
    ...pages,
    server: { middlewareMode: true, ws: { server: http }, ...pages.server },
  });
  game.attach(http);
  await new Promise<void>((ready, failed) => http.once("error", failed).listen(port, ready));
  return {
    address: `http://localhost:${(http.address() as AddressInfo).port}`,
    store,
    async close() {
      http.closeAllConnections();
      http.close();
      await vite.close();
      await store.close();
    },
  };
}
