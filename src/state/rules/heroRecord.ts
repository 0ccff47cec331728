import type { HeroRecord } from "../../battle/sim/BattleInput.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { artifactBonus } from "./artifacts.ts";
import { equipmentBonus } from "./equipment.ts";
import { followerBonus } from "./followers.ts";
import { heroAttributes, heroBonus, heroSkill } from "./heroes.ts";
import { isCardActive } from "./monthCards.ts";
import { petBonus } from "./pets.ts";

/**
 * The hero with whom a player goes into a battle. Client and server both build it, each from its own copy of the
 * player: it must come out the same to the last entry, the order of the lists included.
 */
export function heroRecord(player: SPlayerInfo): HeroRecord {
  const equipment = equipmentBonus(player);
  const artifacts = artifactBonus(player);
  const followers = followerBonus(player);
  const pets = petBonus(player);
  const bonuses = [equipment.attr, artifacts.attr, heroBonus(player), followers.attrs, pets.attr];
  const attrs = heroAttributes.map(id => {
    const { start_value, min_value, max_value } = StaticHeroPropertyProxy.getPropertyById(id);
    const value = bonuses.reduce((sum, bonus) => sum + (bonus[id] ?? 0), start_value);
    return Math.min(Math.max(value, min_value), max_value);
  });
  const defaultSkill = equipment.startSkill || constant("default_start_skill");
  const skills = Object.values(player.skills);
  return {
    defaultSkill,
    inheritCards: [],
    skillLevels: {
      [defaultSkill]: { level: 1, isWish: false }, // a staff brings its spell along, learnt or not
      ...Object.fromEntries(skills.map(({ skillId, level, wish }) => [skillId, { level, isWish: wish > 0 }])),
    },
    attrs,
    roleSkills: heroSkill(player),
    initCardCount: equipment.initCardCount,
    addCardPool: [...equipment.addCardPool, ...artifacts.addCardPool],
    addLearnCards: equipment.addLearnCards,
    passiveSkills: [equipment, artifacts, followers, pets].flatMap(bonus => bonus.passiveSkills),
    bossCard: isCardActive(player, MonthCard.PERMANENT) ? 2 : 1,
    hp: 0,
    pet: pets.pet,
  };
}

/** The one number that tells players how strong they are. */
export function combatPower({ attrs }: HeroRecord) {
  const power = [0, 0, 0];
  for (const [i, id] of heroAttributes.entries()) {
    const { battle_power_type, battle_power, start_value } = StaticHeroPropertyProxy.getPropertyById(id);
    power[battle_power_type] += (attrs[i] - start_value) * battle_power;
  }
  const [, base, percent] = power;
  return Math.floor((Math.max(base, 1) * Math.max(percent, 100)) / 100);
}
