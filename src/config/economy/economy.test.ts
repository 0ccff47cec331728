import { expect, test } from "vitest";
import { group, whole } from "../accessors/group.ts";
import { st_passport } from "../events/st_passport.ts";
import { st_permant_passport } from "../events/st_permant_passport.ts";
import { st_permant_passport_type } from "../events/st_permant_passport_type.ts";
import { st_sign_passport } from "../events/st_sign_passport.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { Prop } from "../general/Prop.ts";
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";
import { st_epic_chapter } from "../stages/st_epic_chapter.ts";
import { RewardType } from "./RewardType.ts";
import { type Line, reward } from "./reward.ts";
import { st_mission } from "./st_mission.ts";
import { st_reward } from "./st_reward.ts";
import { st_reward_pool } from "./st_reward_pool.ts";
import { st_shop } from "./st_shop.ts";
import { worthOf } from "./worth.ts";

const rewards = group(st_reward, line => line.reward_id, whole);
const lines = (reward: number) => rewards[reward].map(({ type, prop_id, arg1 }) => [type, prop_id, arg1]);
const goods = Object.values(st_shop);
const missions = Object.values(st_mission);

test("a reward's lines stand as they are written: items by their number, everything else with its type", () => {
  const rows = reward(7, [Prop.DIAMOND, 500], [RewardType.EQUIP, 3, 7]);
  expect(rows).toMatchObject([
    { reward_id: 7, type: RewardType.PROP, prop_id: Prop.DIAMOND, arg1: 500 },
    { reward_id: 7, type: RewardType.EQUIP, prop_id: 3, arg1: 7 },
  ]);
});

test("the lines of a reward and the entries of a pool stand together", () => {
  for (const rows of [st_reward, st_reward_pool]) {
    const blocks = rows.filter((row, i) => row.reward_id !== rows[i - 1]?.reward_id);
    expect(blocks).toHaveLength(new Set(rows.map(row => row.reward_id)).size);
  }
});

test("no reward shows one thing in two amounts", () => {
  const twice = Object.keys(rewards).filter(id => {
    const things = lines(Number(id)).map(([type, prop_id]) => `${type}:${prop_id}`);
    return new Set(things).size < things.length;
  });
  expect(twice).toEqual([]);
});

/** Screens have room for so many lines, or show that many. */
test.each<[string, number[], number, number]>([
  ["season passport", Object.values(st_passport).flatMap(r => [r.free_reward, r.small_reward, r.big_reward]), 1, 1],
  ["sign passport", Object.values(st_sign_passport).flatMap(r => [r.free_reward, r.paid_reward]), 1, 1],
  ["funds", st_permant_passport.flatMap(r => [r.free_reward, r.paid_reward]), 1, 1],
  ["artifact passport", Object.values(st_artifact_passport).flatMap(r => [r.free_reward, r.paid_reward]), 1, 1],
  ["elite stages", Object.values(st_epic_chapter).map(r => r.reward), 2, 2],
  ["places in the dragon raid", Object.values(st_dragon_champion).flatMap(r => [r.reward1, r.reward12_15]), 2, 2],
  ["element shops", goods.filter(g => g.shop_id === 16 || g.shop_id === 17).map(g => g.get_reward), 1, 3],
  ["events and seasons", missions.filter(m => m.mission_class !== 1).map(m => m.reward), 1, 3],
])("%s: as many lines as the screen shows", (_, ids, least, most) => {
  for (const id of ids) {
    expect(rewards[id].length, `reward ${id}`).toBeGreaterThanOrEqual(least);
    expect(rewards[id].length, `reward ${id}`).toBeLessThanOrEqual(most);
  }
});

test("a fund's paid steps are worth what it promises", () => {
  for (const { passport_id, price, multi, desc } of Object.values(st_permant_passport_type)) {
    const steps = st_permant_passport.filter(step => step.passport_id === passport_id);
    const worth = steps.reduce((sum, step) => {
      const [type, id, amount] = lines(step.paid_reward)[0];
      return sum + worthOf(type === RewardType.PROP ? [id, amount] : ([type, id, amount] as Line));
    }, 0);
    // amounts are rounded to look well
    expect(worth, `${desc} ${passport_id}`).toBeGreaterThan((0.97 * price * multi) / 100);
  }
});

test("chapter gifts stand in the order of their stages", () => {
  const stages = goods.filter(g => g.shop_id === 4).map(g => g.buy_arg);
  expect(stages).toEqual([...stages].sort((a, b) => a - b));
});

test("free goods cost nothing in either column, and free packs can be had at least once", () => {
  for (const { config_id, cost_item_id, cost_num, limit, limit_arg } of goods) {
    expect(cost_item_id === 0, `goods ${config_id}`).toBe(cost_num === 0);
    if (cost_item_id === 0) expect(limit && limit_arg, `goods ${config_id}`).toBeGreaterThan(0);
  }
});

test("the main line's widget can draw every reward by the number of its first line", () => {
  for (const { config_id, mission_class, reward } of missions) {
    if (mission_class !== 1) continue;
    const [type, id] = lines(reward)[0];
    expect([RewardType.PROP, RewardType.EQUIP, RewardType.HERO_SHARD], `mission ${config_id}`).toContain(type);
    expect([Prop.RANDOM_ORANGE_VOID, 3001], `mission ${config_id}`).not.toContain(id);
  }
});

test("the first mission brings a piece of equipment and what its first level costs", () => {
  const held = lines(50001);
  expect(held[0][0]).toBe(RewardType.EQUIP);
  expect(held).toContainEqual([RewardType.PROP, Prop.STAFF_STONE, expect.toSatisfy((n: number) => n >= 1)]);
  expect(held).toContainEqual([RewardType.PROP, Prop.GOLD, expect.toSatisfy((n: number) => n >= 1000)]);
});
