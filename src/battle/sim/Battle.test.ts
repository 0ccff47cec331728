/*
 * Checks the battle simulation by fighting it headless with fixed seeds and comparing the exact
 * numbers, commands and results that come out. Battles come either from the full constructor,
 * through battleOf or new Battle, or from emptyField, where a test sets up private fields and
 * spawns its own monsters. They are then stepped with run or playOn, and what they announce is
 * read from the returned commands or from AllCmd. The numbers hold only for their seeds, so one
 * draw more or less in the combat stream can shift expectations far from the change.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Battle } from "./Battle.ts";
import type { BattleInput, HeroRecord } from "./BattleInput.ts";
import { BattleMode, CmdType, Dragon } from "./enums.ts";
import { emptyField, newHero, run, spawn } from "./fixtures.ts";
import { StaticData } from "./StaticData.ts";
import { heroOfStage, pickCards, playOn } from "./trialBattles.ts";
import { RNG } from "./Util.ts";

/**
 * The order is cards offered, cards picked, times: rule(4, 2, 5) is five choices of two cards out
 * of four.
 */
const rule = (randomCount: number, chooseCount: number, times: number) => ({ randomCount, chooseCount, times });
/**
 * The seed is fixed at 12345. `hero` changes single fields of the new hero, while a `player`
 * inside `input` would replace that hero altogether, because it is spread later.
 */
const battleOf = (
  group: number,
  mode = BattleMode.NORMAL,
  input: Partial<BattleInput> = {},
  hero: Partial<HeroRecord> = {},
) => new Battle(group, { player: newHero(hero), ...input }, 12345, mode);

// Some tests silence console.log or console.error with spies. Without this, the silence and the
// recorded calls would carry over into the tests after them.
afterEach(() => vi.restoreAllMocks());

test("the streams of chance", () => {
  // Each row is a draw and the state after it. The draw is the new state modulo 999, plus 1:
  // 3554530536 % 999 is 624, which gives 625. The states also pin the rounding of doubles in
  // nextState; exact integer arithmetic could lead to another sequence.
  const battle = emptyField();
  battle._seed1 = 12345;
  const drawn = Array.from({ length: 5 }, () => [battle.random1(1, 1000), battle._seed1]);
  expect(drawn).toEqual([
    [625, 3554530536],
    [628, 2519968137],
    [873, 3241560068],
    [760, 3066836853],
    [229, 3595606023],
  ]);
  // Neither an empty range nor a chance of 0 may cost a draw, so the state is still that of the
  // fifth row.
  expect([battle.random1(5, 5), battle.probHapen(0), battle._seed1]).toEqual([5, false, 3595606023]);
  // From state 0 the next state is just the added 123456. A range of one value still moves the
  // stream, although the outcome can only be 1.
  battle._seed1 = 0;
  expect([battle.random1(1, 2), battle._seed1]).toEqual([1, 123456]);
  // Draws run from 1 to 999, so a chance of 1 can't succeed and one of 1000 can't fail. Undefined
  // isn't 0, so it draws as well, and the comparison with it is false.
  expect([battle.probHapen(1), battle.probHapen(1000), battle.probHapen(undefined as never)]).toEqual([
    false,
    true,
    false,
  ]);
  // Outcomes that were certain beforehand have still moved the stream.
  expect(battle._seed1).not.toBe(123456);
});

