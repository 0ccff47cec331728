import { once } from "node:events";
import { type AddressInfo, connect, createServer, type Socket } from "node:net";
import { setTimeout as wait } from "node:timers/promises";

/** Stands between phones and the server, as networks do: all lines go through it, and it can break, silence and refuse them. */
export class Relay {
  /** Milliseconds from a question to its answer. To open a line takes as long once more. */
  delay = 0;
  /** While there is no network, or only one way, what is on its way waits. */
  private readonly ways = { up: Promise.resolve(), down: Promise.resolve() };
  private readonly lines = new Set<Socket>();
  private isRefusing = false;

  private readonly server = createServer(phone => {
    if (this.isRefusing) return void phone.on("error", () => {}).resetAndDestroy();
    const server = connect(this.port, "localhost");
    const opened = wait(this.delay);
    this.carry(phone, "up", server, opened);
    this.carry(server, "down", phone, opened);
  });

  /** `port`: where new lines lead. */
  private constructor(public port: number) {}

  static async before(address: string) {
    const relay = new Relay(Number(new URL(address).port));
    await once(relay.server.listen(0, "localhost"), "listening");
    return relay;
  }

  get address() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  /** What one end has said before it hung up still arrives at the other. */
  private carry(from: Socket, way: keyof Relay["ways"], to: Socket, opened: Promise<void>) {
    let last: Promise<unknown> = opened;
    const send = (arrive: () => unknown) => {
      const travel = opened.then(() => wait(this.delay / 2));
      last = last
        .then(() => travel)
        .then(() => this.ways[way])
        .then(arrive);
    };
    this.lines.add(from);
    from.on("error", () => from.destroy()).on("data", piece => send(() => to.write(piece)));
    from.once("close", () => this.lines.delete(from) && send(() => to.end()));
  }

  /** Holds up whatever goes one way, or both. Returns what lets it go on. */
  hold(...ways: (keyof Relay["ways"])[]) {
    let release = () => {};
    const free = new Promise<void>(done => {
      release = done;
    });
    for (const way of ways) this.ways[way] = free;
    return release;
  }

  /** Breaks all lines. Returns what brings the network back. */
  break() {
    for (const line of this.lines) line.destroy();
    return this.hold("up", "down");
  }

  /** Breaks all lines, and lets nobody have a new one. Returns what ends it. */
  refuse() {
    this.break()();
    this.isRefusing = true;
    return () => {
      this.isRefusing = false;
    };
  }

  /** Lets nothing through any more, and says so to nobody, until there are new lines. */
  hush() {
    for (const line of this.lines) line.removeAllListeners("data").resume();
  }

  close() {
    this.server.close();
    for (const line of this.lines) line.destroy();
  }
}
