import { RewardType } from "./RewardType.ts";

/** One option of a choice box: the player picks one for every box opened. */
export interface RewardChoiceRow {
  /** The box, a prop. */
  config_id: number;
  /** Place in the set from 1, by which a pick is sent. */
  order: number;
  type: RewardType;
  prop_id: number;
  /** Amount, or the grade of a piece of equipment. */
  arg1: number;
}

const { PROP, FOLLOWER, EQUIP, HERO_SHARD, PET } = RewardType;

type Option = readonly [prop_id: number, arg1: number];

const set = (config_id: number, type: RewardType, options: readonly Option[]): RewardChoiceRow[] =>
  options.map(([prop_id, arg1], i) => ({ config_id, order: i + 1, type, prop_id, arg1 }));

const each = (ids: readonly number[], arg1: number) => ids.map((id): Option => [id, arg1]);

const VOID_SET = [47, 48, 49, 50, 51, 52];

export const st_reward_choice: RewardChoiceRow[] = [
  set(2001, EQUIP, each(VOID_SET, 4)),
  set(2002, EQUIP, each(VOID_SET, 7)),
  set(2003, EQUIP, each(VOID_SET, 11)),
  set(2004, HERO_SHARD, each([6004, 6005, 6006, 6007, 6008], 50)),
  set(2005, FOLLOWER, each([7041, 7042, 7043, 7044, 7045, 7046, 7047, 7048, 7049, 7050], 1)),
  set(2006, PROP, [[114, 10], [120, 300], [121, 10]]),
  set(2007, PROP, [[112, 2500], [115, 5], [125, 5]]),
  set(2008, PET, each([9005, 9015, 9025, 9035, 9045], 1)),
].flat();
