import { createServer as createHttp, type IncomingMessage, type Server } from "node:http";
import type { Socket } from "node:net";
import { createServer, createServerModuleRunner, type InlineConfig } from "vite";
import type { GameServer } from "./GameServer.ts";
import { listen } from "./listen.ts";

/** Files that are saved together are followed once. */
const MOMENT = 100;

/**
 * Serves the page and the game straight from the sources, and follows their changes. The page is loaded anew; the game
 * begins anew behind its port, and whoever plays comes back by the game's own reconnection.
 */
export async function serveLive(
  { port, data, host }: { port: number; data: string; host: string },
  { plugins = [], ...config }: InlineConfig = {},
) {
  let changed: NodeJS.Timeout | undefined;
  let changes = 0;
  const follow = {
    name: "live-game",
    hotUpdate(this: { environment: { name: string } }, { modules }: { modules: readonly object[] }) {
      if (this.environment.name !== "ssr" || !modules.length) return;
      changes++;
      clearTimeout(changed);
      changed = setTimeout(renew, MOMENT);
    },
  };
  // two servers without a port: each is handed the sockets that are its own
  const pageLine = createHttp();
  const pages = await createServer({
    ...config,
    plugins: [follow, plugins],
    server: { middlewareMode: true, ws: { server: pageLine } },
  });
  const sources = createServerModuleRunner(pages.environments.ssr, { hmr: false });
  const load = async () => ({
    ...(await sources.import<typeof import("./GameServer.ts")>("/server/GameServer.ts")),
    ...(await sources.import<typeof import("./Store.ts")>("/server/Store.ts")),
    ...(await sources.import<typeof import("./battles/Referees.ts")>("/server/battles/Referees.ts")),
  });

  let entrance: Server;
  const begin = ({ GameServer, Store, referees }: Awaited<ReturnType<typeof load>>) => {
    // who would rather speak another protocol is answered like all others
    const line = createHttp((...asked) => entrance.emit("request", ...asked));
    const game = new GameServer(new Store(data));
    game.attach(line);
    const end = async () => {
      await game.close();
      referees.rest();
    };
    return { game, line, end };
  };
  let now = begin(await load());
  /** While one game ends and the next begins, sockets wait. */
  let ready = Promise.resolve();
  function renew() {
    ready = ready
      .then(async () => {
        const seen = changes;
        sources.clearCache();
        const next = await load(); // what can't be loaded leaves the game as it is
        if (changes !== seen) return; // it may be half old and half new, and is loaded once more
        await now.end();
        now = begin(next);
      })
      .catch(console.error);
  }

  const front = {
    answer: (...asked: Parameters<GameServer["answer"]>) => now.game.answer(...asked),
    attach(http: Server) {
      entrance = http;
      http.on("upgrade", async (request: IncomingMessage, socket: Socket, head: Buffer) => {
        socket.on("error", () => socket.destroy());
        const isPages = /^vite-(hmr|ping) \/(\?|$)/.test(`${request.headers["sec-websocket-protocol"]} ${request.url}`);
        if (!isPages) await ready;
        (isPages ? pageLine : now.line).emit("upgrade", request, socket, head);
      });
    },
    async close() {
      clearTimeout(changed);
      await pages.close();
      await now.end();
    },
  };
  const open = await listen(front, { port, host }, pages.middlewares);
  return { ...open, pages, game: { notify: (text: string) => now.game.notify(text) } };
}
