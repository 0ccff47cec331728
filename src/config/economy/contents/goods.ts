import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { RewardType } from "../RewardType.ts";
import { type Line, reward } from "../reward.ts";
import type { ShopRow } from "../st_shop.ts";
import { worth, worthOf } from "../worth.ts";

const {
  DIAMOND, TICKET, ENERGY, ELEMENT_ENERGY, STAR_STONE, PATROL_HOUR, RANDOM_DIAMONDS, RANDOM_STONE, GOLD_KEY,
  HERO_POTION, RECRUIT_SCROLL, FOLLOWER_POTION, DUST, ORB, COUPON, PET_EXP, COMMON_EGG, RARE_EGG, FINE_EGG, EPIC_EGG,
  PURPLE_VOUCHER, ORANGE_VOUCHER, RED_VOUCHER, RAINBOW_VOUCHER, ELEMENT_COIN, ANY_BOOK, PICK_DRAWS, PICK_PURPLE_VOID,
  PICK_ORANGE_VOID, PICK_RED_VOID, PICK_RED_HERO, PICK_RED_FOLLOWER, PICK_ORANGE_PET, RANDOM_ARTIFACT, HERO_SOUL,
  EQUIP_SOUL, GOLD,
} = Prop;

const FREE = [0, 0] as const;

/** Purchases in a period: none counted, or so many for ever, a day, a week, a month, a season. */
const UNLIMITED = [0, 0] as const;
const ever = (times: number) => [1, times] as const;
const daily = (times: number) => [2, times] as const;
const weekly = (times: number) => [3, times] as const;
const monthly = (times: number) => [4, times] as const;
const seasonal = (times: number) => [5, times] as const;

/** Goods on offer once the player has a level, once the account is some days old, once a feature is open. */
const fromLevel = (level: number) => [1, level] as const;
const fromDay = (days: number) => [2, days] as const;
const withFeature = (feature: number) => [4, feature] as const;

/** Something to buy, with its price and its contents. st_shop offers it, st_reward says what is inside. */
export interface Goods {
  id: number;
  shop: ShopRow["shop_id"];
  name: string;
  /** The item that pays, and how many. */
  cost: readonly [item: number, amount: number];
  limit: readonly [period: number, times: number];
  condition?: readonly [kind: number, arg: number];
  /** Number of the picture in the diamond and the gold shop. */
  icon?: number;
  /** The badge, where it doesn't say what the contents are worth. */
  percent?: number;
  /** The reward's number, where it doesn't follow from the goods'. */
  reward?: number;
  lines: readonly Line[];
}

/** The badge says what the contents are worth against the price, a ticket being worth a diamond. */
function percent({ cost: [item, amount], lines }: Goods) {
  if (item !== DIAMOND && item !== TICKET) return 100;
  const value = lines.reduce((sum, line) => sum + worthOf(line), 0);
  return Math.min(999, Math.max(100, Math.floor((10 * value) / amount) * 10));
}

const rewardOf = (goods: Goods) => goods.reward ?? 200000 + goods.id;

export const shopRow = (goods: Goods): ShopRow => ({
  config_id: goods.id,
  name: goods.name,
  icon: goods.icon ?? 0,
  shop_id: goods.shop,
  cost_item_id: goods.cost[0],
  cost_num: goods.cost[1],
  get_reward: rewardOf(goods),
  limit: goods.limit[0],
  limit_arg: goods.limit[1],
  percent: goods.percent ?? percent(goods),
  buy_type: goods.condition?.[0] ?? 0,
  buy_arg: goods.condition?.[1] ?? 0,
});

export const goodsRewards = (goods: Goods) => reward(rewardOf(goods), ...goods.lines);

