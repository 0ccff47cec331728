/** What a reward line, a pool entry or a choice hands out; says in which table its id stands. */
export enum RewardType {
  PROP = 1,
  FOLLOWER = 2,
  /** One piece: the line's amount is its grade. */
  EQUIP = 3,
  HERO_SHARD = 4,
  FOLLOWER_SHARD = 5,
  ARTIFACT = 6,
  ARTIFACT_CHIP = 7,
  PET = 8,
}
