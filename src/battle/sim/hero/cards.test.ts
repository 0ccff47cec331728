import { expect, test } from "vitest";
import { type SkillCardRow, st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { BuffType } from "../enums.ts";
import { emptyField, spawn } from "../fixtures.ts";
import { unwatched } from "../trialBattles.ts";
import { keepNumbers } from "./fixtures.ts";
import { Skill } from "./Skill.ts";

keepNumbers();

const cards = Object.values(st_skill_card);
const STRENGTHENS = 2;
const SHORTENS_COOLDOWN = 7;

/** Monsters that come one by one and heal: for how long, their hit points, the frames between them, and whether they are bosses. */
type Field = readonly [seconds: number, hp: number, frames: number, isBoss: boolean];
const long: Field = [240, 20000, 30, false];
const fields: readonly Field[] = [[45, 20000, 10, false], [60, 5e6, 1200, true], [60, 3000, 20, false], long];
const HEALS = { skill1: 1, skill1_arg1: 1010 };

/** A hero with these cards on such a field. */
function fight(held: readonly SkillCardRow[], [seconds, hp_base, frames, isBoss]: Field) {
  const battle = emptyField({ attrs: [1e7, 400, 0, 50, 1500, 50, ...Array(9).fill(0), 500, 500, 0, 0, 0] });
  const hero = battle.player;
  hero._levelKills = [Number.POSITIVE_INFINITY];
  battle.finish = () => {}; // somebody else will come
  for (const id of new Set(held.map(card => card.skill_id))) {
    const skill = new Skill(id, 1, 0, 0);
    skill.addCards(held.filter(card => card.skill_id === id).map(card => card.config_id));
    if (id > 9000) hero._petSkill = skill;
    else (id < 6000 ? hero._skills : hero._roleSkills).push(skill);
  }
  let walked = 0;
  unwatched(() => {
    for (let frame = 0; frame < 20 * seconds; frame++) {
      if (frame % frames === 0) spawn(battle, { hp_base, ...HEALS }, 60 + ((frame * 7919) % 600), 0, isBoss);
      battle.Run();
      for (const { pos } of battle._enemyList) walked += pos.y;
    }
  });
  return { battle, trace: [...battle.SkillDamages.values(), walked].join() };
}

/** The cards that a hero must hold before another one, besides some spells that any hero has. */
function before(card: SkillCardRow): SkillCardRow[] {
  const spells = [1001, 1002, 1003, 1004, 1005].map(skill => st_skill_card[1000 * skill + 11]);
  const needed = (id: number): SkillCardRow[] => {
    const row = st_skill_card[10 * id + 1];
    return [...row.available_args.flatMap(needed), row];
  };
  // the cards of heroes, followers and pets come in their order
  const earlier = cards.filter(
    ({ skill_id, config_id, available_condition }) =>
      skill_id > 6000 && skill_id === card.skill_id && available_condition && config_id < card.config_id,
  );
  return [...new Set([...spells, ...card.available_args.flatMap(needed), ...earlier])];
}

const strengthening = cards.filter(card => card.available_condition === STRENGTHENS && card.level === 1);

test("every card and every star changes a battle", () => {
  const known = new Map<string, string>();
  const trace = (held: readonly SkillCardRow[], field: Field) => {
    const name = `${held.map(card => card.config_id)} ${field}`;
    if (!known.has(name)) known.set(name, fight(held, field).trace);
    return known.get(name);
  };
  const idle = strengthening.filter(card => {
    const held = before(card);
    return fields.every(field => trace(held, field) === trace([...held, card], field));
  });
  expect(idle.map(({ config_id, card_name, card_desc }) => `${config_id} ${card_name}: ${card_desc}`)).toEqual([]);
});

test("whatever shortens a cooldown lets its skill be cast more often", () => {
  const casts = (held: readonly SkillCardRow[], id: number) => {
    const { _skills, _roleSkills } = fight(held, long).battle.player;
    return [..._skills, ..._roleSkills].find(({ skillId }) => skillId === id)!._useTimes;
  };
  const idle = strengthening.filter(card => {
    if (card.card_effect !== SHORTENS_COOLDOWN) return false;
    const held = before(card);
    return casts([...held, card], card.skill_id) <= casts(held, card.skill_id);
  });
  expect(idle.map(({ config_id, card_name }) => `${config_id} ${card_name}`)).toEqual([]);
});

test("cards that only mark monsters as burning put out no fire that hurts them", () => {
  const battle = emptyField();
  const monster = spawn(battle, { hp_base: 1e7, base_move: 0 }, 360, 600);
  const fireAfter = (card: number) => {
    const skill = new Skill(Math.floor(card / 1000), 1, 0, 0);
    skill.addCards([card]);
    battle.player._skills.splice(0, 1, skill);
    for (let frame = 0; frame < 40; frame++) battle.Run();
    return monster.getBuff(BuffType.BUFF_BURN)!.damage;
  };
  const damage = fireAfter(1002051);
  expect(damage).toBeGreaterThan(0);
  expect([1005051, 1009071].map(fireAfter)).toEqual([damage, damage]);
});