/** Diamond, gold and daily shop. A pack of gold holds hours of patrol. */
const shops: Goods[] = [
  { id: 1, shop: 1, icon: 1, name: "一些钻石", cost: [TICKET, 100], limit: daily(1), reward: 110001, lines: [[DIAMOND, 200]] },
  { id: 2, shop: 1, icon: 2, name: "一小堆钻石", cost: [TICKET, 300], limit: daily(1), reward: 110002, lines: [[DIAMOND, 600]] },
  { id: 3, shop: 1, icon: 3, name: "一大堆钻石", cost: [TICKET, 1000], limit: daily(1), reward: 110003, lines: [[DIAMOND, 2000]] },
  { id: 4, shop: 1, icon: 4, name: "一桶钻石", cost: [TICKET, 3000], limit: daily(1), reward: 110004, lines: [[DIAMOND, 6000]] },
  { id: 5, shop: 1, icon: 5, name: "一箱钻石", cost: [TICKET, 5000], limit: daily(1), reward: 110005, lines: [[DIAMOND, 10000]] },
  { id: 6, shop: 1, icon: 5, name: "一箱钻石", cost: [TICKET, 5000], limit: UNLIMITED, percent: 125, reward: 110006, lines: [[DIAMOND, 6250]] },
  { id: 11, shop: 2, icon: 1, name: "2小时金币", cost: FREE, limit: daily(1), reward: 110011, lines: [[PATROL_HOUR, 2]] },
  { id: 12, shop: 2, icon: 2, name: "6小时金币", cost: [DIAMOND, 90], limit: UNLIMITED, reward: 110012, lines: [[PATROL_HOUR, 6]] },
  { id: 13, shop: 2, icon: 3, name: "24小时金币", cost: [DIAMOND, 280], limit: UNLIMITED, reward: 110013, lines: [[PATROL_HOUR, 24]] },
  { id: 101, shop: 3, name: "钻石[30]", cost: FREE, limit: daily(1), reward: 110101, lines: [[DIAMOND, 30]] },
  { id: 102, shop: 3, name: "1小时挂机币[10]", cost: [DIAMOND, 100], limit: daily(30), reward: 110102, lines: [[PATROL_HOUR, 10]] },
  { id: 103, shop: 3, name: "随机装备升级石[15]", cost: [DIAMOND, 120], limit: daily(30), reward: 110103, lines: [[RANDOM_STONE, 15]] },
  { id: 104, shop: 3, name: "魔法奥义[250]", cost: [DIAMOND, 100], limit: daily(30), reward: 110104, lines: [[HERO_POTION, 250]] },
  { id: 105, shop: 3, name: "万能魔法书[30]", cost: [DIAMOND, 240], limit: daily(30), reward: 110105, lines: [[ANY_BOOK, 30]] },
  { id: 106, shop: 3, name: "装备抽取券", cost: [DIAMOND, 268], limit: daily(10), percent: 125, reward: 110106, lines: [[COUPON, 1]] },
];

/** What comes with the month cards: for an ad, at the renewal of both, and daily while both run again. */
const monthCards: Goods[] = [
  { id: 2001, shop: 5, name: "钻石[30]", cost: FREE, limit: daily(1), reward: 100015, lines: [[DIAMOND, 30]] },
  { id: 2002, shop: 5, name: "续费礼包", cost: FREE, limit: ever(1), reward: 100017, lines: [[DIAMOND, 1000], [COUPON, 10], [RECRUIT_SCROLL, 10]] },
  { id: 2003, shop: 5, name: "双卡尊享", cost: FREE, limit: daily(1), reward: 100018, lines: [[DIAMOND, 100], [GOLD_KEY, 3], [PATROL_HOUR, 4]] },
];

const dailyPacks: Goods[] = [
  { id: 5201, shop: 7, name: "免费礼包", cost: FREE, limit: daily(1), reward: 160001, lines: [[DIAMOND, 20], [GOLD_KEY, 1]] },
  { id: 5202, shop: 7, name: "每日手气包（最高20000钻石）", cost: [TICKET, 60], limit: daily(1), reward: 160006, lines: [[RANDOM_DIAMONDS, 1]] },
  { id: 5203, shop: 7, name: "每日体力包", cost: [TICKET, 50], limit: daily(3), percent: 999, reward: 160002, lines: [[ENERGY, 120]] },
  { id: 5205, shop: 7, name: "特惠装备十连", cost: [TICKET, 300], limit: daily(1), reward: 160004, lines: [[COUPON, 10]] },
  { id: 5206, shop: 7, name: "特惠佣兵十连", cost: [TICKET, 300], limit: daily(1), condition: withFeature(15), reward: 160005, lines: [[RECRUIT_SCROLL, 10]] },
  { id: 5207, shop: 7, name: "特惠圣物十连", cost: [TICKET, 300], limit: daily(1), condition: withFeature(30), reward: 160007, lines: [[ORB, 300]] },
  { id: 5214, shop: 7, name: "每日装备抽取券", cost: [TICKET, 5000], limit: daily(3), reward: 160008, lines: [[COUPON, 50]] },
  { id: 5216, shop: 7, name: "每日佣兵招募卷", cost: [TICKET, 5000], limit: daily(3), condition: withFeature(15), reward: 160009, lines: [[RECRUIT_SCROLL, 50]] },
  { id: 5217, shop: 0, name: "每日无尽宝珠", cost: [TICKET, 5000], limit: daily(3), condition: withFeature(30), reward: 160010, lines: [[ORB, 1500]] },
  { id: 5218, shop: 7, name: "每日佣兵洗练", cost: [TICKET, 5000], limit: daily(3), condition: withFeature(31), reward: 160011, lines: [[DUST, 30000]] },
  { id: 5219, shop: 7, name: "每日宠物蛋", cost: [TICKET, 5000], limit: daily(5), condition: withFeature(37), reward: 160012, lines: [[EPIC_EGG, 25]] },
];

