import { type ChildProcess, fork } from "node:child_process";
import { writeFileSync } from "node:fs";
import { availableParallelism, totalmem } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import sharp from "sharp";
import { writeLetters } from "./letters.ts";
import { render } from "./pictures/picture.ts";
import { sets } from "./pictures/sets.ts";
import { songs } from "./sound/songs.ts";
import { hums, sounds } from "./sound/sounds.ts";
import type { Job, Product, Task } from "./worker.ts";

const named = (kind: Job["kind"], table: Record<string, unknown>) =>
  Object.keys(table).map((name): Job => ({ kind, name }));
/** Slow ones first, so that nobody is left with one at the end. */
const jobs = [...named("sound", songs), ...named("atlas", sets), ...named("sound", { ...sounds, ...hums })];

/** Each takes up to half a gigabyte. Where there is less, the system ends one, and with it the build. */
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity);
const workers = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / 1e9)));
/** Without it, Linux keeps much of what a finished picture has taken, for another thread. */
const env = { ...process.env, MALLOC_ARENA_MAX: "1" };

/** Makes all products in parallel and notes each that is ready. Those whose recipe is still the same are left as they are. */
export async function makeAll(folder: string, before: Record<string, Product>, products: Record<string, Product>) {
  const waiting = [...jobs];
  await Promise.all(
    Array.from({ length: workers }, async () => {
      const worker = fork(fileURLToPath(new URL("./worker.ts", import.meta.url)), { env, serialization: "advanced" });
      try {
        for (let job = waiting.shift(); job; job = waiting.shift()) {
          const name = `${job.kind}/${job.name}`;
          products[name] = await ask(worker, { job, folder, before: before[name] });
        }
      } finally {
        worker.kill();
      }
    }),
  );
  products.lists = writeLists(folder, products);
  products.icon = await writeIcon(folder);
  products.letters = await writeLetters(folder);
}

const ask = (worker: ChildProcess, task: Task) =>
  new Promise<Product>((resolve, reject) => {
    const gone = (code: number, signal: string | null) =>
      reject(
        new Error(`could not make ${task.job.kind} "${task.job.name}": its process has ended (${signal ?? code})`),
      );
    worker.once("exit", gone);
    worker.once("message", (answer: Product | Error) => {
      worker.off("exit", gone);
      if (answer instanceof Error) reject(answer);
      else resolve(answer);
    });
    worker.send(task);
  });

/** The first hero, for the browser's tab and the phone's home screen. */
async function writeIcon(folder: string): Promise<Product> {
  const face = sets.faces().pictures.find(({ name }) => name === "hero_icon/6001")!;
  const { pixels, width, height } = render({ ...face, size: 212 }, 1);
  const picture = sharp(pixels, { raw: { width, height, channels: 4 } }).flatten({ background: "#5a45c8" });
  await picture.png({ palette: true }).toFile(join(folder, "icon.png"));
  return { recipe: "", files: ["icon.png"] };
}

/** For the page: which atlas holds a picture, in the order of the sets; which sounds there are, and where they repeat. */
function writeLists(folder: string, products: Record<string, Product>): Product {
  const [atlasOf, sounds]: [Record<string, string>, Record<string, readonly number[]>] = [{}, {}];
  for (const set of Object.keys(sets))
    for (const picture of products[`atlas/${set}`].pictures!) {
      if (atlasOf[picture]) throw new Error(`${picture} is in two sets, ${atlasOf[picture]} and ${set}`);
      atlasOf[picture] = set;
    }
  for (const [name, { loop = [] }] of Object.entries(products).sort())
    if (name.startsWith("sound/")) sounds[name] = loop;
  writeFileSync(join(folder, "atlas/index.json"), JSON.stringify(atlasOf));
  writeFileSync(join(folder, "sound/index.json"), JSON.stringify(sounds));
  return { recipe: "", files: ["atlas/index.json", "sound/index.json"] };
}
