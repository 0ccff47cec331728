import { create, type DescMessage, type DescMethodUnary, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import { log } from "../core/log.ts";
import { commandOf, type GameCmd } from "../proto/GameCmd.ts";

const headerLength = 6;
/** Credentials: never written to the log. */
const secrets = new Set(["passcode", "token", "magic", "ext"]);

/** One request as it goes over the wire: command, body length and sequence number as 16 bits each, then the body. */
export class PackageOut {
  /** The sequence number given last. It counts on for the whole run; the wire carries its low 16 bits. */
  static packNo = 0;

  private constructor(
    readonly rpcName: GameCmd,
    readonly buffer: Uint8Array<ArrayBuffer>,
  ) {}

  /** A request that may have to be sent again takes a number of its own (`++PackageOut.packNo`) and keeps it. */
  static pack<M extends DescMessage>(method: DescMethodUnary<M>, fields: MessageInitShape<M>, sequence = 0) {
    const command = commandOf(method);
    const number = sequence || ++PackageOut.packNo;
    log(
      "PackageOut.pack",
      command,
      JSON.stringify(fields, (key, value) => (secrets.has(key) ? undefined : value)),
      number,
    );
    return PackageOut.writeData(command, toBinary(method.input, create(method.input, fields)), number);
  }

  static writeData(command: GameCmd, body: Uint8Array, sequence: number) {
    const buffer = new Uint8Array(headerLength + body.length);
    const header = new DataView(buffer.buffer);
    header.setUint16(0, command, true);
    header.setUint16(2, body.length, true);
    header.setUint16(4, sequence, true);
    buffer.set(body, headerLength);
    return new PackageOut(command, buffer);
  }

  /** The header can't state a longer body. */
  get isTooLong() {
    return this.buffer.length - headerLength > 0xffff;
  }
}
