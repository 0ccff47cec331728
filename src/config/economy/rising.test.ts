import { expect, test } from "vitest";
import { group, whole } from "../accessors/group.ts";
import { st_skill_level } from "../battle/st_skill_level.ts";
import { st_active_heroXequip_bar } from "../events/st_active_heroXequip_bar.ts";
import { st_active_sevendays_bar } from "../events/st_active_sevendays_bar.ts";
import { st_active_skill_learn_bar } from "../events/st_active_skill_learn_bar.ts";
import { st_passport } from "../events/st_passport.ts";
import { st_permant_passport } from "../events/st_permant_passport.ts";
import { st_follower_level } from "../followers/st_follower_level.ts";
import { st_pet_level } from "../followers/st_pet_level.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { st_artifact_upgrade } from "../gear/st_artifact_upgrade.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";
import { st_player_level } from "../general/st_player_level.ts";
import { st_hero_level } from "../heroes/st_hero_level.ts";
import { st_wx_invite } from "../platform/st_wx_invite.ts";
import { st_wx_yxq_bar } from "../platform/st_wx_yxq_bar.ts";
import { st_dragon_battle } from "../seasonal/st_dragon_battle.ts";
import { st_dragon_body } from "../seasonal/st_dragon_body.ts";
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_element_effect } from "../seasonal/st_element_effect.ts";
import { st_element_rank } from "../seasonal/st_element_rank.ts";
import { st_infinity_battle_rank } from "../seasonal/st_infinity_battle_rank.ts";
import { st_infinity_battle_reward } from "../seasonal/st_infinity_battle_reward.ts";
import { st_cost_bonus } from "../shop/st_cost_bonus.ts";
import { st_recharge_bonus } from "../shop/st_recharge_bonus.ts";
import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";
import { st_epic_chapter } from "../stages/st_epic_chapter.ts";
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { type Goods, goods } from "./contents/goods.ts";
import { RewardType } from "./RewardType.ts";
import { st_mission } from "./st_mission.ts";
import { st_reward } from "./st_reward.ts";
import { worthOf } from "./worth.ts";

const rewards = group(st_reward, line => line.reward_id, whole);
const lines = (reward: number) => (reward ? rewards[reward] : []);
/** What a reward is worth in diamonds. */
const worth = (reward: number) =>
  lines(reward).reduce((sum, { type, prop_id, arg1, prob }) => {
    const value = worthOf(type === RewardType.PROP ? [prop_id, arg1] : [type, prop_id, arg1]);
    return sum + (value * prob) / 10000;
  }, 0);

type Columns<Row> = { [Column in keyof Row]: Row[Column] extends number ? Column : never }[keyof Row];
/** The numbers of a column, from row to row: one way for each value of `by`. */
const paths = <Row>(rows: readonly Row[], by: Columns<Row>, column: Columns<Row>) =>
  Object.values(
    group(
      rows,
      row => row[by] as number,
      row => row[column] as number,
    ),
  );
const columns = <Row>(rows: readonly Row[], ...names: Columns<Row>[]) =>
  names.map(name => rows.map(row => row[name] as number));
const worths = (ways: readonly number[][]) => ways.map(way => way.map(worth));

function expectToRise(ways: readonly number[][]) {
  for (const way of ways) {
    expect(way.length).toBeGreaterThan(1);
    expect(way.flatMap((step, i) => (step < way[i - 1] ? [`${i + 1}: ${step} after ${way[i - 1]}`] : []))).toEqual([]);
  }
}

const main = Object.values(st_main_chapter);
/** Great bosses pay a prize beside what every stage pays: they are measured by each other. */
const great = main.filter(({ config_id: id }) => id >= 1020 && id % 10 === 0);
const common = main.filter(row => !great.includes(row));
const chests = ["star_reward1", "star_reward2", "star_reward3"] as const;
const elite = Object.values(st_epic_chapter);
const leagues = Object.values(st_dragon_champion);
const places = ["reward12_15", "reward8_11", "reward4_7", "reward2_3", "reward1"] as const;
const lists = group(Object.values(st_mission), row => row.mission_class, whole);

