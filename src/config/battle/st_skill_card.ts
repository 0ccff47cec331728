import type { Keyed } from "../table.ts";

/** A card of a battle: learns a skill, strengthens one, or helps the hero. */
export interface SkillCardRow {
  /** `card_id` and the level behind it. */
  config_id: number;
  /** 1: every hero with the skill can draw it. 0: only heroes who have opened it. */
  is_basic: number;
  /** The skill and the card's number, the same for both levels of a card. */
  card_id: number;
  level: number;
  /** 1: the card has a second level, which the skill book opens. */
  can_level_up: number;
  is_goldcard: number;
  card_name: string;
  card_desc: string;
  /** Picture, and the group under which screens list the card. */
  card_icon: number;
  /** 1 learns a skill, 2 strengthens one, 0 is never drawn in common battles. */
  available_condition: number;
  /** Cards (`card_id`) that the hero must hold, every one of them. */
  available_args: number[];
  weight: number;
  /** Most copies in one battle. */
  card_num: number;
  /** 0 for cards of no skill. */
  skill_id: number;
  card_effect: number;
  effect_arg1: number;
  effect_arg2: number;
  effect_arg3: number;
  effect_arg4: number;
  effect_arg5: number;
}

export const st_skill_card: Keyed<SkillCardRow> = {};
