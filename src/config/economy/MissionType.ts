/** What a mission counts. `argx` is the target; `arg1` and `arg2` are used where it says so. */
export enum MissionType {
  /** Main stage `arg1` cleared with `arg2` stars. */
  STAGE = 1,
  KILL = 2,
  ELITE = 3,
  GOLD_MINE = 4,
  /** Floor `arg1` of the abyss cleared. */
  ABYSS = 5,
  EQUIP_LEVEL = 6,
  EQUIP_DRAW = 7,
  /** Pieces worn of quality `arg1` or better. */
  WEAR = 8,
  SKILL_LEVEL = 9,
  HERO_LEVEL = 10,
  QUICK_PATROL = 11,
  RECRUIT = 12,
  /** Draws of the hero and equipment event. */
  EVENT_DRAW = 13,
  DRAGON_BATTLE = 14,
  /** Battles and patrols of the infinity mode. */
  INFINITY = 15,
  /** Wave `arg1` of the infinity mode reached. */
  INFINITY_WAVE = 16,
  ARTIFACT_DRAW = 17,
  /** Battles won in the element tower; a patrol counts as three. */
  ELEMENT_BATTLE = 18,
  /** Floor `arg1` of the element tower cleared. */
  ELEMENT_FLOOR = 19,
}