test.each<[string, number[][]]>([
  ["main stages' chests", worths(columns(common, ...chests))],
  ["great bosses' chests", worths(columns(great, ...chests))],
  ["patrols", worths(columns(main, "minute_map_reward", "minute_equip_reward", "minute_follower_exp_reward"))],
  ["patrols' gold and experience", columns(main, "minute_gold", "minute_exp")],
  ["elite stages", worths(paths(elite, "col", "reward"))],
  ["the tiers of an elite stage", worths(paths(elite, "row", "reward"))],
  ["the gold mine", columns(Object.values(st_gold_dungeon), "gold_small", "gold_boss")],
  ["the diamond mine", columns(Object.values(st_diamond_dungeon), "first_diamond", "normal_diamond")],
  ["the abyss", worths(columns(st_tower_dungeon, "first_reward", "normal_reward"))],
  ["the element tower", worths(columns(Object.values(st_element_chapter), "reward"))],
  ["the element tower's ranking", worths(columns(Object.values(st_element_rank).reverse(), "reward"))],
  ["waves", worths(columns(st_infinity_battle_reward, "reward"))],
  ["the ranking of waves", worths(columns(st_infinity_battle_rank.toReversed(), "reward"))],
  ["dragon leagues", worths(columns(leagues, "reward_everyday", ...places))],
  ["places of a dragon's group", worths(leagues.map(league => places.map(place => league[place])))],
  ["lists of missions", worths([5, 7, 8, 9].flatMap(list => paths(lists[list], "mission_type", "reward")))],
  ["tickets bought", worths(paths(st_recharge_bonus, "bonus_type", "reward"))],
  ["tickets and diamonds spent", worths(paths(st_cost_bonus, "bonus_type", "reward"))],
  ["invited friends", worths(columns(Object.values(st_wx_invite), "reward"))],
])("%s: no step pays less than the one before it", (_, ways) => expectToRise(ways));

/** The last step of an artifact is free: it marks the highest level. */
const artifacts = st_artifact_upgrade.filter(({ need_gold }) => need_gold);

test.each<[string, number[][]]>([
  ["players", columns(st_player_level, "next_level_exp", "energy_max")],
  ["heroes", columns(st_hero_level, "next_level_gold", "next_level_item")],
  ["skills", columns(st_skill_level.slice(0, -1), "next_level_gold", "next_level_scroll")],
  ["equipment", columns(st_equip_level, "next_level_gold", "next_level_map")],
  ["artifacts", [paths(artifacts, "quality", "need_gold"), paths(artifacts, "quality", "need_chip")].flat()],
  ["followers", columns(Object.values(st_follower_level), "next_level_gold", "next_level_item")],
  ["pets", columns(Object.values(st_pet_level), "next_level_gold", "next_level_item")],
  ["the resonance", columns(Object.values(st_element_effect).slice(0, -1), "need_point")],
  ["dragons", columns(Object.values(st_dragon_battle), "hp_base")],
  ["a dragon's body", columns(st_dragon_body, "hp_multi")],
])("%s: no level asks for less than the one before it", (_, ways) => expectToRise(ways));

/** Those of the first season, after the hero that it begins with. */
const passport = Object.values(st_passport).filter(({ season_id, row_id }) => season_id === 1 && row_id > 1);

/** Here steps take turns, and every few of them there is something great. */
test.each<[string, number[][]]>([
  ["the seven days", columns(Object.values(st_active_sevendays_bar), "reward")],
  ["the skill event", paths(st_active_skill_learn_bar, "season_id", "reward")],
  ["the hero event", paths(Object.values(st_active_heroXequip_bar), "season_id", "reward")],
  ["the game club", columns(Object.values(st_wx_yxq_bar), "reward_id")],
  ["the season's passport", columns(passport, "free_reward", "small_reward", "big_reward")],
  ["the artifact passport", columns(Object.values(st_artifact_passport), "free_reward", "paid_reward")],
  ["funds for free", paths(st_permant_passport, "passport_id", "free_reward")],
  ["funds that were bought", paths(st_permant_passport, "passport_id", "paid_reward")],
])("%s: nothing comes in a smaller amount than before", (_, ways) => {
  const shrunk = ways.flatMap(way => {
    const least = new Map<string, number>();
    return way.flatMap(lines).filter(({ type, prop_id, arg1 }) => {
      const before = least.get(`${type} ${prop_id}`) ?? 0;
      least.set(`${type} ${prop_id}`, arg1);
      return arg1 < before;
    });
  });
  expect(shrunk).toEqual([]);
});

test("whoever buys the larger pack of a list doesn't pay more for each piece", () => {
  /** What a pack is bought for, in which list and with what. */
  const kindOf = ({ id, shop, cost, lines: [line] }: Goods) =>
    [shop || Math.floor(id / 1000), cost[0], ...line.slice(0, -1)].join(" ");
  const price = ({ cost, lines: [line] }: Goods) => cost[1] / line.at(-1)!;
  const said = (pack: Goods) => `${pack.id} ${pack.name} (${price(pack)} each)`;
  /** A bargain that is sold more seldom may be cheaper. */
  const times = ({ limit: [period, times] }: Goods) => (period ? times : Number.POSITIVE_INFINITY);
  const dearer = goods.flatMap(pack =>
    goods
      .filter(other => kindOf(other) === kindOf(pack) && other.cost[1] < pack.cost[1] && times(other) >= times(pack))
      .filter(other => price(other) < price(pack))
      .map(other => `${said(pack)}, the smaller ${said(other)}`),
  );
  expect(dearer).toEqual([]);
});