// Each row pairs the text that the error must contain with a function that builds the battle. The
// function delays the constructor until expect can catch what it throws.
test.each<[string, () => unknown]>([
  ["there is no monster group 999999", () => battleOf(999999)],
  ["there is no dragon battle 999", () => battleOf(999, BattleMode.DRAGON)],
  ["seed -1 is not a whole number", () => new Battle(1001, { player: newHero() }, -1)],
  ["seed NaN is not a whole number", () => new Battle(1001, { player: newHero() }, Number.NaN)],
  ["there is no card 1001991", () => battleOf(1001, 1, {}, { inheritCards: [1001991] })],
  ["there is no skill 1099", () => battleOf(1001, 1, {}, { defaultSkill: 1099 })],
  ["there is no buff 7", () => battleOf(1001, 1, { enemy: { enemyBuffs: [7], bossBuffs: [] } })],
  ["there is no follower 1", () => battleOf(1001, 1, { follower: { archer: { config_id: 1, skill_level: 1 } } })],
  ["attribute 102 is NaN", () => battleOf(1001, 1, {}, { attrs: [500, Number.NaN] })],
  ["the hero's starting cards number 1000000000", () => battleOf(1001, 1, {}, { initCardCount: 1e9 })],
  [
    "start choices of 4 in 2 cards, 1 times, cannot be made",
    () => battleOf(1001, 1, { choose: { start: rule(2, 4, 1) } }),
  ],
  ["there is no mode 9", () => battleOf(1001, 9 as BattleMode)],
])("refuses bad input: %s", (message, build) => expect(build).toThrow(message));

test("monsters come within their round's window, and rounds five seconds apart", () => {
  const battle = battleOf(1001);
  // The first and last monster stand for the whole round, which relies on the list being in order
  // of frame.
  const windows = battle._stage!._roundMonsters.map(({ monsters }) => [monsters[0].frame, monsters.at(-1)!.frame]);
  let start = 0;
  // Twenty frames make a second. Round 1 has 3 seconds, frames 0 to 59; five seconds of gap put
  // the start of round 2 at 20 * 8 = 160, and that of round 3 at 160 + 20 * 10 = 360.
  for (const [i, seconds] of [3, 5, 8, 10, 12, 15, 20, 28, 40, 40].entries()) {
    expect(windows[i][0], `round ${i + 1}`).toBeGreaterThanOrEqual(start);
    expect(windows[i][1], `round ${i + 1}`).toBeLessThan(start + 20 * seconds);
    start += 20 * (seconds + 5);
  }
  expect(battle.Levels.slice(0, 3)).toEqual([2, 4, 7]);
  expect(battle.RestCount).toBe(battle.Levels.reduce((sum, count) => sum + count, 0));
});

test("a new player's first seconds, frame by frame", () => {
  const battle = battleOf(1001);
  battle.Start();
  // Round 2 can't begin before frame 160, so 159 frames show the first round alone.
  const news = run(battle, 159).filter(cmd => cmd.cmd !== CmdType.CMD_SKILL_EFFECT_MOVE);
  // Run raises the frame number before it creates monsters, so one that is due in frame 0 appears
  // in frame 1.
  const [first, second] = battle._stage!._roundMonsters[0].monsters.map(monster => Math.max(monster.frame, 1));
  const at = (cmd: CmdType) => news.filter(entry => entry.cmd === cmd).map(({ frame }) => frame);
  expect(at(CmdType.CMD_CREATE_ENEMY)).toEqual([first, second]);
  expect(at(CmdType.CMD_ENEMY_BUFF)).toEqual([first, second]);
  expect(at(CmdType.CMD_BUFF_END)).toEqual([first + 80, second + 80]);
  expect(news.filter(cmd => cmd.cmd === CmdType.CMD_WAIT_NEXT_ENEMY)).toEqual([
    { cmd: CmdType.CMD_WAIT_NEXT_ENEMY, round: 2, frame: second },
  ]);
  // the first monster is 130 pixels from the top when the arcane missiles reach it
  const cast = news.find(cmd => cmd.cmd === CmdType.CMD_USE_SKILL)!;
  const [shot] = news.filter(cmd => cmd.cmd === CmdType.CMD_SKILL_DAMAGE);
  expect(cast).toEqual({ cmd: CmdType.CMD_USE_SKILL, skillId: 1001, pos: { x: 360, y: 1100 }, frame: cast.frame });
  expect(shot).toMatchObject({
    isExplode: false,
    isShake: false,
    end: true,
    effects: [{ enemyId: 1, isMain: true, isMiss: false }],
  });
});

