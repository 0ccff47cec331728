import { afterEach, expect, test, vi } from "vitest";
import type { Prefab } from "#engine";
import { faults } from "../../tools/solo/faults.ts";
import { addPictures, SoloGame } from "../../tools/solo/SoloGame.ts";
import { openAny } from "../devtools/look/openAny.ts";
import { readyPlayers } from "../devtools/look/players.ts";
import { samples } from "../devtools/look/samples.ts";

const prefabs = import.meta.glob<{ default: Prefab }>(["./**/*.prefab.tsx", "!./start/**"], { eager: true });
const screens = [...Object.values(prefabs).map(file => file.default.name), ...Object.keys(samples)];

afterEach(() => {
  vi.restoreAllMocks();
});

test.each(["newcomer", "rich"] as const)("no screen has a fault that a %s would see", async player => {
  const game = new SoloGame(readyPlayers[player](), { arrives: true });
  addPictures();
  const { shell, root } = game;
  const found: string[] = [];
  let screen = "";
  vi.spyOn(console, "error").mockImplementation((...words) => {
    found.push(
      `${screen}: ${words.map(word => (word instanceof Error ? word.stack?.split("\n").slice(0, 3).join(" ") : word)).join(" ")}`,
    );
  });
  for (screen of new Set(screens)) {
    await openAny(game, shell, screen);
    game.seconds(1);
    const layers = shell.top.children.length ? [shell.top] : [shell.background, shell.center];
    for (const layer of layers) found.push(...faults(layer, root).map(fault => `${screen} ${fault}`));
  }
  game.close();
  expect([...new Set(found)]).toEqual([]);
});
