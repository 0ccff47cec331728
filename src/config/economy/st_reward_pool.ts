import { RewardType } from "./RewardType.ts";

const { PROP, FOLLOWER, EQUIP, HERO_SHARD, ARTIFACT, ARTIFACT_CHIP, PET } = RewardType;

/** One entry of a pool that the server draws from. Its chance is its weight among the weights of its pool. */
export interface RewardPoolRow {
  reward_id: number;
  type: RewardType;
  prop_id: number;
  /** Amount, or the grade of a piece of equipment. */
  arg1: number;
  arg2: number;
  weight: number;
}

type Entry = readonly [type: RewardType, prop_id: number, arg1: number, weight: number];

/** Ids from the first to the last. */
const ids = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

const each = (type: RewardType, of: readonly number[], arg1: number, weight: number) =>
  of.map((id): Entry => [type, id, arg1, weight]);

const PLAIN_SETS = ids(1, 18);
const VOID_SET = ids(47, 52);
const UPGRADE_STONES = ids(106, 111);

/** The five kinds of pet in one colour. */
const pets = (colour: number, arg1 = 1) => each(PET, [0, 1, 2, 3, 4].map(kind => 9000 + 10 * kind + colour), arg1, 1000);

const pool = (reward_id: number, ...entries: Entry[][]): RewardPoolRow[] =>
  entries.flat().map(([type, prop_id, arg1, weight]) => ({ reward_id, type, prop_id, arg1, arg2: 0, weight }));

export const st_reward_pool: RewardPoolRow[] = [
  // equipment draws: the plain sets by grade, then the S sets
  pool(1, each(EQUIP, PLAIN_SETS, 1, 190)),
  pool(2, each(EQUIP, PLAIN_SETS, 2, 190)),
  pool(3, each(EQUIP, PLAIN_SETS, 3, 190)),
  pool(4, each(EQUIP, PLAIN_SETS, 4, 190)),
  pool(5, each(EQUIP, ids(19, 24), 4, 190)),
  pool(6, each(EQUIP, ids(25, 30), 4, 190)),
  pool(7, each(EQUIP, ids(31, 36), 4, 190)),
  pool(8, each(EQUIP, ids(19, 36), 4, 190)),
  // follower draws, by quality
  pool(21, each(FOLLOWER, ids(7001, 7010), 1, 10)),
  pool(22, each(FOLLOWER, ids(7011, 7020), 1, 10)),
  pool(23, each(FOLLOWER, ids(7021, 7030), 1, 10)),
  pool(24, each(FOLLOWER, ids(7031, 7040), 1, 10)),
  pool(25, each(FOLLOWER, ids(7041, 7050), 1, 10)),
  // random boxes: the pool is named as the box
  pool(102, each(PROP, UPGRADE_STONES, 1, 100)),
  pool(103,
    each(EQUIP, PLAIN_SETS, 1, 190), each(EQUIP, PLAIN_SETS, 2, 50), each(EQUIP, PLAIN_SETS, 3, 20),
    each(EQUIP, VOID_SET, 4, 10), each(EQUIP, VOID_SET, 7, 1)),
  pool(119, [
    [PROP, 2,   200,  100],
    [PROP, 2,   300, 1000],
    [PROP, 2,   500, 2000],
    [PROP, 2,   600, 1000],
    [PROP, 2,  1000, 1000],
    [PROP, 2,  2000,  200],
    [PROP, 2, 20000,   10],
  ]),
  pool(122, each(ARTIFACT, ids(8009, 8024), 1, 1000)),
  pool(123, each(EQUIP, VOID_SET, 4, 1000)),
  pool(124, each(EQUIP, VOID_SET, 7, 1000)),
  pool(134, pets(4, 7)),
  pool(135, pets(5, 7)),
  pool(1000, each(PROP, ids(1001, 1015), 1, 100)),
  // event draws: hero seasons, then equipment seasons
  pool(10001, [
    [PROP,          2, 20000,   10],
    [PROP,        105,     2,  100],
    [HERO_SHARD, 6002,     5,  380],
    [HERO_SHARD, 6001,     5,  600],
    [PROP,        112,  2000,  200],
    [PROP,        112,   400, 2000],
    [PROP,          2,   150, 1600],
    [PROP,          2,    50, 2000],
    [PROP,        104,     2, 3000],
  ]),
  pool(10002, each(EQUIP, ids(40, 44), 4, 20), [
    [PROP, 2,   150, 1600],
    [PROP, 1, 50000, 1000],
    [PROP, 2,    50, 2000],
    [PROP, 1, 20000, 1400],
  ], each(PROP, UPGRADE_STONES, 5, 600)),
  // artifact draw: its rate list groups entries by weight, so the six weights stay apart
  pool(11001,
    each(ARTIFACT, ids(8001, 8004), 1, 900), each(ARTIFACT, ids(8005, 8008), 1, 400),
    each(ARTIFACT_CHIP, ids(8001, 8004), 2, 9000), each(ARTIFACT_CHIP, ids(8005, 8008), 2, 1800),
    each(ARTIFACT_CHIP, ids(8009, 8024), 2, 200), each(ARTIFACT, ids(8009, 8024), 1, 50)),
  // pets hatched from the four eggs
  pool(12001, pets(1)),
  pool(12002, pets(1), pets(2)),
  pool(12003, pets(2), pets(3)),
  pool(12004, pets(3), pets(4)),
].flat();
