/*
 * Describes how monsters are drawn, as plain data built once when the module loads. A picture is
 * an icon's name or a path beginning with M, with parts laid behind and before it and spots laid
 * on it. Small helpers return such parts or spots, and the entries list or spread them. Positions
 * are centred on x 256, about which pair mirrors: a distance of 150 gives 106 and 406, with the
 * turn negated and the picture flipped on the second. The arrow helpers must stay above the table,
 * whose entries call them while it is being filled.
 */
import type { Figure, Part, Spot } from "../figure.ts";

/**
 * These colours are private to this table; RED and CREAM are not the constants of the same name
 * that items.ts takes from thing.ts, so changing one leaves the other as it was. YELLOW is what
 * glare uses when no colour is given, and PUPIL draws its slits. With glare(197, 315, 190, 22, 13)
 * the yellow spots are 22 by 13 and tilt by 14 and -14, while the slits measure 7.04 by 11.05 and
 * sit one unit nearer the middle, at 198 and 314. The slits follow the yellow spots in the list,
 * so that they lie on top.
 */
const YELLOW = "#fff04a", CREAM = "#fff8ec", RED = "#ff4b3e", GLOW = "#9ff4ff", PUPIL = "#1a1230";

/** A part on both sides of the middle, as two pieces that move: "wing-left" and "wing-right". */
const pair = (piece: string | undefined, icon: string, colour: string, away: number, y: number, scale: number, turn = 0, more: Partial<Part> = {}): Part[] =>
  [1, -1].map(side => ({
    icon, colour, y, scale, x: 256 - side * away, turn: side * turn, flip: side < 0, ...more,
    ...(piece && { piece: `${piece}-${side > 0 ? "left" : "right"}` }),
  }));

/**
 * One tuft of foliage, made from a cloud. Arguments go by position, so a caller that names a piece
 * must also give colour and flip. Without a name the spread adds nothing, and the part has no
 * piece key at all. Thus 2018 has two named tufts behind the head and six in front without a name.
 * Left and right tufts are placed by hand around 256: in 2008, 110 and 402 are each 146 away from
 * it. The two apples there carry the same names as the tufts they hang in, to move with them, so
 * rename them together.
 */
const leaves = (x: number, y: number, scale: number, colour = "#5fae3c", flip = false, piece?: string): Part =>
  ({ icon: "fluffy-cloud", x, y, scale, colour, flip, ...(piece && { piece }) });

/**
 * One small flame. Whatever is in more is spread last and wins over the arguments before it;
 * callers use it for piece and flip, and have to write the colour too, since it comes fifth. In
 * 2003 two of these, fire-left and the flipped fire-right, go with a larger-shaped part named
 * plain fire, which is written out because it uses the flame icon. Entries 2001 and 2002 draw the
 * same small fire through pair instead, which adds the side to the name: 2001 gets flame-left at x
 * 106 turned by -24, and flame-right at 406 turned by 24.
 */
const fire = (x: number, y: number, scale: number, colour = "#ff8a2e", more: Partial<Part> = {}): Part =>
  ({ icon: "small-fire", x, y, scale, colour, ...more });

/**
 * Worn by 2007, 2009 and 2015. No x is given, so the wearers choose just height and size. Since y
 * counts downwards, the crown of 2009 at 164 is 152 higher than its wearer at 316. Nothing ties
 * these two numbers together: whoever changes the y or scale of a wearer has to move its crown by
 * hand. The keys of paint pick numbered shapes inside this very icon, "3,6" standing for numbers 3
 * and 6, so they would not fit if the icon were swapped for another.
 */
const crown = (y: number, scale: number): Part =>
  ({ icon: "crown", colour: "#ffc53e", paint: { "4,5": "#ff4b5e", "3,6": "#6fd8ff" }, y, scale, piece: "crown" });

/** Slanted eyes that glow, with slits. */
const glare = (left: number, right: number, y: number, width: number, height: number, colour = YELLOW): Spot[] => [
  [left, y, width, height, colour, 14], [right, y, width, height, colour, -14],
  [left + 1, y, width * 0.32, height * 0.85, PUPIL], [right - 1, y, width * 0.32, height * 0.85, PUPIL],
];

