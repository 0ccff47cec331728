import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { type Component, each, Label, type Prefab, storage } from "#engine";
import { constant } from "../../../config/accessors/constant.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { HeartBeatManger } from "../../../net/HeartBeatManger.ts";
import { WxManager } from "../../../net/WxManager.ts";
import { GameCmd } from "../../../proto/GameCmd.ts";
import { SStartPvpBattleSchema } from "../../../proto/gen/pro_pvp_pb.ts";
import {
  CStartTowerStageSchema,
  SClaimAdStageRewardSchema,
  SFinishStageSchema,
  SStartTowerStageSchema,
} from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { newPlayer } from "../../../state/fixtures.ts";
import type { Battle } from "../../sim/Battle.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightType } from "../../view/FightType.ts";
import { Table } from "../fixtures.ts";
import finishScreen from "./FightFinish.prefab.tsx";
import { FightFinishPanel } from "./FightFinishPanel.ts";
import pauseScreen from "./FightPause.prefab.tsx";
import { FightPausePanel } from "./FightPausePanel.ts";
import duelScreen from "./FightPvpFinish.prefab.tsx";
import { FightPvpFinishPanel } from "./FightPvpFinishPanel.ts";

let table: Table;
let heard: string[];

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  begin();
});
afterEach(() => table.close());

function begin(record = newPlayer()) {
  table = new Table(record);
  table.manager.battle = {
    SkillDamages: new Map([
      [1004, 5000],
      [1001, 12],
    ]),
    Cards: [],
    player: { hp: 77 },
  } as unknown as Battle;
  Object.assign(table.manager, { fightType: FightType.MAIN, finishPanelSkillLvs: { 1004: 3 }, star: 0 });
  table.manager.curStageCfg = { config_id: 1003, minute_gold: 100, minute_exp: 55 };
  table.manager.curStageResult = create(SFinishStageSchema, {
    rewards: [{ rewardType: 1, rewardId: 1, rewardNum: 12345 }],
  });
  heard = [];
  const { GAME_EXIT, TOWER_GAME_EXIT, GAME_FINISH, GAME_CONTINUE } = BattleEvent;
  for (const event of [GAME_EXIT, TOWER_GAME_EXIT, GAME_FINISH, GAME_CONTINUE, GameEvent.END_FIGHT])
    FEvent.inst.on(event, () => heard.push(event), table);
}

async function show<Panel extends Component>(prefab: Prefab, kind: abstract new () => Panel) {
  const node = table.game.root.add(prefab.create());
  node.layout({ pin: { left: 0, right: 0, top: 0, bottom: 0 } });
  await table.game.loads();
  return node.get(kind);
}
const texts = (panel: Component, list: string) =>
  panel.node.at(`${list}/ScrollView/view/content`).children.map(row => {
    const words: string[] = [];
    each(row, node => {
      const text = node.seek(Label)?.text;
      if (text) words.push(text);
    });
    return words;
  });

describe("the pause screen", () => {
  const pause = () => show(pauseScreen, FightPausePanel);

  test("volumes: nothing is written until a finger moves, and silence is remembered", async () => {
    let panel = await pause();
    expect([panel.musicTool.position, storage.get("music"), storage.get("sound")]).toEqual([1, null, null]);
    table.game.drag("FightPause/bg/music/slider/handle", -600, 0);
    expect([storage.get("music"), AudioManager.inst.musicVolume]).toEqual(["1", 0]);
    panel.node.destroy();
    table.game.frames();
    panel = await pause();
    expect([panel.musicTool.position, panel.soundTool.position]).toEqual([0, 1]);
    AudioManager.inst.updateMusicVolume(1);
  });

  test("damage numbers can be hidden and shown", async () => {
    await pause();
    const now = () => [
      table.manager.isShowDamage,
      storage.get("isShowDamage"),
      table.game.at("FightPause/bg/damage/notShowTip").active,
    ];
    table.game.tap("FightPause/bg/damage/isShowDamage");
    expect(now()).toEqual([false, "1", true]);
    table.game.tap("FightPause/bg/damage/isShowDamage");
    expect(now()).toEqual([true, "null", false]);
  });

  test.each([
    ["Button_exit", [BattleEvent.GAME_FINISH]],
    ["Button_fight", [BattleEvent.GAME_CONTINUE]],
  ])("%s tells the fight and closes", async (button, events) => {
    const panel = await pause();
    table.game.tap(`FightPause/bg/buttons/${button}`);
    expect([heard, panel.isValid]).toEqual([events, false]);
  });

  test("it doesn't outlive its battle", async () => {
    const panel = await pause();
    FEvent.emit(BattleEvent.GAME_EXIT);
    table.game.frames();
    expect(panel.isValid).toBe(false);
  });

  /** The minutes of patrol that each point of the battle's energy pays. */
  test.each<[string, Partial<Table["manager"]>, minutes: number]>([
    ["level 4", { gameLevel: 4 }, 0],
    ["level 5", { gameLevel: 5 }, 6],
    ["level 10", { gameLevel: 10 }, 8],
    ["level 15", { gameLevel: 15 }, 10],
    ["the gold mine", { gameLevel: 15, fightType: FightType.GOLD }, 0],
    ["a floor without such pay", { gameLevel: 15, fightType: FightType.TOWER, curStageCfg: { config_id: 3 } }, 0],
    ["the first endless wave", { fightType: FightType.ENDLESS, waveTimes: 1 }, 0],
    ["beyond the last endless wave", { fightType: FightType.ENDLESS, waveTimes: 400 }, 0],
  ])("what can be expected at %s", async (_, state, minutes) => {
    Object.assign(table.manager, state);
    const lines = [100, 55].map(each => [`${each * minutes * constant("main_chapter_energy_cost")}`]);
    expect(texts(await pause(), "bg/reward/sheet")).toEqual(minutes ? lines : []);
  });

  test("the second endless wave promises what the first one pays", async () => {
    Object.assign(table.manager, { fightType: FightType.ENDLESS, waveTimes: 2 });
    expect(texts(await pause(), "bg/reward/sheet").length).toBeGreaterThan(0);
  });
});

