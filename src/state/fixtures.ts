import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { st_follower_friendship } from "../config/followers/st_follower_friendship.ts";
import { st_artifact } from "../config/gear/st_artifact.ts";
import { st_prop } from "../config/general/st_prop.ts";
import { st_unlock } from "../config/general/st_unlock.ts";
import { st_hero } from "../config/heroes/st_hero.ts";
import { DateManager } from "../core/DateManager.ts";
import { type SPlayerInfo, SPlayerInfoSchema } from "../proto/gen/pro_player_pb.ts";
import { CData } from "./CData.ts";
import { complete } from "./PlayerRecord.ts";

type Fields = Exclude<MessageInitShape<typeof SPlayerInfoSchema>, SPlayerInfo>;

const now = () => DateManager.instance.nowTimestamp;
const skills = (count: number, level: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [1001 + i, { skillId: 1001 + i, level }]));

/** For tests: somebody who has just come, as the server makes them. Given fields replace whole parts of the record. */
export const newPlayer = (fields: Fields = {}) =>
  create(SPlayerInfoSchema, {
    player: { name: "anna", icon: 6001, level: 1, energy: 50, createTime: now() },
    heros: { 6001: { heroId: 6001, isUse: true, level: 1, star: 1 } },
    skills: skills(5, 1),
    missions: { 1001: { configId: 1001, status: 1 } },
    stageBase: {},
    stagePatrol: {},
    ...fields,
  });

/** For tests: somebody after a long and expensive year. Everything is open, and there is some of everything. */
export function richPlayer(fields: Fields = {}) {
  const year = now() - 365 * 86400;
  const equips = [37, 40, 41, 42, 43, 44].map((configId, i) => ({
    equipId: i + 1,
    configId,
    grade: 15 - i,
    level: 100,
    isTake: true,
  }));
  return create(SPlayerInfoSchema, {
    player: {
      name: "rich",
      icon: 6008,
      level: 90,
      gold: 1e8,
      diamond: 1e6,
      ticket: 1e5,
      energy: 500,
      createTime: year,
    },
    items: [
      ...Object.keys(st_prop).map(id => ({ itemId: Number(id), itemType: 1, itemNum: 10000 })),
      ...Object.keys(st_hero).map(id => ({ itemId: Number(id), itemType: 4, itemNum: 600 })),
    ],
    heros: Object.fromEntries(
      Object.keys(st_hero).map((id, i) => [
        id,
        { heroId: Number(id), isUse: i === 7, level: 25 * (i + 1), star: i + 3 },
      ]),
    ),
    equips: Object.fromEntries(equips.map(piece => [piece.equipId, piece])),
    skills: { ...skills(15, 30), 1002: { skillId: 1002, level: 40, wish: 1 } },
    followers: {
      7041: { followerId: 7041, isUse: true, level: 150, star: 8, passives: [3, 56, 0], locks: [1] },
      7046: { followerId: 7046, isUse: true, level: 100, star: 5, passives: [10, 61] },
    },
    followerFriendship: Object.fromEntries(
      st_follower_friendship.map(({ config_id }) => [config_id, { configId: config_id, level: config_id }]),
    ),
    artifacts: Object.fromEntries(
      Object.keys(st_artifact).map((id, i) => [
        id,
        { configId: Number(id), level: 2 * i + 1, grid: i < 20 ? 0 : i - 19 },
      ]),
    ),
    pets: {
      1: { uniId: 1, petId: 9007, level: 130, grid: 1 },
      2: { uniId: 2, petId: 9016, level: 100, grid: 2 },
      3: { uniId: 3, petId: 9025, level: 60, grid: 3 },
    },
    stages: Object.fromEntries(
      Array.from({ length: 120 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3, rewarded: [1, 1, 1] }]),
    ),
    stageBase: {
      completeGoldStage: 14,
      completeDiamondStage: 20,
      completeTowerLayer: 80,
      completeEpicStages: [2001, 2002],
    },
    stagePatrol: { claimIdleTime: now() },
    unlocks: Object.fromEntries(Object.keys(st_unlock).map(id => [id, { configId: Number(id), unlockTime: year }])),
    monthCard: { unlimitCardTime: year },
    dragon: { dan: 4 },
    infinity: { maxLayer: 90 },
    element: { endTime: now() + 7 * 86400, chapter: 160, maxChapter: 200, elementEffect: 130, badge: 9 },
    ...fields,
  });
}

type Step = { level: number; next_level_gold: number } & ({ next_level_item: number } | { next_level_map: number });

/** For tests: what a table of levels asks for from one level to another, in gold and in material. */
export function levelPrice(steps: { [i: number]: Step }, from: number, to: number): [gold: number, material: number] {
  const paid = Object.values(steps).filter(({ level }) => level >= from && level < to);
  const sum = (price: (step: Step) => number) => paid.reduce((total, step) => total + price(step), 0);
  return [
    sum(step => step.next_level_gold),
    sum(step => ("next_level_map" in step ? step.next_level_map : step.next_level_item)),
  ];
}

const untouched = { ...CData };

/** For tests: the client knows of no player yet, whatever was played before. */
export const forgetPlayer = () => void Object.assign(CData, untouched);

/** For tests: makes a record the client's own, as a login does. */
export function play(record: SPlayerInfo) {
  CData.init();
  forgetPlayer();
  CData.playerInfo = complete(record);
  CData.initData();
  return CData.playerInfo;
}
