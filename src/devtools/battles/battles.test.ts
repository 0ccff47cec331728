import { create, toBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, Player } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import "../../battle/view/BattleManager.prefab.tsx";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { CNet } from "../../net/CNet.ts";
import { frame } from "../../net/fakeServer.ts";
import { PackageIn } from "../../net/PackageIn.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { SDragonInfoSchema } from "../../proto/gen/pro_dragon_pb.ts";
import { SStartStageSchema } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, play, richPlayer } from "../../state/fixtures.ts";
import battles from "./Battles.prefab.tsx";

let game: Player;
let shell: ReturnType<typeof recordingShell>;
let asked: [command: string, body: number[]][];

/** Every start reply has the seed in the same place; the dragon's season comes before its battle. */
const seed = toBinary(SStartStageSchema, create(SStartStageSchema, { seed: 77 }));
const season = toBinary(SDragonInfoSchema, create(SDragonInfoSchema, { buffConfigId: 1, battleId: 1 }));

beforeEach(() => {
  game = new Player();
  asked = [];
  GameMainManager.instance = shell = recordingShell();
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  vi.spyOn(CNet, "call").mockImplementation(({ rpcName, buffer }, answer) => {
    asked.push([GameCmd[rpcName], [...buffer.slice(6)]]);
    const reply = PackageIn.parse(frame(rpcName, rpcName === GameCmd.DragonInfoCmd ? season : seed));
    (answer as (reply: PackageIn) => void)(reply!);
  });
});
afterEach(() => {
  game.root.empty();
  game.frames();
  vi.restoreAllMocks();
});

const card = (mode: number) => `Battles/sheet/page/modes/view/content/#${mode}`;
const opened = () => shell.calls.map(([name]) => name).filter(name => /^show.*Fight/.test(name));

test("the main stages: the next one is offered, cleared ones can be fought again, and energy is asked for", () => {
  play(newPlayer({ stages: { 1001: { stageId: 1001, star: 2 } } }));
  game.root.add(battles.create());
  game.frames();
  expect(game.text("Battles/stage/name")).toBe("第2关");
  game.tap("Battles/stage/left");
  game.tap("Battles/stage/btn_fight");
  expect([shell.masked, CData.selectStageConfigId, BattleManager.instance.curStageInfo?.seed]).toEqual([
    true,
    1001,
    77,
  ]);
  game.seconds(0.3);
  expect([shell.masked, opened()]).toEqual([false, ["showFight"]]);

  CData.playerInfo.player!.energy = 5;
  FEvent.emit(GameEvent.ENERGY_CHANGE);
  expect(game.text("Battles/top/energy")).toBe("5");
  game.tap("Battles/stage/btn_fight");
  expect([asked.length, shell.texts]).toEqual([1, ["体力不足"]]);
});

test("a mode that isn't open yet says what it waits for", () => {
  play(newPlayer());
  game.root.add(battles.create());
  game.frames();
  game.tap(card(0));
  expect([asked, shell.texts]).toEqual([[], ["通关第5关主线后解锁"]]);
});

test.each<[mode: number, stage: string, command: string, id: number[], opener: string, group: number]>([
  [0, "第1关·炼狱", "StartEpicStageCmd", [8, 211, 15], "showEpicFightPanel", 1003],
  [1, "难度14", "StartGoldStageCmd", [8, 14], "showGoldFightPanel", 3014],
  [2, "第1层", "StartTowerStageCmd", [8, 1], "showTowerFightPanel", 4001],
  [3, "难度21", "StartDiamondStageCmd", [8, 21], "showDiamondFightPanel", 5021],
  [4, "本期巨龙", "StartDragonBattleCmd", [], "showDragonFightPanel", 0],
  [5, "普通", "StartInfinityBattleCmd", [], "showEndlessFightPanel", 6001],
  [6, "第161层", "StartElementStageCmd", [8, 161, 1], "showElementFight", 7161],
])("mode %i offers %s and prepares its battle with the server's seed", (mode, stage, command, id, opener, group) => {
  play(richPlayer());
  CData.playerInfo.element!.elementEnergy = 5;
  game.root.add(battles.create());
  game.frames();
  expect(game.text(`${card(mode)}/choice/stage`)).toBe(stage);
  game.at("Battles").at("sheet/page/modes/view/content").y += mode * 214;
  game.tap(`${card(mode)}/fight`);
  expect(asked.at(-1)).toEqual([command, id]);
  game.seconds(0.3);
  expect(opened()).toEqual([opener]);
  const { randomSeed, curStageCfg, curStageInfo } = BattleManager.instance;
  if (mode === 5) expect([CData.selectStageConfigId, curStageInfo?.seed]).toEqual([group, 77]);
  else expect([curStageCfg.monster_group ?? 0, randomSeed]).toEqual([group, 77]);
});

test("a second battle with the dragon costs diamonds, a fifth one in the infinity mode is too much", () => {
  const now = Math.floor(Date.now() / 1000);
  play(richPlayer({ dragon: { dan: 4, battleTime: now }, infinity: { times: 4 } }));
  game.root.add(battles.create());
  game.frames();
  const content = game.at("Battles/sheet/page/modes/view/content");
  content.y += 4 * 214;
  game.tap(`${card(4)}/fight`);
  game.tap(`${card(5)}/fight`);
  expect([asked, shell.texts]).toEqual([[], ["是否消耗50钻石开始战斗？", "挑战次数不足"]]);
});

test("a preset is fought without the server, with the hero that it describes", () => {
  play(newPlayer());
  game.root.add(battles.create());
  game.frames();
  game.tap("Battles/sheet/tabs/presets");
  game.tap("Battles/sheet/page/presets/view/content/#1/bg/btn");
  game.seconds(0.3);
  expect([asked, opened()]).toEqual([[], ["showCheatFightPanel"]]);
  BattleManager.instance.initCheatFightPanel();
  const { player, follower } = BattleManager.instance.playerData!;
  expect([player.defaultSkill, player.attrs[1], Object.keys(player.roleSkills), follower?.archer?.config_id]).toEqual([
    1002,
    2400,
    ["6004"],
    7012,
  ]);
});
