import { createServer } from "node:http";
import { createServer as createVite } from "vite";
import { GameServer } from "./GameServer.ts";
import { Store } from "./Store.ts";
import { settings } from "./settings.ts";

/** Plays the game: the page and the game server on one port. */
const game = new GameServer(new Store(settings.data));
const http = createServer((request, response) => {
  if (!game.answer(request, response)) vite.middlewares(request, response);
});
const vite = await createVite({ server: { middlewareMode: true, hmr: { server: http } }, appType: "spa" });
game.attach(http);
http.listen(settings.port, () => console.log(`Quarnel is ready: http://localhost:${settings.port}/`));
