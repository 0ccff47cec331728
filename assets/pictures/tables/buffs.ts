type Badge = readonly [icon: string, colour: string, grade: number];

/** What pets are good at. Each element weakens its foes in three grades, and grows a beast's strength, then a dragon's. */
const petPassives: Record<number, Badge> = {
  1213: ["wyvern", "#ff8ad8", 3],
  1311: ["eye-target", "#a8f06a", 1], 1312: ["beast-eye", "#a8f06a", 2], 1313: ["beast-eye", "#ffd76a", 3],
  1412: ["bestial-fangs", "#ff9a7a", 2], 1413: ["saber-tooth", "#ff9a7a", 3],
  1513: ["dragon-orb", "#fff2c4", 3], 1613: ["spiked-dragon-head", "#ff6a7a", 3],
};
([
  ["polar-star", "#fff2c4"], ["rolling-energy", "#c8a0ff"], ["flame", "#ff9a4a"], ["snowflake-2", "#a8ecff"], ["electric", "#ffe45c"],
] as const).forEach(([sign, colour], i) => {
  for (const grade of [1, 2, 3]) petPassives[1010 + 10 * i + grade] = [sign, colour, grade];
  petPassives[1112 + 10 * i] = ["lion", colour, 2];
  petPassives[1113 + 10 * i] = ["dragon-head", colour, 3];
});

/** What a bonus of monsters or pets is drawn with, and how good it is: 1 to 3. The pictures are "buffIcon/" + the number. */
export const buffs: Record<number, Badge> = {
  ...petPassives,
  // 灵敏, 坚韧, 急速, 重生
  2001: ["dodging", "#8fe1ff", 1], 2002: ["dodging", "#8fe1ff", 2], 2003: ["dodging", "#8fe1ff", 3],
  2004: ["checked-shield", "#ffd76a", 1], 2005: ["checked-shield", "#ffd76a", 2], 2006: ["checked-shield", "#ffd76a", 3],
  2007: ["wingfoot", "#a8f06a", 1], 2008: ["wingfoot", "#a8f06a", 2], 2009: ["wingfoot", "#a8f06a", 3],
  2010: ["heart-plus", "#ff7a9a", 1], 2011: ["heart-plus", "#ff7a9a", 2], 2012: ["heart-plus", "#ff7a9a", 3],
  // 抗冻结, 抗麻痹, 抗晕眩, 抗减速
  2013: ["ice-shield", "#a8ecff", 3], 2014: ["lightning-shield", "#ffe45c", 3], 2015: ["eye-shield", "#e8c8ff", 3], 2016: ["winged-shield", "#c8f0a8", 3],
  // 魔法外壳, 魔王之躯
  2017: ["turtle-shell", "#d8a8ff", 1], 2018: ["turtle-shell", "#d8a8ff", 2], 2019: ["turtle-shell", "#d8a8ff", 3], 2020: ["daemon-skull", "#ff8a6a", 3],
  // the dragon's scales: 虚无, 粗糙, 坚硬, 神圣, 奥术, 火焰, 冰霜, 雷电, 魔法, 再生
  3001: ["ghost", "#e8f0ff", 0], 3002: ["dorsal-scales", "#d8b48a", 0], 3003: ["stone-block", "#c8d0e0", 0], 3004: ["polar-star", "#ffd76a", 0], 3005: ["rolling-energy", "#c8a0ff", 0],
  3006: ["flame", "#ff9a4a", 0], 3007: ["snowflake-2", "#a8ecff", 0], 3008: ["electric", "#ffe45c", 0], 3009: ["magic-shield", "#e0a8ff", 0], 3010: ["healing", "#a8f08a", 0],
};

/** The signs of the elements, as in "skill/skill_1". */
export const signs = { 1: "polar-star", 2: "rolling-energy", 3: "flame", 4: "snowflake-2", 5: "electric" } as const;
