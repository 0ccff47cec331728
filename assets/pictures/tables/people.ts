/*
 * Draws heroes and followers from short descriptions of their looks. A Person goes into person,
 * which lists the parts of the body from back to front, has face fill in the features, and then
 * turns the robe into the figure itself with the other parts behind and before it. Shapes share
 * one coordinate system, so parts fit together without being placed one by one. The heroes are
 * made twice from the same looks, once with beaten faces, and the followers by a loop over the
 * five elements. All of it happens when the module loads.
 */
import { ELEMENTS, type Element, shade } from "../colours.ts";
import type { Figure, Part, Spot } from "../figure.ts";

/** Heads, robes and hair of all heroes and followers. The feet stand at 256, 552. */
const SHAPES = {
  head: "M256 96C338 96 380 150 376 218C372 288 318 322 256 322C194 322 140 288 136 218C132 150 174 96 256 96Z",
  robe: "M198 300C176 372 140 448 122 520Q256 562 390 520C372 448 336 372 314 300Z",
  shoes: "M176 512H244V552Q206 566 168 552ZM268 512H336L344 552Q306 566 268 552Z",
  leftArm: "M214 312C168 322 120 366 98 424L152 452C176 420 206 398 226 372Z",
  rightArm: "M298 312C352 318 412 352 446 404L400 452C366 424 322 402 286 376Z",
  collar: "M176 306Q256 356 336 306L352 344Q256 402 160 344Z",
  longHair: "M256 64C376 64 412 160 404 262C400 330 436 392 420 452C380 440 350 452 330 440H182C162 452 132 440 92 452C76 392 112 330 108 262C100 160 136 64 256 64Z",
  brim: "M78 168Q256 60 434 168Q446 200 404 200Q256 128 108 200Q66 200 78 168Z",
  cone: "M142 140C176 60 214 -30 336 -62C312 -26 330 20 350 66C360 90 368 116 370 140Q256 84 142 140Z",
  hood: "M256 26C388 26 430 150 414 268C408 322 362 352 326 338C394 270 384 128 256 128C128 128 118 270 186 338C150 352 104 322 98 268C82 150 124 26 256 26Z",
  hoodEdge: "M256 104C420 104 420 290 340 352L326 338C394 270 384 128 256 128C128 128 118 270 186 338L172 352C92 290 92 104 256 104Z",
  helmet: "M124 190C112 96 176 44 256 44C336 44 400 96 388 190Q256 132 124 190Z",
  beard: "M142 236C140 330 190 404 256 432C322 404 372 330 370 236C340 268 300 262 256 254C212 262 172 268 142 236Z",
  moustache: "M256 258C224 246 182 262 164 296C200 304 236 300 256 278C276 300 312 304 348 296C330 262 288 246 256 258Z",
  halo: "M256 -10C330 -10 372 10 372 34C372 58 330 78 256 78C182 78 140 58 140 34C140 10 182 -10 256 -10ZM256 14C204 14 172 24 172 34C172 44 204 54 256 54C308 54 340 44 340 34C340 24 308 14 256 14Z",
};
/**
 * The keys are also the allowed values of style in Person. These shapes lie over the face and
 * leave the eyes free.
 */
const HAIR = {
  bangs: "M128 236C108 118 168 66 256 66C344 66 404 118 384 236C376 204 360 180 338 166C326 182 304 186 288 174C272 190 240 190 224 172C206 190 182 188 168 176C150 192 136 212 128 236Z",
  parted: "M128 250C100 118 164 62 256 62C348 62 412 118 384 250C380 196 340 176 268 132C232 176 150 190 128 250Z",
  spiky: "M124 240C96 200 110 150 96 118C126 124 136 104 150 62C176 86 200 70 226 30C246 62 280 64 312 34C322 70 346 84 386 74C380 108 398 128 420 138C396 164 410 204 388 240C378 206 362 186 342 172L318 196L290 168L256 198L226 168L196 196L168 174C146 192 132 214 124 240Z",
};
/**
 * The last two digits of BLUSH are its opacity, 0x66 of 0xff or 40 percent, so the skin shows
 * through.
 */
const INK = "#1a1230", BLUSH = "#ff8a8a66", LIPS = "#7a2a3a";

