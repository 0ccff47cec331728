import { readdirSync, readFileSync } from "node:fs";
import { posix } from "node:path";
import { expect, test } from "vitest";

const rules = ["engine", "core", "config", "proto", "battle/sim"];
const session = [...rules, "state", "net"];
const screens = [...session, "battle/view", "blocks", "cells"];

/** What the code of each part may lean on, besides itself. Types may come from anywhere. */
const parts: Record<string, string[]> = {
  engine: [],
  core: ["engine"],
  proto: [],
  config: ["core"],
  "battle/sim": ["config"],
  state: rules,
  net: [...rules, "state"],
  "battle/view": session,
  blocks: ["engine", "core"],
  cells: [...rules, "state", "blocks"],
  "ui/shell": screens,
  battle: screens,
  server: ["core", "config", "proto", "battle/sim", "state"],
};

const files = ["src", "server"]
  .flatMap(folder => readdirSync(folder, { recursive: true, encoding: "utf8" }).map(file => `${folder}/${file}`))
  .map(file => file.replaceAll("\\", "/"))
  // Tests may do what they like, and so may the client that pesters the server in them.
  .filter(file => /\.tsx?$/.test(file) && !/\.test\.|fixtures|server\/nonsense/.test(file));

const importing = /^(?:import|export)(?! type)[^;="]* from "(.+?)"|^import "(.+?)"|\bimport\("(.+?)"\)/gm;
const importsOf = (file: string) =>
  Array.from(readFileSync(file, "utf8").matchAll(importing), names => names.slice(1).find(Boolean)!);

/** "../core/FEvent.ts" is "src/core/FEvent.ts", and what comes from a package counts as the file's own. */
const placeOf = (name: string, file: string) =>
  name.startsWith("#") ? `src/${name.slice(1)}/` : posix.join(posix.dirname(file), name);
const isIn = (part: string, file: string) => file.replace(/^src\//, "").startsWith(`${part}/`);

test("only the engine knows what it draws with", () => {
  const others = files.filter(file => !isIn("engine", file));
  expect(others.filter(file => importsOf(file).some(name => name.startsWith("pixi")))).toEqual([]);
});

test.each(Object.entries(parts))("%s leans on nothing but itself and %j", (part, allowed) => {
  const wrong = files
    .filter(file => isIn(part, file))
    .flatMap(file => importsOf(file).map(name => ({ file, place: placeOf(name, file) })))
    .filter(({ place }) => /^(src|server)\//.test(place) && ![part, ...allowed].some(other => isIn(other, place)));
  expect(wrong).toEqual([]);
});

test("no screen finds its parts by their names: a mistake would show only in the game", () => {
  const screens = files.filter(file => !isIn("core", file));
  expect(screens.filter(file => /UITool\.(Set|Get(Node|Compo))/.test(readFileSync(file, "utf8")))).toEqual([]);
});

test("no module of the page waits by itself: in WebKit what goes wrong in it would go unheard", () => {
  const page = files.filter(file => file.startsWith("src/") && !isIn("devtools", file));
  expect(page.filter(file => /^(?!.*\basync\b)[^\s/].*\bawait /m.test(readFileSync(file, "utf8")))).toEqual([]);
});
