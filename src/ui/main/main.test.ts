import { create } from "@bufbuild/protobuf";
import { expect, onTestFinished, test, vi } from "vitest";
import { bundle } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { MissionType } from "../../config/economy/MissionType.ts";
import { st_unlock } from "../../config/general/st_unlock.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { EquipPanel } from "../equip/EquipPanel.ts";
import { SevenMissionCell } from "../events/SevenMissionCell.ts";
import { openScreen } from "../openScreen.ts";
import type { GameMainManager } from "../shell/GameMainManager.ts";
import { isWayOpen, JumpHelper } from "./JumpHelper.ts";

const main = "Main/center/MainPanel/fade";
const won = (...ids: number[]) => ({
  stages: Object.fromEntries(ids.map(stageId => [stageId, { stageId, star: 3, rewarded: [1, 1, 1] }])),
});

/** All stages up to the one behind which a feature opens. */
const wonUntil = (feature: Feature) =>
  won(...Array.from({ length: st_unlock[feature].main_chapter - 1000 }, (_, i) => 1001 + i));

/** The player stands before the bare main screen. */
async function openMain(record: SPlayerInfo) {
  const game = await openScreen("common/Help", record);
  game.shell.top.empty();
  game.shell.showMainPanel();
  await game.rest();
  const shown = () => [game.shell.curTabPanel?.name, game.shell.mainPanel!.curIndex];
  return Object.assign(game, { shown });
}

test("the main screen is there once, though a new day may open it before the start does", async () => {
  const game = await openMain(newPlayer());
  game.shell.showMainPanel();
  await game.rest();
  expect(game.shell.center.children.map(({ name }) => name)).toEqual(["MainPanel"]);
});

test("tabs open with the stages that they wait for, and say so until then", async () => {
  const game = await openMain(newPlayer());
  for (const [tab, feature] of [
    ["shop", Feature.SHOP],
    ["equip", Feature.EQUIPMENT],
    ["raid", Feature.ELITE],
  ] as const) {
    await game.press(`${main}/btn/${tab}`);
    expect([game.text("Main/popup/Tips"), ...game.shown()]).toEqual([st_unlock[feature].func, "stagePanel", 2]);
    game.seconds(3);
  }
  for (const record of [CData.playerInfo, game.server.record]) record.stages = newPlayer(won(1001)).stages;
  expect(game.at(`${main}/btn/equip/not_selected/lock`).active).toBe(true);
  FEvent.emit(GameEvent.MAIN_BTN_STATE);
  expect(game.at(`${main}/btn/equip/not_selected/lock`).active).toBe(false);

  // it swells when somebody can see it
  const icon = game.at(`${main}/btn/equip/not_selected/icon`);
  shell.inTurn("offer", () => shell.showCenterPanel("shopPanel/first_pay"));
  FEvent.emit(BattleEvent.GAME_EXIT);
  game.frames();
  await game.rest();
  expect(icon.scale).toBe(1);
  game.tap("Main/center/first_pay/bg/btn_back");
  game.frames(2);
  expect(icon.scale).toBeGreaterThan(1);
  await game.press(`${main}/btn/equip`);
  expect(game.shown()).toEqual(["EquipPanel", 1]);
});

test("a tab's red dot goes out with the last thing to do behind it", async () => {
  const game = await openMain(
    newPlayer({
      ...won(1001),
      unlocks: { 15: { configId: 15 } },
      followers: { 7041: { followerId: 7041, isUse: true } },
      items: [{ itemId: 7041, itemType: 5, itemNum: 10 }],
    }),
  );
  const isLit = () => game.at(`${main}/btn/equip/redpoint`).active;
  expect(isLit()).toBe(true);
  shell.showTopPanel("equipPanel/Mercenary", panel => panel.updateInfo(7041));
  await game.rest();
  await game.press("Main/top/Mercenary/bg/btn/btn_starup");
  expect([game.asked, isLit()]).toEqual([["FollowerAddStarCmd"], false]);
});

