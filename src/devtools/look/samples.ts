import { create } from "@bufbuild/protobuf";
import type { Component } from "#engine";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { DragonRankDataSchema } from "../../proto/gen/pro_dragon_pb.ts";
import { SGetRankDataSchema } from "../../proto/gen/pro_rank_pb.ts";
import { StageFinishDataSchema } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import type { Screens } from "../../ui/screens.ts";

const levels = [132, 128, 121, 119, 104, 97, 88, 86, 71, 64, 60, 58];
const names = [
  "冰雪奇缘",
  "W".repeat(32), // as long as names may be, in the widest of all letters
  "小火龙",
  "雷神之锤",
  "月下独酌",
  "Merlin",
  "糖醋排骨",
  "风中一匹狼",
  "星星眼",
  "阿尔忒弥斯",
  "咕噜咕噜",
  "一键三连",
];
const heroes = [6006, 6002, 6005, 6008, 6003, 6004, 6001, 6007, 6002, 6005, 6001, 6003];
/** The best forty of a ranking, by what each has reached. */
const ranking = (score: (i: number) => number) =>
  create(SGetRankDataSchema, {
    rankData: Array.from({ length: 40 }, (_, i) => ({
      playerId: 100 + i,
      name: names[i % 12],
      icon: heroes[i % 12],
      score: score(i),
      rank: i + 1,
      level: levels[i % 12],
    })),
    selfData: { playerId: 1, name: "晨星法师", icon: 6005, score: score(60), rank: 61, level: 42 },
    zoneId: 3,
  });
const damage = ranking(i => Math.round(1286400 * 0.92 ** i));
const gear = [37, 40, 41, 42, 43, 44].map((configId, i) => ({ configId, grade: 15 - i, level: 120 - i * 7 }));
const card = create(StageFinishDataSchema, {
  name: "冰雪奇缘",
  level: 132,
  heroStar: 7,
  heroId: 6006,
  atk: 8421000,
  hp: 96300000,
  equips: gear,
  followers: [
    { configId: 7041, level: 150, star: 8 },
    { configId: 7046, level: 100, star: 5 },
  ],
  artifacts: [8009, 8013, 8017, 8021].map((configId, i) => ({ configId, level: 22 - i * 3 })),
  pets: [9007, 9016, 9025].map((configId, i) => ({ configId, level: 130 - i * 30 })),
  power: 1284000000,
});
/** The dragon's group; the player is the third. */
const rivals = () =>
  Array.from({ length: 15 }, (_, i) =>
    create(DragonRankDataSchema, {
      playerId: i === 2 ? CData.loginInfo!.playerId : 100 + i,
      name: names[i % 12],
      score: Math.round(486200 * 0.81 ** i),
      battleInfo: {
        ...card,
        name: names[i % 12],
        heroId: heroes[i % 12],
        level: 88 - i * 3,
        skillCards: Object.fromEntries([0, 1, 2, 3, 4].map(k => [1001 + ((i * 2 + k * 3) % 15), 6 - k])),
      },
    }),
  );
const reward = (rewardType: number, rewardId: number, rewardNum: number) =>
  create(RewardInfoSchema, { rewardType, rewardId, rewardNum });

/** For screens that show a thing of the player's: whoever has none can't get there. */
function owning<Thing>(panel: Component, things: Record<number, Thing>, show: (thing: Thing) => void) {
  const [thing] = Object.values(things);
  if (thing) show(thing);
  else panel.node.destroy();
}