/** What somebody wears and holds. What is left out has a plain default. */
interface Person {
  /**
   * Colours the sleeves too, and the default of inner is worked out from it.
   */
  robe: string;
  /** Strip down the front, and the hems. */
  inner?: string;
  /**
   * Also edges the cuffs and the hood, and bands the hat and the helmet. Gold when left out.
   */
  trim?: string;
  /**
   * Colour of the iris, which a beaten face does not show.
   */
  eyes: string;
  /**
   * Required with longHair. With a beard, the hair over the forehead is left out.
   */
  hair?: string;
  style?: keyof typeof HAIR;
  /**
   * Adds the strands behind the robe; the hair in front still comes from style.
   */
  longHair?: boolean;
  /**
   * Has no effect on a beaten face.
   */
  lashes?: boolean;
  /** Frowns a little. */
  stern?: boolean;
  /** Shuts the eyes and weeps. */
  beaten?: boolean;
  /**
   * Brings a moustache in a slightly different shade with it.
   */
  beard?: string;
  /**
   * Covers the eye on the right of the picture, open or shut.
   */
  eyePatch?: boolean;
  /**
   * Nothing stops hood, hat and helmet from being given together; they would be stacked in that
   * order.
   */
  hat?: string;
  hood?: string;
  helmet?: string;
  halo?: boolean;
  /**
   * Listed before the head, which therefore covers its upper edge, but moves with it.
   */
  collar?: string;
  /**
   * What is set here replaces the default place, size and turn in person; the piece name cannot be
   * replaced.
   */
  staff: { icon: string; colour: string; x?: number; y?: number; scale?: number; turn?: number; deep?: string; paint?: Record<string, string> };
  /**
   * Describes the left wing, and the right one is mirrored: away 200 and turn -8 give x 56 with
   * -8, and x 456 with 8.
   */
  wings?: { icon: string; colour: string; away?: number; y?: number; scale?: number; turn?: number };
  /** More on the head. */
  worn?: Part[];
}

/**
 * Two half arcs, because an SVG arc that ends where it starts draws nothing. For 122, 448, 25 the
 * path starts at 97, goes 50 to the right and comes back.
 */
const circle = (x: number, y: number, r: number) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;

/**
 * Runs from the dark outline inwards to iris, pupil and two glints. The glints are not mirrored,
 * so both eyes catch the light from the same side.
 */
const eye = (x: number, colour: string): Spot[] => [
  [x, 224, 21, 29, INK], [x, 230, 15, 20, colour], [x, 234, 8, 11, INK], [x - 7, 213, 8, 10, "#fff"], [x + 7, 240, 4, 5, "#ffffffcc"],
];
/** One eye that is shut, with a worried brow and a tear; `side` is -1 for the left one. */
const shut = (x: number, side: number): Spot[] => {
  // Positive distances point outwards on either eye: at(26) is 178 for the left eye at 204, and
  // 334 for the right one at 308.
  const at = (dx: number) => x + side * dx;
  // Lid, brow, tear, and last the glint on the tear. The brow is worried because its inner end, at
  // y 166, is higher than the outer one at 204.
  return [
    [`M${at(-26)} 222Q${x} 254 ${at(26)} 226L${at(21)} 220Q${x} 240 ${at(-22)} 217Z`, INK],
    [`M${at(30)} 204Q${at(6)} 194 ${at(-22)} 166Q${at(-2)} 184 ${at(30)} 193Z`, INK],
    [`M${at(16)} 242Q${at(2)} 268 ${at(16)} 276Q${at(30)} 268 ${at(16)} 242Z`, "#6cc4f4"],
    [at(13), 264, 3, 5, "#ffffff"],
  ];
};
/**
 * The flap and its strap, in fixed coordinates around the eye at 308; they have to follow the eyes
 * in the list to hide one.
 */
const patch: Spot[] = [["M270 190L350 196L346 256Q308 276 274 250Z", "#2a1d40"], ["M128 150L390 220L390 230L128 160Z", "#2a1d40"]];

function face({ eyes, eyePatch, stern, lashes, beaten }: Person): Spot[] {
  // Returns early, so eye colour, stern and lashes play no part here, while the patch stays on.
  if (beaten)
    return [
      [168, 264, 20, 11, BLUSH], [344, 264, 20, 11, BLUSH], ...shut(204, -1), ...shut(308, 1), ...(eyePatch ? patch : []),
      ["M232 298Q256 266 280 298Q256 280 232 298Z", LIPS],
    ];
  // Heights for the brows: upper curve, inner end, lower curve. From 190 outside, a stern brow
  // drops to 200 at the nose, and a plain one rises to 184.
  const [high, low, under] = stern ? [182, 200, 194] : [170, 184, 182];
  return [
    ...eye(204, eyes), ...eye(308, eyes), [168, 264, 20, 11, BLUSH], [344, 264, 20, 11, BLUSH],
    ...(eyePatch ? patch : []),
    [`M178 190Q202 ${high} 230 ${low}Q204 ${under} 180 ${stern ? 200 : 198}Z`, INK], [`M334 190Q310 ${high} 282 ${low}Q308 ${under} 332 ${stern ? 200 : 198}Z`, INK],
    ...(lashes ? ([["M176 214L156 200L180 204Z", INK], ["M336 214L356 200L332 204Z", INK]] as Spot[]) : []),
    ["M236 274Q256 296 276 274Q256 306 236 274Z", LIPS],
  ];
}