test("two levels in one frame are two announcements and two series of choices", () => {
  const battle = emptyField({}, { choose: { level: rule(3, 1, 2) } });
  battle._player.setLevels([1, 1, 1, 9]);
  // One monster in a far-off frame is still to come, so the empty field doesn't count as a
  // victory.
  battle._stage!._round = 0;
  battle._stage!._roundMonsters.length = 1;
  battle._stage!._roundMonsters[0].monsters = [{ configId: 1001, frame: 99999, boss: false }];
  // Each level here needs one kill. Two kills before the first run make both levels due together,
  // and each level takes its kill off the count: 1 is left, then 0.
  for (let i = 0; i < 2; i++) battle.player.addKillCount();
  const news = run(battle);
  expect(news).toEqual([
    { cmd: CmdType.CMD_LEVELUP, level: 2, count: 1, frame: 1 },
    { cmd: CmdType.CMD_LEVELUP, level: 3, count: 0, frame: 1 },
  ]);
  const waits: number[] = [];
  while (battle.IsWaitChoose) {
    waits.push(battle.WaitTimes);
    pickCards(battle, new RNG(1));
  }
  // Two levels with two choices each: the count of waiting choices falls from 2 to 1, then starts
  // again at 2 for the second level.
  expect([waits, battle.Replay.levels.length]).toEqual([[2, 1, 2, 1], 4]);
  // The run after a choice finishes the interrupted frame under its old number; the one after that
  // counts on.
  run(battle);
  expect(battle.Frame).toBe(1);
  run(battle);
  expect(battle.Frame).toBe(2);
});

test("choices: their phases, their record, and what they refuse", () => {
  const log = vi.spyOn(console, "log").mockImplementation(() => {});
  const battle = battleOf(1002, 1, { choose: { union: rule(3, 1, 1), start: rule(4, 2, 5) } });
  // Start does nothing while a choice is due, which is why the frame stays 0.
  battle.Start();
  expect([battle.WaitTimes, battle.IsFinish, battle.Frame]).toEqual([1, false, 0]);
  expect(battle.ChooseCards([1])).toBeNull();
  // The second draw replaces the first offer. The record keeps the number of draws, 2, because
  // each draw moves the card stream and a replay has to repeat them.
  battle.RandomCards();
  const offer = battle.RandomCards();
  expect(battle.ChooseCards([2])).toContain(offer[1]);
  expect(battle.Replay.unions).toEqual([{ times: 2, chooses: [{ idx: 2, cid: offer[1] }] }]);

  expect([battle.WaitTimes, battle.RandomCards().length, battle.GetChooseCount()]).toEqual([5, 4, 2]);
  // Positions count from 1 but are logged from 0, so 0 appears as -1 and 5 as 4. A refused choice
  // uses nothing up: five choices are still due afterwards.
  for (const wrong of [[1], [2, 2], [0, 1], [5, 1], [1.5, 2]]) expect(battle.ChooseCards(wrong)).toBeNull();
  expect(log.mock.calls.flat()).toEqual([
    "choose count:1 need count:1",
    "choose count 1 need count 2",
    "repeat idx:2,2",
    "error idx:-1",
    "error idx:4",
    "error idx:0.5",
  ]);
  // Replay hands out the battle's own object, so without a copy it would be compared with itself.
  const before = structuredClone(battle.Replay);
  battle.AddFixCard(1004011);
  expect(battle.Replay).toEqual(before);
  for (let i = 0; i < 5; i++) pickCards(battle, new RNG(i));
  expect([battle.Replay.starts.length, battle.WaitTimes]).toEqual([5, 0]);
  battle.Start();
  battle.Run();
  expect([battle.Frame, battle.RandomCards()]).toEqual([1, []]);
});

