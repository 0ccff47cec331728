import type { Point } from "#engine";

declare module "../../core/FEvent.ts" {
  interface EventValues {
    choose_skill: [position: number, skill: number, card: number, isPicked: boolean];
    choose_skills: [positions: number[], skills: number[], cards: number[]];
    do_monster_hurt: [place: Point, damage: number, isCritical: boolean];
    do_wall_hurt: [damage: number, isCritical: boolean];
    do_monster_dead: [enemy: number];
    do_monster_add_hp: [place: Point, amount: number, isCritical?: boolean];
    do_boss_skill_get: [cards: number[]];
    do_monster_miss: [place: Point];
    do_monster_block: [place: Point];
    show_choosed_skills_desc: [skill: number];
    tower_game_exit: [goesOn?: boolean];
  }
  interface EventNames {
    battle: typeof BattleEvent;
  }
}

/** What the parts of a battle tell its screen. Places are on the field: see `onField`. */
export const BattleEvent = {
  /** A card of an offer was tapped. Positions count from 1. */
  CHOOSE_SKILL: "choose_skill",
  /** The picks are final, in the order of picking. */
  CHOOSE_SKILLS: "choose_skills",
  DO_MONSTER_HURT: "do_monster_hurt",
  DO_WALL_HURT: "do_wall_hurt",
  /** May be told twice of one monster. */
  DO_MONSTER_DEAD: "do_monster_dead",
  DO_MONSTER_ADD_HP: "do_monster_add_hp",
  /** The cards that a dead boss left, once the player has seen them. */
  DO_BOSS_SKILL_GETTED: "do_boss_skill_get",
  DO_MONSTER_MISS: "do_monster_miss",
  DO_MONSTER_BLOCK: "do_monster_block",
  GAME_EXIT: "game_exit",
  /** The player retreats. */
  GAME_FINISH: "game_finish",
  GAME_CONTINUE: "game_pause",
  GAME_TOWER_NEXT: "game_tower_next",
  GAME_EPIC_CONFIRM_BUFF: "game_epic_confirm_buff",
  SHOW_CHOOSED_SKILLS_DESC: "show_choosed_skills_desc",
  GAME_DRAGON_CONFIRM_BUFF: "game_dragon_confirm_buff",
  STORY_NEXT: "story_next",
  TOWER_GAME_EXIT: "tower_game_exit",
} as const;
