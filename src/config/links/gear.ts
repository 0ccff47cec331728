import { st_artifact } from "../gear/st_artifact.ts";
import { st_artifact_effect } from "../gear/st_artifact_effect.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { type EquipRow, st_equip } from "../gear/st_equip.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { among, type Check, links, orNone } from "./link.ts";
import { attribute, card, cardsInText, loot, passive, prop, reward, rewardPool, skill } from "./targets.ts";

/** What the argument of an equipment line names depends on the line's code. */
const line = (
  code: `quality_skill${2 | 3 | 4 | 5 | 6 | 7}` | `quality_skill_red${1 | 2 | 3}`,
): Check<number, EquipRow> => {
  return (arg, row) => {
    if (row[code] === 3 || row[code] === 5) return card(arg);
    if (row[code] === 7) return passive(arg);
    return row[code] > 100 ? attribute(row[code]) : undefined;
  };
};

export const gearLinks = [
  links("st_equip", st_equip, {
    start_skill: orNone(skill),
    quality_skill_arg2: line("quality_skill2"),
    quality_skill_arg3: line("quality_skill3"),
    quality_skill_arg4: line("quality_skill4"),
    quality_skill_arg5: line("quality_skill5"),
    quality_skill_arg6: line("quality_skill6"),
    quality_skill_arg7: line("quality_skill7"),
    quality_skill_arg_red1: line("quality_skill_red1"),
    quality_skill_arg_red2: line("quality_skill_red2"),
    quality_skill_arg_red3: line("quality_skill_red3"),
    quality_skill_desc4: cardsInText,
    quality_skill_desc6: cardsInText,
  }),
  links("st_equip_grade", st_equip_grade, { property_type: attribute }),
  links("st_artifact_effect", st_artifact_effect, {
    artifact_id: among("st_artifact", Object.keys(st_artifact)),
    arg1: (id, { effect }) => [passive, card, attribute][effect - 1](id),
    desc: cardsInText,
  }),
  links("st_artifact_extract", st_artifact_extract, {
    reward_pool: rewardPool,
    need_item_id: prop,
    guarantee_item_id: (id, row) => loot(row.guarantee_item_type, id, row.guarantee_item_num),
  }),
  links("st_artifact_passport", st_artifact_passport, { free_reward: reward, paid_reward: reward }),
];