test("how a battle ends", () => {
  const dying = emptyField({ hp: 10 });
  const last = spawn(dying, { attack_rate: 50, pre_attack: 0 }, 360, 1030);
  last.subHp(1000);
  dying.onEnemyDead(last.id, false);
  spawn(dying, { attack_rate: 50, pre_attack: 0, skill1: 6 }, 360, 1030);
  // The blow sets a defeat first; then the empty field with no monsters to come overwrites it with
  // a win. With 0 hit points that is worth one star.
  run(dying, 2);
  // the wall fell to the last monster, which vanished in it: won all the same
  expect([dying.player.hp, dying.IsWin, dying.GetStar()]).toEqual([0, true, 1]);
  expect(run(dying)).toEqual([]);

  const long = emptyField();
  spawn(long, { base_move: 0 });
  // The next run reaches frame 24999, the one after it 25000, where time is up and a monster that
  // still stands means defeat.
  long._frame = 24998;
  run(long);
  expect(long.IsFinish).toBe(false);
  run(long);
  expect([long.IsFinish, long.IsWin]).toEqual([true, false]);

  const saved = emptyField({ hp: 10, passiveSkills: [1007] });
  const enemy = spawn(saved);
  enemy.subHp(1000);
  saved.onEnemyDead(enemy.id, false);
  // The healing comes before the win is set, and the stars are read from the hit points after it:
  // 10 + 491 stops at 500, which is full.
  expect(run(saved).at(-1)).toMatchObject({ cmd: CmdType.CMD_ADD_HP, add: 491, hp: 500, passive: 4 });
  expect(saved.GetStar()).toBe(3);
});

test("a hero who falls as a level is gained plays on once the cards are chosen", () => {
  const battle = emptyField({ hp: 1 });
  battle._player.setLevels([1, 1]);
  spawn(battle, { base_move: 0 });
  const bomb = spawn(battle, { skill1: 12, skill1_arg1: 50, skill1_arg2: 100 }, 360, 1030);
  bomb.subHp(1000);
  battle.onEnemyDead(bomb.id, false);
  battle._skillUses.push({
    update() {},
    isFinish: true,
    isWaiting: false,
    data: { useAddSkillTimes: { skill: 0 } },
  } as never);
  // The level check straight after the hero's half of the frame puts the pause over the defeat. A
  // fall in the monsters' half would end the run before its level check.
  run(battle);
  expect([battle.player.isDead, battle.IsWaitChoose]).toEqual([true, true]);
  pickCards(battle, new RNG(1));
  // The first of these five runs keeps frame 1, and the other four lead to 5.
  run(battle, 5);
  expect([battle.IsFinish, battle.Frame]).toEqual([false, 5]);
});

test("tower: levels without cards; elements: no levels; bosses give cards in neither", () => {
  const play = (group: number, mode: BattleMode, level?: ReturnType<typeof rule>) => {
    const battle = new Battle(group, { player: heroOfStage(100), choose: { start: rule(4, 2, 8), level } }, 7, mode);
    const seen = new Set<CmdType>();
    playOn(battle, new RNG(7), 25000, () => {
      for (const { cmd } of battle.AllCmd) seen.add(cmd);
      // The battle never empties this list by itself while it runs, so old commands would be read
      // again in the next frame.
      battle.AllCmd.length = 0;
      return false;
    });
    expect(battle.IsWin).toBe(true);
    return [
      battle.Level,
      battle.Replay.levels.length,
      seen.has(CmdType.CMD_LEVELUP),
      seen.has(CmdType.CMD_BOSS_RANDOM_CARDS),
    ];
  };
  // With 0 choices per level, levelUp announces the level but doesn't pause, so four levels leave
  // no choice in the record.
  expect(play(4005, BattleMode.TOWER, rule(3, 1, 0))).toEqual([4, 0, true, false]);
  expect(play(7001, BattleMode.ELEMENT)).toEqual([1, 0, false, false]);
  expect(play(3001, BattleMode.NORMAL)).toEqual([5, 4, true, true]);
});

test("endless: a wave's boss comes last, and its death brings the next wave and a level", () => {
  const battle = new Battle(6001, { player: heroOfStage(60) }, 99, BattleMode.ENDLESS);
  const news: string[] = [];
  playOn(battle, new RNG(3), 3000, () => {
    for (const cmd of battle.AllCmd) {
      if (cmd.cmd === CmdType.CMD_CREATE_ENEMY) news.push(cmd.boss ? "boss" : "monster");
      if (cmd.cmd === CmdType.CMD_LEVELUP) news.push(`level ${cmd.level}`);
    }
    battle.AllCmd.length = 0;
    return battle.Level > 4;
  });
  const waves = [8, 8, 8, 9].flatMap((count, i) => [...Array(count).fill("monster"), "boss", `level ${i + 2}`]);
  expect(news).toEqual(waves);
});