describe("the result", () => {
  const result = async (isWin: boolean) => {
    const panel = await show(finishScreen, FightFinishPanel);
    panel.setData(isWin);
    table.game.seconds(1);
    return panel;
  };
  const stars = (panel: FightFinishPanel) => panel.stars.map(({ active }) => active);
  const confirm = () => table.game.tap("FightFinish/layout/Button");

  test("shows damages in the order in which they began, rewards, stars and the verdict", async () => {
    table.manager.star = 2;
    const panel = await result(true);
    expect(texts(panel, "skill/skills")).toEqual([
      ["3", "5.0K"],
      ["1", "12"],
    ]);
    expect(texts(panel, "reward/sheet")).toEqual([["12345"]]);
    expect([stars(panel), panel.win.active, panel.lose.active]).toEqual([[true, true, true, false], true, false]);
    CData.isBattle = true;
    confirm();
    expect([heard, CData.isBattle]).toEqual([[BattleEvent.GAME_EXIT, GameEvent.END_FIGHT], false]);
  });

  test("an endless battle fought until the wall fell is a feat, not a defeat", async () => {
    Object.assign(table.manager, { star: 0, endlessScore: 500 });
    const panel = await result(true);
    expect([panel.end.active, panel.win.active, panel.lose.active, ...stars(panel)]).toEqual([
      true,
      ...Array(6).fill(false),
    ]);
    expect([panel.reach.active, panel.reward.active]).toEqual([true, true]);
  });

  test.each([
    [1003, FightType.MAIN, 1, true],
    [1003, FightType.MAIN, 3, false],
    [1001, FightType.MAIN, 0, false],
    [1003, FightType.GOLD, 0, false],
  ])(
    "stage %i, mode %i, %i times doubled: doubling is offered: %s",
    async (stage, fightType, adRewardTimes, isOffered) => {
      table.close();
      begin(newPlayer({ stageBase: { adRewardTimes } }));
      Object.assign(table.manager, { fightType, curStageCfg: { config_id: stage } });
      const panel = await result(true);
      expect(panel.adBtn.active).toBe(isOffered);
      if (isOffered) expect(panel.adText.text).toBe(`双倍(${3 - adRewardTimes})`);
    },
  );

  test("nobody is offered to double nothing", async () => {
    table.manager.curStageResult = { rewards: [] };
    const panel = await result(false);
    expect([panel.reward.active, panel.adBtn.active]).toEqual([false, false]);
  });

  test("whoever watches the advertisement is paid again, whoever leaves it only leaves", async () => {
    const ad = vi.spyOn(WxManager.inst, "showRewardedAd").mockImplementation(watched => (watched as () => void)());
    await result(true);
    table.game.tap("FightFinish/layout/ad");
    table.game.tap("FightFinish/layout/ad"); // once is enough
    expect([heard, table.sent.length]).toEqual([[], 1]);
    table.answer(GameCmd.ClaimAdStageRewardCmd, SClaimAdStageRewardSchema, {
      rewards: [{ rewardType: 1, rewardId: 1, rewardNum: 5 }],
    });
    expect([CData.playerInfo.stageBase.adRewardTimes, heard[0]]).toEqual([1, BattleEvent.GAME_EXIT]);
    expect(table.shell.calls.at(-1)).toMatchObject(["showLoopPanel", [{ rewardNum: 5 }]]);
    table.game.frames();
    heard = [];
    ad.mockImplementation((_, left) => (left as () => void)());
    await result(true);
    table.game.tap("FightFinish/layout/ad");
    expect([table.shell.texts, heard[0], table.sent]).toEqual([["看广告失败"], BattleEvent.GAME_EXIT, []]);
  });

  describe("up the tower", () => {
    beforeEach(() => {
      table.close();
      begin(newPlayer({ stageBase: { towerLayer: 4 } }));
      Object.assign(table.manager, { fightType: FightType.TOWER, curStageCfg: { config_id: 4 } });
    });
    const asked = () => table.sent.map(({ command }) => command);

    test("the next floor begins by itself, once, and the fight goes on", async () => {
      const next = vi.spyOn(table.manager, "createTowerNextFight").mockImplementation(() => {});
      const panel = await result(true);
      expect(panel.autoNextLabel.text).toBe("(4)自动进入下一层");
      confirm();
      confirm();
      table.game.seconds(8);
      expect(asked()).toEqual([GameCmd.StartTowerStageCmd]);
      expect(table.request(GameCmd.StartTowerStageCmd, CStartTowerStageSchema).towerLayer).toBe(5);
      CData.isBattle = true;
      table.answer(GameCmd.StartTowerStageCmd, SStartTowerStageSchema, { seed: 9 });
      table.game.frames(2);
      expect([next.mock.calls, table.opened, heard]).toEqual([
        [[9, 5, 77, []]],
        [["showTowerFightPanel"]],
        [BattleEvent.TOWER_GAME_EXIT],
      ]);
      expect([CData.isBattle, panel.isValid]).toEqual([true, true]);
      FEvent.emit(GameEvent.START_FIGHT); // nothing of the main screens is seen between the floors
      expect(panel.isValid).toBe(false);
    });

    test("after a refusal a tap asks again, and the count stays where it was", async () => {
      await result(true);
      table.game.seconds(5);
      expect(asked()).toHaveLength(1);
      table.sent.length = 0; // refused: the session forgets the request
      table.game.seconds(10);
      expect(asked()).toEqual([]);
      confirm();
      expect(asked()).toHaveLength(1);
    });

    test.each([
      ["a loss", false, 4],
      ["the last floor", true, 300],
    ])("%s ends the run", async (_, isWin, towerLayer) => {
      CData.playerInfo.stageBase.towerLayer = towerLayer;
      const panel = await result(isWin);
      table.game.seconds(8);
      expect([panel.autoNextLabel.node.active, asked()]).toEqual([false, []]);
      confirm();
      expect(heard).toEqual([BattleEvent.TOWER_GAME_EXIT, GameEvent.END_FIGHT]);
    });

    test("a new day is told first: nothing counts down beneath it", async () => {
      const tip = vi.spyOn(HeartBeatManger.instance, "reOpenGameTip").mockImplementation(() => {});
      CData.isNewDay = CData.isBattle = true;
      const panel = await result(true);
      table.game.seconds(8);
      expect([tip.mock.calls.length, CData.isNewDay, CData.isBattle, asked()]).toEqual([1, false, false, []]);
      expect(panel.autoNextLabel.node.active).toBe(false);
    });

    test("a new day that begins while it counts down ends the count", async () => {
      const tip = vi.spyOn(HeartBeatManger.instance, "reOpenGameTip").mockImplementation(() => {});
      await result(true);
      table.game.seconds(2);
      CData.isNewDay = CData.isBattle = true;
      table.game.seconds(8);
      expect([tip.mock.calls.length, CData.isNewDay, CData.isBattle, asked()]).toEqual([1, false, false, []]);
    });

    test("a new day that began over the result is told instead of asking for the next floor for ever", async () => {
      const tip = vi.spyOn(HeartBeatManger.instance, "reOpenGameTip").mockImplementation(() => {});
      await result(true);
      table.game.seconds(5);
      table.sent.length = 0; // refused, and with the refusal the game has heard of the day
      CData.isNewDay = CData.isBattle = true;
      confirm();
      expect([tip.mock.calls.length, CData.isBattle, asked()]).toEqual([1, false, []]);
    });
  });
});

