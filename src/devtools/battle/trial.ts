import type { BattleInput } from "../../battle/sim/BattleInput.ts";
import { BattleMode } from "../../battle/sim/enums.ts";
import { heroOfStage } from "../../battle/sim/trialBattles.ts";
import { FightType } from "../../battle/view/FightType.ts";
import { st_skill_card } from "../../config/battle/st_skill_card.ts";

const said = new URLSearchParams(globalThis.location?.search ?? "");
const number = (name: string, otherwise: number) => Number(said.get(name) ?? otherwise);
const list = (name: string) => (said.get(name)?.split(",") ?? []).filter(Boolean).map(Number);

/** Which mode a group of monsters belongs to, for the screen and for the simulation. */
function modeOf(group: number): [FightType, BattleMode] {
  if (group < 1000) return [FightType.DRAGON, BattleMode.DRAGON];
  const modes: Record<number, [FightType, BattleMode]> = {
    3: [FightType.GOLD, BattleMode.NORMAL],
    4: [FightType.TOWER, BattleMode.TOWER],
    5: [FightType.DIAMOND, BattleMode.NORMAL],
    6: [FightType.ENDLESS, BattleMode.ENDLESS],
    7: [FightType.ELEMENT, BattleMode.ELEMENT],
  };
  return modes[Math.floor(group / 1000)] ?? [FightType.MAIN, BattleMode.NORMAL];
}

const cardsOf = (skill: number) =>
  Object.values(st_skill_card)
    .filter(card => card.skill_id === skill)
    .map(card => card.config_id);

/**
 * The battle that the address asks for. Everything may be left out:
 *
 * - `group` of monsters (1004; 6001 is endless, 1 to 60 the dragon), `seed`, `place` ("meadow")
 * - `seconds` that have passed when it is first seen, `speed` (1, 1.8, 2.5; 0 stands still)
 * - `stage`: the hero is as strong as that main stage expects, `strength` times
 * - `skills`: "1005,1012" are held from the start; `cards=all` with all their cards
 * - `hero` (6001 to 6008) with the skill of that hero, `archer` (7001 on), `wizard` (7006 on), `pet` (skill 9001 on)
 */
export const trial = {
  group: number("group", 1004),
  seed: number("seed", 1),
  place: said.get("place") ?? "meadow",
  seconds: number("seconds", 0),
  speed: number("speed", 1),
  hero: number("hero", 6001),
  archer: number("archer", 7001),
  wizard: number("wizard", 7006),
  modes: modeOf(number("group", 1004)),

  input(): BattleInput {
    const { group, hero, archer, wizard } = trial;
    const player = heroOfStage(number("stage", Math.min(300, group % 1000)), number("strength", 1));
    const skills = list("skills");
    const held = said.get("cards") === "all" ? skills.flatMap(cardsOf) : skills.map(skill => skill * 1000 + 11);
    if (skills.length) Object.assign(player, { defaultSkill: skills[0], inheritCards: held });
    for (const skill of skills) player.skillLevels[skill] ??= { level: 1, isWish: false };
    if (said.has("hero")) player.roleSkills = { [hero]: { level: 1, cards: cardsOf(hero).slice(0, 3) } };
    const pet = number("pet", 0);
    if (pet) player.pet = { skillId: pet, skillLevel: 1, cards: cardsOf(pet).slice(1, 3) };
    const follower = (id: number) => (id ? { config_id: id, skill_level: 1 } : null);
    return { player, follower: { archer: follower(archer), wizard: follower(wizard) } };
  },
};
