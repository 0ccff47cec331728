/**
 * Prints how long and how loud every sound is, also from a phone's speaker, the loudest first. See loudness.ts
 * for the unit.
 *
 * Usage: npx tsx assets/sound/show-levels.ts [part of the names]
 */
import { loudness, loudnessOnPhone } from "./loudness.ts";
import { renderSong } from "./music.ts";
import { songs } from "./songs.ts";
import { hums, sounds } from "./sounds.ts";
import { RATE, renderSound } from "./synth.ts";

const [part = ""] = process.argv.slice(2);
const all: [string, () => Float32Array[]][] = [
  ...Object.entries({ ...sounds, ...hums }).map(([name, recipe]): [string, () => Float32Array[]] => [
    name,
    () => [renderSound(recipe)],
  ]),
  ...Object.entries(songs).map(([name, song]): [string, () => Float32Array[]] => [name, () => renderSong(song)]),
];
const rows = all
  .filter(([name]) => name.includes(part))
  .map(([name, render]) => {
    const channels = render();
    const peak = Math.max(
      ...channels.map(channel => channel.reduce((most, value) => Math.max(most, Math.abs(value)), 0)),
    );
    return {
      name,
      seconds: (channels[0].length / RATE).toFixed(2),
      peak: peak.toFixed(2),
      loudness: loudness(channels, RATE).toFixed(1),
      onPhone: loudnessOnPhone(channels, RATE).toFixed(1),
    };
  })
  .sort((one, other) => Number(other.loudness) - Number(one.loudness));
console.table(rows);
