import crypto from "node:crypto";
import { syncBuiltinESMExports } from "node:module";
import { RNG } from "../../src/battle/sim/Util.ts";
import { constant } from "../../src/config/accessors/constant.ts";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { st_epic_chapter } from "../../src/config/stages/st_epic_chapter.ts";
import { Dragon } from "../../src/proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import { InfinityMode } from "../../src/proto/gen/pro_infinity_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { sweptFloors } from "../../src/state/changes/raids.ts";
import { heroRecord } from "../../src/state/rules/heroRecord.ts";
import { itemKey } from "../../src/state/rules/items.ts";
import { MissionStatus } from "../../src/state/rules/missions.ts";
import { Feature, isStageCleared } from "../../src/state/rules/unlocks.ts";
import { ways } from "./cards.ts";
import { claimFeats, claimGifts, dress, grow, spend } from "./habits.ts";
import { clock, type Fought, Traveller } from "./Traveller.ts";

export type Mode = "main" | "elite" | "gold" | "tower" | "diamond" | "element" | "dragon" | "endless";

/** A battle as the diary has it. */
export interface Entry extends Fought {
  mode: Mode;
  day: number;
  /** The stage, from 1, the floor or the level. */
  stage: number;
  /** The first one that he fights there. */
  isFirst: boolean;
  /** The attack of his hero. */
  attack: number;
}

/** What a traveller has at the end of a day. */
export interface Evening {
  /** The furthest main stage that he has won, from 1. */
  stage: number;
  gold: number;
  diamonds: number;
  energy: number;
  /** What lies in the bag: amounts by item. */
  bag: Record<number, number>;
}

export interface Life {
  way: string;
  battles: Entry[];
  evenings: Evening[];
}

const MORNING = Date.parse("2026-05-13T08:00:00+08:00");
const HOUR = 3_600_000;
/** Hours after the morning at which he looks in. */
const visits = [0, 5, 12];
/** Main battles of a visit; on the first day he can't stop. After two defeats he does something else. */
const battles = { first: 6, later: 2 };
const patience = 2;

/** Somebody new plays for so many days. The same seed lives the same life. */
export function live(way: string, days: number, seed: number): Life {
  loadTables();
  const random = new RNG(seed);
  for (let i = 0; i < 5; i++) random.next();
  const below = (count: number) => Math.floor(random.next() * count);
  const { randomInt } = crypto;
  const setChance = (chance: unknown) => {
    crypto.randomInt = chance as typeof randomInt;
    syncBuiltinESMExports();
  };
  setChance((from: number, to?: number) => (to === undefined ? below(from) : from + below(to - from)));
  try {
    clock.set(MORNING);
    const he = new Traveller(ways[way](random));
    const life: Life = { way, battles: [], evenings: [] };
    for (let day = 1; day <= days; day++) {
      for (const hours of visits) {
        clock.set(MORNING + ((day - 1) * 24 + hours) * HOUR);
        visit(he, day, hours === visits[1], life.battles);
      }
      life.evenings.push(evening(he));
    }
    return life;
  } finally {
    clock.release();
    setChance(randomInt);
  }
}

function visit(he: Traveller, day: number, hasTime: boolean, diary: Entry[]) {
  const note: Note = (mode, stage, fought) => {
    const isFirst = !diary.some(entry => entry.mode === mode && entry.stage === stage);
    if (fought) diary.push({ mode, stage, day, isFirst, attack: attackOf(he), ...fought });
    return fought?.won;
  };
  claimGifts(he);
  improve(he);
  fightMain(he, day === 1 ? battles.first : battles.later, note);
  if (hasTime) fightOthers(he, note);
  improve(he);
  // what is left of the energy patrols
  for (let times = constant("fast_patrol_times"); times > 0; times--)
    if (he.record.player.energy > 60) he.ask(Stage.method.claimPatrolReward, { isFree: false });
}

/** Enters a battle into the diary, and returns whether it was won. Nothing when it didn't begin. */
type Note = (mode: Mode, stage: number, fought: Fought | undefined) => boolean | undefined;

function improve(he: Traveller) {
  claimFeats(he);
  spend(he);
  dress(he);
  grow(he);
}

const furthest = ({ record }: Traveller) => Math.max(1000, ...Object.keys(record.stages).map(Number)) - 1000;

