import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { create, type DescMessage, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import { type WebSocket, WebSocketServer } from "ws";
import { GameCmd } from "../proto/GameCmd.ts";

interface Request {
  command: GameCmd;
  sequence: number;
  body: Uint8Array;
}

/** One frame as a server writes it. */
export function frame(command: number, body: Uint8Array = new Uint8Array(), { error = 0, ext = 0, sequence = 1 } = {}) {
  const bytes = new Uint8Array(10 + body.length);
  const header = new DataView(bytes.buffer);
  [command, body.length, error, ext, sequence].forEach((value, i) => {
    header.setUint16(2 * i, value, true);
  });
  bytes.set(body, 10);
  return bytes;
}

/** A gateway and a game server for tests: a real socket that says what the test tells it to. */
export async function fakeServer() {
  /** A request without an answer here gets an empty one; null is silence. */
  const answers = new Map<GameCmd, ((request: Request) => Uint8Array | null) | Uint8Array | null>();
  const requests: Request[] = [];
  const sockets = new Set<WebSocket>();
  const http = createServer(({ url = "" }, response) => {
    const page = server.pages.get(url.split("?")[0]);
    if (page !== undefined) return response.end(page);
    server.gates++;
    response.statusCode = server.gateStatus;
    response.end(server.gate);
  });
  await new Promise<void>(done => http.listen(0, "127.0.0.1", done));
  const { port } = http.address() as AddressInfo;

  const server = {
    origin: `http://127.0.0.1:${port}`,
    gate: JSON.stringify({ ret: 0, data: `ws://127.0.0.1:${port}/` }),
    gateStatus: 200,
    /** What else can be asked for, by path. */
    pages: new Map<string, string>(),
    /** How often the gateway was asked. */
    gates: 0,
    answers,
    requests,
    /** The commands that came, without heartbeats. */
    get commands() {
      return requests.map(({ command }) => GameCmd[command]).filter(name => name !== "HeartCmd");
    },
    reply<M extends DescMessage>(command: GameCmd, message: M, fields: MessageInitShape<M>) {
      answers.set(command, frame(command, toBinary(message, create(message, fields))));
    },
    refuse(command: GameCmd, error: number) {
      answers.set(command, frame(command, undefined, { error }));
    },
    send(bytes: Uint8Array) {
      for (const socket of sockets) socket.send(bytes);
    },
    push<M extends DescMessage>(command: GameCmd, message: M, fields: MessageInitShape<M>) {
      server.send(frame(command, toBinary(message, create(message, fields))));
    },
    drop() {
      for (const socket of sockets) socket.terminate();
    },
    async close() {
      server.drop();
      webSockets.close();
      http.closeAllConnections();
      await new Promise(done => http.close(done));
    },
  };

  const webSockets = new WebSocketServer({ server: http });
  webSockets.on("connection", socket => {
    sockets.add(socket);
    socket.on("close", () => sockets.delete(socket));
    socket.on("message", (data: Buffer) => {
      const command = data.readInt16LE(0);
      const request = { command, sequence: data.readUInt16LE(4), body: new Uint8Array(data.subarray(6)) };
      requests.push(request);
      const answer = answers.get(command);
      const reply = typeof answer === "function" ? answer(request) : answer;
      if (reply !== null && socket.readyState === socket.OPEN) socket.send(reply ?? frame(command));
    });
  });
  return server;
}