test("a duel: lanes, the verdict of the server, and lists that can be turned to", async () => {
  const [own, other] = [
    [10, 0, 5, 5, 1],
    [30, 0, 5, 1, 2],
  ];
  table.manager.pvpData = create(SStartPvpBattleSchema, {
    posDamagesSelf: [...own, ...own],
    posDamagesOpp: [...other, ...other],
    skillResultSelf: [
      { skillId: 1001, damage: 1500, cardNum: 4 },
      { skillId: 7001, damage: 30, cardNum: 0 },
    ],
  });
  const panel = await show(duelScreen, FightPvpFinishPanel);
  panel.setData({ name: "bob", icon: 0 } as never);
  table.game.frames();
  const widths = (bars: typeof panel.ownDamageVals) => bars.map(({ width }) => width);
  expect([widths(panel.ownDamageVals), widths(panel.otherDamageVals)]).toEqual([
    [45, 0, 90, 150, 60],
    [135, 0, 90, 30, 120],
  ]);
  expect([panel.ownWinLab.text, panel.otherWinLab.text, panel.failNode.active]).toEqual(["3", "2", true]);
  expect(panel.ownDamageLabs[0].text).toBe("20");
  table.game.tap("FightPvpFinish/sheet/tabs/other"); // the opponent has no skills to show
  expect(panel.idx).toBe(1);
  table.game.tap("FightPvpFinish/sheet/tabs/own");
  expect(texts(panel, "sheet/page/skillPanel")).toEqual([
    ["3", "1.5K"],
    ["1", "30"],
  ]);
  table.game.tap("FightPvpFinish/Button");
  expect(heard).toEqual([BattleEvent.GAME_EXIT, GameEvent.END_FIGHT]);
});
