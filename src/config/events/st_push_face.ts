import { grid, keyed, series } from "../table.ts";

/** An offer that pops up for a short time. */
export interface PushFaceRow {
  config_id: number;
  /** What it waits for: 1 a feature, 2 a day of the account, 3 an odd and 4 an even season of the hero and equipment event. */
  type: number;
  /** The feature, or the day counted from 0. */
  arg: number;
  last_hour: number;
  shop_config_id: number;
}

export const st_push_face = keyed("config_id", [
  ...grid<PushFaceRow>()(["config_id", "type", "arg", "last_hour", "shop_config_id"], [
    [ 1, 1,  7, 24, 20001],
    [ 2, 1, 15, 24, 20002],
    [ 3, 1, 30, 24, 20004],
    [ 4, 3,  0, 48, 20003],
    [ 5, 4,  0, 48, 20005],
    [ 6, 2,  3, 24, 20006],
    [ 7, 1, 31, 24, 20007],
    [ 8, 2,  6, 24, 20008],
    [ 9, 2, 13, 24, 20009],
    [10, 2, 20, 24, 20010],
    [11, 2, 27, 24, 20011],
    [12, 2, 34, 24, 20012],
    [13, 1, 37, 72, 20013],
  ]),
  // every ten days from day 40 on, the same pack until it is bought
  ...series<PushFaceRow>(14, 40, id => ({ config_id: id, type: 2, arg: 10 * (id - 10), last_hour: 48, shop_config_id: 20014 })),
]);
