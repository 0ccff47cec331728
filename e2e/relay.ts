import { once } from "node:events";
import { type AddressInfo, connect, createServer, type Socket } from "node:net";

/** Stands between phones and the server, as networks do: all lines go through it, and it can break them at once. */
export class Relay {
  private readonly lines = new Set<Socket>();
  /** While there is no network, whoever asks for a new line waits. */
  private network = Promise.resolve();
  private readonly server = createServer(async phone => {
    this.keep(phone);
    await this.network;
    const server = this.keep(connect(this.port, "localhost"));
    phone.pipe(server).pipe(phone);
    phone.once("close", () => server.destroy());
    server.once("close", () => phone.destroy());
  });

  private constructor(private readonly port: number) {}

  static async before(address: string) {
    const relay = new Relay(Number(new URL(address).port));
    await once(relay.server.listen(0, "localhost"), "listening");
    return relay;
  }

  get address() {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  private keep(line: Socket) {
    line.on("error", () => line.destroy()).once("close", () => this.lines.delete(line));
    this.lines.add(line);
    return line;
  }

  /** Breaks all lines. Returns what brings the network back. */
  break() {
    let mend = () => {};
    this.network = new Promise(done => {
      mend = done;
    });
    for (const line of this.lines) line.destroy();
    return mend;
  }

  /** Lets nothing through any more, and says so to nobody, until there are new lines. */
  hush() {
    for (const line of this.lines) line.unpipe().resume();
  }

  close() {
    this.server.close();
    for (const line of this.lines) line.destroy();
  }
}
