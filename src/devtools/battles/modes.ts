import { create } from "@bufbuild/protobuf";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "../../config/accessors/StaticDiamondDungeonProxy.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticGoldDungeon } from "../../config/accessors/StaticGoldDungeon.ts";
import { StaticTowerDungeonProxy } from "../../config/accessors/StaticTowerDungeonProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Dragon } from "../../proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../../proto/gen/pro_element_pb.ts";
import { InfinityMode } from "../../proto/gen/pro_infinity_pb.ts";
import { InfinityDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import type { Entry, Mode, Ready } from "./Mode.ts";

const shell = () => GameMainManager.instance;
const battles = () => BattleManager.instance;
const setting = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));
const base = () => CData.playerInfo.stageBase;
const isCleared = (stage: number) => stage in CData.playerInfo.stages;

/** The tries that a day has, and those that are left. */
const tries = (used: number | undefined, limit: string) => Math.max(setting(limit) - (used ?? 0), 0);
const triesLeft = (used: number | undefined, limit: string) =>
  `${Text_ch.Today_Battle_Count}${tries(used, limit)}/${setting(limit)}`;
function hasTry(used: number | undefined, limit: string) {
  if (tries(used, limit)) return true;
  shell().showMsgLabel(Text_ch.Battle_Count_Lack);
  return false;
}

const elite: Mode = {
  name: "精英挑战",
  picture: "raid/slot_1",
  feature: Feature.ELITE,
  help: 1,
  note: () => "每个难度只能通关一次",
  stages: () =>
    StaticEpicChapterProxy.getGroups()
      .flatMap(row => StaticEpicChapterProxy.getGroupIdsByIdx(row).map(id => StaticEpicChapterProxy.getEpicById(id)))
      .filter(({ config_id: id, col, require_main_chapter }) =>
        CData.epicStages.has(id) ? false : col === 1 ? isCleared(require_main_chapter) : CData.epicStages.has(id - 1),
      )
      .map(({ config_id, row, col }) => ({ id: config_id, name: `第${row}关·${Text_ch.Elite_Level_Type[col - 1]}` })),
  start(stageId, ready) {
    ask(Stage.method.startEpicStage, { stageId }, ({ seed }) => {
      battles().initEliteFight(seed, stageId);
      ready(() => shell().showEpicFightPanel());
    });
  },
};

const goldMine: Mode = {
  name: "黄金矿洞",
  picture: "raid/slot_2",
  feature: Feature.GOLD_MINE,
  help: 2,
  note: () => triesLeft(base()?.goldTimes, "gold_dungeon_times"),
  stages() {
    const next = Math.min((base()?.completeGoldStage ?? 0) + 1, StaticGoldDungeon.getMaxLv());
    const row = StaticGoldDungeon.getDataById(next);
    return isCleared(row.need_main_chapter) ? [{ id: next, name: row.name }] : [];
  },
  start(stageId, ready) {
    if (!hasTry(base()?.goldTimes, "gold_dungeon_times")) return;
    ask(Stage.method.startGoldStage, { stageId }, ({ seed }) => {
      battles().initGoldFight(seed, stageId);
      ready(() => shell().showGoldFightPanel());
    });
  },
};

const abyss: Mode = {
  name: "深渊探险",
  picture: "raid/slot_3",
  feature: Feature.TOWER,
  help: 3,
  note: () => triesLeft(base()?.towerTimes, "tower_dungeon_times"),
  stages() {
    const next = (base()?.towerLayer ?? 0) + 1;
    return next > StaticTowerDungeonProxy.getMaxTower() ? [] : [{ id: next, name: `第${next}层` }];
  },
  start(towerLayer, ready) {
    if (!hasTry(base()?.towerTimes, "tower_dungeon_times")) return;
    ask(Stage.method.startTowerStage, { towerLayer }, ({ seed }) => {
      battles().initTowerFight(seed, towerLayer);
      ready(() => shell().showTowerFightPanel());
    });
  },
};

const diamondMine: Mode = {
  name: "钻石矿洞",
  picture: "raid/slot_4",
  feature: Feature.DIAMOND_MINE,
  help: 4,
  note: () => triesLeft(base()?.diamondTimes, "diamond_dungeon_times"),
  stages() {
    const next = Math.min((base()?.completeDiamondStage ?? 0) + 1, StaticDiamondDungeonProxy.getStageCount());
    return [{ id: next, name: StaticDiamondDungeonProxy.getDataById(next).name }];
  },
  start(stageId, ready) {
    if (!hasTry(base()?.diamondTimes, "diamond_dungeon_times")) return;
    ask(Stage.method.startDiamondStage, { stageId }, ({ seed }) => {
      battles().initDiamondFight(seed, stageId);
      ready(() => shell().showDiamondFightPanel());
    });
  },
};

