import type { Keyed } from "../table.ts";

/** Something that a hero carries into every battle: from gear, followers, pets, artifacts or the elements. */
export interface PassiveSkillRow {
  config_id: number;
  name: string;
  desc: string;
  /** What it does, or the hero skill (1001 to 1015) that it raises or grants. */
  effect: number;
  effect_arg1: number;
  effect_arg2: number;
  effect_arg3: number;
  effect_arg4: number;
  effect_arg5: number;
}

export const st_passive_skill: Keyed<PassiveSkillRow> = {};
