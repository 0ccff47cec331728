import type { Node } from "#engine";
import { CData } from "../../state/CData.ts";
import { call } from "../../ui/shell/Layers.ts";

const levels = [132, 128, 121, 119, 104, 97, 88, 86, 71, 64, 60, 58];
const names = [
  "冰雪奇缘",
  "不会魔法的大魔法师",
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
const entry = (i: number) => ({
  playerId: 100 + i,
  name: names[i % 12]!,
  icon: heroes[i % 12]!,
  score: Math.max(1001, 1118 - i * 3),
  rank: i + 1,
  level: levels[i % 12]!,
});
const ranking = (own: object) => ({
  rankData: Array.from({ length: 40 }, (_, i) => entry(i)),
  selfData: { playerId: 1, name: "晨星法师", icon: 6005, score: 1025, rank: 318, level: 42, ...own },
  zoneId: 3,
});
const gear = [37, 40, 41, 42, 43, 44].map((configId, i) => ({ configId, grade: 15 - i, level: 120 - i * 7 }));
const card = {
  name: "冰雪奇缘",
  level: 132,
  heroId: 6006,
  heroStar: 7,
  atk: 8421000,
  hp: 96300000,
  equips: gear,
  followers: [
    { configId: 7041, level: 150, star: 8 },
    { configId: 7046, level: 100, star: 5 },
  ],
  artifacts: [8009, 8013, 8017, 8021, 8005].map((configId, i) => ({ configId, level: 22 - i * 3 })),
  pets: [9007, 9016, 9025].map((configId, i) => ({ configId, level: 130 - i * 30 })),
  power: 1284000000,
};
const reward = (rewardType: number, rewardId: number, rewardNum: number) => ({ rewardType, rewardId, rewardNum });

const with_ =
  (method: string, ...shown: unknown[]) =>
  (node: Node) =>
    void call(node, method, ...shown);

/** What opens a screen gives it; by the screen's path and, after a "~", its state. */
export const samples: Record<string, (node: Node) => void> = {
  "common/PlayerDesc": with_("updateInfo", card),
  "common/PlayerDesc~few": with_("updateInfo", {
    ...card,
    name: "新来的",
    level: 9,
    heroId: 6001,
    heroStar: 2,
    atk: 620,
    hp: 4100,
    power: 0,
    equips: gear.slice(0, 3),
    followers: [],
    artifacts: undefined,
    pets: undefined,
  }),
  "stagePanel/Rank": with_("updateInfo", ranking({})),
  "common/LootPanel": with_("setData", [
    reward(1, 2, 500),
    reward(1, 1, 132000),
    reward(3, 46, 9),
    reward(4, 6002, 20),
  ]),
  "common/LootPanel~many": with_(
    "setData",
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
  "common/LootPanel~card": with_(
    "setData",
    [reward(1, 1, 31500), reward(1, 4, 12600), reward(1, 102, 6)],
    undefined,
    undefined,
    true,
  ),
  "common/PowerUp": with_("updateInfo", 412300000),
  "common/Help": with_("updateInfo", 2),
  "common/Help~7": with_("updateInfo", 7),
  "shopPanel/Rate": with_("updateInfo", 3),
  "shopPanel/Rate~artifact": with_("updateArtifact", 1),
  "common/ItemTips": with_("setData", 1, 112, 2500),
  "common/ItemTips~chip": with_("setData", 7, 8013, 20),
  "stagePanel/bag_choose_1": with_("refresh", 2005),
  "stagePanel/bag_choose_2": with_("refresh", 2005, 3),
  "stagePanel/bag_choose_2~three": with_("refresh", 2006, 3),
  "common/Confirm": with_("setConfirm", "是否花费100钻石重置这件装备？"),
  "common/Tips": with_("showMsg", "体力不足"),
  "common/ItemBuy": with_("updateInfo", 103, 30),
  "common/ConfirmMerge": node => {
    const pieces = Object.values(CData.playerInfo.equips).filter(piece => !piece.isTake && piece.grade < 10);
    const costs = pieces.slice(0, 8).flatMap((piece, i) => Array(1 + ((i * 5) % 4)).fill(piece));
    void call(node, "refresh", () => {}, costs);
  },
  "mailPanel/Email_detail": node => void call(node, "updateInfo", CData.playerInfo.mails[3]),
  "shopPanel/draw": with_("setData", [reward(2, 7041, 1)], 0),
  "shopPanel/equip_choose_window": with_("updateArtifacts"),
  "stagePanel/chapter_gift": with_("updateInfo"),
  "stagePanel/HeroPreview": with_("updateInfo", 6002),
  "stagePanel/fire/TreasurePreview": with_("initPanel", 8009),
  "equipPanel/EquipLvup": node => void call(node, "setEquip", Object.values(CData.playerInfo.equips)[0]),
  "equipPanel/EquipMergeSuccess": node =>
    void call(node, "updateInfo", Object.values(CData.playerInfo.equips)[0]!.equipId),
  "equipPanel/HeroMerge": with_("updateInfo", 6007),
  "equipPanel/Mercenary": with_("updateInfo", 7041),
  "equipPanel/MercenaryCharacristic": with_("updateInfo", 7041),
  "equipPanel/MercenaryGroupAttr": with_("updateInfo", 0),
  "equipPanel/MercenaryUp": with_("updateInfo", 7047, 1),
  "equipPanel/RoleLvup": with_("updateInfo", 6008),
  "equipPanel/RoleStarup": with_("updateInfo", 6008),
  "equipPanel/TreasureLvup": with_("initPanel", 8013),
};
