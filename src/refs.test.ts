import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { build, type Component, each, type Prefab, RecyclingList } from "#engine";
import { loadTables } from "./config/accessors/loadTables.ts";
import { newPlayer, play } from "./state/fixtures.ts";

loadTables();
play(newPlayer());

const sources = readdirSync("src", { recursive: true, encoding: "utf8" })
  .filter(file => /\.tsx?$/.test(file) && !file.includes(".test."))
  .map(file => readFileSync(`src/${file}`, "utf8"));
const classes = sources.flatMap(source => source.split(/^(?=(?:export )?(?:abstract )?class )/m).slice(1));
/** The fields that each class leaves to its tree: not optional, and not set by itself. */
const awaited = new Map(
  classes.map(text => {
    const fields = Array.from(text.matchAll(/^ {2}(\w+)!:/gm), match => match[1]);
    const isSet = (field: string) => new RegExp(`this\\.${field} (\\?\\?)?= `).test(text);
    return [/class (\w+)/.exec(text)![1], fields.filter(field => !isSet(field))];
  }),
);

function forgotten(component: Component) {
  const found: string[] = [];
  for (let type = component.constructor; type.name; type = Object.getPrototypeOf(type))
    for (const field of awaited.get(type.name) ?? [])
      if (Reflect.get(component, field) === undefined) found.push(`${component.constructor.name}.${field}`);
  return found;
}

const files = import.meta.glob<Record<string, Prefab>>(["./ui/**/*.prefab.tsx", "./battle/screens/**/*.prefab.tsx"], {
  eager: true,
});
const prefabs = Object.entries(files).flatMap(([file, made]) =>
  Object.values(made).flatMap(prefab => ("create" in prefab ? [{ file, prefab }] : [])),
);

test("every field that a screen expects from its tree is bound there", () => {
  const missing = prefabs.flatMap(({ file, prefab }) => {
    const found: string[] = [];
    const look = (root: ReturnType<Prefab["create"]>) =>
      each(root, node => {
        for (const component of node.components) {
          found.push(...forgotten(component));
          if (component instanceof RecyclingList)
            look("create" in component.cell ? component.cell.create() : build(component.cell));
        }
      });
    look(prefab.create());
    return [...new Set(found)].map(field => `${file}: ${field}`);
  });
  expect(missing).toEqual([]);
});
