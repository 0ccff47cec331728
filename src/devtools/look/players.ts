import { st_mission } from "../../config/economy/st_mission.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";

const now = () => Math.floor(Date.now() / 1000);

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

/** Somebody in the middle of the game: stage by stage, with chests here and there. */
const traveller = (cleared: number, fields = {}) => {
  const rich = richPlayer({
    equips: pieces(),
    player: {
      name: "晨星法师",
      icon: 6005,
      level: 42,
      exp: 214000,
      gold: 3420000,
      diamond: 18640,
      ticket: 1280,
      energy: 96,
      createTime: now() - 86400 * 20,
    },
    stages: Object.fromEntries(
      Array.from({ length: cleared }, (_, i) => [
        1001 + i,
        { stageId: 1001 + i, star: i === cleared - 1 ? 2 : 3, rewarded: i === cleared - 1 ? [1, 0, 0] : [1, 1, 1] },
      ]),
    ),
    missions: { 1030: { configId: 1030, status: 2, progress: 1500 } },
    stagePatrol: { claimIdleTime: now() - 45296, claimPatrolTimes: 1 },
    diamondGet: { level: 3, diamond: 3850 },
    ...fields,
  });
  const boxes: Record<number, number> = { 2001: 2, 2002: 1, 2005: 4, 2006: 12, 2007: 3, 2008: 1, 3001: 1 };
  rich.items = rich.items.filter(({ itemId: id }) => id <= 2000 || id > 3001 || id in boxes);
  for (const item of rich.items) item.itemNum = boxes[item.itemId] ?? item.itemNum;
  return rich;
};

const bag = (counts: Record<number, number>) =>
  Object.entries(counts).map(([id, itemNum]) => ({ itemId: Number(id), itemType: 1, itemNum }));

const shopper = (days: number, more: Parameters<typeof richPlayer>[0] = {}) =>
  richPlayer({
    player: {
      name: "anna",
      icon: 6002,
      level: 42,
      gold: 3.42e6,
      diamond: 18640,
      ticket: 1280,
      energy: 96,
      createTime: now() - days * 86400,
    },
    stages: Object.fromEntries(
      Array.from({ length: 42 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3, rewarded: [1, 1, 1] }]),
    ),
    shops: Object.fromEntries(
      Array.from({ length: 41 }, (_, i) => [3001 + i, { configId: 3001 + i, buyTime: 1, buyTimes: 1 }]),
    ),
    monthCard: {},
    items: bag({ 104: 4, 105: 12, 121: 3, 114: 48 }),
    followerExtract: { level: 6, times: 413, orangeTimes: 38, redTimes: 604, dailyTimes: 20, adTime: 0 },
    equipExtracts: {
      1: { configId: 1, poolBase1: 3, extractTimes: 4, adExtractTime: now() },
      2: { configId: 2, poolBase1: 6, extractTimes: 2 },
      4: { configId: 4, poolBase1: 12, extractTimes: 10 },
      6: { configId: 6, poolBase1: 22, poolBase2: 4, extractTimes: 10, wishEquip: 31 },
    },
    ...more,
  });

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
  const team = [9027, 9046, 9015].map((petId, i) => ({ uniId: i + 1, petId, level: [86, 72, 60][i]!, grid: i + 1 }));
  const bag = Array.from({ length: count }, (_, i) => ({
    uniId: 10 + i,
    petId: 9000 + 10 * ((i * 3) % 5) + [7, 6, 5, 5, 4, 4, 3, 3, 3, 2, 2, 2, 1, 1][i % 14]!,
    level: i < 4 ? 30 - 5 * i : 1,
    grid: 0,
  }));
  return Object.fromEntries([...team, ...bag].map(pet => [pet.uniId, pet]));
};