const weeklyPacks: Goods[] = [
  { id: 5301, shop: 8, name: "免费礼包", cost: FREE, limit: weekly(1), reward: 160101, lines: [[DIAMOND, 100], [COUPON, 1]] },
  { id: 5304, shop: 8, name: "特惠装备二十连", cost: [TICKET, 300], limit: weekly(1), reward: 160104, lines: [[COUPON, 20]] },
  { id: 5305, shop: 8, name: "特惠佣兵二十连", cost: [TICKET, 300], limit: weekly(1), condition: withFeature(15), reward: 160105, lines: [[RECRUIT_SCROLL, 20]] },
  { id: 5306, shop: 8, name: "特惠圣物二十连", cost: [TICKET, 300], limit: weekly(1), condition: withFeature(30), reward: 160107, lines: [[ORB, 600]] },
  { id: 5307, shop: 8, name: "特惠虚无装备", cost: [TICKET, 600], limit: weekly(1), condition: withFeature(30), reward: 160111, lines: [[PICK_PURPLE_VOID, 6]] },
  { id: 5308, shop: 8, name: "特惠宠物蛋", cost: [TICKET, 600], limit: weekly(1), condition: withFeature(30), reward: 160113, lines: [[EPIC_EGG, 10]] },
  { id: 5314, shop: 8, name: "每周装备抽取券", cost: [TICKET, 5000], limit: weekly(2), reward: 160108, lines: [[COUPON, 170]] },
  { id: 5315, shop: 8, name: "每周佣兵招募卷", cost: [TICKET, 5000], limit: weekly(2), condition: withFeature(15), reward: 160109, lines: [[RECRUIT_SCROLL, 170]] },
  { id: 5316, shop: 0, name: "每周无尽宝珠", cost: [TICKET, 5000], limit: weekly(2), condition: withFeature(30), reward: 160110, lines: [[ORB, 5000]] },
  { id: 5317, shop: 8, name: "每周佣兵洗练", cost: [TICKET, 5000], limit: weekly(2), condition: withFeature(31), reward: 160112, lines: [[DUST, 100000]] },
  { id: 5318, shop: 8, name: "每周宠物蛋", cost: [TICKET, 5000], limit: weekly(2), condition: withFeature(37), reward: 160114, lines: [[EPIC_EGG, 85]] },
];

/** A gift for every main stage, once it is cleared. Its `buy_arg` is the stage; no condition is tested. */
const chapterGifts = series(1, 100, (n): Goods => {
  const [price, value] = n <= 5 ? [60, 120] : n <= 15 ? [120, 240] : n <= 30 ? [300, 600] : n <= 60 ? [680, 1400] : [980, 2100];
  const extra = [HERO_POTION, RANDOM_STONE, ANY_BOOK, n < 15 ? GOLD_KEY : RECRUIT_SCROLL][n % 4];
  return {
    id: 3000 + n,
    shop: 4,
    name: `第${n}关礼包`,
    cost: [TICKET, price],
    limit: ever(1),
    condition: [0, 1000 + n],
    reward: 10006 + 10 * n,
    lines: [worth(DIAMOND, value), worth(COUPON, value), worth(extra, value), worth(GOLD, value / 2)],
  };
});

