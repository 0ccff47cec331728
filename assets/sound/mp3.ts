import { createMp3Encoder } from "wasm-media-encoders";
import { RATE } from "./synth.ts";

/** Before and after a loop lies what follows it anyway, so that the silence which MP3 adds is never heard. */
const LEAD = 0.25;

/** Encodes one channel or two; kilobits a second. */
export async function encode(channels: Float32Array[], bitrate: 64 | 96): Promise<Buffer> {
  const encoder = await createMp3Encoder();
  // without the output's rate the encoder would lower it
  encoder.configure({ sampleRate: RATE, outputSampleRate: RATE, channels: channels.length as 1 | 2, bitrate });
  const parts: Buffer[] = [];
  for (let i = 0; i < channels[0].length; i += RATE)
    parts.push(Buffer.from(encoder.encode(channels.map(channel => channel.subarray(i, i + RATE)))));
  parts.push(Buffer.from(encoder.finalize()));
  return Buffer.concat(parts);
}

/** A loop with its surroundings, and the seconds between which it is to be repeated. */
export function withLead(channels: Float32Array[]): { channels: Float32Array[]; loop: [start: number, end: number] } {
  const lead = Math.round(LEAD * RATE);
  const { length } = channels[0];
  return {
    channels: channels.map(channel =>
      Float32Array.from({ length: length + 2 * lead }, (_, i) => channel[(i - lead + length) % length]),
    ),
    loop: [lead / RATE, (lead + length) / RATE],
  };
}