/** Puts somebody together; pieces that move bear the names of src/core/figures/people.ts. */
function person(who: Person): Figure {
  const skin = "#ffd9b8", trim = who.trim ?? "#ffc53e", inner = who.inner ?? shade(who.robe, 0.16, 0.6);
  // The piece name ties a hand to the staff or to the free arm, so that they move as one.
  const hand = (x: number, y: number, piece: string): Part => ({ icon: circle(x, y, 25), colour: skin, shading: [300, 640], piece });
  // For what sits on the head: the shared piece name keeps beard, hair and headgear with the face.
  const on = (icon: string, colour: string, shading: Part["shading"], over?: Spot[]): Part => ({ icon, colour, shading, ...(over && { over }), piece: "head" });
  const { staff, wings, beard, hair, style = "bangs", hat, hood, helmet } = who;

  const parts: Part[] = [
    ...(wings ? [1, -1].map(side => ({
      icon: wings.icon, colour: wings.colour, x: 256 - side * (wings.away ?? 190), y: wings.y ?? 250, scale: wings.scale ?? 0.62,
      turn: side * (wings.turn ?? 14), flip: side < 0, piece: side > 0 ? "wing-left" : "wing-right",
    })) : []),
    ...(who.halo ? [{ icon: SHAPES.halo, colour: "#ffe27a", open: true, piece: "halo" }] : []),
    ...(who.longHair ? [{ icon: SHAPES.longHair, colour: hair!, piece: "hair" }] : []),
    { icon: SHAPES.shoes, colour: "#5b3a5a" },
    { icon: SHAPES.robe, colour: who.robe, shading: [300, 540], over: [
      ["M100 488Q256 532 412 488V570H100Z", trim], ["M100 506Q256 550 412 506V570H100Z", who.robe],
      ["M236 300H276L290 560H222Z", inner], ["M160 396Q256 420 352 396L358 420Q256 444 154 420Z", trim],
    ] },
    { x: 432, y: 318, scale: 0.74, turn: -45, ...staff, piece: "staff" },
    { icon: SHAPES.rightArm, colour: who.robe, shading: [300, 480], over: [["M470 384L386 466L372 452L456 370Z", trim]], piece: "staff" },
    hand(432, 438, "staff"),
    { icon: SHAPES.leftArm, colour: who.robe, shading: [300, 480], over: [["M70 404L170 462L150 480L60 430Z", trim]], piece: "arm" },
    hand(122, 448, "arm"),
    ...(who.collar ? [{ icon: SHAPES.collar, colour: who.collar, piece: "head" }] : []),
    { icon: SHAPES.head, colour: skin, shading: [60, 420], top: face(who), piece: "head" },
    ...(beard ? [on(SHAPES.beard, beard, [200, 470]), on(SHAPES.moustache, shade(beard, 0.04), [200, 400])] : []),
    ...(hair && !beard ? [on(HAIR[style], hair, [40, 340])] : []),
    ...(hood ? [on(SHAPES.hood, hood, [0, 400], [[SHAPES.hoodEdge, trim]])] : []),
    ...(hat ? [on(SHAPES.cone, hat, [-80, 240], [["M120 108Q256 50 392 108V160Q256 96 120 160Z", trim]]), on(SHAPES.brim, hat, [40, 260])] : []),
    ...(helmet ? [on(SHAPES.helmet, helmet, [20, 260], [["M100 150Q256 92 412 150V210Q256 150 100 210Z", trim]])] : []),
    ...(who.worn ?? []).map(part => ({ ...part, piece: "head" })),
  ];
  // The index varies with the optional parts: 1 with just the shoes before the robe, 4 with wings
  // and a halo as well. The robe is in every list, so the search finds it.
  const body = parts.findIndex(part => part.icon === SHAPES.robe);
  // The robe must be in neither slice, or it would be drawn twice.
  return { ...parts[body], behind: parts.slice(0, body), before: parts.slice(body + 1) };
}

const wood = "#c98b4a";

/**
 * Leaves out beaten, which drawn adds, so both sets of heroes come from one description.
 */
