import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { GameServer } from "./GameServer.ts";
import { Store } from "./Store.ts";
import { settings } from "./settings.ts";

/** The game server without the page, for pages that are served from elsewhere. */
process.env.TZ = settings.timeZone;
const game = new GameServer(new Store(settings.data));
const http = createServer((request, response) => {
  if (!game.answer(request, response)) response.writeHead(404).end();
});
game.attach(http);
http.listen(settings.port);
await once(http, "listening");
console.log(`Quarnel's server listens on port ${(http.address() as AddressInfo).port}`);
