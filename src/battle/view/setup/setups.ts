import { storage } from "#engine";
import { StaticConstDataProxy } from "../../../config/accessors/StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "../../../config/accessors/StaticDiamondDungeonProxy.ts";
import { StaticDragonBattleProxy } from "../../../config/accessors/StaticDragonBattleProxy.ts";
import { StaticElementProxy } from "../../../config/accessors/StaticElementProxy.ts";
import { StaticEpicChapterProxy } from "../../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticGoldDungeon } from "../../../config/accessors/StaticGoldDungeon.ts";
import { StaticMainChapterProxy } from "../../../config/accessors/StaticMainChapterProxy.ts";
import { StaticPvpProxy } from "../../../config/accessors/StaticPvpProxy.ts";
import { StaticTowerDungeonProxy } from "../../../config/accessors/StaticTowerDungeonProxy.ts";
import { log } from "../../../core/log.ts";
import type { SStartPvpBattle } from "../../../proto/gen/pro_pvp_pb.ts";
import * as made from "../../../state/battleInput/index.ts";
import { CData } from "../../../state/CData.ts";
import { Battle } from "../../sim/Battle.ts";
import type { BattleManager } from "../BattleManager.ts";
import { FightType } from "../FightType.ts";
import { clearBattlePassive, initBattlePassive } from "./elementPassives.ts";
import { preloadMonsterPictures } from "./preloadMonsterPictures.ts";
import type { StageCfg } from "./StageCfg.ts";

const FIRST_STAGE = 1001;
/** The id of rows that are made on the spot. It stands for no stage. */
const MADE = 1008;

/** Replaces the battle before: what was chosen, counted and reached in it is forgotten. */
function begin(
  manager: BattleManager,
  fightType: FightType,
  seed: number,
  curStageCfg: StageCfg,
  { group, mode, input }: made.BattleSetup,
) {
  log("playerData", input);
  log("randomSeed", seed);
  const battle = new Battle(group, input, seed, mode);
  Object.assign(manager, {
    fightType,
    randomSeed: seed,
    curStageCfg,
    playerData: input,
    battle,
    chooseCards: [],
    curChoseCard: null,
    gameLevel: 0,
    star: 0,
    usedTime: 0,
    endlessScore: 0,
  } satisfies Partial<BattleManager>);
  if (fightType !== FightType.PVP) manager.stageLvs = battle.Levels;
  preloadMonsterPictures(group);
}

/** New draws of cards: as many as the player has in a battle, and the first costs an advertisement again. */
function renewDraws(manager: BattleManager) {
  manager.chooseCardRefreshTimes = made.cardRefreshes(CData.playerInfo);
  manager.advRefresh = false;
}

/** Main, endless and test battles begin at the normal speed. */
function renewSpeed(manager: BattleManager) {
  manager.gameRate = 1;
}

/** Whoever hasn't won the first stage yet casts the first skill by hand; later the player's own choice counts. */
function renewAutoSkill() {
  const hasWon = !!CData.playerInfo.stages[FIRST_STAGE];
  if (!hasWon) storage.set("Auto_Skill", "false");
  else if (storage.get("Auto_Skill") === null) storage.set("Auto_Skill", "true");
}

export function mainFight(manager: BattleManager) {
  const stage = CData.selectStageConfigId;
  renewSpeed(manager);
  manager.waveTimes = 0;
  renewAutoSkill();
  renewDraws(manager);
  const { seed } = manager.curStageInfo!;
  const row = StaticMainChapterProxy.getStagesById(stage);
  begin(manager, FightType.MAIN, seed, row, made.mainBattle(CData.playerInfo, stage));
  manager.setSkillAuto();
}

export function goldFight(manager: BattleManager, seed: number, stage: number) {
  renewDraws(manager);
  const row = StaticGoldDungeon.getDataById(stage);
  begin(manager, FightType.GOLD, seed, row, made.goldBattle(CData.playerInfo, stage));
}

