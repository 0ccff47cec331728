/*
 * Declares what the cells of the equipment and artifact tables name. Equipment repeats the same
 * three columns for each of its quality lines, so `line` builds their checks from the ending of
 * the column names and the table merges them into one object. Artifact effects use `by`, since
 * there the code stands in a single column.
 */
import { st_artifact } from "../gear/st_artifact.ts";
import { st_artifact_effect } from "../gear/st_artifact_effect.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { type EquipRow, st_equip } from "../gear/st_equip.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { among, by, links, orNone } from "./link.ts";
import { attribute, card, cardsInText, loot, passive, prop, reward, rewardPool, skill } from "./targets.ts";

/** The columns of a line end alike. A code above 100 is an attribute, and some codes name something in their argument. */
const line = (end: 2 | 3 | 4 | 5 | 6 | 7 | "_red1" | "_red2" | "_red3") => ({
  // The ending completes the column name: "_red1" gives `quality_skill_red1`. Codes up to 100
  // aren't attributes and pass here.
  [`quality_skill${end}`]: (code: number) => (code > 100 ? attribute(code) : undefined),
  [`quality_skill_arg${end}`]: (arg: number, row: EquipRow) => {
    // The argument is read by the code of the same line. Under 3 or 5 it must be a card, under 7 a
    // passive; under other codes it goes unchecked.
    const code = row[`quality_skill${end}`];
    if (code === 3 || code === 5) return card(arg);
    return code === 7 ? passive(arg) : undefined;
  },
  [`quality_skill_desc${end}`]: cardsInText,
});

/**
 * `Object.assign` merges the nine sets of three columns into one. The endings differ, so no set
 * overwrites another.
 */
export const gearLinks = [
  links("st_equip", st_equip, {
    start_skill: orNone(skill),
    ...Object.assign({}, ...([2, 3, 4, 5, 6, 7, "_red1", "_red2", "_red3"] as const).map(line)),
  }),
  links("st_equip_grade", st_equip_grade, { property_type: attribute }),
  links("st_artifact_effect", st_artifact_effect, {
    artifact_id: among("st_artifact", Object.keys(st_artifact)),
    arg1: by("effect", { 1: passive, 2: card, 3: attribute }),
    desc: cardsInText,
  }),
  links("st_artifact_extract", st_artifact_extract, {
    reward_pool: rewardPool,
    need_item_id: prop,
    ...loot("guarantee_item_type", "guarantee_item_id", "guarantee_item_num"),
  }),
  links("st_artifact_passport", st_artifact_passport, { free_reward: reward, paid_reward: reward }),
];
