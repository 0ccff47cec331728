import type { Element } from "../colours.ts";

/** What stands on the tiles of all skills: icon and element. The pictures are "skillIcon/" + the number. */
export const skills: Record<number, readonly [icon: string, element: Element]> = {
  // the hero's: 奥术飞弹, 火球, 冰锥, 神圣冲击, 火焰射线, 连环闪电, 霜冻之环, 奥术旋涡
  1001: ["comet-spark", 2], 1002: ["fireball", 3], 1003: ["ice-spear", 4], 1004: ["sunrise", 1],
  1005: ["fire-ray", 3], 1006: ["lightning-arc", 5], 1007: ["frozen-ring", 4], 1008: ["vortex", 2],
  // 火焰冲击, 圣诫, 电网, 奥能聚焦, 雷击, 暴风雪, 神圣宝珠
  1009: ["eruption", 3], 1010: ["hand-of-god", 1], 1011: ["laser-sparks", 5], 1012: ["ringed-beam", 2],
  1013: ["lightning-storm", 5], 1014: ["snowing", 4], 1015: ["crystal-shine", 1],
  // of single heroes: 奥能反击, 奥术贯穿, 圣光闪耀, 雷霆之怒, 烈凤冲击, 冰霜审判, 奥术流星, 光之镜
  6001: ["shield-reflect", 2], 6002: ["missile-swarm", 2], 6003: ["explosion-rays", 1], 6004: ["lightning-trio", 5],
  6005: ["hawk-emblem", 3], 6006: ["ice-bolt", 4], 6007: ["burning-meteor", 2], 6008: ["mirror-mirror", 1],
  // archers and wizards
  7001: ["winged-arrow", 1], 7002: ["energy-arrow", 2], 7003: ["flaming-arrow", 3], 7004: ["frozen-arrow", 4], 7005: ["charged-arrow", 5],
  7006: ["sun-radiations", 1], 7007: ["unstable-orb", 2], 7008: ["fire-bomb", 3], 7009: ["ice-bomb", 4], 7010: ["bolt-bomb", 5],
  // pets
  9001: ["sunbeams", 1], 9002: ["energy-breath", 2], 9003: ["fire-breath", 3], 9004: ["dragon-breath", 4], 9005: ["sonic-lightning", 5],
};