/** Somebody in the middle of the game: heroes, followers and artifacts of all kinds, some of them not won yet. */
const collector = () => {
  const heros = [6008, 6005, 6003, 6002, 6001, 6006].map((heroId, i) => ({
    heroId,
    isUse: i === 0,
    level: [86, 60, 45, 45, 30, 12][i],
    star: [7, 4, 5, 3, 5, 1][i],
  }));
  const followers = [
    7041, 7047, 7033, 7038, 7034, 7024, 7029, 7025, 7022, 7027, 7013, 7018, 7011, 7016, 7005, 7010, 7002, 7007, 7004,
    7009, 7006, 7008,
  ].map((followerId, i) => ({
    followerId,
    isUse: i < 2,
    level: i < 2 ? 64 - 9 * i : i % 4 === 2 ? 20 : 1,
    star: i === 6 || i === 12 ? 10 : Math.max(0, 7 - i) || 1 + (i % 3),
    passives: [[5, 23, 57, 49, 52], [29, 13, 61, 0, 0], [], [8, 42, 55], [19, 26]][i] ?? [],
    locks: i === 0 ? [1, 0, 1] : [],
  }));
  const artifacts = [8012, 8013, 8010, 8024, 8003, 8001, 8006, 8008, 8005].map((configId, i) => ({
    configId,
    level: [43, 31, 15, 12, 8, 5, 5, 1, 1][i],
    grid: i < 3 ? i + 1 : 0,
  }));
  return richPlayer({
    player: { name: "rich", icon: 6008, level: 42, gold: 3_420_000, diamond: 18_640, energy: 96, createTime: now() },
    equips: pieces(),
    heros: Object.fromEntries(heros.map(hero => [hero.heroId, hero])),
    followers: Object.fromEntries(followers.map(follower => [follower.followerId, follower])),
    followerFriendship: { 1: { configId: 1, level: 3 }, 3: { configId: 3, level: 2 } },
    artifacts: Object.fromEntries(artifacts.map(artifact => [artifact.configId, artifact])),
    items: [
      { itemId: 117, itemType: 1, itemNum: 6830 },
      ...followers
        .slice(0, 16)
        .map(({ followerId }, i) => ({ itemId: followerId, itemType: 5, itemNum: 6 + ((i * 23) % 60) })),
      ...[106, 107, 108, 109, 110, 111, 112, 115].map(itemId => ({
        itemId,
        itemType: 1,
        itemNum: itemId === 112 ? 8400 : 1240,
      })),
      ...[6008, 6005, 6003, 6002, 6006, 6007, 6004].map((itemId, i) => ({
        itemId,
        itemType: 4,
        itemNum: [246, 60, 212, 80, 22, 50, 18][i],
      })),
      ...[8009, 8011, 8014, 8016, 8020, 8013, 8002, 8004].map((itemId, i) => ({
        itemId,
        itemType: 7,
        itemNum: [40, 32, 25, 18, 12, 64, 10, 4][i],
      })),
    ],
  });
};

/** In the middle of all events: some things are claimed, some wait, the rest is to come. */
const eventful = (season = 1) => {
  const days = (count: number) => now() - 86400 * count;
  /** Somewhere on the way, or done, or claimed. */
  const mission = (configId: number, status: number) => {
    const progress = Math.floor(st_mission[configId]!.argx * ((configId % 7) / 9 + 0.15));
    return [configId, { configId, status, progress }];
  };
  return richPlayer({
    passport: { season: 1, startTime: days(8), energyCost: 1130, freeReward: 3, isBuySmall: true, smallReward: 3 },
    sevenDay: { startTime: days(2), score: 250, reward: 1 },
    activeHeroEquip: { season, startTime: days(1), score: 320, reward: 2 },
    activeExtact: { times: 37, adTime: season === 1 ? now() : 0 },
    artifactExtract: { times: 23 },
    infinity: { times: 2, maxLayer: 96 },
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
      ...Array.from({ length: 15 }, (_, i) =>
        mission(9000 + 1000 * season + 1 + i, i === 1 || i === 6 ? 2 : i < 4 && i !== 2 ? 3 : 1),
      ),
    ]),
  });
};
/** Missions as far as somebody has come who did a thing so many times. */
const missions = (from: number, targets: number[], done: number, claimed: number) =>
  Object.fromEntries(
    targets.map((target, i) => [
      from + i,
      { configId: from + i, status: i < claimed ? 3 : done >= target ? 2 : 1, progress: Math.min(done, target) },
    ]),
  );

