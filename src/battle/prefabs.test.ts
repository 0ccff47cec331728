import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { each, type Prefab, Sprite } from "#engine";
import { battleAtlases } from "../firstPictures.ts";

const parts = import.meta.glob<Record<string, Prefab | undefined>>("./screens/{cards,hud,overlays}/*.tsx", {
  eager: true,
});

test("what opens during a battle has its pictures at once, also on a slow line", () => {
  const atlases: Record<string, string> = JSON.parse(readFileSync(".cache/assets/atlas/index.json", "utf8"));
  const late = new Set<string>();
  for (const prefab of Object.values(parts).flatMap(part => Object.values(part)))
    if (prefab?.create)
      each(prefab.create(), node => {
        const picture = node.seek(Sprite)?.picture ?? "";
        if (atlases[picture] && !battleAtlases.includes(atlases[picture])) late.add(picture);
      });
  expect([...late]).toEqual([]);
});
