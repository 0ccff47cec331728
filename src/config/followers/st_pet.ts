import { grid, keyed } from "../table.ts";

export interface PetRow {
  /** 9000 + 10 x (element - 1) + colour: the next colour of a pet is the next id. */
  config_id: number;
  icon_id: number;
  spine_name: string;
  spine_action: string;
  /** Animations of the cut-in with which the pet's skill opens, "0" for none. */
  cutin_action: string;
  spine_cutin_back: string;
  pet_name: string;
  pet_desc: string;
  /** Element: 1 holy, 2 arcane, 3 fire, 4 ice, 5 thunder. */
  pet_type: number;
  /** 1 to 7: quality. */
  pet_color: number;
  sell_exp: number;
  max_level: number;
  hp_base: number;
  atk_base: number;
  def_base: number;
  hp_per_level: number;
  atk_per_level: number;
  def_per_level: number;
  /** Active skill, 0 for none, and the level that its preview quotes. */
  skill: number;
  skill_level: number;
  /** Passives of the pet in the lead, and of an assisting one; 0 for none. */
  main_effect1: number;
  main_effect2: number;
  main_effect3: number;
  assist1: number;
  assist2: number;
  assist3: number;
  assist4: number;
}

const elements = [
  { word: "holy",    element: "神圣", names: ["天翼皮皮", "天翼皮皮+", "天翼幼龙", "天翼幼龙+", "天翼龙", "天翼圣龙",   "天翼圣龙王"] },
  { word: "arcane",  element: "奥术", names: ["暗黑波波", "暗黑波波+", "暗黑幼龙", "暗黑幼龙+", "暗黑龙", "暗黑魔龙",   "暗黑魔龙王"] },
  { word: "fire",    element: "火焰", names: ["火焰波波", "火焰波波+", "火焰幼龙", "火焰幼龙+", "喷火龙", "烈焰喷火龙", "烈焰龙王"] },
  { word: "ice",     element: "寒冰", names: ["寒冰波波", "寒冰波波+", "寒冰幼龙", "寒冰幼龙+", "寒冰龙", "寒冰幻龙",   "寒冰幻龙王"] },
  { word: "thunder", element: "雷电", names: ["雷电皮皮", "雷电皮皮+", "雷电幼兽", "雷电幼兽+", "雷兽龙", "狂雷兽龙",   "狂雷兽龙王"] },
];

const STAGES = ["幼体", "成长体", "完全体"];

/** From colour 1 to 7. */
const colours = grid<PetRow & { skills: string }>()(
  ["max_level", "sell_exp", "hp_base", "hp_per_level", "atk_base", "atk_per_level", "def_base", "def_per_level", "skill_level", "skills"], [
  [ 50,   100,  150,  50,  30,  10, 11, 1, 0, "1个出战技能"],
  [ 60,   400,  280,  80,  56,  16, 18, 1, 0, "1个出战技能和1个助战技能"],
  [ 75,   800,  400, 100,  80,  20, 21, 1, 0, "2个出战技能和1个助战技能"],
  [ 90,  3200,  650, 150, 130,  30, 32, 2, 0, "2个出战技能和2个助战技能"],
  [120,  6400, 1200, 175, 240,  35, 42, 2, 1, "主动技能，2个出战技能和3个助战技能"],
  [150, 12800, 2750, 300, 550,  60, 53, 3, 3, "主动技能，2个出战技能和4个助战技能"],
  [200,     0, 4300, 600, 860, 120, 63, 3, 6, "主动技能，3个出战技能和4个助战技能"],
]);

export const st_pet = keyed("config_id", elements.flatMap(({ word, element, names }, i) =>
  colours.map(({ skills, ...numbers }, j): PetRow => {
    const type = i + 1;
    const colour = j + 1;
    const id = 9000 + 10 * i + colour;
    const grown = colour >= 5;
    const stage = Math.min(Math.ceil(colour / 2), 3);
    // the weakening aura and the element's strength come in three grades, as the pet grows
    const weakening = 1000 + 10 * type + stage;
    const strength = colour >= 3 ? 1100 + 10 * type + stage : 0;
    return Object.assign({ config_id: id }, numbers, {
      icon_id: id,
      spine_name: `pet_${word}${stage}`,
      spine_action: colour === 7 ? "idle3" : colour % 2 ? "idle1" : "idle2",
      cutin_action: grown ? `cutin${colour - 4}` : "0",
      spine_cutin_back: grown ? `cutin_back_${word}` : "0",
      pet_name: names[j],
      pet_desc: `${element}属性${STAGES[stage - 1]}宠物，拥有${skills}`,
      pet_type: type,
      pet_color: colour,
      skill: grown ? 9000 + type : 0,
      main_effect1: weakening,
      main_effect2: strength,
      main_effect3: colour === 7 ? 1213 : 0,
      assist1: colour >= 2 ? weakening : 0,
      assist2: colour >= 4 ? 1410 + stage : 0,
      assist3: grown ? 1513 : 0,
      assist4: colour >= 6 ? 1613 : 0,
    });
  })));
