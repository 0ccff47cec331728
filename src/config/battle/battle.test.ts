import { expect, test } from "vitest";
import { st_artifact_effect } from "../gear/st_artifact_effect.ts";
import { st_equip } from "../gear/st_equip.ts";
import { st_skill_book } from "../heroes/st_skill_book.ts";
import { st_epic_chapter } from "../stages/st_epic_chapter.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { st_monster } from "./st_monster.ts";
import { type MonsterGroupRow, st_monster_group } from "./st_monster_group.ts";
import { st_skill } from "./st_skill.ts";
import { st_skill_card } from "./st_skill_card.ts";

const cards = Object.values(st_skill_card);

test("every skill can be learned, and every card be reached", () => {
  for (const id of Object.keys(st_skill))
    expect(st_skill_card[1000 * Number(id) + 11]).toMatchObject({ available_condition: 1, available_args: [] });

  const reached = new Set<number>();
  let before = -1;
  while (reached.size > before) {
    before = reached.size;
    for (const card of cards) if (card.available_args.every(id => reached.has(id))) reached.add(card.card_id);
  }
  expect(cards.filter(card => !reached.has(card.card_id)).map(card => card.config_id)).toEqual([]);
});

test("a card of two levels has both, and only the skill book opens the second", () => {
  const opened = new Set(st_skill_book.filter(row => row.effect === 2).map(row => row.effect_arg1));
  const levelled = cards.filter(card => card.can_level_up);
  expect(new Set(levelled.map(card => card.card_id))).toEqual(opened);
  for (const id of opened) {
    const [first, second] = [st_skill_card[10 * id + 1], st_skill_card[10 * id + 2]];
    expect([first.is_basic, second.is_basic, second.level], `card ${id}`).toEqual([1, 0, 2]);
    expect(second.card_desc, `card ${id}`).not.toBe(first.card_desc);
  }
  for (const row of st_skill_book)
    if (row.effect === 3) expect(st_skill_card[10 * row.effect_arg1 + 1].is_basic, `card ${row.effect_arg1}`).toBe(1);
});

test("gear and artifacts open the cards that stay closed to others, under the condition that they name", () => {
  const texts = [
    ...Object.values(st_equip).map(row => row.quality_skill_desc6),
    ...st_artifact_effect.map(row => row.desc),
  ];
  const opened = new Set<number>();
  for (const text of texts) {
    const [condition, card] = [...text.matchAll(/\[#(\d{6})\]/g)].map(([, id]) => Number(id));
    if (!card) continue;
    opened.add(card);
    expect(st_skill_card[10 * card + 1].available_args, text).toContain(condition);
  }
  const closed = cards.filter(card => !card.is_basic && !card.can_level_up).map(card => card.card_id);
  expect(new Set(closed)).toEqual(opened);
});

const ordinary = (row: MonsterGroupRow) => row.monster_num1 + row.monster_num2 + row.monster_num3 + row.monster_num4;
const VANISH = 6;

test("every round can be fought to its end", () => {
  const faults: string[] = [];
  for (const [id, rounds] of Object.entries(st_monster_group))
    for (const [i, row] of rounds.entries()) {
      const place = `group ${id}, round ${i + 1}`;
      if (row.round !== i + 1) faults.push(`${place} is numbered ${row.round}`);
      // without ordinary monsters the hero would rise a level for nothing
      if (ordinary(row) < 1) faults.push(`${place} has no ordinary monster`);
      // a monster born dead is never beaten
      const weakest = Math.min(
        ...[row.monster1, row.monster2, row.monster3, row.monster4]
          .filter(Boolean)
          .map(kind => st_monster[kind].hp_base),
      );
      if ((weakest * row.hp_multi) / 100 < 1) faults.push(`${place} has monsters without hit points`);
      // a boss that vanishes stays on the list of bosses, and endless waves wait for it
      if (row.boss && [1, 2, 3].some(n => st_monster[row.boss][`skill${n as 1 | 2 | 3}`] === VANISH))
        faults.push(`${place} has a boss that vanishes`);
    }
  expect(faults).toEqual([]);
});

test("groups hold what their modes count on", () => {
  const bosses = (id: number) => st_monster_group[id].filter(row => row.boss).length;
  expect([1001, 1002, 1004, 1005, 5050].map(id => st_monster_group[id].length)).toEqual([10, 15, 15, 20, 12]);
  // stories of the first stages
  expect([bosses(1001), st_monster_group[1004][13].boss]).toEqual([0, 2004]);
  // gold is paid for each of them
  for (let id = 3001; id <= 3014; id++)
    expect([st_monster_group[id].reduce((sum, row) => sum + ordinary(row), 0), bosses(id)]).toEqual([50, 1]);
  // the next endless wave waits for a boss, and a floor of the element tower shows one
  expect([6001, 6002].map(id => bosses(id) - st_monster_group[id].length)).toEqual([0, 0]);
  expect([7001, 9000].map(bosses)).toEqual([1, 1]);
});

test("no main stage shows a boss twice, and elite stages in a row end with different ones", () => {
  const bosses = (id: number) => st_monster_group[id].map(row => row.boss).filter(Boolean);
  const stages = Object.values(st_main_chapter).map(row => row.monster_group);
  expect(stages.filter(id => new Set(bosses(id)).size < bosses(id).length)).toEqual([]);
  const elite = Object.values(st_epic_chapter).filter(row => row.col === 1);
  const ends = elite.map(row => bosses(row.monster_group).at(-1));
  expect(elite.filter((_, i) => ends[i] === ends[i - 1]).map(row => row.name)).toEqual([]);
});

test("main stages go on showing somebody new: each of the first ones, later at least every seventh", () => {
  const met = new Set<number>();
  const stages: number[] = [];
  for (let stage = 1; stage <= 108; stage++) {
    const before = met.size;
    for (const row of st_monster_group[1000 + stage])
      for (const kind of [row.monster1, row.monster2, row.monster3, row.boss]) met.add(kind);
    if (met.size > before) stages.push(stage);
  }
  expect(stages[13]).toBe(14);
  const waits = [...stages.slice(1), 109].map((stage, i) => stage - stages[i]);
  expect(Math.max(...waits)).toBeLessThanOrEqual(7);
});

test("the parts of the dragon turn alike", () => {
  const heights = [3001, 3002, 3003].map(id => st_monster[id].model_size_h);
  expect(new Set(heights).size).toBe(1);
  // taller ones never finish the last turn
  expect(heights[0]).toBeLessThanOrEqual(130);
});
