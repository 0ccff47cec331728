import { series } from "../table.ts";

/** A card that a follower's skill gains in battle as the hero collects cards. */
export interface FollowerCardRow {
  /** The skill, not the follower: all qualities share their cards. */
  follower_id: number;
  sort_id: number;
  skill_card: number;
  /** Main skill cards that the hero must hold. */
  need_hero_skill_card: number;
  /** Lowest quality of a follower who can have the card. */
  need_follower_grade: number;
}

export const st_follower_card = series(7001, 7010, skill =>
  series<FollowerCardRow>(1, 10, sort_id => ({
    follower_id: skill,
    sort_id,
    skill_card: 1000 * skill + 10 * sort_id + 1,
    need_hero_skill_card: 2 * sort_id - 1,
    need_follower_grade: 2 + Math.floor((sort_id - 1) / 2),
  }))).flat();