/** Who comes down the field, by the numbers of the monster table. Pieces that move bear the names of src/core/figures. */
export const monsters: Record<number, Figure> = {
  // 老鼠刺客, 蝙蝠, 蜘蛛, 僵尸, 石怪
  1001: { icon: "rat", colour: "#b08a68", paint: { 2: RED, 0: "#ff9fb0", 3: "#e8949c" },
    before: [{ icon: "plain-dagger", colour: "#cfe0f2", paint: { "0,1": "#a0522d" }, x: 415, y: 265, scale: 0.42, turn: -92, piece: "dagger" }] },
  1002: { icon: "bat", colour: "#8d68d8", scale: 1.12, y: 270, top: [[241, 219, 7, 6, YELLOW], [271, 219, 7, 6, YELLOW]] },
  1003: { icon: "spider-alt", colour: "#5b6aa8", paint: { 0: "#e2485c", "8,9,10,11": YELLOW } },
  1004: { icon: "shambling-zombie", without: [0, 2, 3, 4, 6, 7, 8, 9], colour: "#a5cf6a", over: [["M120 262L300 262L480 250V520H100Z", "#7c86c9"], ["M130 118L262 112L268 262H120Z", "#c77b58"]] },
  1005: { icon: "rock-golem", colour: "#a3aac2", paint: { "1,2": YELLOW } },
  // 火甲虫, 火石怪, 火幼龙, 冰灵, 冰绒怪
  1006: { icon: "scarab-beetle", colour: "#a52a3c", paint: { "5,6": "#ff7a2e", 0: "#7d2740", "1,2": "#ffd23e" } },
  1007: { icon: "golem-head", colour: "#9a5a52", under: [[256, 270, 190, 205, "#ffb52e"]], paint: { "2,3,4,5": "#fff6b0" } },
  1008: { icon: "wyvern", colour: "#ff5a3c", paint: { 3: YELLOW }, over: [["M232 250C216 330 200 400 250 440L300 380C250 340 270 290 262 240Z", "#ffc06a"]] },
  1009: { icon: "spark-spirit", colour: "#6fc9ff", paint: { "1,2": "#fff", 3: "#e8fbff" } },
  1010: { icon: "sasquatch", colour: "#dbeaff", paint: { 1: "#4f7fd0" }, top: [[322, 62, 7, 7, RED]] },
  // 鹰身女妖, 史莱姆, 树人, 哥布林, 眼怪
  1011: { icon: "harpy", colour: "#d86ad0", paint: { 1: "#ffd2a8", 2: "#ffb84a" }, top: [[246, 186, 5, 7, PUPIL], [266, 186, 5, 7, PUPIL]] },
  1012: { icon: "slime", colour: "#4fdc7c", eyes: { x: 262, y: 128, gap: 74, radius: 30 } },
  1013: { icon: "evil-tree", colour: "#a9713f", y: 290, scale: 0.9, paint: { "0,1": "#6dbb3d", 3: YELLOW },
    before: [leaves(90, 130, 0.38, "#6dbb3d", false, "leaves-left"), leaves(420, 130, 0.38, "#6dbb3d", true, "leaves-right"), leaves(256, 90, 0.42, "#8fd05a", false, "leaves")] },
  1014: { icon: "goblin-head", colour: "#8fd13f", paint: { "7,8,9,10": YELLOW, "11,12,13,14,15,16": CREAM } },
  1015: { icon: "eyestalk", colour: "#c45ad8", paint: { 1: CREAM, 3: "#e0304a" } },
  // 腐化兽人, 石像鬼, 尸鬼, 女妖, 幽灵, 小金龙
  1016: { icon: "orc-head", colour: "#8aa548", paint: { "9,10": RED, "11,12": CREAM, 0: "#6b3fa0", "6,7,13": "#a07fc0" } },
  1017: { icon: "gargoyle", colour: "#8594bb", paint: { "0,1": "#d8d2c0", "2,3": "#5f6a9a" }, under: [[256, 150, 40, 14, YELLOW]] },
  1018: { icon: "troglodyte", colour: "#b4b48c", paint: { "0,1,2,3,5,6": "#8a4a6a" }, top: [[420, 130, 13, 10, RED]] },
  1019: { icon: "spectre", colour: "#b9a8ff", paint: { "2,3,4": "#4a1d6e" } },
  1020: { icon: "ghost", colour: "#dff1ff", paint: { "1,2": GLOW, 3: "#3d4f9a" } },
  1021: { icon: "sea-dragon", colour: "#ffc431", over: [["M120 330C180 470 330 480 400 380C350 430 220 430 180 300Z", "#fff0b0"]] },
  // 光元素, 神秘元素, 火元素, 冰元素, 雷元素
  1022: { icon: "sun", colour: "#ffd04a", eyes: { x: 256, y: 250, gap: 84, radius: 31 } },
  1023: { icon: "fluffy-swirl", colour: "#b48cff", eyes: { x: 262, y: 250, gap: 84, radius: 31 } },
  1024: { icon: "flame", colour: "#ff7043", over: [["M256 230C330 330 360 400 330 512H190C160 420 200 330 256 230Z", "#ffc24a"]], eyes: { x: 256, y: 330, gap: 84, radius: 31 } },
  1025: { icon: "crystal-growth", colour: "#8fe1ff", eyes: { x: 256, y: 300, gap: 84, radius: 31 } },
  1026: { icon: "thunderball", colour: "#ffe45c", eyes: { x: 372, y: 372, gap: 84, radius: 31 } },

  // 火甲虫首领, 火石怪首领, 火龙首领, 冰灵首领, 冰绒怪首领
  2001: { icon: "flying-beetle", colour: "#a52a3c", scale: 0.92, y: 280,
    paint: { "5,8": "#ff7a2e", "9,10,13,14": "#ffd24a", "6,7,11,12": "#ff9a3e", 0: "#fff0a0", "1,2": "#d0404a" }, eyes: { x: 256, y: 205, gap: 78, radius: 28, white: YELLOW, look: [0, 0.1], frown: 22 },
    behind: [...pair("flame", "small-fire", "#ff8a2e", 150, 190, 0.62, -24), { icon: "flame", colour: "#ffb03e", x: 256, y: 160, scale: 0.7, piece: "flame" }] },
  2002: { icon: "robot-golem", colour: "#8d5560", paint: { "3,4": YELLOW, 10: "#ffd23e", "11,12": "#6d3f4c", 0: "#a8646a" },
    behind: [...pair("flame", "small-fire", "#ff8a2e", 150, 70, 0.36, -14), {
      icon: "M256 120C350 120 384 190 370 270C360 330 310 372 256 372C202 372 152 330 142 270C128 190 162 120 256 120Z", colour: "#6d3f4c",
      over: [["M170 180L226 214L206 262L250 296L232 350L262 300L226 266L244 218Z", "#ffb52e"], ["M344 176L300 214L316 262L276 300L300 344L292 300L332 264L316 220Z", "#ffb52e"]],
    }] },
  2003: { icon: "spiked-dragon-head", colour: "#f0442f", x: 262, y: 236, scale: 0.94, paint: { 2: YELLOW, 0: "#ffd9a0", "3,5,7,8": "#ffb04a" },
    behind: pair("wing", "bat-wing", "#b02a3a", 176, 150, 0.66, 4),
    before: [fire(105, 440, 0.34, "#ff8a2e", { piece: "fire-left" }), fire(330, 448, 0.32, "#ff8a2e", { flip: true, piece: "fire-right" }), { icon: "flame", colour: "#ffb83e", x: 218, y: 456, scale: 0.27, piece: "fire" }] },
  2004: { icon: "ice-golem", colour: "#8fd8ff", paint: { 1: "#e6faff", 5: "#5a9ae0", "0,14": "#fff" }, top: [[236, 92, 12, 7, "#fff", 20], [276, 92, 12, 7, "#fff", -20]],
    behind: [...pair("crystal", "crystal-growth", "#5fb0f0", 128, 120, 0.42, -24), { icon: "crystal-growth", colour: "#7cc6ff", x: 256, y: 90, scale: 0.46 }] },
  2005: { icon: "gorilla", colour: "#e2eeff", scale: 0.94, y: 280, top: [[425, 98, 14, 10, RED]],
    over: [[455, 150, 38, 75, "#7fa0e8"], ["M40 420L80 380L110 424L150 384L186 430L230 390L262 440L262 520H0Z", "#b8d4ff"]],
    behind: [{ icon: "crystal-growth", colour: "#6fc4ff", x: 110, y: 150, scale: 0.36, turn: -28 }, { icon: "crystal-growth", colour: "#8fdcff", x: 215, y: 92, scale: 0.4, turn: -8 }] },
  // 鹰身女妖首领, 史莱姆首领, 树人首领, 哥布林首领, 眼怪首领
  2006: { icon: "woman-elf-face", colour: "#ffd2ac", scale: 0.8, y: 290, paint: { "6,7,12,13": "#b04fd0", "0,1,2,3": "#ffc53e", "4,5": "#ffbf96", "9,10": "#e02f6a", 14: "#e0305a" },
    behind: pair("wing", "feathered-wing", "#d86ad0", 140, 210, 0.76, 18) },
  2007: { icon: "gooey-daemon", colour: "#3fd06e", y: 292, scale: 0.94, paint: { "1,2": YELLOW, 3: "#0f5a4a" }, over: [[150, 70, 44, 20, "#c8ffd8", -24], [380, 250, 16, 30, "#9af0b8"]], before: [crown(62, 0.46)] },
  2008: { icon: "deku-tree", colour: "#a8703e", y: 285, scale: 0.92, paint: { "5,6,9": "#6dbb3d", "7,8": "#c58f52" }, top: glare(197, 315, 190, 22, 13),
    before: [leaves(110, 100, 0.42, "#5fae3c", false, "leaves-left"), leaves(402, 100, 0.42, "#5fae3c", true, "leaves-right"), leaves(256, 65, 0.46, "#7cc84a", false, "leaves"),
      { icon: "shiny-apple", colour: RED, x: 150, y: 150, scale: 0.13, piece: "leaves-left" }, { icon: "shiny-apple", colour: RED, x: 366, y: 140, scale: 0.13, piece: "leaves-right" },
      { icon: "mushrooms", colour: "#ff7a5a", second: CREAM, x: 108, y: 440, scale: 0.18 }] },
  2009: { icon: "goblin", colour: "#8fd13f", y: 316, paint: { "4,5": YELLOW, "2,3": "#e59a9a", 1: "#7a1f3a" }, before: [crown(164, 0.55)] },
  2010: { icon: "behold", colour: "#9a48c8", scale: 0.86, y: 290, paint: { 5: PUPIL, 7: "#fff", "11,12,13,14,15,16": "#ff6aa0" }, over: [[256, 236, 110, 110, "#ffd23e"]],
    behind: [...pair("outer-eye", "eyestalk", "#c45ad8", 165, 140, 0.42, -14, { paint: { 1: CREAM, 3: "#e0304a" } }), ...pair("inner-eye", "eyestalk", "#a848c8", 70, 70, 0.34, -4, { paint: { 1: CREAM, 3: "#e0304a" } })].map(p => ({ ...p, flip: !p.flip })) },
  // 腐化兽人首领, 石像鬼首领, 尸鬼首领, 女妖首领, 幽灵首领
  2011: { icon: "oni", colour: "#8aa548", scale: 0.9, y: 270, paint: { "0,1": "#f4e3c2", "5,6": "#a07fc0", "8,9": RED, "10,11,12,13,14,16": CREAM, 15: "#8aa548" }, over: [["M180 130L200 240L188 300L176 240Z", "#b04ac0"]],
    behind: pair("axe", "battle-axe", "#9a6440", 130, 330, 0.62, -80, { second: "#c8d4ec" }) },
  2012: { icon: "horned-reptile", colour: "#8c9cc8", scale: 0.86, y: 290, paint: { "1,2": "#ff5a3e", "3,4": "#fff3a0", "5,6,7,8,9": "#e8e2d0" }, behind: pair("wing", "bat-wing", "#66749f", 150, 240, 0.62, 6) },
  2013: { icon: "diablo-skull", colour: "#e6dcc0", scale: 0.88, y: 296, paint: { "4,5": "#7dff6a", "0,2,3": "#8a5a78", 6: "#4a3a4a" }, behind: [fire(256, 220, 1.06, "#5fd06a", { piece: "flame" })] },
  2014: { icon: "medusa-head", colour: "#4fbf7a", paint: { 12: "#ffd2ac", 14: "#c98a7a", 15: "#d0204a", "2,4,7,10,13,16,19,20,21": "#d8ff8a" }, top: glare(236, 276, 292, 13, 8) },
  2015: { icon: "haunting", colour: "#8f86e8", paint: { 0: "#f2ecdc", "1,2": GLOW, 3: "#3a2f5a" }, over: [["M120 330L160 240L180 350ZM340 340L356 250L392 330Z", "#6a60c8"]],
    behind: [{ icon: "scythe", colour: "#9a6440", second: "#d8e6f6", x: 400, y: 230, scale: 0.74, piece: "scythe" }], before: [crown(20, 0.3)] },
  // 瘟疫之眼, 炎魔, 自然之灵
  2016: { icon: "gooey-eyed-sun", colour: "#9ac23c", paint: { 1: PUPIL, "2,3": CREAM }, top: [[256, 262, 30, 34, RED], [256, 262, 10, 27, PUPIL], [246, 248, 7, 8, "#fff"]],
    over: [[90, 90, 20, 20, "#d8f06a"], [420, 120, 16, 16, "#d8f06a"], [196, 330, 18, 14, "#6a8a2a"], [320, 176, 16, 12, "#6a8a2a"], [316, 340, 22, 14, "#6a8a2a"]],
    behind: [{ icon: "gooey-impact", colour: "#7a4a9a", scale: 1.08, piece: "splash" }] },
  2017: { icon: "minotaur", colour: "#9c2f3c", scale: 0.84, y: 300, paint: { 0: "#7a2038" }, top: [[238, 150, 12, 9, YELLOW, 20], [274, 150, 12, 9, YELLOW, -20]],
    over: [["M250 250L226 300L262 330L236 392L246 400L276 330L244 298L262 254ZM120 210L160 240L140 280L150 282L174 238ZM392 210L352 240L372 280L362 282L338 238Z", "#ffb03e"]],
    behind: [...pair("wing", "bat-wing", "#6a2040", 160, 170, 0.66, 8), fire(256, 190, 0.92, "#ff8a2e", { piece: "flame" })] },
  2018: { icon: "deer-head", colour: "#c58f52", paint: { "0,1": "#a8703e", "3,4": "#b8ffd0", 5: "#4a2a3a" }, over: [["M256 240L284 330L256 400L228 330Z", "#f0d0a0"]],
    behind: [leaves(130, 400, 0.4, "#4f9a3c", false, "leaves-left"), leaves(382, 400, 0.4, "#4f9a3c", true, "leaves-right")],
    before: [leaves(150, 235, 0.26, "#6dbb3d"), leaves(362, 235, 0.26, "#6dbb3d", true), leaves(70, 60, 0.22, "#8fd05a"), leaves(442, 60, 0.22, "#8fd05a", true), leaves(165, 90, 0.2, "#8fd05a", true), leaves(347, 90, 0.2, "#8fd05a"),
      ...([[256, 228, 0.2, "#ff9ac8"], [200, 240, 0.13, "#fff"], [312, 240, 0.13, "#fff"]] as const).map(([x, y, scale, colour]) => ({ icon: "flower-emblem", colour, paint: { 3: YELLOW }, x, y, scale }))] },

  // 巨龙之首, 巨龙之躯, 巨龙秘躯: seen from above, coming down
  3001: { icon: "M256 500C216 500 198 462 192 414C150 384 116 332 116 262C116 186 170 136 256 136C342 136 396 186 396 262C396 332 362 384 320 414C314 462 296 500 256 500Z", colour: "#e8392e",
    over: [["M256 130L296 240L272 400H240L216 240Z", "#a82238"], [256, 470, 40, 22, "#ff7a4a"]], top: [...glare(186, 326, 306, 34, 20), [232, 462, 8, 6, PUPIL], [280, 462, 8, 6, PUPIL]],
    behind: ["M176 190C116 140 84 60 100 -20C146 40 206 84 240 156Z", "M336 190C396 140 428 60 412 -20C366 40 306 84 272 156Z", "M140 230L30 188L104 274L22 316L140 340ZM372 230L482 188L408 274L490 316L372 340Z"].map(icon => ({ icon, colour: "#ffd9a0" })) },
  3002: dragonBody(),
  3003: dragonBody({ icon: "emerald", colour: "#6fe0ff", y: 262, scale: 0.4 }),
};

/** A segment of the dragon, which the next one half covers. */
function dragonBody(stone?: Part): Figure {
  // Both calls stand in the table above, which is filled while the module loads, so this has to
  // stay a hoisted function declaration; as a const arrow it would be read before it is set, and
  // throw. A call makes new objects, so 3002 and 3003 share no lists. A stone replaces the pale
  // plate instead of lying on it: 3003 gets the emerald at y 262, near the middle of an outline
  // that runs from 96 to 420. The red of the outline is written out again in 3001, so head and
  // body must be changed together to keep matching.
  return {
    icon: "M256 96C372 96 440 170 440 262C440 360 360 420 256 420C152 420 72 360 72 262C72 170 140 96 256 96Z", colour: "#e8392e",
    over: [["M256 250C330 250 400 300 420 340V430H92V340C112 300 182 250 256 250Z", "#c42a34"]],
    behind: [{ icon: "M100 190L4 120L60 240L2 330L110 330ZM412 190L508 120L452 240L510 330L402 330Z", colour: "#ffb04a" }],
    before: [stone ?? { icon: "M256 60L320 230L256 300L192 230Z", colour: "#ffd9a0" }],
  };
}
