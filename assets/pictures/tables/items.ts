import { QUALITIES } from "../colours.ts";
import type { Figure, Part } from "../figure.ts";
import { skills } from "./skills.ts";
import { CREAM, GOLD, RED, STEEL, thing, VIOLET, WOOD } from "./thing.ts";

const ORANGE = "#ff9a3e";
const qualityColour = (quality: number) => (quality === 5 ? "#ffb02e" : QUALITIES[quality - 1].rim);

/** A small second picture in the lower right corner: says for whom a box is. */
const sign = (icon: string, colour: string): Partial<Figure> => ({ before: [{ icon, colour, x: 370, y: 375, scale: 0.52 }] });
const printed = (icon: string, x: number, y: number, scale: number): Part[] => [{ icon, colour: CREAM, x, y, scale }];

/** A cut stone with the piece of equipment that it improves. */
const stone = (icon: string, colour: string, facets: string) =>
  thing("M256 14L446 92L492 268L400 446L196 492L44 396L20 204L122 62Z", colour, "", {
    over: [["M256 14L446 92L330 150L170 140L122 62Z", facets], ["M20 204L170 140L150 330L44 396Z", facets]], before: printed(icon, 262, 262, 0.6),
  });

/** A ticket for a pet, with a dot more for each better quality. */
const voucher = (quality: number) =>
  thing("M40 132H472V206A50 50 0 0 0 472 306V380H40V306A50 50 0 0 0 40 206Z", qualityColour(quality), "", {
    before: [{ ...printed("flat-paw-print", 256, 250, 0.36)[0], top: Array.from({ length: quality - 3 }, (_, i) => [256 + (i - (quality - 4) / 2) * 110, 590, 34, 34, CREAM] as const) }],
  });

const covers = ["#e0a82e", "#8a5ae0", "#e0502e", "#4a9ae0", "#5a62c8"];
/** A book in the colour of its skill's element. */
const book = (skill: number) => {
  const [icon, element] = skills[skill];
  return thing("M92 60L372 20Q420 16 424 60V420Q424 440 404 444L128 492Q84 494 80 440V96Q78 64 92 60Z", covers[element - 1], "", {
    over: [["M80 96Q82 60 124 62V500L80 470Z", "#3a2a5a"], ["M120 452L424 400V424L124 480Z", CREAM]], before: printed(icon, 272, 232, 0.5),
  });
};

/** What a player can hold by number. The pictures are "item/" + the number. */
export const items: Record<number, Figure> = {
  // 金币, 钻石, 彩钻, 经验值, 体力, 元素之力, 星辉石, 共鸣点数
  1: thing("crown-coin", GOLD, "#fff0a8"), 2: thing("cut-diamond", "#6fd8ff", "#c8f4ff"), 3: thing("rupee", "#ff7ad0", "#ffc8f0"), 4: thing("round-star", "#7ae06a"),
  5: thing("electric", "#ffe03e"), 6: thing("triorb", "#6ae0c0", "#ffffff"), 7: thing("polar-star", "#ffd0f4"), 8: thing("resonance", "#8aa0ff"),
  // 巡逻币, 随机装备升级石, 随机装备, 银钥匙, 金钥匙
  101: thing("pocket-watch", GOLD, STEEL), 102: thing("stone-pile", "#9ab0d8"), 103: thing("battle-gear", STEEL, GOLD), 104: thing("skeleton-key", "#dfe8f8"), 105: thing("boss-key", GOLD, "#fff0a8"),
  // 升级石 of staff, ring, necklace, hood, robe and boots
  106: stone("wizard-staff", "#9a6ae0", "#c8a0ff"), 107: stone("diamond-ring", "#e0a02e", "#ffd870"), 108: stone("gem-pendant", "#d84a7a", "#ff9ab8"),
  109: stone("hood", "#3fa86a", "#8ae0a0"), 110: stone("robe", "#3f82d8", "#8ac0ff"), 111: stone("leather-boot", "#a8704a", "#dca878"),
  // 英雄经验药水, 体力药剂, 佣兵招募卷, 佣兵经验药水, 英雄魂石, 隐秘之尘, 装备魂石
  112: thing("round-potion", "#7a8aff", "#d0d8ff"), 113: thing("bottled-bolt", "#8ae06a", "#ffe45c"), 114: thing("tied-scroll", "#f4deb0", RED), 115: thing("square-bottle", "#5ad0b0", WOOD),
  116: thing("fire-gem", "#ff6a5a", "#ffe08a"), 117: thing("powder", "#b48cff", "#e0ccff"), 118: thing("ore", "#7fb0ff", "#ffffff"),
  // 随机钻石, 无尽宝珠, 装备抽取券, 随机彩色圣物, 随机虚无装备
  119: thing("open-treasure-chest", "#a8643a", "#6fd8ff"), 120: thing("crystal-ball", "#a880ff", GOLD), 121: thing("ticket", "#ff9a5a"), 122: thing("glowing-artifact", "#ff8ad8", "#ffe45c"), 123: thing("locked-chest", "#6a5a9a", GOLD),
  // 宠物经验, 宠物蛋, 兑换券, 随机宠物, 元素币
  125: thing("meat", "#e0704a", "#fff0dc"), 126: thing("big-egg", "#f4ead0", "", { over: [[190, 200, 40, 46, "#c8e08a"], [320, 300, 50, 40, "#c8e08a"], [210, 390, 34, 30, "#c8e08a"]] }),
  127: thing("easter-egg", "#6a9aff", "#e0ecff"), 128: thing("dinosaur-egg", VIOLET, "#e8d8ff"), 129: thing("cosmic-egg", "#ffb02e", "#fff4c0"),
  130: voucher(4), 131: voucher(5), 132: voucher(6), 133: voucher(7), 134: thing("egg-clutch", qualityColour(4)), 135: thing("nest-eggs", qualityColour(5), WOOD), 136: thing("two-coins", "#5ad0c0"),
  // 万能魔法书, 魔法书
  999: thing("book-aura", "#c88aff", GOLD), 1000: thing("spell-book", "#f4deb0", GOLD),
  ...Object.fromEntries(Array.from({ length: 15 }, (_, i) => [1001 + i, book(1001 + i)])),
  // 自选: 虚无装备, 英雄, 佣兵, 召唤, 材料, 宠物
  2001: thing("chest", qualityColour(4), GOLD), 2002: thing("open-chest", ORANGE, GOLD), 2003: thing("mimic-chest", RED, CREAM), 2004: thing("present", RED, GOLD, sign("pointy-hat", "#8a5ad0")),
  2005: thing("cardboard-box-closed", RED, "#ff9aa8", sign("high-shot", GOLD)), 2006: thing("card-pick", "#f4f0ff", "#b48cff"), 2007: thing("wooden-crate", WOOD), 2008: thing("knapsack", ORANGE, WOOD, sign("flat-paw-print", CREAM)),
};