export const readyPlayers: Record<string, () => SPlayerInfo> = {
  land1: () => traveller(25),
  tired: () => {
    const record = traveller(26, {
      diamondGet: { level: 1, diamond: 1000 },
      stagePatrol: { claimIdleTime: now() - 95, claimPatrolTimes: 3, claimPatrolFreeTimes: 1 },
    });
    Object.assign(record.player!, {
      adEnergyTimes: 1,
      adEnergyTime: now() - 100,
      buyEnergyTimes: 3,
      buyEnergyTime: now(),
    });
    record.items = record.items.filter(({ itemId: id }) => id <= 2000 || id > 3001);
    return record;
  },
  land2: () => traveller(26),
  land3: () => traveller(37),
  land4: () => traveller(23),
  land5: () => traveller(59, { missions: { 1037: { configId: 1037, status: 1, progress: 1260 } } }),
  mails: () => richPlayer({ mails: mails() }),
  nomails: () => richPlayer({ mails: [] }),
  gear: () => richPlayer({ equips: pieces() }),
  newbie: () => newPlayer({ stages: { 1001: { stageId: 1001, star: 3, rewarded: [0, 0, 0] } } }),
  raids: () =>
    richPlayer({
      stageBase: {
        completeGoldStage: 6,
        completeDiamondStage: 5,
        completeTowerLayer: 60,
        towerLayer: 54,
        goldTimes: 1,
      },
      element: {
        endTime: now() + 7 * 86400,
        chapter: 54,
        maxChapter: 60,
        elementEnergy: 96,
        elementEffect: 130,
        badge: 9,
      },
      heros: { 6002: { heroId: 6002, isUse: true, level: 60, star: 4 } },
      missions: {
        ...missions(5001, [1, 3, 5, 10, 15, 20, 30, 50, 80, 100], 12, 3),
        ...missions(8001, [5, 15, 30, 60, 100, 150, 250, 400], 71, 3),
        ...missions(9001, [10, 20, 30, 40, 50, 60, 80, 100, 150, 200, 300, 400], 54, 4),
      },
    }),
  raided: () =>
    richPlayer({ dragon: { dan: 6, battleTime: now() }, stageBase: { completeTowerLayer: 7, towerTimes: 3 } }),
  elite: () =>
    richPlayer({
      stages: Object.fromEntries(
        Array.from({ length: 12 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3, rewarded: [1, 1, 1] }]),
      ),
      stageBase: { completeEpicStages: [2001, 2002, 2003, 2004, 2005, 2007] },
    }),
  shopper: () => shopper(40),
  member: () =>
    shopper(70, {
      monthCard: {
        monthCard1FirstTime: now() - 9 * 86400,
        monthCardTime1: now() + 21.4 * 86400,
        monthCard2FirstTime: now() - 5 * 86400,
        monthCardTime2: now() + 25.2 * 86400,
      },
      pays: { 1: { configId: 1, payTimes: 2 }, 3: { configId: 3, payTimes: 1 } },
      recharge: {
        totalTicket: 41280,
        totalReward: 7,
        dailyTicket: 120,
        dailyFinish: 3,
        dailyReward: 2,
        startTime: now() - 3 * 86400,
        cyclicTicket: 1740,
        cyclicReward: 2,
      },
      costBonus: {
        costTicket: 640,
        ticketReward: 3,
        ticketStartTime: now() - 9 * 86400,
        costDiamond: 7400,
        diamondReward: 2,
        diamondStartTime: now() - 86400,
      },
      playerExt: { loginReward: 17, lastLoginRewardTime: now() - 86400 },
      firstPays: { 4: { configId: 4, buyTime: now() - 86400, claimTimes: 1, claimTime: now() - 86400 } },
      shops: {
        1: { configId: 1, buyTime: now(), buyTimes: 1 },
        2: { configId: 2, buyTime: now(), buyTimes: 1 },
        101: { configId: 101, buyTime: now(), buyTimes: 1 },
        11: { configId: 11, buyTime: now(), buyTimes: 1 },
        6002: { configId: 6002, buyTime: now(), buyTimes: 5 },
        6004: { configId: 6004, buyTime: now(), buyTimes: 4 },
      },
    }),
  early: () => shopper(5, { followerExtract: { level: 2, times: 17, adTime: now() } }),
  magic: () =>
    richPlayer({
      skills: spells(),
      items: books(),
      pets: petsOf(32),
      heros: { 6002: { heroId: 6002, isUse: true, level: 60, star: 4 } },
    }),
  beginner: () => newPlayer({ items: books().slice(0, 4) }),
  collector,
  /** The same with everything locked that opens later, and an empty purse. */
  starter: () => {
    const record = collector();
    Object.assign(record.player!, { gold: 120 });
    record.items = [];
    record.followers = {};
    record.equips = Object.fromEntries(
      Object.entries(record.equips).filter(([id]) => Number(id) < 3 || Number(id) > 46),
    );
    for (const feature of [33, 34]) delete record.unlocks[feature];
    for (const artifact of Object.values(record.artifacts)) artifact.grid = artifact.grid === 1 ? 1 : 0;
    return record;
  },
  /** Has just raised pieces to red, which brings them a new line. */
  risen: () => {
    const red = [1, 2, 3].map(equipId => ({
      equipId,
      configId: 37,
      grade: 11,
      level: equipId === 1 ? 86 : 1,
      isTake: equipId === 1,
    }));
    return richPlayer({ equips: Object.fromEntries(red.map(piece => [piece.equipId, piece])) });
  },
  events: () => eventful(),
  equipEvent: () => eventful(2),
  /** Everything is bought; the free attempt is used up. */
  eventsBought: () =>
    Object.assign(eventful(3), {
      passport: {
        season: 1,
        energyCost: 6150,
        freeReward: 1,
        isBuySmall: true,
        isBuyBig: true,
        smallReward: 1,
        bigReward: 0,
      },
      artifactPassport: { startTime: now(), isBuy: true, freeReward: 1, payReward: 1 },
      infinity: { times: 1, maxLayer: 12 },
    }),
};
