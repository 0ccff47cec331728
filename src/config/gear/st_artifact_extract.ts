import { keyed } from "../table.ts";

/** A pool of the artifact summon. The pools differ in the artifact that they feature. */
export interface ArtifactExtractRow {
  config_id: number;
  reward_pool: number;
  /** What one draw costs; diamonds stand in when the items run out. */
  need_item_id: number;
  need_item_num: number;
  need_diamond_num: number;
  /** The featured artifact, and the draws after which it comes for certain. */
  guarantee_item_type: number;
  guarantee_item_id: number;
  guarantee_item_num: number;
  guarantee_times: number;
  guarantee_show: number;
  /** Chances of the six kinds of prize, per mille. */
  rate1: number;
  rate2: number;
  rate3: number;
  rate4: number;
  rate5: number;
  rate6: number;
}

const FEATURED = [8013, 8016, 8010, 8014, 8009, 8017, 8011, 8018, 8012, 8015, 8023, 8021, 8024, 8019, 8020, 8022];

export const st_artifact_extract = keyed("config_id", FEATURED.map((artifact, i): ArtifactExtractRow => ({
  config_id: i + 1,
  reward_pool: 11001,
  need_item_id: 120,
  need_item_num: 30,
  need_diamond_num: 300,
  guarantee_item_type: 6,
  guarantee_item_id: artifact,
  guarantee_item_num: 1,
  guarantee_times: 50,
  guarantee_show: 220,
  rate1: 16,
  rate2: 32,
  rate3: 72,
  rate4: 64,
  rate5: 144,
  rate6: 672,
})));
