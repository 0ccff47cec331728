import { createHash } from "node:crypto";
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { writeAtlas } from "./pictures/atlas.ts";
import { sets } from "./pictures/sets.ts";

export interface Job {
  kind: "atlas";
  name: string;
}
export interface Task {
  job: Job;
  folder: string;
  /** The recipe of what is there already. */
  before?: string;
}
export interface Product {
  /** A hash of everything that decides how it comes out. */
  recipe: string;
  files: string[];
}

process.on("disconnect", () => process.exit());
process.on("message", async ({ job, folder, before }: Task) => process.send!(await make(job, folder, before)));

async function make({ name }: Job, folder: string, before?: string): Promise<Product> {
  const set = sets[name]!();
  const recipe = recipeOf({ ...set, pictures: set.pictures.map(picture => ({ ...picture, draw: picture.draw() })) });
  if (recipe !== before) {
    mkdirSync(join(folder, "atlas"), { recursive: true });
    await writeAtlas(name, set, join(folder, "atlas"));
  }
  return { recipe, files: [`atlas/${name}.webp`, `atlas/${name}.json`] };
}

const recipeOf = (parts: unknown) => createHash("sha256").update(JSON.stringify(parts)).digest("hex");
