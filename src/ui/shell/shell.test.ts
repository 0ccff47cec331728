import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, Component, Player, prefab, sound } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { loadTables } from "../../config/accessors/loadTables.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { type EventName, FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { setShell } from "../../core/Shell.ts";
import { arriving } from "../../engine/sheet.ts";
import { pass } from "../../engine/still.ts";
import { CNet } from "../../net/CNet.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, play } from "../../state/fixtures.ts";
import scene from "../start/Main.prefab.tsx";
import { GameMainManager } from "./GameMainManager.ts";
import { GetSkillPanel } from "./GetSkillPanel.ts";
import "../prefabs.ts";

loadTables();

/** What the screens of these tests were told, in order. */
const log: unknown[] = [];
const hear = (event: EventName) => FEvent.inst.on(event, () => log.push(event), log);

/** A screen that can be set up, and that a fight's exit closes. */
class Screen extends Component {
  override onLoad() {
    FEvent.inst.on(BattleEvent.GAME_EXIT, this.exit, this);
    CData.isBattle ||= fights.includes(this.node.name);
  }
  override onDestroy() {
    if (this.node.name === "FightFinish") CData.isBattle = false;
  }
  setData(...shown: unknown[]) {
    log.push([this.node.name, ...shown]);
    if (this.node.name === "EpicFight") throw new Error("no such stage");
  }
  goShop(code: number) {
    log.push(["goShop", code]);
  }
  private exit() {
    log.push(`${this.node.name} hears the exit`);
    this.node.destroy();
  }
}
const fights = ["Fight", "TowerFight", "ElementFight", "EpicFight", "ActivityFight", "FightFinish"];
for (const path of [...fights, "shopPanel/shopPanel", "equipPanel/EquipPanel", "stagePanel/stagePanel"])
  prefab("Shell", path, Screen, () => ({ props: {} }));

let game: Player;
let shell: GameMainManager;
const names = (layer: "background" | "center" | "top" | "popup") => shell[layer].children.map(child => child.name);
const isBlocked = () => [shell.mask.active, shell.loading.active];

beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.spyOn(bundle("Battle"), "prefab").mockImplementation(path => bundle("Shell").prefab(path));
  log.length = 0;
  game = new Player();
  play(newPlayer());
  shell = setShell(new GameMainManager());
  AudioManager.inst.init();
  const main = scene.create();
  main.components.length = 0; // the scene without what leads through the start
  shell.init(game.root.add(main).use(Component as new () => Component));
  for (const child of shell.top.children) child.destroy();
  game.frames();
});
afterEach(() => {
  CData.isBattle = false;
  FEvent.inst.offAll(shell);
  FEvent.inst.offAll(log);
  game.root.empty();
  game.frames();
  vi.restoreAllMocks();
});

test("a masked panel blocks touches until it is there; one that can't be had says so and leaves nothing behind", async () => {
  shell.showHelp(6);
  expect(isBlocked()).toEqual([true, false]);
  await game.loads();
  expect([isBlocked(), names("top")]).toEqual([[false, false], ["Help"]]);
  expect(game.text("Main/top/Help/bg/ScrollView")).toContain("无限火力");

  // @ts-expect-error there is no such screen
  shell.showTopPanel("nowhere/Nothing");
  shell.showTopPanel("common/Help", () => {
    throw new Error("broken");
  });
  await game.loads();
  expect([isBlocked(), names("top")]).toEqual([[false, false], ["Help"]]);
  expect(game.text("Main/popup/Tips")).toBe("打开失败，请稍后再试");
});

test("a mask that was forgotten comes down by itself", () => {
  shell.setMask(true);
  game.seconds(5);
  shell.setMask(true); // raised anew: it counts from here
  game.seconds(8);
  expect(shell.mask.active).toBe(true);
  game.seconds(3);
  expect(shell.mask.active).toBe(false);
});

