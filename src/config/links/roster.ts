/*
 * Declares what the cells of the hero, skill book, follower and pet tables name. Most columns go
 * straight to a shared lookup from targets.ts. Effects and passives pick theirs by a code in the
 * same row, and there `by` reports a code that isn't listed. Texts that mention cards are checked
 * as well, through `cardsInText`.
 */
import { st_follower } from "../followers/st_follower.ts";
import { st_follower_card } from "../followers/st_follower_card.ts";
import { st_follower_extract } from "../followers/st_follower_extract.ts";
import { st_follower_friendship } from "../followers/st_follower_friendship.ts";
import { st_follower_passive } from "../followers/st_follower_passive.ts";
import { st_pet } from "../followers/st_pet.ts";
import { st_pet_card } from "../followers/st_pet_card.ts";
import { st_pet_combine } from "../followers/st_pet_combine.ts";
import { st_pet_passive } from "../followers/st_pet_passive.ts";
import { st_hero } from "../heroes/st_hero.ts";
import { st_hero_level_effect } from "../heroes/st_hero_level_effect.ts";
import { st_skill_book } from "../heroes/st_skill_book.ts";
import { among, by, links, orNone, plain } from "./link.ts";
import {
  attribute,
  card,
  cardLevel,
  cardsInText,
  follower,
  hero,
  passive,
  prop,
  rewardPool,
  skill,
} from "./targets.ts";

/**
 * Pets name a passive by its `passive_id`, not by the key of a row. Several rows may carry the
 * same id, one for each pet level it needs, and the set folds them into one. 0 leaves the place
 * empty, for main and assist effects alike.
 */
const petPassive = orNone(
  among(
    "st_pet_passive",
    st_pet_passive.map(row => row.passive_id),
  ),
);

/**
 * Some ids serve two tables: a hero's `config_id` must also be a skill, and so must the
 * `follower_id` of a follower's card. The skill book shows why its argument needs `by`: at level
 * 15 effect 1 holds 5, a percentage that names nothing, while skill 1001 at level 5 has effect 2
 * and 100102, which must be a card. The text of that row mentions 1001021 and 1001022, and `desc`
 * is checked for these. A new effect code needs an entry here, even if it is `plain`.
 */
export const rosterLinks = [
  links("st_hero", st_hero, {
    config_id: skill,
    skill_card2: card,
    skill_card3: card,
    skill_card4: card,
    skill_card5: card,
    skill_card6: card,
    skill_card7: card,
    skill_card8: card,
    skill_card9: card,
    skill_card10: card,
  }),
  links("st_hero_level_effect", st_hero_level_effect, {
    hero_id: hero,
    arg1: by("effect", { 1: attribute, 2: attribute, 3: plain }),
  }),
  links("st_skill_book", st_skill_book, {
    skill_id: skill,
    effect_arg1: by("effect", { 1: plain, 2: card, 3: card }),
    desc: cardsInText,
  }),
  links("st_follower", st_follower, {
    icon_id: among(
      "st_follower_card",
      st_follower_card.map(row => row.follower_id),
    ),
    skill,
    prop_type: attribute,
  }),
  links("st_follower_card", st_follower_card, { follower_id: skill, skill_card: cardLevel }),
  links("st_follower_passive", st_follower_passive, {
    arg1: by("type", { 1: attribute, 2: passive }),
  }),
  links("st_follower_friendship", st_follower_friendship, {
    follower_id1: follower,
    follower_id2: follower,
    follower_id3: follower,
    follower_id4: follower,
    follower_id5: follower,
    property_type: attribute,
  }),
  links("st_follower_extract", st_follower_extract, {
    pool1: rewardPool,
    pool2: rewardPool,
    pool3: rewardPool,
    pool4: rewardPool,
    pool5: rewardPool,
  }),
  links("st_pet", st_pet, {
    skill: orNone(skill),
    main_effect1: petPassive,
    main_effect2: petPassive,
    main_effect3: petPassive,
    assist1: petPassive,
    assist2: petPassive,
    assist3: petPassive,
    assist4: petPassive,
  }),
  links("st_pet_card", st_pet_card, { pet_skill_id: skill, skill_card: cardLevel }),
  links("st_pet_passive", st_pet_passive, {
    arg1: by("effect", { 1: attribute, 2: passive }),
  }),
  links("st_pet_combine", st_pet_combine, { fail_item: prop }),
];
