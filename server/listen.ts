import { createServer, type RequestListener } from "node:http";
import { type AddressInfo, isIPv6, type Socket } from "node:net";
import { networkInterfaces } from "node:os";
import type { GameServer } from "./GameServer.ts";

const nothing: RequestListener = (_, response) => response.writeHead(404).end();

/** Questions that may wait on one line for the answer to the first: a page has some hundred files, and a phone six lines. */
const AHEAD = 20;

/** iPhones ask on before the answer is there. What they ask for is opened in its turn: until then the line may break. */
function inTurn(answer: RequestListener): RequestListener {
  const lines = new WeakMap<Socket, (() => void)[]>();
  return (request, response) => {
    const waiting = lines.get(request.socket) ?? [];
    lines.set(request.socket, waiting);
    response.once("close", () => waiting.shift()?.());
    if (response.socket) answer(request, response);
    else if (waiting.push(() => response.socket && answer(request, response)) > AHEAD) request.destroy();
  };
}

/** Opens a port for the game; 0 takes a free one. `pages` takes what isn't asked of the game. */
export async function listen(
  game: Pick<GameServer, "answer" | "attach" | "close">,
  { port, host }: { port: number; host: string },
  pages = nothing,
) {
  const answer: RequestListener = (request, response) => {
    request.url = readAddress(request.url!);
    if (!request.url?.startsWith("/")) response.writeHead(400).end("Bad Request");
    else if (!game.answer(request, response)) pages(request, response);
  };
  const http = createServer(inTurn(answer));
  game.attach(http);
  await new Promise<void>((ready, failed) => http.once("error", failed).listen(port, host, ready));
  const { port: open, address } = http.address() as AddressInfo;
  return {
    port: open,
    addresses: namesOf(address).map(name => `http://${isIPv6(name) ? `[${name}]` : name}:${open}`),
    async close() {
      http.closeAllConnections();
      http.close();
      await game.close();
    },
  };
}

/** What follows the host in an address, which some name and most leave out. Nothing when it can't be read. */
function readAddress(address: string) {
  try {
    const { pathname, search } = new URL(address.replace(/^\/+/, "/"), "http://localhost");
    decodeURIComponent(pathname);
    return pathname + search;
  } catch {}
}

/** Where players reach this machine when it listens on an address. Under a name of its own nobody could log in. */
function namesOf(address: string) {
  if (["127.0.0.1", "::1"].includes(address)) return ["localhost"];
  if (address !== "0.0.0.0" && address !== "::") return [address];
  const networks = Object.values(networkInterfaces()).flatMap(addresses => addresses ?? []);
  return ["localhost", ...networks.filter(one => one.family === "IPv4" && !one.internal).map(one => one.address)];
}
