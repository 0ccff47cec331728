import { constant } from "../../config/accessors/constant.ts";
import { loadTables } from "../../config/accessors/loadTables.ts";
import { st_mission } from "../../config/economy/st_mission.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";

loadTables();

const now = () => Math.floor(Date.now() / 1000);

/** As the server reckons it. */
function towerSeasonEnd() {
  const { instance: calendar } = DateManager;
  const [day, length] = [calendar.dayOf(now()), constant("element_last_day")];
  return calendar.startOf(day - (day % length) + length);
}

const reward = (rewardType: number, rewardId: number, rewardNum: number) => ({ rewardType, rewardId, rewardNum });

const mails = () => [
  { mailId: 1, status: 1, createTime: now() - 9000, configId: 14, params: "350,4", rewards: [] },
  {
    mailId: 2,
    status: 1,
    createTime: now() - 8000,
    configId: 4,
    params: "12",
    rewards: [
      reward(1, 2, 1500),
      reward(1, 1, 250000),
      reward(3, 46, 9),
      reward(4, 6002, 20),
      reward(1, 106, 30),
      reward(1, 5, 20),
    ],
  },
  { mailId: 3, status: 2, createTime: now() - 86400, configId: 7, params: "", rewards: [reward(1, 5, 20)] },
  {
    mailId: 4,
    status: 1,
    createTime: now() - 86400 * 2,
    configId: 0,
    title: "补偿公告",
    content: "亲爱的魔法师：\n由于服务器维护，我们为您准备了一份小小的礼物，请查收！",
    params: "",
    rewards: [reward(1, 2, 300)],
  },
  ...[5, 6, 7, 8, 9, 10, 11, 12, 13].map(id => ({
    mailId: id,
    status: id % 2 ? 2 : 1,
    createTime: now() - 86400 * (id % 6),
    configId: [1, 2, 3, 6, 8, 9, 10, 12, 13][id - 5],
    params: "7",
    rewards: [reward(1, 2, 50 * id)],
  })),
];

const pieces = () => {
  const kinds = [37, 40, 41, 42, 43, 44];
  const worn = kinds.map((configId, i) => ({
    equipId: i + 1,
    configId,
    grade: 13 - i,
    level: 86 - i * 3,
    isTake: true,
  }));
  const bag = Array.from({ length: 44 }, (_, i) => ({
    equipId: 10 + i,
    configId: 1 + ((i * 7) % 46),
    grade: Math.max(1, 12 - Math.floor(i / 4)),
    level: i % 5 === 0 ? 12 : 1,
    isTake: false,
  }));
  return Object.fromEntries([...worn, ...bag].map(piece => [piece.equipId, piece]));
};

/** Somebody in the middle of the way: some skills at the top, some to be raised, two not there yet. */
const spells = () => {
  const levels = [26, 50, 18, 12, 24, 21, 15, 30, 20, 11, 16, 14, 10];
  const wishes: Record<number, number> = { 1002: 1, 1008: 2 };
  return Object.fromEntries(
    levels.map((level, i) => [1001 + i, { skillId: 1001 + i, level, wish: wishes[1001 + i] ?? 0 }]),
  );
};

const books = () => [
  ...Array.from({ length: 15 }, (_, i) => ({ itemId: 1001 + i, itemType: 1, itemNum: 40 + ((i * 367) % 900) })),
  { itemId: 999, itemType: 1, itemNum: 128 },
  { itemId: 125, itemType: 1, itemNum: 36500 },
  ...[12, 5, 2, 0, 14, 9, 12, 3].map((itemNum, i) => ({ itemId: 126 + i, itemType: 1, itemNum })),
];

