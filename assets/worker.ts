import { createHash } from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { writeAtlas } from "./pictures/atlas.ts";
import { sets } from "./pictures/sets.ts";
import { encode, withLead } from "./sound/mp3.ts";
import { renderSong } from "./sound/music.ts";
import { songs } from "./sound/songs.ts";
import { hums, sounds } from "./sound/sounds.ts";
import { renderSound } from "./sound/synth.ts";

export interface Job {
  kind: "atlas" | "sound";
  name: string;
}
export interface Task {
  job: Job;
  folder: string;
  /** What is there already. */
  before?: Product;
}
export interface Product {
  /** A hash of everything that decides how it comes out. */
  recipe: string;
  files: string[];
  /** Names of the pictures in an atlas. */
  pictures?: string[];
  /** Seconds between which a sound repeats. */
  loop?: readonly [start: number, end: number];
}

for (const end of ["disconnect", "error"]) process.on(end, () => process.exit()); // nobody takes the answer any more
process.on("message", async (task: Task) => process.send!(await make(task).catch((error: Error) => error)));

async function make({ job, folder, before }: Task) {
  mkdirSync(join(folder, job.kind), { recursive: true });
  return (job.kind === "atlas" ? makeAtlas : makeSound)(job.name, folder, before);
}

/** What the products of a kind are made with. */
const tools = (...files: string[]) => files.map(file => readFileSync(new URL(`./${file}.ts`, import.meta.url), "utf8"));
const [press, instruments] = [
  tools("pictures/picture", "pictures/atlas"),
  tools("sound/synth", "sound/loudness", "sound/music", "sound/mp3"),
];

async function makeAtlas(name: string, folder: string, before?: Product): Promise<Product> {
  const set = sets[name]();
  const recipe = hashOf([
    { ...set, pictures: set.pictures.map(picture => ({ ...picture, draw: picture.draw() })) },
    press,
  ]);
  if (recipe === before?.recipe) return before;
  await writeAtlas(name, set, join(folder, "atlas"));
  const pictures = set.pictures.map(picture => picture.name);
  return { recipe, files: [`atlas/${name}.webp`, `atlas/${name}.json`], pictures };
}

async function makeSound(name: string, folder: string, before?: Product): Promise<Product> {
  const song = songs[name];
  const sound = sounds[name] ?? hums[name];
  const recipe = hashOf([song ?? sound, instruments]);
  if (recipe === before?.recipe) return before;

  const rendered = song ? renderSong(song) : [renderSound(sound)];
  const { channels, loop } = song || sound.loops ? withLead(rendered) : { channels: rendered, loop: undefined };
  const file = `sound/${name}.mp3`;
  writeFileSync(join(folder, file), await encode(channels, song ? 96 : 64));
  return { recipe, files: [file], ...(loop && { loop }) };
}

const hashOf = (parts: unknown) => createHash("sha256").update(JSON.stringify(parts)).digest("hex");
