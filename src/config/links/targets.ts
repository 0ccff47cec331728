import { st_buff } from "../battle/st_buff.ts";
import { st_hero_property } from "../battle/st_hero_property.ts";
import { st_monster_group } from "../battle/st_monster_group.ts";
import { st_passive_skill } from "../battle/st_passive_skill.ts";
import { st_skill } from "../battle/st_skill.ts";
import { st_skill_card } from "../battle/st_skill_card.ts";
import { RewardType } from "../economy/RewardType.ts";
import { st_mission } from "../economy/st_mission.ts";
import { st_reward } from "../economy/st_reward.ts";
import { st_reward_pool } from "../economy/st_reward_pool.ts";
import { st_shop } from "../economy/st_shop.ts";
import { st_follower } from "../followers/st_follower.ts";
import { st_pet } from "../followers/st_pet.ts";
import { st_artifact } from "../gear/st_artifact.ts";
import { st_equip } from "../gear/st_equip.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { st_prop } from "../general/st_prop.ts";
import { st_unlock } from "../general/st_unlock.ts";
import { st_hero } from "../heroes/st_hero.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { among } from "./link.ts";

export const stage = among("st_main_chapter", Object.keys(st_main_chapter));
export const monsterGroup = among("st_monster_group", Object.keys(st_monster_group));
export const buff = among("st_buff", Object.keys(st_buff));
export const skill = among("st_skill", Object.keys(st_skill));
export const passive = among("st_passive_skill", Object.keys(st_passive_skill));
export const attribute = among("st_hero_property", Object.keys(st_hero_property));
export const reward = among(
  "st_reward",
  st_reward.map(row => row.reward_id),
);
export const rewardPool = among(
  "st_reward_pool",
  st_reward_pool.map(row => row.reward_id),
);
export const prop = among("st_prop", Object.keys(st_prop));
export const mission = among("st_mission", Object.keys(st_mission));
export const goods = among("st_shop", Object.keys(st_shop));
export const feature = among("st_unlock", Object.keys(st_unlock));
export const hero = among("st_hero", Object.keys(st_hero));
export const follower = among("st_follower", Object.keys(st_follower));

const cards = Object.values(st_skill_card);
/** One level of a card, with seven digits. */
export const cardLevel = among(
  "st_skill_card",
  cards.map(row => row.config_id),
);
/** A card by its number, with six digits. */
export const card = among(
  "st_skill_card (card_id)",
  cards.map(row => row.card_id),
);

/** Every `[#N]` in a text names a card, by its number or by one of its levels. */
export const cardsInText = (text: string) =>
  [...text.matchAll(/\[#(\d+)\]/g)]
    .map(([, id]) => (id.length === 6 ? card(Number(id)) : cardLevel(Number(id))))
    .find(Boolean);

const rewards = {
  [RewardType.PROP]: prop,
  [RewardType.FOLLOWER]: follower,
  [RewardType.EQUIP]: among("st_equip", Object.keys(st_equip)),
  [RewardType.HERO_SHARD]: hero,
  [RewardType.FOLLOWER_SHARD]: follower,
  [RewardType.ARTIFACT]: among("st_artifact", Object.keys(st_artifact)),
  [RewardType.ARTIFACT_CHIP]: among("st_artifact", Object.keys(st_artifact)),
  [RewardType.PET]: among("st_pet", Object.keys(st_pet)),
};

const grade = among(
  "st_equip_grade",
  st_equip_grade.map(row => row.equip_grade),
);

/** The three columns that hand something out: its kind, its id, and how many of it or the grade of the equipment. */
export const loot = (kind: string, id: string, amount: string) => ({
  [kind]: (type: RewardType) => (type in rewards ? undefined : `${type} is no kind of reward`),
  [id]: (id: number, row: Record<string, RewardType>) => rewards[row[kind]]?.(id),
  [amount]: (n: number, row: Record<string, RewardType>) =>
    row[kind] === RewardType.EQUIP ? grade(n) : n > 0 ? undefined : "nothing is handed out",
});
