import { expect, test } from "vitest";
import { Battle } from "../../battle/sim/Battle.ts";
import { playOn, unwatched } from "../../battle/sim/trialBattles.ts";
import { RNG } from "../../battle/sim/Util.ts";
import { mainBattle } from "../../state/battleInput/main.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { loadTables } from "../accessors/loadTables.ts";
import { st_unlock } from "../general/st_unlock.ts";
import { journey } from "./journey.ts";
import { companionsAfter, day, outfitFor, outfitFrom, powerFor, stageAfter, strengthOf } from "./model.ts";

const evenings = journey(120);

test("the outfit for a main stage is strong enough for it", () => {
  for (let stage = 1; stage <= 163; stage++) {
    const days = (stage / stageAfter(1)) ** 2;
    const { power } = strengthOf(outfitFor(stage), companionsAfter(days));
    expect(power / powerFor(stage), `stage ${stage}`).toBeGreaterThan(0.65);
  }
});

test("a player who never pays keeps pace", () => {
  evenings.slice(0, 100).forEach(({ stage }, i) => {
    expect(stage, `evening of day ${i + 1}`).toBeGreaterThanOrEqual(Math.floor(stageAfter(i + 1)));
  });
});

test("in the first week every few battles lead to a new stage", () => {
  expect((7 * day.battles) / evenings[6].stage).toBeLessThan(5);
});

test("there is never a wall: no two days in a row without a new stage", () => {
  evenings.slice(2).forEach(({ stage }, i) => {
    expect(stage, `evening of day ${i + 3}`).toBeGreaterThan(evenings[i].stage);
  });
});

test("features that wait for a day and a stage find the player at that stage", () => {
  for (const { name, day, main_chapter } of Object.values(st_unlock)) {
    if (day > 1) expect(1000 + evenings[day - 1].stage, name).toBeGreaterThanOrEqual(main_chapter);
  }
});

/** A player's record with what he makes of all he has earned by an evening: plain equipment, two followers, no more. */
function playerOn(today: number) {
  const outfit = outfitFrom(evenings[today - 1].earned);
  const level = (of: number) => Math.round(of);
  const piece = (part: number) => ({
    equipId: part,
    configId: part,
    grade: outfit.gear_grade,
    level: level(part <= 3 ? outfit.weapon_level : outfit.armour_level),
    isTake: true,
  });
  const follower = (kind: number) => {
    const followerId = 7000 + 10 * (outfit.follower_quality - 2) + kind;
    return [followerId, { followerId, isUse: true, level: level(outfit.follower_level) }];
  };
  return newPlayer({
    heros: { 6001: { heroId: 6001, isUse: true, level: level(outfit.hero_level), star: 1 } },
    equips: Object.fromEntries([1, 2, 3, 4, 5, 6].map(part => [part, piece(part)])),
    followers: Object.fromEntries([1, 6].map(follower)),
    skills: Object.fromEntries(
      [1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008].map(skillId => [
        skillId,
        { skillId, level: level(outfit.skill_level) },
      ]),
    ),
    unlocks: { 15: { configId: 15 } },
  });
}

/** How many of a few battles for a main stage he wins with random cards. */
function winsOn(today: number, stage: number, battles: number) {
  const { group, input, mode } = mainBattle(playerOn(today), 1000 + stage);
  let wins = 0;
  for (let seed = 1; seed <= battles; seed++) {
    const battle = new Battle(group, structuredClone(input), 11 * seed, mode);
    unwatched(() => playOn(battle, new RNG(11 * seed)));
    if (battle.IsWin) wins++;
  }
  return wins;
}

test.each([1, 7, 30])("real battles: after day %i he wins what he has passed, whatever cards he picks", today => {
  loadTables();
  expect(winsOn(today, Math.floor(0.7 * evenings[today - 1].stage), 2)).toBe(2);
});
