import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { st_buff } from "../../src/config/battle/st_buff.ts";
import { st_monster } from "../../src/config/battle/st_monster.ts";
import { st_skill } from "../../src/config/battle/st_skill.ts";
import { st_skill_card } from "../../src/config/battle/st_skill_card.ts";
import { st_shop } from "../../src/config/economy/st_shop.ts";
import { st_follower } from "../../src/config/followers/st_follower.ts";
import { st_pet } from "../../src/config/followers/st_pet.ts";
import { st_pet_passive } from "../../src/config/followers/st_pet_passive.ts";
import { st_artifact } from "../../src/config/gear/st_artifact.ts";
import { st_equip } from "../../src/config/gear/st_equip.ts";
import { st_prop } from "../../src/config/general/st_prop.ts";
import { st_hero } from "../../src/config/heroes/st_hero.ts";
import { allPuppets } from "../../src/core/figures/index.ts";
import { writeAtlas } from "./atlas.ts";
import { type Picture, render } from "./picture.ts";
import { sets } from "./sets.ts";

const pictures = new Map(
  Object.values(sets).flatMap(set => set().pictures.map(picture => [picture.name, picture] as const)),
);
const without = (names: Iterable<string>) => [...new Set(names)].filter(name => !pictures.has(name));

const rows = <Row>(table: Record<number, Row>) => Object.values(table);
test.each<[what: string, names: string[]]>([
  ["items", rows(st_prop).map(row => `item/${row.icon}`)],
  ["skills", rows(st_skill).map(row => `skillIcon/${row.config_id}`)],
  ["cards", rows(st_skill_card).map(row => `skillIcon/${row.card_icon}`)],
  [
    "bonuses",
    rows(st_buff)
      .filter(row => row.buff_icon)
      .map(row => `buffIcon/${row.buff_icon}`),
  ],
  ["equipment", rows(st_equip).map(row => `equip_icon/${row.config_id}`)],
  ["artifacts", rows(st_artifact).flatMap(row => [`treasure/${row.config_id}`, `treasure_piece/${row.config_id}`])],
  ["heroes", rows(st_hero).flatMap(row => [`hero_icon/${row.config_id}`, `item/${row.config_id}`])],
  ["followers", rows(st_follower).flatMap(row => [`hero_icon/${row.icon_id}`, `item/${row.icon_id}`])],
  ["passives of pets", st_pet_passive.map(row => `buffIcon/${row.icon_id}`)],
  ["pets", rows(st_pet).map(row => `pet_icon/${row.config_id}`)],
  [
    "gems and gold of the shop",
    rows(st_shop)
      .filter(row => row.icon)
      .map(row => `shop/${row.shop_id === 1 ? "gem" : "gold"}${row.icon}`),
  ],
  [
    "figures",
    [...allPuppets()].flatMap(([, , { pieces }]) =>
      pieces.flatMap(({ picture, rim }) => [picture, rim].filter(name => name !== undefined)),
    ),
  ],
])("all %s have their pictures", (_, names) => {
  expect(names.length).toBeGreaterThan(0);
  expect(without(names)).toEqual([]);
});

test("no two things of a kind look the same", () => {
  const kinds = /^(skillIcon|buffIcon|item|equip_icon|treasure|treasure_piece|hero_icon|pet_icon|entry|tab|main)\//;
  const seen = new Map<string, string>();
  const twins: string[] = [];
  for (const [name, picture] of pictures) {
    const [, kind] = kinds.exec(name) ?? [];
    if (!kind) continue;
    const look = kind + picture.draw();
    if (seen.has(look)) twins.push(`${seen.get(look)} = ${name}`);
    seen.set(look, name);
  }
  expect(twins).toEqual([]);
});

test("whatever a picture refers to is there only once", () => {
  const unclear: string[] = [];
  for (const [name, picture] of pictures) {
    const meanings = new Map<string, string>();
    for (const [definition, , id] of picture.draw().matchAll(/<(\w+) id="(\w+)".*?<\/\1>/g)) {
      if ((meanings.get(id) ?? definition) !== definition) unclear.push(`${name} ${id}`);
      meanings.set(id, definition);
    }
  }
  expect(unclear).toEqual([]);
});

test("every monster has a figure that walks, stands and strikes", () => {
  const figures = new Map([...allPuppets()].map(([, path, puppet]) => [path, puppet]));
  for (const { model } of rows(st_monster))
    expect(Object.keys(figures.get(`assets/spine/${model}/${model}`)?.animations ?? {}), model).toEqual(
      expect.arrayContaining(["idle1", "move1", "attack1"]),
    );
});

test("a figure is placed by the ground between its feet", () => {
  const { width, height, origin, pixels } = render(pictures.get("monster/1007/body")!, 1);
  const lowest = Array.from({ length: height }, (_, y) => y).findLast(y =>
    pixels.subarray(y * width * 4, (y + 1) * width * 4).some(Boolean),
  )!;
  expect(Math.abs(origin[1] - lowest)).toBeLessThan(6);
  expect(Math.abs(origin[0] - width / 2)).toBeLessThan(6);
});

test("pictures of one look share their place on a sheet, and each keeps its own borders", async () => {
  const square = (name: string, colour: string, more?: Partial<Picture>): Picture => ({
    name,
    size: 64,
    frame: [0, 0, 512, 256],
    draw: () => `<rect width="512" height="256" fill="${colour}"/>`,
    ...more,
  });
  const folder = mkdtempSync(join(tmpdir(), "atlas-"));
  try {
    const pictures = [square("a", "#f00"), square("b", "#00f", { borders: [64, 64, 64, 64] }), square("c", "#f00")];
    await writeAtlas("test", { scale: 2, pictures }, folder);
    const { frames, slices } = JSON.parse(readFileSync(join(folder, "test.json"), "utf8"));
    expect(frames.a).toEqual(frames.c);
    expect(frames.a).not.toEqual(frames.b);
    expect(frames.b.slice(2)).toEqual([128, 64, 64, 32]);
    expect(slices).toEqual({ b: [16, 16, 16, 16] });
  } finally {
    rmSync(folder, { recursive: true });
  }
});
