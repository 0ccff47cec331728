import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Sprite } from "#engine";
import { st_monster } from "../../../config/battle/st_monster.ts";
import { newPlayer, richPlayer } from "../../../state/fixtures.ts";
import { Table } from "../fixtures.ts";
import type { FightPanel } from "../modes/FightPanel.ts";

let table: Table;
let screen: FightPanel;
const open = async (record = newPlayer({ stages: { 1001: { stageId: 1001, star: 1 } } })) => {
  table = new Table(record);
  screen = await table.openStage(1001, 3);
};
beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
});
afterEach(() => table.close());

const slot = (i: number) => {
  const { skillId, lvLab, cd, casting } = screen.skillCdPanel.skillItems[i];
  return [skillId, lvLab.text, cd.fill, casting.fill];
};

test("the skill bar: levels without the first card, five skills, the pet by itself", async () => {
  await open();
  const held = (cards: number[]) => vi.spyOn(table.manager.battle!, "Cards", "get").mockReturnValue(cards);
  held([1001011, 1001021, 1001031]);
  screen.skillCdPanel.reset();
  screen.addSkillCards([1001011]);
  expect(slot(0)).toEqual([1001, "", 0, 0]);
  screen.addSkillCards([1001021, 1001031, 1000000, 7001011, 9002011]);
  expect([slot(0), slot(1)[0], screen.skillCdPanel.petSkillId]).toEqual([[1001, "2", 0, 0], 0, 9002]);
  screen.addSkillCards([1002011, 1003011, 1004011, 1005011, 1006011]);
  expect(screen.skillCdPanel.getSkillLvs()).toEqual({ 1001: 2, 1002: 0, 1003: 0, 1004: 0, 1005: 0 });
});

test.each([
  [
    [1001, 750, 1500, 0, 0],
    [0.5, 0],
  ],
  [
    [1001, 0, 1500, 0, 0],
    [0, 0],
  ],
  [
    [1001, 0, 0, 0, 0],
    [0, 0],
  ],
  [
    [1001, 0, 1500, 3, 5],
    [0, 0.4],
  ],
  [
    [1001, 0, 1500, 5, 5],
    [0, 0],
  ],
  [
    [1009, 750, 1500, 0, 0],
    [0, 0],
  ],
])("a cooldown of %j fills the rings %j", async (cd, rings) => {
  await open();
  screen.skillCdPanel.updateSkillCd(...(cd as [number, number, number, number, number]));
  expect(slot(0).slice(2)).toEqual(rings);
});

test.each([
  [3000, 556, "16ef1b", "green"],
  [2000, 371, "ffd200", "gold"],
  [1000, 185, "ff4e4e", "red"],
  [0, 0, "ff4e4e", "red"],
])("the wall at %i of 3000", async (hp, width, colour, bar) => {
  await open();
  screen.wallHpMax = 3000;
  screen.wallHp = hp;
  screen.updateWallHp();
  const shown = screen.wallSheildItem!.bg.material!.fixColor.slice(0, 3);
  const hex = shown
    .map(part =>
      Math.round(part * 255)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("");
  expect([screen.wallHpSprite.width, hex, screen.wallHpLabel.text]).toEqual([width, colour, `${hp}`]);
  expect(screen.wallHpSprite.get(Sprite).picture).toBe(`ui/bar/${bar}`);
});

test("the followers stand behind the wall with their bars; where nobody stands there is none", async () => {
  await open(richPlayer());
  expect(screen.archerxCdBar.node.active).toBe(true);
  expect(Number(screen.archerxCdBar.lv.text)).toBeGreaterThan(0);
  screen.archerxCdBar.updateCd(900, 1200);
  expect([screen.archerxCdBar.bar.fill, screen.archerxSpine.animation]).toEqual([0.75, expect.stringMatching(/^wait/)]);
  table.close();
  await open();
  expect([screen.archerxCdBar.node.active, screen.heroSpine.animation]).toEqual([false, "idle1"]);
});

test("two levels at once show the last one, and further kills count toward the next", async () => {
  await open();
  table.manager.doCmd({ cmd: 11, level: 3, count: 4 }, screen);
  const { stageLvs } = table.manager;
  expect([screen.skillLvLabel!.text, screen.exprienceBar!.width]).toEqual([
    `3/${stageLvs.length}`,
    Math.round(456 * Math.min(1, 4 / stageLvs[2])),
  ]);
});

test("a boss is named above the field until it falls", async () => {
  await open();
  const { manager } = table;
  for (const [enemyId, boss] of [
    [901, false],
    [902, true],
  ] as const)
    manager.doCmd({ cmd: 1, enemyId, configId: 1001, hp: 80, boss, pos: { x: 300, y: 200 } }, screen);
  screen.updateSibling();
  const { node, percent, nameLab, face } = screen.bossBar;
  expect([node.active, percent.text, nameLab.text]).toEqual([true, "100%", st_monster[1001].monster_name]);
  expect(face.puppet).toBe(screen.monsters.get(902)!.sp.puppet);
  screen.doMonsterDead(901);
  expect(node.active).toBe(true);
  screen.doMonsterDead(902);
  expect(node.active).toBe(false);
});