/** One pet of each kind for the vouchers of its colour. */
const prices = [[PURPLE_VOUCHER, 4, 12], [ORANGE_VOUCHER, 5, 12], [RED_VOUCHER, 6, 12], [RAINBOW_VOUCHER, 7, 8]] as const;
const petExchange = prices.flatMap(([voucher, colour, amount], i) =>
  ["神圣", "奥术", "火焰", "寒冰", "雷电"].map((element, kind): Goods => ({
    id: 6501 + 10 * i + kind,
    shop: 12,
    name: `${element}宠物`,
    cost: [voucher, amount],
    limit: UNLIMITED,
    lines: [[RewardType.PET, 9000 + 10 * kind + colour, 1]],
  })));

/** Eggs for an ad, and one for diamonds. */
const eggs: Goods[] = [
  { id: 30017, shop: 0, name: "普通宠物蛋", cost: FREE, limit: daily(3), lines: [[COMMON_EGG, 1]] },
  { id: 30018, shop: 0, name: "稀有宠物蛋", cost: FREE, limit: daily(2), lines: [[RARE_EGG, 1]] },
  { id: 30019, shop: 0, name: "精良宠物蛋", cost: [DIAMOND, 200], limit: daily(10), lines: [[FINE_EGG, 1]] },
];

/** Packs that can be bought once in the life of an account, or a few times. */
const perpetual: Goods[] = [
  { id: 6101, shop: 13, name: "七日感恩礼包", cost: FREE, limit: ever(1), lines: [[DIAMOND, 300], [COUPON, 5]] },
  { id: 6102, shop: 13, name: "装备大师礼包", cost: [TICKET, 300], limit: ever(3), lines: [[COUPON, 10], [RANDOM_STONE, 80]] },
  { id: 6103, shop: 13, name: "佣兵团长礼包", cost: [TICKET, 680], limit: ever(3), lines: [[RECRUIT_SCROLL, 20], [FOLLOWER_POTION, 10000]] },
  { id: 6104, shop: 13, name: "红色英雄礼包", cost: [TICKET, 980], limit: ever(5), lines: [[PICK_RED_HERO, 1], [HERO_POTION, 5000]] },
  { id: 6105, shop: 13, name: "橙色虚无礼包", cost: [TICKET, 1280], limit: ever(5), lines: [[PICK_ORANGE_VOID, 1], [DIAMOND, 1000]] },
  { id: 6106, shop: 13, name: "彩色圣物礼包", cost: [TICKET, 1980], limit: ever(3), condition: withFeature(30), lines: [[RANDOM_ARTIFACT, 1], [ORB, 300]] },
  { id: 6107, shop: 13, name: "橙色宠物礼包", cost: [TICKET, 980], limit: ever(3), condition: withFeature(37), lines: [[PICK_ORANGE_PET, 1], [PET_EXP, 20000]] },
  { id: 6108, shop: 13, name: "红色虚无礼包", cost: [TICKET, 3280], limit: ever(3), lines: [[PICK_RED_VOID, 1], [DIAMOND, 3000]] },
];

/**
 * Gold buys what levels ask for beside it: more than a day's gold can pay, so that players choose what they raise. All else
 * is paid with star stones.
 */
