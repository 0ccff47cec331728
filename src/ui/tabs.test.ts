import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { each, type Prefab, Sprite } from "#engine";
import { battleAtlases, mainAtlases } from "../firstPictures.ts";

const tabs = import.meta.glob<Record<string, Prefab | undefined>>(
  [
    "./shop/{ShopPanel,ShopGacha}.prefab.tsx",
    "./{equip/EquipPanel,stage/stagePanel,raid/raidPanel,skill/skillPanel}.prefab.tsx",
    "./{hero/Role{Desc,Bag},follower/Follower{Wear,Bag},artifact/Treasure{Wear,Bag}}.prefab.tsx",
    "./{pet/skill_pet,mail/Email}.prefab.tsx",
  ],
  { eager: true },
);

test("the pictures of the tabs, their pages and the mailbox are brought before somebody turns to one", () => {
  const atlases: Record<string, string> = JSON.parse(readFileSync(".cache/assets/atlas/index.json", "utf8"));
  const brought = new Set([...battleAtlases, ...mainAtlases]);
  expect(mainAtlases.filter(name => !Object.values(atlases).includes(name))).toEqual([]);
  const late = new Set<string>();
  for (const prefab of Object.values(tabs).flatMap(screen => Object.values(screen)))
    if (prefab?.create)
      each(prefab.create(), node => {
        const atlas = atlases[node.seek(Sprite)?.picture ?? ""];
        if (atlas && !brought.has(atlas)) late.add(atlas);
      });
  expect([...late]).toEqual([]);
});
