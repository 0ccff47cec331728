import { type IncomingMessage, type Server, ServerResponse } from "node:http";
import type { Socket } from "node:net";
import type { Limits } from "./limits.ts";

/** Takes a socket that wants to speak another protocol than HTTP. False when it isn't wanted. */
type Upgrade = (request: IncomingMessage, socket: Socket, head: Buffer) => boolean;

/** Owns every socket of a web server, from its first byte to its last: none can fail unheard, or stay for nothing. */
export class Sockets {
  /** Those on which nobody plays. The oldest stands first. */
  private readonly strangers = new Set<Socket>();

  constructor(private readonly limits: Limits) {}

  own(http: Server, upgrade: Upgrade) {
    http.maxConnections = this.limits.sockets;
    http.timeout = 1000 * this.limits.silence;
    http.on("connection", (socket: Socket) => {
      socket.on("error", () => socket.destroy());
      socket.on("close", () => this.strangers.delete(socket));
      this.addStranger(socket);
    });
    http.on("upgrade", (request, socket: Socket, head) => {
      if (request.headers.upgrade?.toLowerCase() !== "websocket") answerPlainly(http, request, socket);
      else if (!upgrade(request, socket, head)) turnAway(socket, "404 Not Found");
    });
  }

  /** Nobody plays on this socket, or nobody does any more. When there are too many, the oldest gives way. */
  addStranger(socket: Socket) {
    if (socket.destroyed) return;
    this.strangers.add(socket);
    if (this.strangers.size <= this.limits.strangers) return;
    const [oldest] = this.strangers;
    this.strangers.delete(oldest);
    oldest.destroy();
  }

  /** Somebody plays on this socket. */
  removeStranger(socket: Socket) {
    this.strangers.delete(socket);
  }
}

function turnAway(socket: Socket, status: string) {
  socket.once("finish", () => socket.destroy());
  socket.end(`HTTP/1.1 ${status}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`);
}

/** Whoever would rather speak another protocol, such as HTTP/2, gets their answer in this one. */
function answerPlainly(http: Server, request: IncomingMessage, socket: Socket) {
  const response = new ServerResponse(request);
  try {
    response.assignSocket(socket);
  } catch {
    return socket.destroy(); // an earlier answer is still on its way
  }
  response.shouldKeepAlive = false;
  // the web server has let go of the socket, and hears none of it
  socket.on("drain", () => response.emit("drain"));
  socket.on("timeout", () => socket.destroy());
  response.once("finish", () => {
    response.detachSocket(socket);
    socket.once("finish", () => socket.destroy());
    socket.end();
  });
  http.emit("request", request, response);
}