const starShop: Goods[] = [
  { id: 5901, shop: 14, name: "随机装备升级石", cost: [GOLD, 500_000], limit: daily(2), lines: [[RANDOM_STONE, 10]] },
  { id: 5902, shop: 14, name: "英雄经验药水", cost: [GOLD, 500_000], limit: daily(2), lines: [[HERO_POTION, 200]] },
  { id: 5903, shop: 14, name: "佣兵经验药水", cost: [GOLD, 500_000], limit: daily(2), lines: [[FOLLOWER_POTION, 800]] },
  { id: 5904, shop: 14, name: "万能魔法书", cost: [GOLD, 500_000], limit: daily(2), lines: [[ANY_BOOK, 10]] },
  { id: 6001, shop: 14, name: "钻石", cost: [STAR_STONE, 1], limit: UNLIMITED, lines: [[DIAMOND, 2000]] },
  { id: 6002, shop: 14, name: "装备抽取券", cost: [STAR_STONE, 1], limit: daily(5), lines: [[COUPON, 8]] },
  { id: 6003, shop: 14, name: "佣兵招募卷", cost: [STAR_STONE, 1], limit: daily(5), lines: [[RECRUIT_SCROLL, 8]] },
  { id: 6004, shop: 14, name: "召唤自选", cost: [STAR_STONE, 2], limit: weekly(10), lines: [[PICK_DRAWS, 2]] },
  { id: 6005, shop: 14, name: "自选红色英雄", cost: [STAR_STONE, 3], limit: weekly(5), lines: [[PICK_RED_HERO, 1]] },
  { id: 6006, shop: 14, name: "自选橙色虚无装备", cost: [STAR_STONE, 4], limit: weekly(3), condition: fromLevel(20), lines: [[PICK_ORANGE_VOID, 1]] },
  { id: 6007, shop: 14, name: "橙色宠物自选", cost: [STAR_STONE, 3], limit: monthly(5), condition: withFeature(37), lines: [[PICK_ORANGE_PET, 1]] },
  { id: 6008, shop: 14, name: "随机彩色圣物", cost: [STAR_STONE, 7], limit: monthly(3), condition: withFeature(30), lines: [[RANDOM_ARTIFACT, 1]] },
  { id: 6009, shop: 14, name: "自选红色佣兵", cost: [STAR_STONE, 10], limit: monthly(2), condition: fromDay(14), lines: [[PICK_RED_FOLLOWER, 1]] },
  { id: 6010, shop: 14, name: "自选红色虚无装备", cost: [STAR_STONE, 12], limit: monthly(2), condition: fromDay(30), lines: [[PICK_RED_VOID, 1]] },
];

const endlessShop: Goods[] = [
  { id: 6201, shop: 15, name: "每日宝珠", cost: FREE, limit: daily(1), lines: [[ORB, 10]] },
  { id: 6202, shop: 15, name: "宝珠小袋", cost: [DIAMOND, 240], limit: daily(5), lines: [[ORB, 30]] },
  { id: 6203, shop: 15, name: "宝珠大袋", cost: [DIAMOND, 2000], limit: weekly(5), lines: [[ORB, 300]] },
  { id: 6204, shop: 15, name: "宝珠礼盒", cost: [TICKET, 300], limit: weekly(3), lines: [[ORB, 300]] },
  { id: 6205, shop: 15, name: "圣物礼盒", cost: [TICKET, 1980], limit: monthly(2), lines: [[RANDOM_ARTIFACT, 1], [ORB, 300]] },
];

/** The first tab takes element coins, the second diamonds and tickets. Nothing is free: every purchase asks first. */
const elementShops: Goods[] = [
  { id: 6301, shop: 16, name: "宠物经验", cost: [ELEMENT_COIN, 50], limit: seasonal(100), lines: [[PET_EXP, 2000]] },
  { id: 6302, shop: 16, name: "精良宠物蛋", cost: [ELEMENT_COIN, 120], limit: seasonal(50), lines: [[FINE_EGG, 1]] },
  { id: 6303, shop: 16, name: "史诗宠物蛋", cost: [ELEMENT_COIN, 300], limit: seasonal(30), lines: [[EPIC_EGG, 1]] },
  { id: 6304, shop: 16, name: "装备抽取券", cost: [ELEMENT_COIN, 150], limit: seasonal(20), lines: [[COUPON, 1]] },
  { id: 6305, shop: 16, name: "佣兵招募卷", cost: [ELEMENT_COIN, 150], limit: seasonal(20), lines: [[RECRUIT_SCROLL, 1]] },
  { id: 6306, shop: 16, name: "隐秘之尘", cost: [ELEMENT_COIN, 100], limit: seasonal(20), lines: [[DUST, 400]] },
  { id: 6307, shop: 16, name: "橙色宠物自选", cost: [ELEMENT_COIN, 2500], limit: seasonal(2), lines: [[PICK_ORANGE_PET, 1]] },
  { id: 6308, shop: 16, name: "自选橙色虚无装备", cost: [ELEMENT_COIN, 4000], limit: seasonal(1), lines: [[PICK_ORANGE_VOID, 1]] },
  { id: 6401, shop: 17, name: "元素补给", cost: [DIAMOND, 280], limit: daily(3), lines: [[ELEMENT_ENERGY, 100]] },
  { id: 6402, shop: 17, name: "宠物点心礼包", cost: [DIAMOND, 800], limit: weekly(5), lines: [[PET_EXP, 12000]] },
  { id: 6403, shop: 17, name: "史诗宠物蛋礼包", cost: [TICKET, 300], limit: weekly(3), lines: [[EPIC_EGG, 4], [PET_EXP, 5000]] },
  { id: 6404, shop: 17, name: "元素币礼包", cost: [TICKET, 680], limit: seasonal(5), lines: [[ELEMENT_COIN, 2000], [ELEMENT_ENERGY, 200]] },
  { id: 6405, shop: 17, name: "驯龙师礼包", cost: [TICKET, 1280], limit: seasonal(3), lines: [[PICK_ORANGE_PET, 1], [PET_EXP, 30000], [ELEMENT_COIN, 1000]] },
];

