import { fromBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, storage } from "#engine";
import { AudioManager } from "../../../core/AudioManager.ts";
import { GameCmd } from "../../../proto/GameCmd.ts";
import { CGuideSchema } from "../../../proto/gen/pro_player_pb.ts";
import { newPlayer } from "../../../state/fixtures.ts";
import { Table } from "../fixtures.ts";
import type { FightPanel } from "../modes/FightPanel.ts";

let table: Table;
let screen: FightPanel;
async function begin(stage: number, cleared: number[] = []) {
  table = new Table(newPlayer({ stages: Object.fromEntries(cleared.map(stageId => [stageId, { stageId, star: 1 }])) }));
  screen = await table.openStage(stage);
}
beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
});
afterEach(() => table.close());

test.each([
  ["is there", 0, () => Promise.resolve()],
  ["has failed for a few seconds", 3, () => Promise.reject(new Error("The line is down"))],
  ["has not come for a few seconds", 3, () => new Promise(() => {})],
])("the battle waits until its ground %s", async (_, patience, ground) => {
  const battle = bundle("Battle");
  const load = battle.load.bind(battle);
  vi.spyOn(battle, "load").mockImplementation(path => (path === "battle/meadow" ? ground() : load(path)) as never);
  table = new Table();
  const opening = table.openStage();
  table.game.seconds(1); // whatever comes, comes later
  await opening;
  table.game.seconds(patience);
  const before = table.manager.usedTime;
  table.game.seconds(3);
  expect([before, table.manager.usedTime > 0]).toEqual([0, true]);
});

test("the countdown: five seconds of the battle, which stand still with it", async () => {
  await begin(1001, [1001]);
  const { turnStartPanel: countdown } = screen;
  const shown = () => countdown.node.active && countdown.timeLab.text;
  const pass = (seconds: number) => {
    for (let frame = 0; frame < seconds * 100; frame++) countdown.onUpdate(0.01);
    return shown();
  };
  screen.isLogicBattleRunning = false;
  countdown.show();
  expect([shown(), pass(0.9), pass(0.2), pass(3.8)]).toEqual(["5", "5", "4", "1"]);
  screen.pauseGame();
  expect([pass(9), countdown.node.opacity]).toEqual(["1", 0]);
  screen.resumeGame();
  expect([countdown.node.opacity, pass(0.2)]).toEqual([255, false]);

  table.manager.gameRate = 2.5;
  countdown.show();
  expect([pass(1.9), pass(0.2)]).toEqual(["1", false]);
});

/** What the player is shown until the battle has come to a wave, the cards that he is given, and the guide's steps. */
function tale(until: () => boolean) {
  const told: (string | number[])[] = [];
  const decide = table.decide.bind(table);
  vi.spyOn(table, "decide").mockImplementation(current => {
    const { storyPanel, bossSkillGetPanel: given } = screen;
    if (storyPanel?.node.active) told.push(storyPanel.txtStory.text);
    if (given!.node.active) told.push(given!.cards);
    const before = table.manager.usedTime;
    if (storyPanel?.node.active || given!.node.active) table.game.seconds(1);
    expect(table.manager.usedTime).toBe(before);
    decide(current);
  });
  table.fight(screen, until);
  const guide = table.sent.filter(({ command }) => command === GameCmd.GuideCmd);
  return { told, guide: guide.map(({ body }) => fromBinary(CGuideSchema, body).guideId) };
}

test("the first battle is told line by line, and cards come with it", async () => {
  await begin(1001);
  expect(screen.backBtn.active).toBe(false);
  const { told, guide } = tale(() => screen.currentRound > 10);
  expect(told.map(line => (Array.isArray(line) ? line.every(card => Math.floor(card / 1000) === 1001) : line))).toEqual(
    [
      "前方发现怪物群，消灭它们获得魔法卡选择机会",
      "怪物太多了，你需要一些帮助",
      "单一魔法提升到足够级别会发生质变",
      true,
    ],
  );
  expect(guide).toEqual([1000003, 1000004, 1000003, 1000004, 1000014, 1000015]);
});

test("the story speaks of monsters when they are in sight", async () => {
  await begin(1001);
  const { manager, game } = table;
  while (!screen.storyPanel!.node.active) game.frames(1, 1 / 10);
  const [first] = manager.battle!.allEnemys.values();
  expect(first.bottom).toBeGreaterThan(100);
  expect(manager.usedTime).toBeLessThan(6 * 20);
});

test("the second one teaches a skill, and that is heard", async () => {
  const heard = vi.spyOn(AudioManager.inst, "playOneShot");
  await begin(1002, [1001]);
  const { told } = tale(() => screen.skillCdPanel.skills.length > 1);
  expect(told).toEqual(["神圣冲击是一种大范围杀伤魔法，提升它可以提高它的发射次数和宽度", [1004011]]);
  expect([screen.skillCdPanel.skills, screen.backBtn.active]).toEqual([[1001, 1004], true]);
  expect(storage.get("Auto_Skill")).toBe("true");
  expect(heard).toHaveBeenCalledWith("sound/boss_card");
});