/** A team of three, and a bag of all elements and colours. */
const petsOf = (count: number) => {
  const team = [9027, 9046, 9015].map((petId, i) => ({ uniId: i + 1, petId, level: [86, 72, 60][i], grid: i + 1 }));
  const bag = Array.from({ length: count }, (_, i) => ({
    uniId: 10 + i,
    petId: 9000 + 10 * ((i * 3) % 5) + [7, 6, 5, 5, 4, 4, 3, 3, 3, 2, 2, 2, 1, 1][i % 14],
    level: i < 4 ? 30 - 5 * i : 1,
    grid: 0,
  }));
  return Object.fromEntries([...team, ...bag].map(pet => [pet.uniId, pet]));
};

/** In the middle of all events: some things are claimed, some wait, the rest is to come. */
const events = () => {
  const days = (count: number) => now() - 86400 * count;
  /** Somewhere on the way, or done, or claimed. */
  const mission = (configId: number, status: number) => {
    const progress = Math.floor(st_mission[configId].argx * ((configId % 7) / 9 + 0.15));
    return [configId, { configId, status, progress }];
  };
  return {
    passport: { season: 1, startTime: days(8), energyCost: 1130, freeReward: 3, isBuySmall: true, smallReward: 3 },
    sevenDay: { startTime: days(2), score: 250, reward: 1 },
    activeHeroEquip: { season: 1, startTime: days(1), score: 320, reward: 2 },
    activeExtact: { times: 37, adTime: now() },
    artifactExtract: { times: 23 },
    infinity: { times: 2, maxLayer: 96 },
    element: {
      endTime: towerSeasonEnd(),
      chapter: 160,
      maxChapter: 200,
      elementEffect: 130,
      elementEnergy: 96,
      elementPoints: 12400,
      badge: 9,
    },
    artifactPassport: { startTime: days(2), freeReward: 2 },
    signPassport: { season: 1, startTime: days(3), isBuy: true, freeReward: 3, payReward: 2 },
    activeSkillLearn: { season: 1, startTime: days(2), score: 240, reward: 1 },
    permantPassports: {
      1: { isBuy: true, freeReward: 14, payReward: 14, progress: 14, finish: 1038 },
      2: { freeReward: 9, progress: 12, finish: 1038 },
      11: { isBuy: true, freeReward: 3, payReward: 3, progress: 5, finish: 32 },
      21: { freeReward: 2, progress: 4, finish: 22 },
      31: { freeReward: 1, progress: 2, finish: 7 },
      41: { progress: 1, finish: 26 },
    },
    wxYxq: { followRewardTime: days(5), visitTime: now(), likeDailyTimes: 1, barTimes: 11, barReward: 1 },
    wxInvite: { inviteNum: 4, reward: 2 },
    diamondGet: { level: 2, diamond: 640 },
    recharge: {
      totalTicket: 4200,
      totalReward: 2,
      startTime: days(2),
      dailyTicket: 60,
      dailyTime: now(),
      dailyFinish: 3,
      dailyReward: 2,
      cyclicTicket: 900,
      cyclicReward: 1,
    },
    costBonus: {
      costDiamond: 6200,
      costTicket: 1500,
      diamondReward: 1,
      ticketReward: 1,
      diamondStartTime: days(2),
      ticketStartTime: days(2),
    },
    firstPays: { 1: { configId: 1, buyTime: days(1), claimTimes: 1, claimTime: days(1) } },
    followerExtract: { level: 3, times: 12, redTimes: 30, orangeTimes: 8 },
    shops: { 6202: { configId: 6202, buyTimes: 5 }, 5201: { configId: 5201, buyTimes: 1 } },
    missions: Object.fromEntries([
      mission(2021, 2),
      mission(2022, 1),
      mission(2023, 3),
      mission(2024, 1),
      mission(2025, 1),
      mission(2001, 2),
      mission(2011, 3),
      ...[7001, 7002, 7021].map(id => mission(id, 3)),
      ...[7003, 7022].map(id => mission(id, 2)),
      ...[7004, 7023, 7041, 7042].map(id => mission(id, 1)),
      ...[4001, 4003].map(id => mission(id, 3)),
      ...[4002, 4013].map(id => mission(id, 2)),
      ...[4004, 4005, 4011, 4012, 4014, 4015].map(id => mission(id, 1)),
      ...Array.from({ length: 15 }, (_, i) => mission(10001 + i, i === 1 || i === 6 ? 2 : i < 4 && i !== 2 ? 3 : 1)),
    ]),
  };
};
/** Followers of all kinds, two of them in use. */
const followers = () =>
  Object.fromEntries(
    [7041, 7047, 7033, 7038, 7034, 7024, 7029, 7025, 7022, 7027, 7013, 7018, 7011, 7016, 7005, 7010, 7002, 7007].map(
      (followerId, i) => [
        followerId,
        {
          followerId,
          isUse: i < 2,
          level: i < 2 ? 64 - 9 * i : i % 4 === 2 ? 20 : 1,
          star: i === 6 || i === 12 ? 10 : Math.max(0, 7 - i) || 1 + (i % 3),
          passives: [[5, 23, 57, 49, 52], [29, 13, 61, 0, 0], [], [8, 42, 55], [19, 26]][i] ?? [],
          locks: i === 0 ? [1, 0, 1] : [],
        },
      ],
    ),
  );

