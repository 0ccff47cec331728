import { grid, keyed } from "../table.ts";

/** A level of the recruiting pool. It rises with the recruits made. */
export interface FollowerExtractRow {
  pool_level: number;
  /** Recruits that lead to the next level, 0 on the last one. */
  next_level: number;
  /** Chance of each quality from 2 to 6, in ten-thousandths. */
  weight1: number;
  weight2: number;
  weight3: number;
  weight4: number;
  weight5: number;
  /** Reward pool of each quality. */
  pool1: number;
  pool2: number;
  pool3: number;
  pool4: number;
  pool5: number;
}

export const st_follower_extract = keyed("pool_level", grid<FollowerExtractRow>()(
  ["pool_level", "next_level", "weight1", "weight2", "weight3", "weight4", "weight5",
   "pool1", "pool2", "pool3", "pool4", "pool5"], [
  [ 1,   20, 8900, 1000,  100,   0,   0, 21, 22, 23, 24, 25],
  [ 2,   40, 7800, 2000,  200,   0,   0, 21, 22, 23, 24, 25],
  [ 3,   80, 6680, 3000,  300,  20,   0, 21, 22, 23, 24, 25],
  [ 4,  160, 5550, 4000,  400,  50,   0, 21, 22, 23, 24, 25],
  [ 5,  320, 4900, 4500,  500, 100,   0, 21, 22, 23, 24, 25],
  [ 6,  640, 4245, 5000,  600, 150,   5, 21, 22, 23, 24, 25],
  [ 7, 1280, 4085, 5000,  700, 200,  15, 21, 22, 23, 24, 25],
  [ 8, 2560, 3920, 5000,  800, 250,  30, 21, 22, 23, 24, 25],
  [ 9, 3840, 3740, 5000,  900, 300,  60, 21, 22, 23, 24, 25],
  [10,    0, 3550, 5000, 1000, 350, 100, 21, 22, 23, 24, 25],
]));
