export type FriendshipLevel = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10;

/** Five followers of one kind and quality who strengthen the hero together. */
export interface FollowerFriendshipRow
  extends Record<`follower_id${1 | 2 | 3 | 4 | 5}` | `property_num${FriendshipLevel}`, number> {
  /** Its place. Players keep their bonds by it: new ones go to the end. */
  config_id: number;
  name: string;
  /** Attribute of the hero. `property_num` holds the whole bonus of each level. */
  property_type: number;
}

type Growth = (level: number) => number;

const rising = (base: number): Growth => level => base * level * (level + 1) / 2;
const steady = (step: number): Growth => level => step * level;

const bonds: readonly (readonly [name: string, first: number, property: number, bonus: Growth])[] = [
  ["见习射手", 7001, 101, rising(20)],
  ["见习巫师", 7006, 103, rising(4)],
  ["正职射手", 7011, 102, rising(12)],
  ["正职巫师", 7016, 106, steady(10)],
  ["精英射手", 7021, 104, steady(10)],
  ["精英巫师", 7026, 105, steady(20)],
  ["皇家射手", 7031, 118, steady(20)],
  ["皇家巫师", 7036, 118, steady(20)],
  ["宗师射手", 7041, 114, steady(20)],
  ["宗师巫师", 7046, 115, steady(20)],
];

export const st_follower_friendship = bonds.map(([name, first, property_type, bonus], i) => {
  const row = { config_id: i + 1, name, property_type } as FollowerFriendshipRow;
  for (const n of [1, 2, 3, 4, 5] as const) row[`follower_id${n}`] = first + n - 1;
  for (const n of [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const) row[`property_num${n}`] = bonus(n);
  return row;
});
