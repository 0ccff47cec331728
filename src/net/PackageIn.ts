import { type DescMessage, fromBinary, type MessageShape } from "@bufbuild/protobuf";
import { ErrInfo } from "../proto/ErrInfo.ts";
import type { GameCmd } from "../proto/GameCmd.ts";

/** Where a received frame stands in a message that the server had to split. */
export const Split = { whole: 0, part: 1, last: 2 };

/** One received frame: a reply, under the command of its request, or a push. */
export class PackageIn {
  private constructor(
    readonly rpcName: GameCmd,
    readonly error: ErrInfo,
    readonly ext: number,
    public content: Uint8Array,
  ) {}

  /** Null when the frame breaks off before its stated end. */
  static parse(bytes: Uint8Array): PackageIn | null {
    if (bytes.length < 8 || bytes.length === 9) return null;
    const header = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
    const [command, length, error, ext] = [0, 2, 4, 6].map(at => header.getUint16(at, true));
    // Only a frame with more than the first 8 bytes has a sequence number, at 8, and a body.
    const body = bytes.length > 8 ? bytes.subarray(10, 10 + length) : new Uint8Array();
    if (bytes.length > 8 && body.length < length) return null;
    return new PackageIn(command, error, ext, body);
  }

  get cmd() {
    return this.rpcName;
  }

  get isSuccess() {
    return this.error === ErrInfo.SUCCESS;
  }

  /** Joins the next part of a split message. */
  addContent(more: Uint8Array) {
    const joined = new Uint8Array(this.content.length + more.length);
    joined.set(this.content);
    joined.set(more, this.content.length);
    this.content = joined;
  }

  /**
   * The body as a message, decoded afresh at every call. An empty body is a message of defaults. What only a newer server
   * knows is left out: records couldn't be compared with it.
   */
  getProtoFormatData<M extends DescMessage>(message: M): MessageShape<M> {
    return fromBinary(message, this.content, { readUnknownFields: false });
  }
}