export function eliteFight(manager: BattleManager, seed: number, stage: number) {
  renewDraws(manager);
  const row = StaticEpicChapterProxy.getEpicById(stage);
  begin(manager, FightType.ELITE, seed, row, made.eliteBattle(CData.playerInfo, stage));
}

export function towerFight(manager: BattleManager, seed: number, floor: number) {
  renewDraws(manager);
  const row = StaticTowerDungeonProxy.getDataByConfigId(floor);
  begin(manager, FightType.TOWER, seed, row, made.towerBattle(CData.playerInfo, floor));
}

/** The draws that are left go with the player from floor to floor. */
export function nextTowerFight(
  manager: BattleManager,
  seed: number,
  floor: number,
  hp: number,
  cards: readonly number[],
) {
  const row = StaticTowerDungeonProxy.getDataByConfigId(floor);
  begin(manager, FightType.TOWER, seed, row, made.nextTowerBattle(CData.playerInfo, floor, hp, cards));
}

export function diamondFight(manager: BattleManager, seed: number, stage: number) {
  renewDraws(manager);
  const row = StaticDiamondDungeonProxy.getDataById(stage);
  begin(manager, FightType.DIAMOND, seed, row, made.diamondBattle(CData.playerInfo, stage));
}

export function dragonFight(manager: BattleManager, seed: number, season: { battleId: number; buffConfigId: number }) {
  renewDraws(manager);
  const row = StaticDragonBattleProxy.getDataById(season.battleId);
  begin(manager, FightType.DRAGON, seed, row, made.dragonBattle(CData.playerInfo, season));
}

export function elementFight(manager: BattleManager, seed: number, floor: number) {
  renewDraws(manager);
  clearBattlePassive();
  for (const passive of made.elementPassives(CData.playerInfo)) initBattlePassive(passive);
  const row = StaticElementProxy.getChapter(floor);
  const { monster_buff1: buff1, monster_buff2: buff2, monster_buff3: buff3 } = row;
  Object.assign(row, { buff1, buff2, buff3 });
  begin(manager, FightType.ELEMENT, seed, row, made.elementBattle(CData.playerInfo, floor));
}

export function endlessFight(manager: BattleManager, isHard: boolean) {
  renewSpeed(manager);
  manager.chooseCardRefreshTimes = made.cardRefreshes(CData.playerInfo);
  const buff = (number: 1 | 2 | 3) =>
    Number(StaticConstDataProxy.getValueByKey(`st_infinite_battle_hard_monster_buff${number}`));
  const row = {
    config_id: MADE,
    chapter_name: "无尽模式",
    monster_group: CData.selectStageConfigId,
    ...(isHard && { buff1: buff(1), buff2: buff(2), buff3: buff(3) }),
  };
  begin(manager, FightType.ENDLESS, manager.curStageInfo!.seed, row, made.endlessBattle(CData.playerInfo, isHard));
  manager.waveTimes = 0;
}

/** The server plays these battles, the client shows them. */
export function pvpFight(manager: BattleManager, pvpData: SStartPvpBattle) {
  const { seed, taticId } = pvpData;
  manager.pvpData = pvpData;
  manager.chooseCardRefreshTimes = 0;
  manager.advRefresh = false;
  made.lineUpDuel();
  const [row = { config_id: MADE, monster_group: taticId }]: readonly StageCfg[] =
    StaticPvpProxy.getData(taticId) ?? [];
  begin(manager, FightType.PVP, seed, row, made.pvpBattle(CData.playerInfo, pvpData));
}

/** For developers: any monsters, against the player's hero unless another battle was made for it. */
export function testFight(manager: BattleManager) {
  const group = CData.selectStageConfigId;
  const { seed, setup = made.testBattle(CData.playerInfo, group) } = manager.curStageInfo!;
  renewSpeed(manager);
  renewAutoSkill();
  manager.chooseCardRefreshTimes = made.cardRefreshes(CData.playerInfo);
  const row = { config_id: MADE, chapter_name: "测试本", monster_group: group };
  begin(manager, FightType.ENDLESS, seed, row, setup);
  manager.setSkillAuto();
}
