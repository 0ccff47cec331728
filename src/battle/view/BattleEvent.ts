/** What the parts of a battle tell its screen. Positions are places on the field: see `onField`. */
export const BattleEvent = {
  /** A card of an offer was tapped: its position from 1, skill, card, and whether it is picked now. */
  CHOOSE_SKILL: "choose_skill",
  /** The picks are final: positions, skills and cards, in the order of picking. */
  CHOOSE_SKILLS: "choose_skills",
  /** Position, damage, critical. */
  DO_MONSTER_HURT: "do_monster_hurt",
  /** Damage, critical. */
  DO_WALL_HURT: "do_wall_hurt",
  /** Enemy id. May be told twice of one monster. */
  DO_MONSTER_DEAD: "do_monster_dead",
  /** Position, amount, critical. */
  DO_MONSTER_ADD_HP: "do_monster_add_hp",
  /** The cards that a dead boss left, once the player has seen them. */
  DO_BOSS_SKILL_GETTED: "do_boss_skill_get",
  /** Position. */
  DO_MONSTER_MISS: "do_monster_miss",
  /** Position. */
  DO_MONSTER_BLOCK: "do_monster_block",
  GAME_EXIT: "game_exit",
  /** The player retreats. */
  GAME_FINISH: "game_finish",
  GAME_CONTINUE: "game_pause",
  GAME_TOWER_NEXT: "game_tower_next",
  GAME_EPIC_CONFIRM_BUFF: "game_epic_confirm_buff",
  /** Skill id. */
  SHOW_CHOOSED_SKILLS_DESC: "show_choosed_skills_desc",
  GAME_DRAGON_CONFIRM_BUFF: "game_dragon_confirm_buff",
  STORY_NEXT: "story_next",
  TOWER_GAME_EXIT: "tower_game_exit",
} as const;
