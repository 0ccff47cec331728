import { StaticSkillBookProxy } from "../config/accessors/StaticSkillBookProxy.ts";
import { StaticSkillUnionProxy } from "../config/accessors/StaticSkillUnionProxy.ts";
import type { SkillRow } from "../config/battle/st_skill.ts";
import { Prop } from "../config/general/Prop.ts";
import { CData } from "./CData.ts";
import { reached } from "./rules/bonus.ts";
import { levelInReach, purse, skillLadder } from "./rules/growth.ts";
import { itemCount } from "./rules/items.ts";
import { resonance } from "./rules/skills.ts";

/** The lines of a skill's description. */
enum Line {
  DAMAGE = 0,
  TIMES = 1,
  INTERVAL = 2,
  AREA = 3,
  COOLDOWN = 4,
}

const SHORTER_COOLDOWN = 1;

/** At most two decimals, the last one rounded up from 5. */
const decimals = (value: number) => String(Math.round(Number((100 * value).toPrecision(12))) / 100);

/** The player's skills. */
export class SkillHelper {
  static getResonanceLv() {
    return resonance(CData.playerInfo).length;
  }

  /** How many skills can be wished for. */
  static getWishLv() {
    const steps = StaticSkillUnionProxy.getWishLv().map(i => StaticSkillUnionProxy.getDataById(i));
    return resonance(CData.playerInfo, steps).length;
  }

  static isCanLvUp(skill: number, useBooks = true) {
    const owned = CData.playerInfo.skills[skill];
    if (!owned) return false;
    const ladder = skillLadder(skill);
    const { gold, items } = purse(CData.playerInfo, ladder);
    const books = useBooks ? itemCount(CData.playerInfo, Prop.ANY_BOOK) : 0;
    return levelInReach(ladder, owned.level, { gold, items: items + books }) > owned.level;
  }

  static hasSkillUp() {
    return Object.values(CData.playerInfo.skills).some(({ skillId }) => SkillHelper.isCanLvUp(skillId, false));
  }

  /** One line of a skill's description. `books` are the places of its rows in the skill book. */
  static showAttr(line: Line, level: number, skill: SkillRow, books: readonly number[] = [], factor = 1) {
    switch (line) {
      case Line.DAMAGE: {
        const rate = skill.base_damage_rate + (level - 1) * skill.level_damage_rate;
        return { isShow: true, value: `${decimals((rate * factor) / 10)}%` };
      }
      case Line.TIMES:
        return { isShow: skill.show_times === 1, value: decimals(skill.times * factor) };
      case Line.INTERVAL:
        return { isShow: skill.show_interval === 1, value: `${decimals((skill.interval * factor) / 1000)}s` };
      case Line.AREA:
        return { isShow: skill.show_explode_area === 1, value: decimals(skill.explode_area * factor) };
      case Line.COOLDOWN: {
        const rows = books
          .map(i => StaticSkillBookProxy.getSkillBookById(i))
          .filter(b => b.effect === SHORTER_COOLDOWN);
        const cut = reached(rows, row => row.level <= level).reduce((sum, row) => sum + row.effect_arg1, 0);
        return { isShow: true, value: `${decimals((skill.cooldown * (100 - cut) * factor) / 100000)}s` };
      }
      default:
        return { isShow: false, value: "0" };
    }
  }
}
