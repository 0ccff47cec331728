/*
 * Builds the lookup from the number of a piece of equipment to its picture. The sets are written
 * as lists with the number of their first piece, and the export at the end counts up from there.
 * Numbers are not written beside the pieces, so the order inside a list decides which picture
 * belongs to which number.
 */
import type { Figure } from "../figure.ts";
import { FIRE, GOLD, ICE, LEATHER, STEEL, thing, VIOLET, WOOD } from "./thing.ts";

/**
 * Every ring is handed this same object, so a change made to it in place would reach all of them.
 */
const open = { open: true }, VOID = "#8fa2cc";

/** Staff, ring, necklace, hood, robe and boots of each set. The pictures are "equip_icon/" + the number of the piece. */
const sets: [first: number, pieces: Figure[]][] = [
  // 奥术
  [1, [thing("orb-wand", WOOD, VIOLET, { deep: "#d8c0ff" }), thing("diamond-ring", GOLD, VIOLET, open), thing("gem-pendant", GOLD, VIOLET), thing("hood", VIOLET), thing("robe", VIOLET, "#e0ccff"), thing("leather-boot", "#7d55c8", "#d0b0ff")]],
  // 烈火
  [7, [thing("flaming-trident", FIRE, "#ffd23e", { holes: "#7a1f2a" }), thing("fire-ring", FIRE, "", open), thing("heart-necklace", GOLD, FIRE), thing("cowled", FIRE, "", { deep: "#5a1f2a" }), thing("cape", FIRE, "#ffc23e"), thing("boot-stomp", FIRE, LEATHER)]],
  // 冰霜
  [13, [thing("crystal-wand", "#8aa0c8", ICE), thing("frozen-ring", ICE, "", open), thing("gem-necklace", ICE, STEEL), thing("winter-hat", ICE, "#ffffff"), thing("fur-shirt", ICE), thing("fur-boot", ICE, "#ffffff")]],
  // 博学者
  [19, [thing("wizard-staff", WOOD, VIOLET), thing("globe-ring", GOLD, VIOLET, open), thing("pendant-key", GOLD), thing("graduate-cap", "#5a4a9a", GOLD), thing("roman-toga", "#f0e6d0", "#ffd9b8"), thing("chelsea-boot", LEATHER, GOLD)]],
  // 寒潮裂冰
  [25, [thing("magic-trident", ICE, STEEL), thing("big-diamond-ring", STEEL, ICE, open), thing("intricate-necklace", ICE, "#ffffff"), thing("warlock-hood", ICE, "#e8faff"), thing("wing-cloak", ICE, "#ffffff"), thing("quake-stomp", ICE, "#5a8ac0")]],
  // 烈焰魔咒
  [31, [thing("skull-staff", FIRE, "#ffe0b0"), thing("skull-ring", FIRE, "#ffe0b0", open), thing("tribal-pendant", FIRE, GOLD), thing("pointy-hat", FIRE, GOLD), thing("kimono", FIRE, "#ffc23e"), thing("metal-boot", FIRE, GOLD)]],
  // 奥术裁决, 冰霜裁决 and 火焰裁决 have a staff each; the rest of the set is 星界裁决
  [37, [thing("lunar-wand", GOLD, VIOLET), thing("crescent-staff", GOLD, ICE), thing("bird-scepter", FIRE, GOLD)]],
  [40, [thing("power-ring", GOLD, "#d87aff"), thing("necklace", GOLD, "#8ab0ff"), thing("elf-helmet", GOLD, "#7a8aff"), thing("cape-armor", "#6a5ae0", GOLD), thing("wingfoot", GOLD, "#ffffff")]],
  // 雷霆裁决, 神圣裁决
  [45, [thing("trident", "#ffe45c", "", { before: [{ icon: "electric", colour: "#8fd8ff", x: 372, y: 150, scale: 0.5, turn: 12 }] }), thing("winged-scepter", "#fff0c8", GOLD)]],
  // 虚无
  [47, [thing("shepherds-crook", VOID), thing("ring", VOID, "", open), thing("pearl-necklace", VOID, "#dfe8ff"), thing("executioner-hood", VOID), thing("cloak", VOID), thing("walking-boot", VOID, "#dfe8ff")]],
];

/**
 * The third piece of the set that begins at 40 has i = 2 and becomes 42, the elf helmet. The lists
 * join without gaps, from 1 to 52. One piece too many in that set would get number 45 and vanish
 * without an error, because the trident comes later under the same key and the last entry wins.
 */
export const equipment: Record<number, Figure> = Object.fromEntries(
  sets.flatMap(([first, pieces]) => pieces.map((piece, i) => [first + i, piece])),
);
