import type { ErrInfo } from "../src/proto/ErrInfo.ts";
import type { GameCmd } from "../src/proto/GameCmd.ts";

/** What a client asks: command, body length and sequence number as 16 bits each, then the body. */
export interface Request {
  command: GameCmd;
  sequence: number;
  body: Uint8Array;
  /** The stated length isn't the real one. */
  broken: boolean;
}

const longestBody = 0xffff;
const whole = 0;
const part = 1;
const lastPart = 2;

/** Null when not even the header is there. */
export function readRequest(frame: Uint8Array): Request | null {
  if (frame.length < 6) return null;
  const header = new DataView(frame.buffer, frame.byteOffset, 6);
  const body = frame.subarray(6);
  return {
    command: header.getUint16(0, true),
    sequence: header.getUint16(4, true),
    body,
    broken: header.getUint16(2, true) !== body.length,
  };
}

/** A reply or push as frames: a body that doesn't fit into one is split. */
export function writeFrames(command: GameCmd, error: ErrInfo, sequence: number, body: Uint8Array): Uint8Array[] {
  const frames: Uint8Array[] = [];
  const count = Math.max(1, Math.ceil(body.length / longestBody));
  for (let i = 0; i < count; i++) {
    const piece = body.subarray(i * longestBody, (i + 1) * longestBody);
    const frame = new Uint8Array(10 + piece.length);
    const marker = count === 1 ? whole : i < count - 1 ? part : lastPart;
    new Uint16Array(frame.buffer, 0, 5).set([command, piece.length, error, marker, sequence]);
    frame.set(piece, 10);
    frames.push(frame);
  }
  return frames;
}