test("the dragon: its way, its gaps, its end", () => {
  const battle = new Battle(1, { player: newHero({ attrs: [500, 1, 0, 0] }) }, 5, BattleMode.DRAGON);
  battle._player._skills.length = 0;
  battle.Start();
  run(battle, 101);
  const chain = [...battle._enemySort];
  expect(chain.map(({ configId }) => configId)).toEqual([Dragon.HEAD_ID, ...Array(5).fill(Dragon.BODY_ID)]);
  // down to 50, and a quarter turn that ends in its 51st frame
  expect([chain[0].pos.x > 360, chain[0].pos.y]).toEqual([true, 100]);

  const places = chain.map(({ pos }) => pos.clone());
  chain[2].subHp(1e9);
  battle.onEnemyDead(chain[2].id, false);
  // An unhurt dragon, one frame ahead, supplies the places that the segments would have had
  // without the gap.
  const twin = new Battle(1, { player: newHero() }, 5, BattleMode.DRAGON);
  twin._player._skills.length = 0;
  twin.Start();
  run(twin, 102);
  run(battle);
  const twins = twin._enemySort.map(({ pos }) => pos);
  // the head and the segment before the gap have fallen back one place, the others fly on
  expect(battle._enemySort.map(({ pos }) => pos)).toEqual([twins[1], twins[2], ...twins.slice(3)]);
  expect(places).toHaveLength(6);
  expect([battle.KillCount, battle.Level]).toEqual([1, 1]);

  const news = run(battle, 25000);
  expect([battle.IsFinish, battle.IsWin, battle.GetStar(), battle.player.hp]).toEqual([true, false, 0, 0]);
  expect(news.at(-1)).toMatchObject({ cmd: CmdType.CMD_ENEMY_DAMAGE, sub: 501, hp: 0, effectId: 0 });
  expect(battle.Frame).toBeGreaterThan(3800);
});

test("duels: lost without a line-up, and two minutes of damage by lanes with one", () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const player = newHero({ attrs: [500, 100, 0, 0] });
  const none = new Battle(77, { player }, 5, BattleMode.PVP);
  none.Start();
  none.Run();
  expect([none.IsFinish, none.IsWin, error.mock.lastCall]).toEqual([true, false, ["pvp error monster group id:77"]]);
  // The constructor adds the duel's passive to the caller's own hero record. The second duel below
  // uses the same record and must not add it twice.
  expect(player.passiveSkills).toEqual([6003]);

  const { cfg, ...record } = spawn(emptyField(), { config_id: 9001, hp_base: 10000 })._data;
  // Five lanes of 144 pixels, each monster in the middle of its own: 72 for the first, 648 for the
  // fifth.
  const lanes = [1, 2, 3, 4, 5].map(lane => ({ ...record, cfg, xpos: 144 * lane - 72, ypos: 500 }));
  StaticData.Instance.pvp.set(77, lanes);
  const duel = new Battle(77, { player }, 5, BattleMode.PVP);
  duel.Start();
  run(duel, 3000);
  // The table is shared by all battles, so the line-up has to go again once the duel is over.
  StaticData.Instance.pvp.clear();
  expect([duel.IsWin, duel.GetStar(), duel.Frame, duel.PvpDamage.length, duel.KillCount]).toEqual([
    true,
    3,
    2400,
    120,
    0,
  ]);
  expect(player.passiveSkills).toEqual([6003]);
  // A precision of -2 allows a difference of less than 50, since the total is rounded down and the
  // lanes are summed as fractions.
  expect(duel.PvpDamage.flat().reduce((sum, damage) => sum + damage, 0)).toBeCloseTo(duel.TotalDamage, -2);
});
