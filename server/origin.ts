import type { IncomingMessage, Server } from "node:http";
import { type AddressInfo, BlockList, isIP, isIPv6 } from "node:net";
import { hostname, networkInterfaces } from "node:os";
import { settings } from "./settings.ts";

const familyOf = (address: string) => (isIPv6(address) ? "ipv6" : "ipv4");

/** What only this very machine reaches. */
function ownAddresses() {
  const own = new BlockList();
  own.addSubnet("127.0.0.0", 8);
  own.addAddress("::1", "ipv6");
  return own;
}

/** Whether nobody but this very machine reaches a web server. */
export function isAtHome(http: Server) {
  const { address = "" } = (http.address() ?? {}) as Partial<AddressInfo>;
  return isIP(address) > 0 && ownAddresses().check(address, familyOf(address));
}

/** Whether somebody is on this very machine or, where the server allows it, in one of its networks. */
function isNear(address: string) {
  const near = ownAddresses();
  const networks = settings.localNetwork ? Object.values(networkInterfaces()).flat() : [];
  for (const own of networks)
    if (own?.cidr) near.addSubnet(own.address, Number(own.cidr.split("/")[1]), familyOf(own.address));
  return near.check(address, familyOf(address));
}

/** What a proxy adds to the requests that it hands on: whoever asks then isn't the one who is connected. */
const forwarding = /^(forwarded|via|(x|cf|true|fastly)-(forwarded|original|real|client|cluster|connecting).*)$/;

const [machine] = hostname().toLowerCase().split(".");

/** A name that the whole internet shares may lead anywhere, also to this machine, for a page that wants to get in. */
const isOwnName = (host: string) =>
  isIP(host.replace(/^\[|\]$/g, "")) > 0 ||
  /^(.+\.)?localhost$/i.test(host) ||
  [machine, `${machine}.local`].includes(host.toLowerCase());

/**
 * Whether somebody may log in with nothing but a name. They have to be connected directly, from this very machine or,
 * when the server allows it, from its network; and a page that asks for them must have come from this server.
 */
export function needsNoCredential({ socket, headers }: IncomingMessage) {
  const { host = "", origin = `http://${host}` } = headers;
  return (
    isNear((socket.remoteAddress ?? "").split("%")[0]) &&
    !Object.keys(headers).some(name => forwarding.test(name)) &&
    isOwnName(host.replace(/:\d+$/, "")) &&
    origin === `http://${host}`
  );
}

/** Where the game is for whoever asks: a page that came by https can't open anything less safe. */
export function socketAddress({ headers }: IncomingMessage, path: string) {
  const first = (name: string) =>
    String(headers[name] ?? "")
      .split(",")[0]
      .trim();
  const isSafe =
    first("x-forwarded-proto") === "https" ||
    /proto="?https/i.test(first("forwarded")) ||
    [headers.origin, headers.referer].some(page => page?.startsWith("https:"));
  return `${isSafe ? "wss" : "ws"}://${first("x-forwarded-host") || headers.host}${path}`;
}