test("a confirm lifts the waiting overlay, answers once and closes; the ticked box is told last", async () => {
  shell.showLoading();
  const say = (word: string) => () => log.push(word);
  shell.showConfirmPanel2("是否花费60钻石", say("ok"), say("no"), "本次不再显示", say("ticked"));
  expect(shell.loading.active).toBe(false);
  await game.loads();
  game.seconds(0.5);
  game.tap("Main/popup/Confirm/bg/once/Toggle");
  game.tap("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([log, names("popup").includes("Confirm")]).toEqual([["ok", "ticked"], false]);

  shell.showConfirmPanel("你已经断开连接");
  await game.loads();
  game.seconds(0.5);
  expect(game.at("Main/popup/Confirm/bg/once").active).toBe(false);
  game.tap("Main/popup/Confirm/bg/btn/Button_cancel");
  expect(names("popup")).not.toContain("Confirm");
});

test("new spells are shown one after the other, when a battle's result and a reward have been seen, then offers", async () => {
  const later = async () => {
    game.seconds(0.5);
    await game.loads();
    return names("top");
  };
  shell.showFight();
  await game.loads();
  shell.showNewSkill(1006);
  shell.showNewSkill(1007);
  shell.showFightFinishPanel(true);
  shell.inTurn("offer", () => shell.showHelp(6));
  expect(await later()).toEqual(["Fight", "FightFinish"]);
  for (const screen of shell.top.children) screen.destroy();
  FEvent.emit(GameEvent.END_FIGHT);
  const greet = vi.fn();
  shell.inTurn("opened", greet);
  const reply = vi.spyOn(CNet, "isBusy", "get").mockReturnValue(true);
  expect(await later(), "the reward's reply comes after its spells").toEqual([]);
  reply.mockRestore();
  shell.showLoopPanel([create(RewardInfoSchema, { rewardType: 1, rewardId: 1, rewardNum: 10 })]);
  await game.loads();
  expect(await later()).toEqual(["LootPanel"]);
  game.tap("Main/top/LootPanel");
  for (const spell of [1006, 1007]) {
    expect(await later()).toEqual(["SkillNew"]);
    expect(game.at("Main/top/SkillNew").get(GetSkillPanel).skillId).toBe(spell);
    await later();
    game.tap("Main/top/SkillNew"); // in the middle, on the book
    await game.loads();
    game.frames();
    expect(names("top").length, "the next is there at once").toBe(1);
  }
  expect(await later()).toEqual(["Help"]);
  expect(greet).not.toHaveBeenCalled();
  game.at("Main/top/Help").destroy();
  await later();
  expect(greet).toHaveBeenCalledOnce();
  const heard = sound.heard.map(({ path }) => path.replace("sound/", ""));
  expect(heard.filter(name => !name.startsWith("bgm"))).toEqual(["victory", "loot", "merge_success", "merge_success"]);
});

test.each([
  [
    "a battle's end",
    "opened offer power spell spell result",
    "FightFinish SkillNew SkillNew activity_banner PowerUp opened",
  ],
  ["what opens while a battle's result is there already", "result , opened", "FightFinish opened"],
  ["a reward that raises the level", "spell power power reward", "LootPanel SkillNew PowerUp"],
  ["rewards that an advertisement has doubled", "offer reward", "LootPanel activity_banner"],
  ["what was replaced", "power question", "Confirm PowerUp"],
  ["what a merge gives back", "power refund window", "Help LootPanel PowerUp"],
  [
    "in a window that the player has opened before",
    "window , opened offer power spell",
    "SkillNew PowerUp opened Help activity_banner",
  ],
])("%s: what comes at once is seen one after the other", async (_, atOnce, inTurn) => {
  const comes: Record<string, () => unknown> = {
    ",": () => game.loads(),
    window: () => shell.showHelp(6),
    result: () => shell.showFightFinishPanel(true),
    reward: () => shell.showLoopPanel([create(RewardInfoSchema, { rewardType: 1, rewardId: 1, rewardNum: 10 })]),
    refund: () => shell.inTurn("reward", comes.reward),
    question: () => shell.showConfirmPanel("是否一键还原替换装备的强化等级"),
    spell: () => shell.showNewSkill(1006),
    offer: () => shell.inTurn("offer", () => shell.showTopPanel("stagePanel/activity_banner")),
    power: () => shell.showPowerUpPanel(0),
    opened: () => shell.inTurn("opened", () => seen.push("opened")),
  };
  const seen: string[] = [];
  for (const what of atOnce.split(" ")) await comes[what]();
  for (let i = 0; i < 20; i++) {
    for (let frame = 0; frame < 3; frame++) await game.loads();
    const there = [...shell.top.children, ...shell.popup.children.slice(shell.popupLen)];
    expect(there.filter(({ name }) => name !== "Help").length).toBeLessThan(2);
    const uppermost = there.at(-1);
    if (uppermost) seen.push(uppermost.name);
    uppermost?.destroy();
  }
  expect(seen.join(" ")).toBe(inTurn);
});

test("a fight covers the main screens, its result shows them again, and closing it ends the fight", async () => {
  hear(GameEvent.START_FIGHT);
  hear(GameEvent.END_FIGHT);
  shell.showElementFight();
  expect(shell.mask.active).toBe(true);
  await game.loads();
  expect([shell.isFighting, shell.center.active, shell.mask.active, names("top")]).toEqual([
    true,
    false,
    false,
    ["ElementFight"],
  ]);
  shell.showFightFinishPanel(false);
  await game.loads();
  expect([shell.isFighting, shell.center.active, names("top")]).toEqual([false, true, ["ElementFight", "FightFinish"]]);
  expect(log).toEqual([["ElementFight"], "start_fight", ["FightFinish", false], "end_fight"]);
  game.seconds(0.2);
  await game.loads();
  expect(sound.heard.map(({ path }) => path)).toEqual(["sound/bgm_battle", "sound/defeat"]);
});

test.each(["Fight", "TowerFight", "ElementFight"] as const)(
  "a refused end closes %s: it still hears the exit, and the player stands in the main screen",
  async name => {
    hear(BattleEvent.TOWER_GAME_EXIT);
    const open = { Fight: "showFight", TowerFight: "showTowerFightPanel", ElementFight: "showElementFight" } as const;
    shell[open[name]]();
    await game.loads();
    shell.showLoading();
    shell.clearFightPanels();
    game.frames();
    expect(log).toEqual([[name], `${name} hears the exit`, "tower_game_exit"]);
    expect([names("top"), shell.isFighting, shell.center.active, CData.isBattle, ...isBlocked()]).toEqual([
      [],
      false,
      true,
      false,
      false,
      false,
    ]);
  },
);

test("a fight that can't begin brings the faded main screens back", async () => {
  hear(BattleEvent.GAME_EXIT);
  for (const start of ["showEpicFightPanel", "showGoldFightPanel"] as const) {
    log.length = 0;
    shell[start](); // one throws in its set-up, the other has no screen here
    await game.loads();
    expect([log.includes("game_exit"), names("top"), shell.isFighting, shell.center.active]).toEqual([
      true,
      [],
      false,
      true,
    ]);
  }
});

test("risen power waits until the battle, its result, the rewards that came with it and a question have been seen", async () => {
  const heard = async () => {
    for (let i = 0; i < 2; i++) {
      game.seconds(0.25);
      await game.loads(); // what has its turn now opens, and is heard
    }
    return sound.heard.map(({ path }) => path.replace("sound/", "")).slice(1);
  };
  shell.showFight();
  await game.loads();
  shell.showPowerUpPanel(0);
  await game.loads();
  expect(await heard()).toEqual([]);
  shell.showFightFinishPanel(true);
  shell.showLoopPanel([]);
  await game.loads();
  expect(await heard()).toEqual(["victory", "loot"]);
  for (const name of ["Fight", "FightFinish"]) game.at(`Main/top/${name}`).destroy();
  shell.showConfirmPanel("是否一键还原替换装备的强化等级");
  await game.loads();
  game.at("Main/top/LootPanel").destroy();
  expect(await heard()).toEqual(["victory", "loot"]);
  const reply = vi.spyOn(CNet, "isBusy", "get").mockReturnValue(true);
  game.tap("Main/popup/Confirm/bg/btn/Button_confirm");
  expect(await heard(), "the answer brings a reward").toEqual(["victory", "loot"]);
  reply.mockRestore();
  expect(await heard()).toEqual(["victory", "loot", "power"]);
});

test("rewards appear one after the other, and a tap on one tells what it is", async () => {
  const lines = [
    [1, 2, 1500],
    [3, 46, 9],
    [4, 6002, 20],
  ].map(([rewardType, rewardId, rewardNum]) => create(RewardInfoSchema, { rewardType, rewardId, rewardNum }));
  shell.showLoopPanel(lines);
  await game.loads();
  game.frames(2);
  const item = (i: number) => `Main/top/LootPanel/icon/ScrollView/view/content/#${i}`;
  expect([0, 1, 2].map(i => game.at(item(i)).opacity)).toEqual([255, 0, 0]);
  game.seconds(0.5);
  expect([0, 1, 2].map(i => game.at(item(i)).opacity)).toEqual([255, 255, 255]);
  expect([game.text(`${item(0)}/ItemIcon/num`), game.text(`${item(1)}/ItemIcon/num`)]).toEqual(["1.5K", ""]);
  game.tap(`${item(0)}/ItemIcon`);
  await game.loads();
  expect(game.text("Main/popup/ItemTips/bg/head/lines/name")).toBe("钻石");
  game.seconds(0.5);
  game.tap("Main/popup/ItemTips/bg");
  game.tap("Main/top/LootPanel/back");
  expect([names("top"), names("popup").includes("ItemTips")]).toEqual([[], false]);
  expect(sound.heard.map(({ path }) => path)).toEqual(["sound/loot"]);
});

test("tab screens are kept as they were left; a load that comes too late or fails changes nothing", async () => {
  const home = bundle("GameUI");
  const load = vi.spyOn(home, "load").mockImplementation(path => bundle("Shell").load(path));
  shell.showShopPanel(4);
  await game.loads();
  const shop = shell.curTabPanel!;
  expect([shop.name, log]).toEqual(["shopPanel", [["goShop", 4]]]);

  shell.showEquipPanel();
  expect([shell.curTabPanel, names("background")]).toEqual([null, []]);
  shell.setMask(false); // any reply may do so, and the player taps on
  shell.showStagePanel();
  await game.loads();
  expect([names("background"), [...shell.mainPanels.keys()]]).toEqual([["stagePanel"], ["shopPanel", "equipPanel"]]);

  load.mockRejectedValueOnce(new Error("offline"));
  shell.showSkillPanel();
  await game.loads();
  expect([names("background"), ...isBlocked()]).toEqual([["stagePanel"], false, false]);

  shell.showShopPanel();
  game.frames();
  expect([shell.curTabPanel, names("background")]).toEqual([shop, ["shopPanel"]]);
  shell.closeMainPanel();
  expect([...shell.mainPanels.keys()]).toEqual(["shopPanel"]);

  load.mockRejectedValueOnce(new Error("offline"));
  shell.showSkillPanel();
  shell.closeMainPanel(); // a fight has begun meanwhile
  await game.loads();
  game.frames();
  expect([shell.curTabPanel, names("background"), shop.isValid]).toEqual([shop, ["shopPanel"], true]);
  shell.closeAllPanel();
  game.frames();
  expect([names("background"), shell.curTabPanel, shell.mainPanels.size]).toEqual([[], null, 0]);
});

test("between a window that goes and the next one nobody sees what lies behind them", async () => {
  shell.showHelp(6);
  await game.loads();
  expect(pass(0.02)).toBe(true);
  shell.gameM.nextFrame(() => {
    game.at("Main/top/Help").destroy();
    shell.showHelp(1);
  });
  expect(pass(0.02)).toBe(false);
  await game.loads();
  expect([pass(0.02), names("top")]).toEqual([true, ["Help"]]);
});

test.each([
  ["a tab", () => shell.showShopPanel()],
  ["a screen", () => shell.showTopPanel("mailPanel/Email")],
])("the page shows %s when all of its pictures are here", async (_, open) => {
  pass(0);
  open();
  await game.loads();
  const picture = Promise.resolve();
  arriving.add(picture);
  expect(pass(0.02)).toBe(false);
  arriving.delete(picture);
  expect(pass(0.02)).toBe(true);
});
