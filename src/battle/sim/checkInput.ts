/*
 * Stops a battle before it starts when its seed, mode, monsters, hero, followers, buffs or card
 * choices cannot be used. One entry function runs the checks in turn; the first problem throws
 * through a shared helper, so the caller gets one message and not a list. Ids are looked up in the
 * configuration tables, and monsters are followed on to those they summon. Monster ids once found
 * are remembered as long as the module lives, so later battles skip them.
 */
import { st_buff } from "../../config/battle/st_buff.ts";
import { st_monster } from "../../config/battle/st_monster.ts";
import { st_skill } from "../../config/battle/st_skill.ts";
import { st_skill_card } from "../../config/battle/st_skill_card.ts";
import { st_follower } from "../../config/followers/st_follower.ts";
import { st_dragon_battle } from "../../config/seasonal/st_dragon_battle.ts";
import type { BattleInput } from "./BattleInput.ts";
import { BattleMode, EnemySkillType } from "./enums.ts";
import { learnCard } from "./hero/Skill.ts";
import { readSkills } from "./monster/enemySkills.ts";
import { kinds } from "./Stage.ts";
import { StaticData } from "./StaticData.ts";

/**
 * Refuses what a battle cannot be fought from, and says what it is. Past this point nothing is checked: an unknown
 * monster or a seed that is no number would go unnoticed for long and end in nonsense.
 */
export function checkInput(groupId: number, input: BattleInput, seed: number, mode: BattleMode) {
  if (!Number.isSafeInteger(seed) || seed < 0) fail(`seed ${seed} is not a whole number from 0`);
  // A numeric enum also maps its values back to names, so a number that is no member gives
  // undefined here.
  if (!BattleMode[mode]) fail(`there is no mode ${mode}`);
  // The group id means a row of the dragon table in this mode and a monster group in the others.
  // In PvP it is not looked at.
  if (mode === BattleMode.DRAGON) known(st_dragon_battle, groupId, "dragon battle");
  else if (mode !== BattleMode.PVP) checkGroup(groupId);
  checkHero(input);
  for (const follower of [input.follower?.archer, input.follower?.wizard]) {
    if (follower) checkSkill(known(st_follower, follower.config_id, "follower").skill);
  }
  for (const buff of [...(input.enemy?.enemyBuffs ?? []), ...(input.enemy?.bossBuffs ?? [])]) {
    known(st_buff, buff, "buff");
  }
  for (const [phase, rule] of Object.entries(input.choose ?? {})) {
    if (!rule) continue;
    const { randomCount, chooseCount, times } = rule;
    // With no times to choose, the two counts need not fit: 2 out of 1 passes when times is 0 and
    // is refused when it is 1.
    if (![randomCount, chooseCount, times].every(isCount) || (times > 0 && chooseCount > randomCount)) {
      fail(`${phase} choices of ${chooseCount} in ${randomCount} cards, ${times} times, cannot be made`);
    }
  }
}

function checkGroup(groupId: number) {
  const rounds = StaticData.Instance.getMonsterData(groupId);
  if (!rounds) fail(`there is no monster group ${groupId}`);
  for (const row of rounds) {
    const monsters = kinds(row).map(([id]) => id);
    // A boss of 0 stands for none. A round with a boss alone is still a round with monsters.
    if (row.boss > 0) monsters.push(row.boss);
    if (monsters.length === 0) fail(`round ${row.round} of monster group ${groupId} has no monsters`);
    for (const id of monsters) checkMonster(id);
  }
}

const checkedMonsters = new Set<number>();

/** The monster and those that it summons. */
function checkMonster(id: number) {
  if (checkedMonsters.has(id)) return;
  const { skills } = readSkills(known(st_monster, id, "monster"));
  // Must come before the summons are followed: two monsters that summon each other would otherwise
  // call this without end.
  checkedMonsters.add(id);
  for (const code of [EnemySkillType.EST_DEAD_CALL, EnemySkillType.EST_ATK_CALL]) {
    const summons = skills.get(code);
    if (summons) checkMonster(summons.arg1);
  }
}

function checkHero({ player }: BattleInput) {
  const { hp = 0, initCardCount, attrs, roleSkills, pet } = player;
  // The list starts at attribute 101, so a bad value at index 3 is reported as attribute 104.
  for (const [i, value] of attrs.entries()) if (!Number.isFinite(value)) fail(`attribute ${101 + i} is ${value}`);
  if (!Number.isFinite(hp) || hp < 0) fail(`the hero's hit points are ${hp}`);
  if (!isCount(initCardCount)) fail(`the hero's starting cards number ${initCardCount}`);
  checkSkill(player.defaultSkill);
  for (const [id, { level }] of Object.entries(player.skillLevels)) {
    checkSkill(Number(id));
    if (!isCount(level)) fail(`skill ${id} has level ${level}`);
  }
  for (const card of player.inheritCards) known(st_skill_card, card, "card");
  // Role skills and the pet's skill are brought into one shape so that the same loop can check
  // both. A pet whose skill id is 0 adds nothing.
  const others = Object.entries(roleSkills).map(([id, skill]) => ({ id: Number(id), ...skill }));
  if (pet && pet.skillId > 0) others.push({ id: pet.skillId, level: pet.skillLevel, cards: pet.cards });
  for (const { id, level, cards } of others) {
    checkSkill(id);
    if (!isCount(level)) fail(`skill ${id} has level ${level}`);
    for (const card of cards) known(st_skill_card, card, "card");
  }
}

function checkSkill(id: number) {
  known(st_skill, id, "skill");
  // A skill needs two rows: its own and that of the card that teaches it.
  known(st_skill_card, learnCard(id), "card");
}

/** More than any battle has. Cards are drawn one by one: a wild number would keep it from beginning. */
const COUNTLESS = 10_000;
/**
 * Takes whole numbers from 0 to 9999. NaN, infinities and fractions fail the first test.
 */
const isCount = (n: number) => Number.isInteger(n) && n >= 0 && n < COUNTLESS;

function known<Row>(table: Record<number, Row>, id: number, what: string): Row {
  // Returns the row, so callers can look up and check in one step. Only a missing row fails.
  return table[id] ?? fail(`there is no ${what} ${id}`);
}

function fail(problem: string): never {
  throw new Error(`battle: ${problem}`);
}