/** Six packs for each season of the hero and equipment event, with the stones that pay its draws. */
const eventGifts = series(1, 10, season => {
  const soul = season % 2 ? HERO_SOUL : EQUIP_SOUL;
  const id = 9000 + 1000 * season;
  const packs: Omit<Goods, "id" | "shop">[] = [
    { name: "免费礼包", cost: FREE, limit: seasonal(1), lines: [[soul, 3]] },
    { name: "魂石小袋", cost: [DIAMOND, 200], limit: seasonal(20), lines: [[soul, 1]] },
    { name: "魂石补给", cost: [TICKET, 60], limit: seasonal(3), lines: [[soul, 2], [RANDOM_STONE, 10]] },
    { name: "魂石礼包", cost: [TICKET, 300], limit: seasonal(3), lines: [[soul, 10], [GOLD_KEY, 5]] },
    { name: "魂石宝箱", cost: [TICKET, 680], limit: seasonal(3), lines: [[soul, 24], [COUPON, 5]] },
    { name: "魂石宝库", cost: [TICKET, 1280], limit: seasonal(3), lines: [[soul, 48], [COUPON, 10]] },
  ];
  return packs.map((pack, i): Goods => ({ id: id + i + 1, shop: 0, ...pack }));
}).flat();

const offer = (id: number, name: string, tickets: number, ...lines: readonly Line[]): Goods =>
  ({ id, shop: 0, name, cost: [TICKET, tickets], limit: ever(1), lines });

/** Offers that pop up for a day or two. */
const offers = [
  offer(20001, "宝藏猎人礼包", 60, [DIAMOND, 300], [GOLD_KEY, 3]),
  offer(20002, "佣兵集结礼包", 120, [RECRUIT_SCROLL, 3], [FOLLOWER_POTION, 2000]),
  offer(20003, "英雄降临礼包", 300, [HERO_SOUL, 10], [HERO_POTION, 1000]),
  offer(20004, "无限火力礼包", 300, [ORB, 300], [DIAMOND, 300]),
  offer(20005, "神兵天降礼包", 300, [EQUIP_SOUL, 10], [RANDOM_STONE, 50]),
  offer(20006, "魔法进阶礼包", 120, [ANY_BOOK, 120], [DIAMOND, 200]),
  offer(20007, "特性洗练礼包", 680, [DUST, 8000], [DIAMOND, 1000]),
  offer(20008, "一周勇者礼包", 300, [COUPON, 10], [DIAMOND, 300]),
  offer(20009, "城墙守护礼包", 300, [PICK_PURPLE_VOID, 2], [RANDOM_STONE, 100]),
  offer(20010, "征服者礼包", 680, [PICK_RED_HERO, 1], [DIAMOND, 500]),
  offer(20011, "传奇装备礼包", 980, [PICK_ORANGE_VOID, 1], [RANDOM_STONE, 100]),
  offer(20012, "大法师礼包", 980, [PICK_DRAWS, 2], [ANY_BOOK, 400]),
  offer(20013, "宠物伙伴礼包", 680, [EPIC_EGG, 12], [PET_EXP, 10000]),
  offer(20014, "老友纪念礼包", 1280, [PICK_DRAWS, 3], [DIAMOND, 2000], [ENERGY, 120]),
];

export const goods = [
  shops, monthCards, dailyPacks, weeklyPacks, chapterGifts, starShop, perpetual, endlessShop, elementShops, petExchange, eventGifts, offers, eggs,
].flat();