test("a new spell lights the tab of the magic until the player has been there", async () => {
  const game = await openMain(newPlayer(won(1001)));
  const isLit = () => game.at(`${main}/btn/skill/redpoint`).active;
  const before = isLit();
  game.shell.showTopPanel("skillPanel/SkillNew", panel => panel.updateInfo(1006));
  await game.rest();
  expect([before, isLit()]).toEqual([false, true]);
  game.shell.top.empty();
  await game.press(`${main}/btn/skill`);
  expect(isLit()).toBe(false);
});

test("the bar above follows the tab and what the player has; its buttons lead to the shop's pages", async () => {
  const game = await openMain(newPlayer(wonUntil(Feature.SHOP)));
  const bars = () => ["ResUI", "ResShopUI"].filter(bar => game.at(`${main}/${bar}`).active);
  expect(bars()).toEqual(["ResUI"]);
  const { player } = CData.playerInfo;
  const before = { ...player };
  Object.assign(player, { level: 2, exp: 0, energy: 75, gold: 123456 });
  FEvent.emit(GameEvent.PLAYER_LEVEL_UP);
  const bar = `${main}/ResUI`;
  expect([`${bar}/person/strength/level`, `${bar}/btn_energy`, `${bar}/btn_gold`].map(path => game.text(path))).toEqual(
    ["Lv.2", expect.stringMatching(/^75\//), "123.4K"],
  );
  Object.assign(player, before);

  game.shell.showHelp(1);
  await game.rest();
  game.shell.top.empty();
  FEvent.emit(GameEvent.STAR_CHANGE); // star stones came, but nobody looks at their shop
  await game.press(`${bar}/btn_diamond`);
  expect([...game.shown(), bars()]).toEqual(["shopPanel", 0, ["ResShopUI"]]);
  expect(game.at(`${main}/ResShopUI/btn_energy`).live).toBe(true); // which counts tickets there
  const tabs = game.shell.curTabPanel!;
  FEvent.emit("refresh_star");
  expect(game.at(`${main}/ResShopUI/btn_star`).live).toBe(true);
  FEvent.emit(GameEvent.RES_STATUS, [false]);
  expect(bars()).toEqual([]);
  FEvent.emit(GameEvent.RES_STATUS, [true]);
  expect(bars()).toEqual(["ResShopUI"]);
  await game.press(`${main}/btn/skill`);
  await game.press(`${main}/btn/shop`);
  expect(game.shell.curTabPanel).toBe(tabs);
});

test("the battle tab, tapped again, leads back from an early stage to the newest", async () => {
  const game = await openMain(newPlayer(won(1001, 1002, 1003)));
  const stage = "Main/background/stagePanel/content/chapter";
  for (let i = 0; i < 3; i++) await game.press(`${stage}/left`);
  expect(game.text(`${stage}/bottom_stage/name`)).toBe("第1关");
  await game.press(`${main}/btn/battle`);
  expect(game.text(`${stage}/bottom_stage/name`)).toBe("第4关");
});

test("a tab whose screen can't be had leaves the player where he was", async () => {
  const game = await openMain(newPlayer());
  const load = bundle("GameUI").load;
  bundle("GameUI").load = async path => {
    if (path === "skillPanel/skillPanel") throw new Error("offline");
    return load.call(bundle("GameUI"), path);
  };
  const { error } = console;
  console.error = () => {};
  await game.press(`${main}/btn/skill`);
  console.error = error;
  bundle("GameUI").load = load;
  expect([game.text("Main/popup/Tips"), ...game.shown()]).toEqual(["打开失败，请稍后再试", "stagePanel", 2]);
  await game.press(`${main}/btn/skill`);
  expect(game.shown()).toEqual(["skillPanel", 4]);
});

test("a mission leads to the screen where it is done, once that is open", async () => {
  const unlocks = { [Feature.FOLLOWERS]: { configId: Feature.FOLLOWERS } };
  const game = await openMain(newPlayer({ ...wonUntil(Feature.ELITE), unlocks }));
  const last = st_unlock[Feature.ELITE].main_chapter;
  const can = (mission_type: number, arg1 = 0) => JumpHelper.isCanJump({ mission_type, arg1 });
  expect([can(1, 1001), can(1, last + 1), can(1, last + 2), can(2), can(3), can(4), can(6), can(7), can(99)]).toEqual([
    true,
    true,
    false,
    true,
    true,
    false,
    true,
    true,
    false,
  ]);
  // events send players to heroes and recruits, too
  expect([MissionType.HERO_LEVEL, MissionType.RECRUIT].map(mission_type => isWayOpen({ mission_type }))).toEqual([
    false,
    true,
  ]);
  const names = () => game.shell.center.children.filter(node => node.isValid).map(node => node.name);
  for (const [mission_type, tab, above] of [
    [3, "raidPanel", ["MainPanel", "EliteStagePanel"]],
    [8, "EquipPanel", ["MainPanel"]],
    [7, "shopPanel", ["MainPanel"]],
    [1, "stagePanel", ["MainPanel"]],
  ] as const) {
    game.shell.showConfirmPanel("?");
    game.shell.showHelp(1);
    await game.rest();
    JumpHelper.goJump({ mission_type });
    await game.rest();
    expect([game.shell.curTabPanel?.name, names(), game.root.find("Main/top/Help")]).toEqual([tab, above, null]);
  }
});

test.each([
  ["魔法", 4005, "daily", "skillPanel"],
  ["巡逻", 4015, "task", "stagePanel"],
])("an event's mission leads to where it is done: %s", async (word, configId, page, tab) => {
  const startTime = Math.floor(new Date().setHours(0, 0, 0, 0) / 1000);
  const game = await openMain(
    newPlayer({
      ...won(...Array.from({ length: 20 }, (_, i) => 1001 + i)),
      unlocks: { 16: { configId: 16, unlockTime: 1 } },
      activeSkillLearn: { season: 1, startTime },
      missions: { [configId]: { configId, status: 1 } },
    }),
  );
  shell.showTopPanel("stagePanel/activity_skill");
  await game.rest();
  await game.press(`Main/top/activity_skill/pages/${page}`);
  const rows = game.at("Main/top/activity_skill/task/ScrollView/view/content").children;
  const i = rows.findIndex(row => row.get(SevenMissionCell).nameLabel.text.includes(word));
  await game.press(`Main/top/activity_skill/task/ScrollView/view/content/#${i}/bg/btn/btn_go`);
  expect(game.shell.curTabPanel?.name).toBe(tab);
  expect(game.root.find("Main/top/activity_skill")).toBeFalsy();
  expect(!!game.root.find("Main/top/StagePatrolGet")).toBe(tab === "stagePanel");
});

test("a mission is claimed once; the platform hears of that one, not of the next", async () => {
  const missions = { 1001: { configId: 1001, progress: 1, status: 2 } };
  const game = await openMain(newPlayer({ ...won(1001), missions }));
  const reportAnalytics = vi.fn();
  host.bytedance = { reportAnalytics } as never;
  onTestFinished(() => void delete host.bytedance);
  const mission = "Main/background/stagePanel/content/reward";
  game.hold();
  for (const _ of [1, 2]) await game.press(mission);
  game.release();
  await game.rest();
  expect(game.asked).toEqual(["ClaimMissionRewardCmd"]);
  expect(reportAnalytics.mock.calls).toEqual([["mission", { mission_id: 1001 }]]);
  expect(game.root.find("Main/top/LootPanel")).toBeTruthy();
  expect(game.text(`${mission}/name`)).toBe("任务2");
});

const fight = "Main/background/stagePanel/content/chapter/btn_fight";

test.each<[what: string, open: (shell: GameMainManager) => void, path: string, taps: number, asked: string[]]>([
  ["a look at the patrol spends no quick one", () => {}, fight.replace("fight", "patrol"), 3, []],
  [
    "a look at a worn piece doesn't reset it",
    shell => shell.mainPanel!.onEquip(),
    "Main/background/EquipPanel/topPanel/equipWear/stage/#1/equip_4/EquipIcon",
    3,
    [],
  ],
  [
    "closing a reward begins no battle",
    shell => shell.showLoopPanel([create(RewardInfoSchema, { rewardType: 1, rewardId: 2, rewardNum: 9 })]),
    fight,
    3,
    [],
  ],
  [
    "energy is bought once",
    shell => shell.showBuyEnergyPanel(),
    "Main/top/BuyEnergy/bg/ways/energy2/BtnBuy",
    3,
    ["BuyEnergyCmd"],
  ],
  [
    "a hero gets as many levels as there were taps",
    shell => shell.showTopPanel("equipPanel/RoleLvup", panel => panel.updateInfo(6001)),
    "Main/top/RoleLvup/bg/btn/btn_lvup",
    10,
    Array(10).fill("HeroLevelUpCmd"),
  ],
])("quick taps do what was seen: %s", async (_, open, path, taps, asked) => {
  const worn = { equipId: 4, configId: 22, grade: 5, level: 60, isTake: true };
  const game = await openMain(richPlayer({ equips: { 4: worn } }));
  for (const offer of game.shell.top.children) offer.destroy();
  open(game.shell);
  await game.rest();
  game.asked.length = 0;
  await game.hammer(path, taps);
  expect(game.asked).toEqual(asked);
});

test("somebody new is led from the first reward over the equipment to the next battle", async () => {
  const record = newPlayer({ ...won(1001), missions: { 1001: { configId: 1001, progress: 1, status: 2 } } });
  const game = await openScreen("common/Help", record);
  Object.assign(CData, { needGuide: true, guideStep: 0 });
  game.shell.top.empty();
  game.shell.openGuide();
  game.shell.showMainPanel();
  await game.rest();
  const guide = game.at("Main/popup/guidePanel");
  expect(guide.active).toBe(false);
  FEvent.emit(GameEvent.END_FIGHT);
  await game.rest();

  /** Only the highlighted control can be reached; a tap on it leads on. */
  const follow = async (path: string, next: number) => {
    const within = game.reachable().filter(at => !at.includes("guidePanel"));
    expect([path, guide.active, within.filter(at => !at.includes(path))]).toEqual([path, true, []]);
    await game.press(within[0]);
    expect(CData.guideStep).toBe(next);
  };
  /** What comes between takes the highlight away: else only what lies beneath it could be tapped. */
  const interrupt = async (come: () => void, go: () => void) => {
    come();
    await game.rest();
    expect(guide.active).toBe(false);
    go();
    await game.rest();
  };
  await interrupt(
    () => game.shell.showCenterPanel("shopPanel/first_pay"),
    () => game.tap("Main/center/first_pay/bg/btn_back"),
  );
  await follow("content/reward", 1);
  expect(guide.active).toBe(false);
  await game.press("Main/top/LootPanel/back");
  await follow("btn/equip", 3);
  const { equipNode, lvupNode } = game.shell.curTabPanel!.get(EquipPanel).equipWear;
  await follow(equipNode.path.replace("stage/", ""), 4);
  await interrupt(
    () => game.shell.mainPanel!.onSkill(),
    () => {
      game.shell.mainPanel!.onEquip();
      game.frames(2);
      expect(guide.active).toBe(false); // nobody has seen the screen yet
    },
  );
  await follow(lvupNode.path.replace("stage/", ""), 5);
  await follow("btn/battle", 6);
  expect([guide.active, game.shell.curTabPanel?.name]).toEqual([true, "stagePanel"]);
});