const looks: Record<number, Person> = {
  // 魔法学徒, 奥术先知, 光辉圣女, 奥丁
  6001: { robe: "#5f74d8", hat: "#5f74d8", hair: "#b5683a", eyes: "#3f8fd0", staff: { icon: "orb-wand", colour: wood, paint: { 0: "#b48cff" }, deep: "#d8b4ff" } },
  6002: { robe: "#7a48c8", hat: "#7a48c8", beard: "#eef0fa", eyes: "#b048e0", staff: { icon: "lunar-wand", colour: wood } },
  6003: { robe: "#fff0d0", inner: "#ffd76a", longHair: true, hair: "#ffd27a", style: "parted", eyes: "#d09a2a", lashes: true, halo: true, collar: "#ffffff",
    staff: { icon: "winged-scepter", colour: "#ffd24a", turn: 0, scale: 0.6, y: 320 } },
  6004: { robe: "#4a5a98", helmet: "#c8d2e8", beard: "#f4f2ea", eyePatch: true, eyes: "#4fc8ff", stern: true, collar: "#8a5a3a",
    staff: { icon: "barbed-spear", colour: "#ffe45c", turn: -135 },
    worn: [1, -1].map(side => ({ icon: "spiky-wing", colour: "#fff3c0", x: 256 - side * 164, y: 70, scale: 0.34, turn: side * 70, flip: side < 0 })) },
  // 菲尼克斯, 艾尔莎, 莉莉丝, 米迦勒
  6005: { robe: "#d83a34", hair: "#ff7a2e", style: "spiky", stern: true, eyes: "#ff7a1e", wings: { icon: "feathered-wing", colour: "#ff9a2e" }, staff: { icon: "trident", colour: "#ffb03e", turn: -135 } },
  6006: { robe: "#7fd0ff", inner: "#e8faff", trim: "#ffffff", longHair: true, hair: "#fff2c8", style: "parted", eyes: "#2a9ae8", lashes: true,
    staff: { icon: "crystal-wand", colour: "#8fe1ff" }, worn: [{ icon: "crenel-crown", colour: "#a8ecff", y: 62, scale: 0.36 }] },
  6007: { robe: "#5a2a86", inner: "#c84a9a", trim: "#e85aa0", longHair: true, hair: "#8a3ac0", eyes: "#ff3a8a", lashes: true,
    wings: { icon: "bat-wing", colour: "#6a3a9a", scale: 0.55, away: 200, turn: -8 }, staff: { icon: "skull-staff", colour: "#c8a0ff" },
    worn: ["M176 92C150 60 150 20 176 -8C180 30 204 56 222 74Z", "M336 92C362 60 362 20 336 -8C332 30 308 56 290 74Z"].map(icon => ({ icon, colour: "#f0d8e8" })) },
  6008: { robe: "#f4f6ff", inner: "#ffd76a", hair: "#ffcf5a", style: "spiky", stern: true, eyes: "#3a8ae8", halo: true, collar: "#ffd24a",
    wings: { icon: "feathered-wing", colour: "#ffffff", scale: 0.74, away: 210, y: 230 }, staff: { icon: "relic-blade", colour: "#ffe08a", deep: "#5aa0f0", scale: 0.8, y: 262 } },
};
/**
 * The change is spread last and wins over the look, into a copy, so looks itself stays as it is
 * for the next call.
 */
const drawn = (change: Partial<Person>): Record<number, Figure> =>
  Object.fromEntries(Object.entries(looks).map(([id, who]) => [id, person({ ...who, ...change })]));

export const heroes = drawn({});
/** The same with the faces of those who have lost. */
export const beatenHeroes = drawn({ beaten: true });

/**
 * Both lists are read by element number minus one, but a wizard takes the hair two places further
 * on, wrapping round, so that the two followers of an element differ.
 */
const cloths = ["#f0d9a0", "#8a5ad0", "#d8473a", "#4fa8e0", "#4a5590"], hairs = ["#b5683a", "#4a3560", "#7a2f2a", "#e8f0ff", "#f0d060"];
const wands = ["orb-wand", "lunar-wand", "fairy-wand", "crystal-wand", "trident"];

/** An archer in hood and cape, and a wizard in a pointed hat, for every element. */
export const followers: Record<number, Figure> = Object.fromEntries(([1, 2, 3, 4, 5] as Element[]).flatMap(element => {
  const { main } = ELEMENTS[element], cloth = cloths[element - 1];
  // Element 3 gives archer 7003 and wizard 7008, the latter with hair (3 + 1) % 5 = 4, the last
  // colour. The fifth wand is a trident and needs the other turn, like the one of hero 6005.
  return [
    [7000 + element, person({ robe: "#5a8a4a", inner: "#e8dcc0", trim: main, hood: cloth, collar: cloth, hair: hairs[element - 1], eyes: "#3f7a3a",
      staff: { icon: "high-shot", colour: main, scale: 0.62, x: 436, y: 400, turn: 0 } })],
    [7005 + element, person({ robe: cloth, trim: element === 1 ? "#ffffff" : main, hat: cloth, hair: hairs[(element + 1) % 5], style: "parted", eyes: "#5a3a8a",
      staff: { icon: wands[element - 1], colour: main, turn: element === 5 ? -135 : -45, ...(element === 1 && { deep: shade(main, 0.12) }) } })],
  ];
}));