function fightMain(he: Traveller, count: number, note: Note) {
  const fight = (stage: number) => {
    const { startStage, finishStage } = Stage.method;
    return note("main", stage, he.fight(startStage, { stageId: 1000 + stage }, finishStage));
  };
  // missions send him back for the third star
  const errand = Object.values(he.record.missions)
    .filter(({ status }) => status === MissionStatus.RUNNING)
    .map(({ configId }) => StaticMissionProxy.getMissionById(configId))
    .find(({ mission_type, arg1 }) => mission_type === MissionType.STAGE && arg1 in he.record.stages);
  if (errand && fight(errand.arg1 - 1000)) improve(he);

  for (let defeats = 0, fought = 0; defeats < patience && fought < count; fought++) {
    const won = fight(furthest(he) + 1);
    if (won === undefined) return;
    if (!won) defeats++;
    // at first every victory brings something new; later he looks through his things when he needs more strength
    if (!won || furthest(he) < 20) improve(he);
  }
}

/** Goes on as long as he wins, and no more than so often: he has half an hour for all of it. */
function rush(most: number, fight: () => boolean | undefined) {
  while (most-- > 0 && fight());
}

/** The other modes, once a day: he tries what comes next as long as he wins, and patrols where he has been. */
function fightOthers(he: Traveller, note: Note) {
  const { method } = Stage;
  const isOpen = (feature: Feature) => feature in he.record.unlocks;
  const base = () => he.record.stageBase;

  if (isStageCleared(he.record, Feature.GOLD_MINE)) {
    rush(2, () => {
      const stageId = base().completeGoldStage + 1;
      return note("gold", stageId, he.fight(method.startGoldStage, { stageId }, method.finishGoldStage));
    });
    while (base().completeGoldStage && he.ask(method.sweepOutGoldStage, { stageId: base().completeGoldStage }));
  }
  if (isOpen(Feature.ELITE)) {
    const open = Object.values(st_epic_chapter).filter(
      ({ config_id: id, col, require_main_chapter }) =>
        require_main_chapter in he.record.stages &&
        !base().completeEpicStages.includes(id) &&
        (col === 1 || base().completeEpicStages.includes(id - 1)),
    );
    rush(4, () => {
      const stageId = open.pop()?.config_id ?? 0; // the newest one tempts him most
      return note("elite", stageId - 2000, he.fight(method.startEpicStage, { stageId }, method.finishEpicStage));
    });
  }
  if (isOpen(Feature.TOWER)) {
    if (sweptFloors(he.record)) he.ask(method.sweepOutTowerStage, {});
    rush(7, () => {
      const towerLayer = base().towerLayer + 1;
      return note("tower", towerLayer, he.fight(method.startTowerStage, { towerLayer }, method.finishTowerStage));
    });
  }
  if (isOpen(Feature.DIAMOND_MINE)) {
    rush(3, () => {
      const stageId = base().completeDiamondStage + 1;
      return note("diamond", stageId, he.fight(method.startDiamondStage, { stageId }, method.finishDiamondStage));
    });
    while (
      base().completeDiamondStage &&
      he.ask(method.sweepOutDiamondStage, { stageId: base().completeDiamondStage })
    );
  }
  if (isOpen(Feature.DRAGON) && new Date(Date.now()).getDay() % 2 === 1)
    note("dragon", 1, he.fight(Dragon.method.startDragonBattle, {}, Dragon.method.finishDragonBattle));
  if (isOpen(Feature.ELEMENT_TOWER)) {
    const { startElementStage, finishElementStage, sweepOutElementStage } = ElementTower.method;
    // as far up as he has ever been he leaps over floors, not so far after a defeat
    const leaps = [50, 10, 5, 1];
    rush(7, () => {
      const { chapter, maxChapter } = he.record.element;
      while (leaps[0] > 1 && chapter + leaps[0] > maxChapter) leaps.shift();
      const chapterId = chapter + leaps[0];
      const won = note("element", chapterId, he.fight(startElementStage, { chapterId }, finishElementStage));
      return won || (won === false && leaps.shift()! > 1);
    });
    while (he.ask(sweepOutElementStage, {}));
  }
  if (isOpen(Feature.INFINITY)) {
    const { startInfinityBattle, finishInfinityBattle, sweepOutInfinityBattle } = InfinityMode.method;
    // half an hour is much: once a week will do
    const isSunday = new Date(Date.now()).getDay() === 0;
    if (!he.record.infinity.maxLayer || isSunday)
      note("endless", 1, he.fight(startInfinityBattle, { hardLevel: 0 }, finishInfinityBattle));
    while (he.record.infinity.times < 2 && he.ask(sweepOutInfinityBattle, {}));
  }
}

const attackOf = ({ record }: Traveller) => heroRecord(record).attrs[1];

function evening(he: Traveller): Evening {
  const { player, items } = he.record;
  return {
    stage: furthest(he),
    gold: player.gold,
    diamonds: player.diamond,
    energy: player.energy,
    bag: Object.fromEntries(items.map(({ itemId, itemType, itemNum }) => [itemKey(itemId, itemType), itemNum])),
  };
}
