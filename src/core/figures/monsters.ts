import { above, type Creature, leftOf, monster, pair } from "./creature.ts";
import { crawl, fly, ooze, stomp, walk } from "./gaits.ts";
import { beat, bob, breathe, flicker, spin, swing } from "./sways.ts";

/** A part of the dragon: it turns about its middle and swells in its turn. */
const segment = (size: number): Creature => ({ ...monster(size, ooze(0.04, 1.2)), feet: [256, 256] });

/** How the monsters move, by their models. What they look like stands in assets/pictures/tables/monsters.ts. */
export const monsters: Record<number, Creature> = {
  1001: monster(70, walk(10, 7), { dagger: { joint: [362, 262], sway: swing(14, 0.8), before: true } }),
  1002: monster(76, fly(24), pair("wing", [226, 225], beat(0.4, 0.45, 16), { cut: leftOf(226) })),
  1003: monster(68, crawl(), pair("legs", [170, 290], swing(4, 0.25), { cut: leftOf(165) })),
  1004: monster(88, walk(6, 5, 1.2), { torso: { joint: [230, 270], sway: swing(6, 1.2, 0.2), cut: above(262) } }),
  1005: monster(90, stomp(4), pair("arm", [106, 170], swing(3, 1.3), { cut: leftOf(106, 150) })),
  1006: monster(76, crawl(0.6), pair("legs", [128, 270], swing(8, 0.3), { cut: leftOf(128) })),
  1007: monster(88, walk(12, 10, 1)),
  1008: monster(90, fly(14, 1), pair("wing", [170, 200], beat(0.28, 0.5), { cut: leftOf(160) })),
  1009: monster(76, fly(14, 1.1), { flame: { joint: [240, 170], sway: swing(3, 0.8), cut: above(150) } }),
  1010: monster(92, walk(7, 5, 1.1), { torso: { joint: [230, 290], sway: swing(4, 1.1, 0.25), cut: above(320) } }),
  1011: monster(86, fly(18, 0.8), pair("wing", [210, 170], beat(0.3, 0.4, 10), { cut: leftOf(200, -250, 268) })),
  1012: monster(72, ooze(0.13)),
  1013: monster(96, stomp(4, 1.2), {
    "leaves-left": { joint: [130, 170], sway: swing(5, 1.2), before: true },
    "leaves-right": { joint: [380, 170], sway: swing(5, 1.2, 0.3), before: true },
    leaves: { joint: [256, 140], sway: breathe(0.04, 1.2), before: true },
  }),
  1014: monster(66, walk(12, 9, 0.7)),
  1015: monster(78, ooze(0.07, 1.1)),
  1016: monster(104, stomp(6, 0.9)),
  1017: monster(98, stomp(3, 1.1), pair("wing", [140, 110], beat(0.2, 0.6, 8), { cut: leftOf(134, -250, 290) })),
  1018: monster(88, walk(8, 5, 1)),
  1019: monster(84, fly(12, 1.2)),
  1020: monster(74, fly(12, 1.1)),
  1021: monster(106, ooze(0.06, 1)),
  1022: monster(108, fly(6, 1)),
  1023: monster(108, fly(6, 1.2)),
  1024: monster(108, ooze(0.09, 0.7)),
  1025: monster(108, walk(9, 6)),
  1026: monster(108, fly(6, 0.7)),

  2001: monster(112, fly(6, 1.2), {
    flame: { joint: [256, 300], sway: flicker(0.4) },
    ...pair("flame", [170, 300], flicker(0.35)),
  }),
  2002: monster(136, stomp(3, 1.6), pair("flame", [140, 150], flicker(0.4))),
  2003: monster(160, stomp(2, 1.8), {
    ...pair("wing", [220, 250], beat(0.12, 1, 10)),
    "fire-left": { joint: [105, 505], sway: flicker(0.4), before: true },
    "fire-right": { joint: [330, 505], sway: flicker(0.35, 0.4), before: true },
    fire: { joint: [218, 505], sway: flicker(0.3, 0.7), before: true },
  }),
  2004: monster(138, stomp(3, 1.5), pair("crystal", [190, 200], swing(3, 1.5))),
  2005: monster(146, stomp(2, 1.4)),
  2006: monster(160, fly(8, 1.4), pair("wing", [220, 300], beat(0.1, 0.9, 14))),
  2007: monster(146, ooze(0.07, 1.3), { crown: { joint: [256, 130], sway: bob(3, 0.65), before: true } }),
  2008: monster(158, stomp(2, 1.7), {
    "leaves-left": { joint: [160, 170], sway: swing(4, 1.7), before: true },
    "leaves-right": { joint: [352, 170], sway: swing(4, 1.7, 0.3), before: true },
    leaves: { joint: [256, 130], sway: breathe(0.04, 1.7), before: true },
  }),
  2009: monster(136, walk(8, 5, 1), { crown: { joint: [256, 240], sway: swing(4, 1), before: true } }),
  2010: monster(160, fly(6, 1.5), {
    ...pair("outer-eye", [190, 260], swing(10, 1.5)),
    ...pair("inner-eye", [220, 200], swing(8, 1.1)),
  }),
  2011: monster(166, stomp(3, 1.4), pair("axe", [190, 330], swing(10, 1.4))),
  2012: monster(162, fly(8, 1.4), pair("wing", [220, 300], beat(0.15, 0.9, 12))),
  2013: monster(160, stomp(2, 1.6), { flame: { joint: [256, 480], sway: flicker(0.5) } }),
  2014: monster(160, ooze(0.04, 1.6)),
  2015: monster(158, fly(8, 1.6), {
    scythe: { joint: [400, 330], sway: swing(6, 1.6) },
    crown: { joint: [256, 60], sway: bob(3, 0.8), before: true },
  }),
  2016: monster(330, ooze(0.03, 2), { splash: { joint: [256, 262], sway: spin(12) } }),
  2017: monster(430, stomp(1.5, 2.2), {
    ...pair("wing", [230, 260], beat(0.12, 1.1, 10)),
    flame: { joint: [256, 420], sway: flicker(0.5) },
  }),
  2018: monster(440, stomp(1, 2.4), pair("leaves", [200, 430], swing(4, 2.4))),

  // the dragon's head, its body, and the segments that bear a stone: seen from above, coming down
  3001: segment(132),
  3002: segment(104),
  3003: segment(104),
};