/** What opens a screen gives it. */
const given: {
  [Path in keyof Screens as Path | `${Path}~${string}`]?: (panel: Screens[Path]) => void;
} = {
  "common/PlayerDesc": panel => panel.updateInfo(card),
  "common/PlayerDesc~few": panel =>
    panel.updateInfo({
      ...card,
      name: "新来的",
      level: 9,
      heroId: 6001,
      heroStar: 2,
      atk: 620,
      hp: 4100,
      power: 0,
      equips: card.equips.slice(0, 3),
      followers: [],
      artifacts: undefined,
      pets: undefined,
    }),
  "stagePanel/Rank": panel => panel.updateInfo(ranking(i => Math.max(1001, 1118 - i))),
  "stagePanel/fire/Fire": panel => panel.updateInfo(damage),
  "stagePanel/fire/FireRank": panel => panel.updateInfo(damage.selfData, damage.rankData),
  // after the server's own, which is empty
  "stagePanel/element/ElementRank~full": panel => panel.after(0.2, () => panel.updateInfo(ranking(i => 312 - 2 * i))),
  "stagePanel/PassportPanel_key~firstDay": panel => {
    Object.assign(CData.playerInfo.signPassport, { startTime: Math.floor(Date.now() / 1000), freeReward: 0 });
    panel.updateInfo();
  },
  "raidPanel/DragonStagePanel": panel => panel.reloadPanel(),
  "raidPanel/DragonRank~group": panel => {
    CData.dragonRankData = rivals();
    panel.updateInfo();
  },
  "raidPanel/DragonReward~group": panel => {
    CData.dragonRankData = rivals();
    panel.updateInfo();
  },
  "common/LootPanel": panel =>
    panel.setData([reward(1, 2, 500), reward(1, 1, 132000), reward(3, 46, 9), reward(4, 6002, 20)]),
  "common/LootPanel~many": panel =>
    panel.setData(
      [
        reward(6, 8013, 1),
        reward(3, 46, 9),
        ...[2, 7, 12, 21, 33, 14, 18].map((id, i) => reward(3, id, 1 + (i % 4))),
        reward(4, 6002, 20),
        reward(7, 8021, 20),
      ],
      () => {},
      { isOne: false, costId: 121, costNum: 10 },
    ),
  "common/LootPanel~card": panel =>
    panel.setData([reward(1, 1, 31500), reward(1, 4, 12600), reward(1, 102, 6)], undefined, undefined, true),
  "common/PowerUp": panel => panel.updateInfo(412300000),
  "common/Help": panel => panel.updateInfo(2),
  "common/Help~7": panel => panel.updateInfo(7),
  "shopPanel/Rate": panel => panel.updateInfo(3),
  "shopPanel/Rate~artifact": panel => panel.updateArtifact(1),
  "common/ItemTips": panel => panel.setData(1, 112, 2500),
  "common/ItemTips~chip": panel => panel.setData(7, 8013, 20),
  "common/ItemTips~follower": panel => panel.setData(2, 7041, 1),
  "stagePanel/bag_choose_1": panel => panel.refresh(2005),
  "stagePanel/bag_choose_2": panel => panel.refresh(2005, 3),
  "stagePanel/bag_choose_2~three": panel => panel.refresh(2006, 3),
  "common/Confirm": panel => panel.setConfirm("是否花费100钻石重置这件装备？"),
  "common/Tips": panel => panel.showMsg("体力不足"),
  "common/ItemBuy": panel => panel.updateInfo(103, 30),
  "common/ConfirmMerge": panel => {
    const pieces = Object.values(CData.playerInfo.equips).filter(piece => !piece.isTake && piece.grade < 10);
    const costs = pieces.slice(0, 8).flatMap((piece, i) => Array(1 + ((i * 5) % 4)).fill(piece));
    panel.refresh(() => {}, costs);
  },
  "mailPanel/Email_detail": panel => owning(panel, CData.playerInfo.mails, mail => panel.updateInfo(mail)),
  "shopPanel/draw": panel => panel.setData([reward(2, 7041, 1)], 0),
  "shopPanel/draw~followers": panel =>
    panel.setData(
      [7001, 7002, 7003, 7011, 7021, 7005, 7006, 7007, 7008, 7041].map(id => reward(2, id, 1)),
      0,
    ),
  "shopPanel/draw~ten": panel =>
    panel.setData(
      [2, 7, 12, 21, 33, 14, 18, 46, 3, 9].map((id, i) => reward(3, id, 1 + (i % 4))),
      2,
    ),
  "shopPanel/equip_choose_window": panel => panel.updateArtifacts(),
  "stagePanel/chapter_gift": panel => panel.updateInfo(),
  "stagePanel/HeroPreview": panel => panel.updateInfo(6002),
  "stagePanel/fire/TreasurePreview": panel => panel.initPanel(8009),
  "equipPanel/EquipLvup": panel => owning(panel, CData.playerInfo.equips, piece => panel.setEquip(piece)),
  "equipPanel/EquipMergeSuccess": panel =>
    owning(panel, CData.playerInfo.equips, ({ equipId }) => panel.updateInfo(equipId)),
  "equipPanel/HeroMerge": panel => panel.updateInfo(6007),
  "equipPanel/Mercenary": panel =>
    owning(panel, CData.playerInfo.followers, ({ followerId }) => panel.updateInfo(followerId)),
  "equipPanel/MercenaryCharacristic": panel =>
    owning(panel, CData.playerInfo.followers, ({ followerId }) => panel.updateInfo(followerId)),
  "equipPanel/MercenaryGroupAttr": panel => panel.updateInfo(0),
  "equipPanel/MercenaryUp": panel =>
    owning(panel, CData.playerInfo.followers, ({ followerId }) => panel.updateInfo(followerId)),
  "equipPanel/MercenaryUp~star": panel =>
    owning(panel, CData.playerInfo.followers, ({ followerId }) => panel.updateInfo(followerId, false)),
  "equipPanel/TreatureTips": panel => owning(panel, CData.playerInfo.artifacts, () => {}),
  "equipPanel/TreasureWear": panel => panel.updateInfo(),
  "equipPanel/RoleBag": panel => panel.node.destroy(), // the character screen fills it
  "equipPanel/RoleLvup": panel => owning(panel, CData.playerInfo.heros, ({ heroId }) => panel.updateInfo(heroId)),
  "equipPanel/RoleStarup": panel => owning(panel, CData.playerInfo.heros, ({ heroId }) => panel.updateInfo(heroId)),
  "equipPanel/TreasureLvup": panel =>
    owning(panel, CData.playerInfo.artifacts, ({ configId }) => panel.initPanel(configId)),
  "common/BuffTips": panel => panel.updateInfo(3010),
  "common/MonsterDesc": panel => panel.updateInfo(2003),
  "skillPanel/SkillDescPanel": panel => panel.setData([1005081, 1005082]),
  "skillPanel/SkillLvup": panel => panel.updateInfo(1005),
  "skillPanel/SkillPreview": panel => panel.updateInfo(CData.useHero),
  "skillPanel/SkillNew": panel => panel.updateInfo(1006),
  "skillPanel/PetMergeFailed": panel => panel.refresh([reward(1, 132, 1)]),
  "skillPanel/PetMergeSuccess": panel => owning(panel, CData.playerInfo.pets, ({ uniId }) => panel.refresh(uniId)),
  "skillPanel/PetSkillPreview": panel =>
    owning(panel, CData.playerInfo.pets, pet => panel.refreshSkill(9001, pet, pet.petId)),
  "raidPanel/EliteStageDesc": panel => panel.updateInfo(2006),
  "stagePanel/StageDesc": panel =>
    panel.updateInfo(1010, [
      { ...card, level: 38, skillCards: { 1004: 5, 1008: 4, 1001: 3, 1011: 3, 1013: 1 } },
      {
        ...card,
        heroId: 6002,
        name: names[1],
        level: 35,
        skillCards: { 1001: 5, 1003: 3, 1006: 2, 1010: 2 },
      },
    ]),
  "skillPanel/PetPreview": panel => owning(panel, CData.playerInfo.pets, ({ uniId }) => panel.refresh(uniId)),
};

/** By the screen's path and, after a "~", its state. */
export const samples = given as Record<string, ((panel: never) => void) | undefined>;