const hasRaidedToday = () => DateManager.instance.isSameDay(CData.playerInfo.dragon?.battleTime ?? 0);

const dragonRaid: Mode = {
  name: "巨龙试炼",
  picture: "raid/slot_5",
  feature: Feature.DRAGON,
  help: 5,
  note: () => (hasRaidedToday() ? `再战${setting("st_dragon_cost")}钻石` : "今日首战免费"),
  stages: () => [{ id: 0, name: "本期巨龙" }],
  start(_, ready) {
    const fight = () =>
      ask(Dragon.method.dragonInfo, {}, season => {
        CData.dragonData = season;
        ask(Dragon.method.startDragonBattle, {}, ({ seed }) => {
          battles().initDragonFight(seed, season);
          ready(() => shell().showDragonFightPanel());
        });
      });
    if (!hasRaidedToday()) return fight();
    shell().showConfirmPanel(Text_ch.Cost_Battle_Tip.join(String(setting("st_dragon_cost"))), fight);
  },
};

const NORMAL = 0;
const HARD = 1;
const infinityTimes = () => CData.playerInfo.infinity?.times ?? 0;

const infinity: Mode = {
  name: "无限火力",
  picture: "raid/slot_6",
  feature: Feature.INFINITY,
  help: 6,
  note() {
    const left = setting("st_infinite_buy_times") + 2 - infinityTimes();
    return `${Text_ch.Today_Battle_Count}${Math.max(left, 0)}`;
  },
  stages() {
    const best = CData.playerInfo.infinity?.maxLayer ?? 0;
    const isHardOpen = best >= setting("st_infinite_battle_hard_need_wave");
    return [{ id: NORMAL, name: "普通" }, ...(isHardOpen ? [{ id: HARD, name: "困难" }] : [])];
  },
  /** The first battle of a day is free, the second costs an advertisement, two more cost diamonds. */
  start(hardLevel, ready) {
    const fight = () => startInfinity(hardLevel, ready);
    const price = setting("st_infinite_buy_diamond");
    if (infinityTimes() === 0) fight();
    else if (infinityTimes() === 1) WxManager.inst.showRewardedAd(fight);
    else if (infinityTimes() >= setting("st_infinite_buy_times") + 2) shell().showMsgLabel(Text_ch.Battle_Count_Lack);
    else if ((CData.playerInfo.player?.diamond ?? 0) < price) shell().showMsgLabel("钻石不足");
    else shell().showConfirmPanel(`是否花费${price}钻石购买挑战次数?`, fight);
  },
};

function startInfinity(hardLevel: number, ready: Ready) {
  const isHard = hardLevel === HARD;
  ask(InfinityMode.method.startInfinityBattle, { hardLevel }, ({ seed }) => {
    CData.selectStageConfigId = setting(isHard ? "st_infinite_battle_hard_monster_group" : "st_infinite_battle");
    battles().curStageInfo = { seed };
    CData.playerInfo.infinity ??= create(InfinityDataSchema);
    CData.playerInfo.infinity.times++;
    ready(() => shell().showEndlessFightPanel(isHard));
  });
}

/** How many floors a player may go up at once, as long as he has been there before. */
const strides = [1, 5, 10, 50];

const elementTower: Mode = {
  name: "元素之塔",
  picture: "banner/fund5",
  feature: Feature.ELEMENT_TOWER,
  help: 8,
  note: () => `元素之力${CData.playerInfo.element?.elementEnergy ?? 0}/${setting("element_energy_max")}`,
  stages() {
    const { chapter = 0, maxChapter = 0 } = CData.playerInfo.element ?? {};
    const floors = strides
      .filter(stride => stride === 1 || chapter + stride <= maxChapter)
      .map(stride => Math.min(chapter + stride, StaticElementProxy.chapterLen));
    return [...new Set(floors)].map((floor): Entry => ({ id: floor, name: `第${floor}层` }));
  },
  start(chapterId, ready) {
    const energy = CData.playerInfo.element?.elementEnergy ?? 0;
    if (energy < setting("element_cost")) return shell().showMsgLabel("体力不足");
    ask(ElementTower.method.startElementStage, { chapterId }, ({ seed }) => {
      CData.selectStageConfigId = StaticElementProxy.getChapter(chapterId).monster_group;
      battles().isReconnect = false;
      battles().curStageInfo = { seed };
      battles().initElementFight(seed, chapterId);
      ready(() => shell().showElementFight());
    });
  },
};

/** Everything but the main stages. */
export const modes: readonly Mode[] = [elite, goldMine, abyss, diamondMine, dragonRaid, infinity, elementTower];