const stages = (count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, i) => {
      const isLast = i === count - 1;
      return [1001 + i, { stageId: 1001 + i, star: isLast ? 2 : 3, rewarded: isLast ? [1, 0, 0] : [1, 1, 1] }];
    }),
  );

/** Players to try a screen with, by name. */
export const readyPlayers = {
  newcomer: () => newPlayer(),
  /** On the third day: a few stages, the first pieces, a purse for a few steps. */
  firstWeek: () =>
    newPlayer({
      player: {
        name: "晨星法师",
        icon: 6001,
        level: 9,
        gold: 24_300,
        diamond: 640,
        energy: 38,
        createTime: now() - 2 * 86400,
      },
      stages: stages(9),
      equips: Object.fromEntries(
        [1, 8, 15, 22, 1, 8].map((configId, i) => [
          i + 1,
          { equipId: i + 1, configId, grade: 1 + (i % 3), level: i < 2 ? 5 : 1, isTake: i < 2 },
        ]),
      ),
      items: [...books().slice(0, 6), { itemId: 106, itemType: 1, itemNum: 14 }],
      missions: { 1009: { configId: 1009, status: 2, progress: 1 } },
      stagePatrol: { claimIdleTime: now() - 9000 },
      sevenDay: { startTime: now() - 2 * 86400, score: 40 },
      mails: mails().slice(0, 2),
    }),
  /** Everything is open, there is plenty of everything, and all events are under way. */
  rich: () => richPlayer({ ...events(), dragon: { dan: 7 }, mails: mails() }),
  /** Long lists everywhere: pieces, pets, followers, books and mails of all kinds. */
  fullBags: () =>
    richPlayer({
      equips: pieces(),
      pets: petsOf(32),
      followers: followers(),
      skills: spells(),
      mails: mails(),
      items: [
        ...richPlayer().items.filter(({ itemId }) => itemId < 125 || itemId > 1100),
        ...books(),
        ...[7011, 7029, 7041].map((itemId, i) => ({ itemId, itemType: 5, itemNum: 42 - 14 * i })),
      ],
    }),
  /** Everything is open, and there is nothing in any bag or purse. */
  empty: () =>
    richPlayer({
      player: { name: "空空", icon: 6001, level: 90, createTime: now() - 300 * 86400 },
      heros: { 6001: { heroId: 6001, isUse: true, level: 1, star: 1 } },
      skills: newPlayer().skills,
      ...{ items: [], equips: {}, followers: {}, followerFriendship: {}, artifacts: {}, pets: {}, mails: [] },
    }),
} satisfies Record<string, () => SPlayerInfo>;

export type ReadyPlayer = keyof typeof readyPlayers;
