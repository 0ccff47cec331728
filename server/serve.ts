import { createServer } from "node:http";
import { createServer as createPages, type InlineConfig } from "vite";
import { GameServer } from "./GameServer.ts";
import { listen } from "./listen.ts";
import { Store } from "./Store.ts";

/** Serves the page and the game on one port; 0 takes a free one. `pages` changes how the page is served. */
export async function serve(
  { port, data, host = "127.0.0.1" }: { port: number; data: string; host?: string },
  pages: InlineConfig = {},
) {
  const store = new Store(data);
  const game = new GameServer(store);
  // the page server gets only those sockets that are its own: it lets go of all others
  const sockets = createServer();
  const vite = await createPages({
    appType: "spa",
    ...pages,
    server: { middlewareMode: true, ws: { server: sockets }, ...pages.server },
  });
  const { addresses, close } = await listen(
    game,
    { port, host },
    (request, response) => vite.middlewares(request, response),
    (request, socket, head) => {
      const isPages = /^vite-(hmr|ping)$/.test(request.headers["sec-websocket-protocol"] ?? "");
      return isPages && /^\/(\?|$)/.test(request.url ?? "") && sockets.emit("upgrade", request, socket, head);
    },
  );
  return {
    game,
    address: addresses[0],
    addresses,
    store,
    async close() {
      await vite.close();
      await close();
    },
  };
}
