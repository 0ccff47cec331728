import { grid, keyed } from "../table.ts";

/** The draw of a season of the hero and equipment event. */
export interface ActiveExtractRow {
  config_id: number;
  reward_pool: number;
  need_item_id: number;
  need_item_num: number;
  /** The big prize, and the draws after which it comes for certain. */
  guarantee_item_type: number;
  guarantee_item_id: number;
  guarantee_item_num: number;
  guarantee_times: number;
  /** Nobody reads these. */
  guarantee_probability: number;
  ad_free: number;
  guarantee_show: number;
}

const seasons = grid<ActiveExtractRow>()(["config_id", "guarantee_item_type", "guarantee_item_id", "guarantee_item_num"], [
  [ 1, 4, 6004, 50],
  [ 2, 3,   45,  4],
  [ 3, 4, 6005, 50],
  [ 4, 3,   39,  4],
  [ 5, 4, 6006, 50],
  [ 6, 3,   38,  4],
  [ 7, 4, 6007, 50],
  [ 8, 3,   37,  4],
  [ 9, 4, 6008, 50],
  [10, 3,   46,  4],
]);

const hero = { reward_pool: 10001, need_item_id: 116, guarantee_probability: 10, guarantee_show: 150 };
const equipment = { reward_pool: 10002, need_item_id: 118, guarantee_probability: 3, guarantee_show: 110 };

export const st_active_extract = keyed("config_id", seasons.map((season): ActiveExtractRow =>
  Object.assign(season, season.guarantee_item_type === 4 ? hero : equipment, { need_item_num: 1, guarantee_times: 100, ad_free: 1 })));
