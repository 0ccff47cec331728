import {
  clone,
  create,
  type DescMessage,
  type DescMethodUnary,
  equals,
  type MessageInitShape,
  type MessageShape,
} from "@bufbuild/protobuf";
import { afterAll, beforeAll, expect, onTestFinished, test } from "vitest";
import { constant } from "../src/config/accessors/constant.ts";
import { MissionType } from "../src/config/economy/MissionType.ts";
import { recordingShell } from "../src/core/recordingShell.ts";
import { setShell } from "../src/core/Shell.ts";
import { CNet } from "../src/net/CNet.ts";
import { PackageOut } from "../src/net/PackageOut.ts";
import { pushes } from "../src/net/pushes.ts";
import { StageType } from "../src/proto/gen/common_pb.ts";
import { Active } from "../src/proto/gen/pro_active_pb.ts";
import { Artifact } from "../src/proto/gen/pro_artifact_pb.ts";
import { Cheat } from "../src/proto/gen/pro_cheat_pb.ts";
import { Dragon } from "../src/proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../src/proto/gen/pro_element_pb.ts";
import { Equip } from "../src/proto/gen/pro_equip_pb.ts";
import { Follower } from "../src/proto/gen/pro_follower_pb.ts";
import { Hero } from "../src/proto/gen/pro_hero_pb.ts";
import { InfinityMode } from "../src/proto/gen/pro_infinity_pb.ts";
import { Mail } from "../src/proto/gen/pro_mail_pb.ts";
import { Mission } from "../src/proto/gen/pro_mission_pb.ts";
import { Pay } from "../src/proto/gen/pro_pay_pb.ts";
import { Pet } from "../src/proto/gen/pro_pet_pb.ts";
import { Platform, VisitType } from "../src/proto/gen/pro_platform_pb.ts";
import { Account, SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { Shop } from "../src/proto/gen/pro_shop_pb.ts";
import { Skill } from "../src/proto/gen/pro_skill_pb.ts";
import { Stage } from "../src/proto/gen/pro_stage_pb.ts";
import * as artifacts from "../src/state/changes/artifacts.ts";
import { beginBattle } from "../src/state/changes/battles.ts";
import * as equipment from "../src/state/changes/equipment.ts";
import * as followers from "../src/state/changes/followers.ts";
import * as heroes from "../src/state/changes/heroes.ts";
import * as mails from "../src/state/changes/mails.ts";
import * as missions from "../src/state/changes/missions.ts";
import * as passports from "../src/state/changes/passports.ts";
import * as pets from "../src/state/changes/pets.ts";
import * as platform from "../src/state/changes/platform.ts";
import * as player from "../src/state/changes/player.ts";
import * as raids from "../src/state/changes/raids.ts";
import { claimLadder } from "../src/state/changes/recharge.ts";
import * as shop from "../src/state/changes/shop.ts";
import * as skills from "../src/state/changes/skills.ts";
import * as stages from "../src/state/changes/stages.ts";
import { buyTreasure } from "../src/state/changes/treasure.ts";
import { newPlayer, play, richPlayer } from "../src/state/fixtures.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";
import { Entry, heroEvent } from "../src/state/rules/events.ts";
import { Ladder, stepsOf } from "../src/state/rules/recharge.ts";
import { SoloGame } from "../tools/solo/SoloGame.ts";
import { ask, clock, missing, TestServer } from "./fixtures.ts";
import { elementSeason } from "./rules/calendar.ts";
import { settings } from "./settings.ts";
import { now, today } from "./time.ts";

let server: TestServer;
beforeAll(async () => {
  clock.set("2026-05-13T12:00:00+08:00");
  setShell(recordingShell());
  server = await TestServer.open();
});
afterAll(async () => {
  await server.close();
  clock.release();
});

type Fields = Parameters<typeof richPlayer>[0];

/** What the game does after a reply: the change that the server has made, and nothing of what was pushed. */
function row<Asked extends DescMessage, Reply extends DescMessage>(
  method: DescMethodUnary<Asked, Reply>,
  fields: MessageInitShape<Asked>,
  change: (record: PlayerRecord, asked: MessageShape<Asked>, reply: MessageShape<Reply>) => unknown,
  has: () => Fields = () => ({}),
) {
  return [method.name, { method, fields, change, has }] as const;
}

const bag = () => ({
  equips: Object.fromEntries(
    [1, 2, 3, 4].map(id => [id, { equipId: id, configId: 1, grade: 1, level: id, isTake: id === 4 }]),
  ),
});
const staff = () => ({ equips: { 1: { equipId: 1, configId: 37, grade: 7, level: 5 } } });
const crowd = () => ({
  followers: Object.fromEntries(
    [7041, 7042].map(id => [id, { followerId: id, level: 5, star: 3, isUse: id === 7041, passives: [3, 56, 0] }]),
  ),
  items: [1, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 116, 117, 118, 119, 120, 121]
    .map(itemId => ({ itemId, itemType: 1, itemNum: 9999 }))
    .concat({ itemId: 7041, itemType: 5, itemNum: 500 }),
});
const ladder = (ladder: Ladder) => (record: PlayerRecord) => claimLadder(record, ladder);
const tracks = { season: 1, startTime: 0, isBuy: true };
const zoo = () => ({
  pets: Object.fromEntries([1, 2, 3, 4].map(id => [id, { uniId: id, petId: 9001, level: id, grid: id === 4 ? 1 : 0 }])),
});
const tower = () => ({ element: { endTime: elementSeason(today()).end, elementEnergy: 100, chapter: 50 } });
const [eventDraw] = heroEvent(1, Entry.DRAW);
const nothing = () => {};
const post = () => ({
  mails: [1, 2].map(mailId => ({
    mailId,
    status: 1,
    createTime: now(),
    rewards: [{ rewardType: 1, rewardId: 2, rewardNum: 5 }],
  })),
});

const requests = [
  row(Mail.method.readMail, { mailId: 2 }, mails.readMail, post),
  row(Mail.method.readAllMail, {}, mails.readAllMails, post),

  row(Equip.method.equipLevelUp, { equipLevels: [{ equipId: 1, level: 3 }] }, equipment.levelEquipment, bag),
  row(Equip.method.recoverEquip, { equipId: [2, 4] }, equipment.resetEquipment, bag),
  row(Equip.method.equipUpgrade, { equipId: 1, useEquips: [2, 3] }, equipment.mergeEquipment, bag),
  row(Equip.method.putonEquip, { equipIds: [1] }, equipment.wearEquipment, bag),
  row(Equip.method.takeoffEquip, { equipId: 4 }, equipment.takeOffEquipment, bag),
  row(Equip.method.extractEquip, { configId: 1, isTen: true }, equipment.drawEquipment),
  row(Equip.method.extractEquip, { configId: 1, isAd: true }, equipment.drawEquipment),
  row(Equip.method.extractEquip, { configId: 6, useDiamond: true }, equipment.drawEquipment, () => ({
    equipExtracts: { 6: { configId: 6, wishEquip: 19 } },
  })),
  row(Equip.method.equipExchange, { equipId: 1, configId: 38, useDiamond: true }, equipment.exchangeEquipment, staff),
  row(Equip.method.equipExchange, { equipId: 1, configId: 40 }, equipment.exchangeEquipment, staff),

  row(Artifact.method.upgradeArtifact, { configId: 8001, level: 2 }, artifacts.levelArtifact, () => ({
    artifacts: { 8001: { configId: 8001, level: 1 } },
    items: [{ itemId: 8001, itemType: 7, itemNum: 99 }],
  })),
  row(Artifact.method.useArtifact, { configId: 8001, grid: 2 }, artifacts.useArtifact, () => ({
    artifacts: { 8001: { configId: 8001, level: 1 } },
  })),
  ...[{ isTen: true, useDiamond: true }, {}].map(how =>
    row(
      Artifact.method.extractArtifact,
      { configId: 1, ...how },
      (record, _, reply) => artifacts.drawArtifacts(record, reply),
      () => ({ artifactPassport: { ...tracks, startTime: now() }, artifacts: {}, artifactExtract: { times: 999 } }),
    ),
  ),

  row(Hero.method.unLockHero, { heroId: 6002 }, heroes.unlockHero, () => ({
    heros: { 6001: { heroId: 6001, isUse: true, level: 1, star: 1 } },
  })),
  row(Hero.method.useHero, { heroId: 6003 }, heroes.useHero),
  row(Hero.method.heroLevelUp, { heroId: 6001, level: 27 }, heroes.levelHero),
  row(Hero.method.heroAddStar, { heroId: 6001 }, heroes.addHeroStar),

  row(Skill.method.skillLevelUp, { skillId: 1001 }, skills.levelSkill),
  row(Skill.method.setWishSkill, { skillId: 1002, grid: 0 }, skills.setWishSkill),

  row(Follower.method.useFollower, { pos: [{ followerId: 7042, pos: 1 }] }, followers.useFollowers, crowd),
  row(Follower.method.followerAddLevel, { levels: [{ followerId: 7041, level: 7 }] }, followers.levelFollowers, crowd),
  row(Follower.method.followerRecover, { followers: [7041, 7042] }, followers.resetFollowers, crowd),
  row(Follower.method.followerAddStar, { followerId: 7041 }, followers.addFollowerStar, crowd),
  row(Follower.method.lockFollowerPassive, { followerId: 7041, grid: 2, isLock: true }, followers.lockPassive, crowd),
  row(Follower.method.activeFollowerFriendShip, { configId: 1, level: 1 }, followers.raiseBond, () => ({
    followers: Object.fromEntries(
      [7001, 7002, 7003, 7004, 7005].map(id => [id, { followerId: id, level: 1, star: 1 }]),
    ),
    followerFriendship: {},
  })),
  row(Follower.method.refineFollower, { followerId: 7041 }, followers.refineFollower, crowd),
  row(Follower.method.extractFollower, { isTen: true, useDiamond: true }, (record, _, reply) =>
    followers.recruitFollowers(record, reply),
  ),
  row(Follower.method.extractFollower, { isAd: true }, (record, _, reply) => followers.recruitFollowers(record, reply)),

  row(Pet.method.petLevelUp, { petLevels: [{ uniId: 1, level: 3 }] }, pets.levelPets, zoo),
  row(Pet.method.recoverPet, { uniId: [2, 4] }, pets.resetPets, zoo),
  row(Pet.method.usePet, { uniId: 2, grid: 1 }, pets.usePet, zoo),
  row(Pet.method.petCombine, { mainUniId: 1, secondaryUniId: 2 }, pets.mergePets, zoo),
  row(Pet.method.petCombineQuick, { petColor: 3 }, (record, _, reply) => pets.mergePetsQuick(record, reply), zoo),

  row(Account.method.buyEnergy, {}, player.buyEnergy),
  row(Account.method.adAddEnergy, {}, player.watchForEnergy),
  row(Account.method.changeName, { newName: "berta" }, player.changeName),
  row(Account.method.changeIcon, { icon: 6002 }, player.changeIcon),
  row(Account.method.claimLoginReward, {}, player.claimLoginGift),
  row(Account.method.claimSideReward, {}, player.claimSideGift),

  ...[1, 6401].map(configId => row(Shop.method.buyShopItem, { configId }, shop.buyGoods)),
  row(Shop.method.buyDiamondGet, {}, (record, _, reply) => buyTreasure(record, reply)),
  row(Pay.method.buyMonthCard, { monthCardId: 1 }, shop.buyMonthCard),
  row(Pay.method.buyMonthCard, { monthCardId: 2 }, shop.buyMonthCard),
  row(Pay.method.buyMonthCard, { monthCardId: 3 }, shop.buyMonthCard, () => ({ monthCard: {} })),
  row(Shop.method.buyFirstPay, { configId: 1 }, shop.buyStarterGift),
  row(Shop.method.claimFirstPayReward, { configId: 4 }, shop.claimStarterGift, () => ({
    firstPays: { 4: { configId: 4, buyTime: now(), claimTimes: 1 } },
  })),
  row(Shop.method.claimTotalRechargeReward, {}, ladder(Ladder.TOTAL), () => ({
    recharge: { totalTicket: 1e5 },
  })),
  row(Shop.method.claimDailyRechargeReward, {}, ladder(Ladder.DAILY), () => ({
    recharge: { startTime: now(), dailyFinish: 2 },
  })),
  ...[0, -1].map(step =>
    row(Shop.method.claimCyclicRechargeReward, {}, ladder(Ladder.CYCLIC), () => ({
      recharge: { cyclicTicket: stepsOf(Ladder.CYCLIC).at(step)!.recharge_num },
    })),
  ),
  row(Active.method.claimCostTicketReward, {}, ladder(Ladder.TICKETS_SPENT), () => ({
    costBonus: { ticketStartTime: now(), costTicket: 1e6 },
  })),
  row(Active.method.claimCostDiamondReward, {}, ladder(Ladder.DIAMONDS_SPENT), () => ({
    costBonus: { diamondStartTime: now(), costDiamond: 1e6 },
  })),

  row(Mission.method.claimMissionReward, { missionId: 2001 }, missions.claimMission, () => ({
    missions: { 2001: { configId: 2001, status: 2 } },
    sevenDay: { startTime: now() },
  })),
  row(Mission.method.claimSevenDayReward, {}, missions.claimSevenDays, () => ({
    sevenDay: { startTime: now(), score: 999 },
  })),
  row(Mission.method.claimSkillLearnReward, {}, missions.claimSkillLearning, () => ({
    activeSkillLearn: { season: 1, startTime: now(), score: 9999 },
  })),
  row(Mission.method.claimActiveExtractReward, {}, missions.claimHeroEvent, () => ({
    activeHeroEquip: { season: 1, startTime: now(), score: 9999 },
  })),
  ...[{ isAd: true }, { isTen: true }].map(how =>
    row(Mission.method.activeExtract, { configId: eventDraw, ...how }, missions.drawInHeroEvent, () => ({
      activeHeroEquip: { season: 1, startTime: now() },
    })),
  ),
  row(Mission.method.buyBigPassport, {}, record => passports.buyPassport(record, "isBuyBig")),
  row(Mission.method.claimPassportReward, {}, passports.claimPassport, () => ({
    passport: { season: 1, startTime: now(), energyCost: 400, isBuyBig: true },
  })),
  row(Mission.method.claimSignPassportReward, {}, passports.claimSignPassport, () => ({
    signPassport: { ...tracks, startTime: now() - 2 * 86400 },
  })),
  row(Mission.method.buyArtifactPassport, {}, passports.buyArtifactPassport),
  row(Mission.method.claimArtifactPassportReward, {}, passports.claimArtifactPassport, () => ({
    artifactPassport: { ...tracks, startTime: now() - 86400 },
  })),
  row(Mission.method.buyPermantPassport, { passportId: 1 }, passports.buyFund),
  row(Mission.method.claimPermantPassportReward, { passportId: 1 }, passports.claimFund),

  row(Stage.method.claimStageStarReward, { stageId: 1005, star: 2 }, stages.claimStar, () => ({
    stages: { 1005: { stageId: 1005, star: 3, rewarded: [1, 0, 0] } },
  })),
  row(Stage.method.claimIdleReward, {}, stages.claimPatrol, () => ({ stagePatrol: { claimIdleTime: now() - 9999 } })),
  row(Stage.method.claimPatrolReward, { isFree: true }, stages.patrolQuickly),
  row(Stage.method.claimPatrolReward, {}, stages.patrolQuickly),
  row(Stage.method.startGoldStage, { stageId: 3 }, (record, { stageId }, reply) =>
    beginBattle(record, { battleType: StageType.GoldStage, stageId }, reply),
  ),
  row(Stage.method.sweepOutGoldStage, { stageId: 3 }, raids.sweepGoldStage),
  row(Stage.method.sweepOutDiamondStage, { stageId: 3 }, raids.sweepDiamondStage),
  row(Stage.method.sweepOutTowerStage, {}, raids.sweepTower),
  row(InfinityMode.method.sweepOutInfinityBattle, {}, raids.tryInfinity),
  row(Dragon.method.claimDragonDailyReward, {}, raids.claimDragonGift, () => ({ dragon: { battleTime: now() } })),
  row(ElementTower.method.buyElementEnergy, {}, record => raids.refillElementEnergy(record, false)),
  row(ElementTower.method.adElementEnergy, {}, record => raids.refillElementEnergy(record, true)),
  row(ElementTower.method.sweepOutElementStage, {}, nothing, tower),
  row(ElementTower.method.upgradeElementEffect, { configId: 3 }, raids.raiseResonance, () => ({
    element: { endTime: elementSeason(today()).end, elementEffect: 1, elementPoints: 1e6 },
  })),

  row(Platform.method.performWxYxq, { isFollow: true, likeNum: 2 }, platform.visitGameClub),
  ...[VisitType.WX_FOLLOW, VisitType.WX_VISIT, VisitType.WX_LIKE].map(type =>
    row(Platform.method.claimWxYxqReward, { type }, platform.claimGameClub, () => ({
      wxYxq: { followTime: now(), visitTime: now(), likeDailyTimes: 2 },
    })),
  ),
  row(Platform.method.claimWxYxqBarReward, {}, platform.claimGameClubBar, () => ({ wxYxq: { barTimes: 99 } })),
  row(Platform.method.claimWxInviteReward, {}, platform.claimInvitations, () => ({ wxInvite: { inviteNum: 9 } })),
];

/** What missions count of a request. A new one that they ask for is named here as well. */
const deeds: { [request: string]: MissionType } = {
  EquipLevelUp: MissionType.EQUIP_LEVEL,
  ExtractEquip: MissionType.EQUIP_DRAW,
  ExtractArtifact: MissionType.ARTIFACT_DRAW,
  HeroLevelUp: MissionType.HERO_LEVEL,
  SkillLevelUp: MissionType.SKILL_LEVEL,
  ExtractFollower: MissionType.RECRUIT,
  ActiveExtract: MissionType.EVENT_DRAW,
  ClaimPatrolReward: MissionType.QUICK_PATROL,
  SweepOutGoldStage: MissionType.GOLD_MINE,
  SweepOutInfinityBattle: MissionType.INFINITY,
  SweepOutElementStage: MissionType.ELEMENT_BATTLE,
};

/** How often even somebody rich gets what isn't theirs at any time. What is claimed comes once, and an advertisement. */
const limits = (): { [request: string]: number } => ({
  ChangeName: 1,
  BuyDiamondGet: 1,
  BuyMonthCard: 1,
  BuyArtifactPassport: 1,
  SweepOutDiamondStage: constant("diamond_dungeon_times"),
  SweepOutInfinityBattle:
    constant("st_infinite_free_times") + constant("st_infinite_ad_times") + constant("st_infinite_buy_times"),
  BuyElementEnergy: constant("element_buy_times"),
  AdElementEnergy: constant("element_free_times"),
  ClaimPatrolReward: 0, // they have limits of their own
});

test.each(requests)("after %s the game knows what the server knows", async (name, { method, fields, change, has }) => {
  const anna = await server.enter(richPlayer(has()));
  const had = await anna.record();
  const record = play(clone(SPlayerInfoSchema, had));
  const asked = create(method.input as DescMessage, fields as Record<string, unknown>);
  const reply = (await anna.ask(method as DescMethodUnary<DescMessage, DescMessage>, asked)) as never;
  for (const push of anna.pushes) pushes.get(push.rpcName)!(push);
  const before = clone(SPlayerInfoSchema, record);
  (change as (record: PlayerRecord, asked: unknown, reply: never) => unknown)(record, asked, reply);
  // of all that these change the game hears before the reply
  if (!["ClaimMissionReward", "SweepOutElementStage"].includes(name))
    expect(equals(SPlayerInfoSchema, record, before)).toBe(false);
  const known = await anna.record();
  if (!equals(SPlayerInfoSchema, record, known)) expect(record).toEqual(known);
  expect(missing(reply, had, known)).toEqual([]);
  expect(Object.keys(server.player(anna.playerId).ledger.deeds)).toEqual(name in deeds ? [`${deeds[name]}`] : []);

  const limit = limits()[name] ?? Number("isAd" in fields || name.startsWith("Claim"));
  if (!limit) return;
  for (let times = 1; times < limit; times++)
    await anna.ask(method as DescMethodUnary<DescMessage, DescMessage>, asked);
  expect(await anna.refusal(method as DescMethodUnary<DescMessage, DescMessage>, asked)).toMatch("ERR_");
});

/** Requests whose change stands in their screens, or that begin a battle. */
const others = [
  row(Artifact.method.unlockArtifact, { configId: 8001 }, nothing, () => ({
    artifacts: {},
    items: [{ itemId: 8001, itemType: 7, itemNum: 99 }],
  })),
  row(Follower.method.saleFollowerChip, { chips: { 7041: 3 } }, nothing, () => ({
    followers: { 7041: { followerId: 7041, level: 1, star: 10 } },
    items: [{ itemId: 7041, itemType: 5, itemNum: 9 }],
  })),
  row(Equip.method.setWishEquip, { configId: 6, wishEquip: 19 }, nothing),
  row(Mission.method.buySmallPassport, {}, nothing),
  row(Mission.method.buySignPassport, {}, nothing),
  row(Stage.method.startStage, { stageId: 1003 }, nothing),
  row(Stage.method.startEpicStage, { stageId: 2003 }, nothing),
  row(Stage.method.startDiamondStage, { stageId: 1 }, nothing),
  row(Stage.method.startTowerStage, { towerLayer: 1 }, nothing),
  row(Dragon.method.startDragonBattle, {}, nothing),
  row(InfinityMode.method.startInfinityBattle, { hardLevel: 0 }, nothing),
  row(ElementTower.method.startElementStage, { chapterId: 51 }, nothing, tower),
];

test.each([...requests, ...others])(
  "also when the answer to %s was lost with the line",
  async (_, { method, fields, has }) => {
    const game = new SoloGame(richPlayer(has()), { arrives: true });
    onTestFinished(game.close);
    game.hold();
    CNet.call(PackageOut.pack(method as DescMethodUnary<DescMessage, DescMessage>, fields as never));
    expect(game.differences).not.toEqual([]);
    await game.drop();
    await game.loads();
    expect(game.differences).toEqual([]);
    expect(game.shell.popup.find("Confirm")).toBeNull();
  },
);

// a new request that has a price, or waits for a feature or a stage, is named here as well
test.each([
  [
    /LACK_OF/,
    () => ({ player: { level: 90 }, items: [], element: { ...tower().element, elementEnergy: 0 } }),
    `EquipLevelUp ExtractEquip ExtractEquip EquipExchange EquipExchange UpgradeArtifact ExtractArtifact
     ExtractArtifact UnLockHero HeroLevelUp HeroAddStar SkillLevelUp FollowerAddLevel FollowerAddStar
     RefineFollower ExtractFollower PetLevelUp BuyEnergy BuyShopItem BuyShopItem BuyDiamondGet BuyMonthCard
     BuyMonthCard BuyMonthCard BuyFirstPay ActiveExtract BuyBigPassport BuyArtifactPassport BuyPermantPassport
     ClaimPatrolReward BuyElementEnergy SweepOutElementStage UpgradeElementEffect UnlockArtifact
     SaleFollowerChip BuySmallPassport BuySignPassport StartStage StartElementStage`,
  ],
  [
    /_NOT_/,
    () => ({ player: { level: 1, createTime: now() }, stages: {}, unlocks: {} }),
    `ExtractEquip ExtractEquip ExtractEquip EquipExchange EquipExchange ExtractArtifact ExtractArtifact
     RefineFollower ExtractFollower ExtractFollower UsePet ClaimLoginReward BuyDiamondGet BuyMonthCard
     BuyMonthCard BuyMonthCard ClaimSkillLearnReward ClaimActiveExtractReward ActiveExtract ActiveExtract
     BuyBigPassport ClaimPassportReward ClaimSignPassportReward BuyArtifactPassport ClaimArtifactPassportReward
     BuyPermantPassport ClaimPermantPassportReward ClaimStageStarReward StartGoldStage SweepOutTowerStage
     SweepOutInfinityBattle ClaimDragonDailyReward BuyElementEnergy AdElementEnergy SweepOutElementStage
     UpgradeElementEffect PerformWxYxq ClaimWxYxqReward ClaimWxYxqReward ClaimWxYxqReward BuySmallPassport
     BuySignPassport StartStage StartEpicStage StartDiamondStage StartTowerStage StartDragonBattle
     StartInfinityBattle StartElementStage`,
  ],
])("whoever has no money, or has just come, is refused what they should be: %s", (reason, lacks, names) => {
  const refused = [...requests, ...others].filter(([, { method, fields, has }]) =>
    reason.test(String(ask(richPlayer({ ...has(), ...lacks() }), method as DescMethodUnary, fields as never))),
  );
  expect(refused.map(([name]) => name)).toEqual(names.match(/\w+/g));
});

test("the first season of an event begins with its feature", async () => {
  const anna = await server.enter(newPlayer({ player: { name: "anna", level: 9, createTime: now() - 9 * 86400 } }));
  const record = play(await anna.record());
  settings.development = true;
  await anna.ask(Cheat.method.cheatSetStage, { stageId: 1040 });
  settings.development = false;
  for (const push of anna.pushes) pushes.get(push.rpcName)!(push);
  const known = await anna.record();
  expect(known.sevenDay).toBeDefined();
  for (const event of ["sevenDay", "signPassport", "activeSkillLearn", "artifactPassport", "element"] as const)
    expect(record[event]).toEqual(known[event]);
});

test.each([
  ["of today counts", 0, 1],
  ["of yesterday uses up nothing", 1, 0],
])("who begins another battle has lost the open one, and the game knows: one %s", async (_, days, goldTimes) => {
  const anna = await server.enter(richPlayer());
  let record = play(await anna.record());
  const mine = await anna.ask(Stage.method.startGoldStage, { stageId: 3 });
  beginBattle(record, { battleType: StageType.GoldStage, stageId: 3 }, mine);
  clock.skip(86400 * days);
  if (days) record = play(await anna.record()); // the game loads it anew at midnight
  const tower = await anna.ask(Stage.method.startTowerStage, { towerLayer: 1 });
  beginBattle(record, { battleType: StageType.TowerStage, stageId: 1 }, tower);
  expect(record.stageBase).toMatchObject({ goldTimes, towerTimes: 0 });
  expect(record.stageBase).toEqual((await anna.record()).stageBase);
});

test("a request that is refused brings the news of a new season all the same", async () => {
  const anna = await server.enter(richPlayer(tower()));
  await anna.record();
  clock.skip(elementSeason(today()).end - now());
  await anna.refusal(Mail.method.readMail, { mailId: 99 });
  expect(anna.told).toContain("ElementResetCmd");
});
