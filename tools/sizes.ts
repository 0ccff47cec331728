import { readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { battleAtlases, firstField, startAtlases } from "../src/firstPictures.ts";

/** Megabytes that players load before they can play, and that the whole game may take. */
const LIMITS = { first: 2.5, all: 20 };

/** `npm run build` ends with this: how large the game has become, as it is sent, with its code compressed. */
const sizeOf = (file: string) =>
  (statSync(join("dist", `${file}.gz`), { throwIfNoEntry: false }) ?? statSync(join("dist", file))).size / 1e6;
const sum = (files: string[]) => files.reduce((total, file) => total + sizeOf(file), 0);

const files = readdirSync("dist", { recursive: true, withFileTypes: true })
  .filter(entry => entry.isFile() && !/\.(br|gz)$/.test(entry.name))
  .map(entry => join(entry.parentPath, entry.name).slice("dist/".length).replaceAll("\\", "/"));
const pictures = [...startAtlases, firstField, ...battleAtlases].flatMap(name => [
  `atlas/${name}.json`,
  `atlas/${name}.webp`,
]);
const sizes = {
  first: sum([...files.filter(file => !/^(atlas|sound)\/|whole/.test(file)), ...pictures]),
  all: sum(files),
};

console.log(
  `First load ${sizes.first.toFixed(1)} MB of ${LIMITS.first}, everything ${sizes.all.toFixed(1)} of ${LIMITS.all}`,
);
if (sizes.first > LIMITS.first || sizes.all > LIMITS.all) {
  console.error("The game has become too large");
  process.exitCode = 1;
}
