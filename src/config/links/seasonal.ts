/*
 * Declares what the cells of the dragon, element tower and infinity mode tables name: stages,
 * monster groups, buffs, cards and rewards. Nearly all columns have one fixed lookup. The element
 * effects differ, as their first argument depends on a code and their second must agree with the
 * passive that the first one names.
 */
import { st_passive_skill } from "../battle/st_passive_skill.ts";
import { st_active_dragoncave } from "../seasonal/st_active_dragoncave.ts";
import { st_active_dragoncave_card } from "../seasonal/st_active_dragoncave_card.ts";
import { st_dragon_battle } from "../seasonal/st_dragon_battle.ts";
import { st_dragon_buff } from "../seasonal/st_dragon_buff.ts";
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_element_effect } from "../seasonal/st_element_effect.ts";
import { st_element_rank } from "../seasonal/st_element_rank.ts";
import { st_infinity_battle_card } from "../seasonal/st_infinity_battle_card.ts";
import { st_infinity_battle_rank } from "../seasonal/st_infinity_battle_rank.ts";
import { st_infinity_battle_reward } from "../seasonal/st_infinity_battle_reward.ts";
import { among, by, links, orNone } from "./link.ts";
import { attribute, buff, cardLevel, monsterGroup, passive, reward, stage } from "./targets.ts";

/**
 * Where `orNone` is used, 0 means that the place is empty, as for the second and third buff of an
 * element chapter; the first buff there goes to `buff` without that exception. A dragon cave card
 * may name another card of its own table in `pre_card`, or 0 for none.
 */
export const seasonalLinks = [
  links("st_dragon_battle", st_dragon_battle, { main_chapter: stage }),
  links("st_dragon_buff", st_dragon_buff, { buff1: buff, buff2: buff, buff3: buff }),
  links("st_dragon_champion", st_dragon_champion, {
    reward1: reward,
    reward2_3: reward,
    reward4_7: reward,
    reward8_11: reward,
    reward12_15: reward,
    reward_everyday: reward,
  }),
  links("st_element_chapter", st_element_chapter, {
    monster_group: monsterGroup,
    reward,
    monster_buff1: buff,
    monster_buff2: orNone(buff),
    monster_buff3: orNone(buff),
  }),
  links("st_element_effect", st_element_effect, {
    arg1: by("effect", { 1: attribute, 2: passive }),
    // Under effect 2, `arg2` must repeat the effect of the passive in `arg1`. If passive 12 has
    // effect 3, a row with `arg1` 12 needs 3 here, and 4 is told as a fault. A passive that
    // doesn't exist gives undefined, which differs from any number, so it is told here too. Under
    // other effects this column goes unchecked.
    arg2: (family, { effect, arg1 }) =>
      effect === 2 && st_passive_skill[arg1]?.effect !== family
        ? `${arg1} has another effect than ${family}`
        : undefined,
  }),
  links("st_element_rank", st_element_rank, { reward }),
  links("st_infinity_battle_card", st_infinity_battle_card, { config_id: cardLevel }),
  links("st_infinity_battle_reward", st_infinity_battle_reward, { reward }),
  links("st_infinity_battle_rank", st_infinity_battle_rank, { reward }),
  links("st_active_dragoncave_card", st_active_dragoncave_card, {
    pre_card: orNone(among("st_active_dragoncave_card", Object.keys(st_active_dragoncave_card))),
    arg1: orNone(
      among(
        "st_active_dragoncave",
        st_active_dragoncave.map(row => row.config_id),
      ),
    ),
  }),
];
