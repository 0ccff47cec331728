import { expect, test } from "vitest";
import { st_skill_sound } from "../../src/config/battle/st_skill_sound.ts";
import { withLead } from "./mp3.ts";
import { renderSong, type Song } from "./music.ts";
import { songs } from "./songs.ts";
import { hums, sounds } from "./sounds.ts";
import { RATE, renderSound } from "./synth.ts";

const steps = (sound: Float32Array) =>
  Array.from(sound, (value, i) => Math.abs(value - sound[(i + sound.length - 1) % sound.length]));
/** The step from a loop's end to its start, beside the largest one within it. */
const seam = (sound: Float32Array) => {
  const [join, ...within] = steps(sound);
  return { join, within: Math.max(...within.slice(0, RATE)) };
};

test("music goes on past its end as if there were none", () => {
  const song: Song = {
    ...songs.bgm_battle,
    sections: {
      a: { chords: ["D2 D4 F4 A4", "A1 E4 A4 C#5"], lines: { tune: ["D5 - - - - - - -", "A5 - - - - - C#5 -"] } },
    },
    order: [{ section: "a", voices: ["strings", "bass", "brass", "bell"] }],
  };
  for (const channel of renderSong(song)) {
    const { join, within } = seam(channel);
    expect(join).toBeLessThan(within);
    expect(channel.subarray(0, 2000).some(value => Math.abs(value) > 0.01)).toBe(true); // what rang on is heard at the start
  }
});

test.each(Object.keys(hums))("the hum %s has no seam", name => {
  const { join, within } = seam(renderSound(hums[name]));
  expect(join).toBeLessThanOrEqual(within);
});

test("a loop's file holds what comes before its start and after its end", () => {
  const loop = Float32Array.from({ length: RATE }, (_, i) => i);
  const {
    channels: [file],
    loop: [start, end],
  } = withLead([loop]);
  const [from, to] = [Math.round(start * RATE), Math.round(end * RATE)];
  expect(to - from).toBe(loop.length);
  expect([file[from - 1], file[from], file[to - 1], file[to]]).toEqual([RATE - 1, 0, RATE - 1, 0]);
});

test("every cast that is heard has its sound, and none of them crackles", () => {
  const named = Object.values(st_skill_sound)
    .map(row => `${row.shoot_sound_effect}`)
    .filter(name => name !== "0");
  expect(named.filter(name => !sounds[name])).toEqual([]);
  for (const name of ["button", "boss", "1013", "dead_1", "explode_6007"]) {
    const sound = renderSound(sounds[name]);
    expect(Math.max(...sound.map(Math.abs)), name).toBeLessThan(0.9);
    expect(Math.abs(sound.at(-1)!), name).toBeLessThan(0.01);
  }
});
