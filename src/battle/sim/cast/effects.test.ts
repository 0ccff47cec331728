/*
 * Casts one skill at a time at monsters that stand still and checks when, where and how hard its
 * effects strike. A test places monsters with `field`, queues a cast with `cast`, steps the battle
 * with `run` and reads the commands that come back, often through `hits`. Setting up stops at
 * frame 100, so the first frame of a test is 101. Monster ids count from 1 in the order of the
 * places, while the `monsters` array counts from 0.
 */
import { expect, test } from "vitest";
import type { Battle } from "../Battle.ts";
import type { SkillDamageCmd } from "../BattleCmd.ts";
import { CmdType } from "../enums.ts";
import { card, emptyField, run, spawn } from "../fixtures.ts";
import { keepNumbers } from "../hero/fixtures.ts";
import { Skill } from "../hero/Skill.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { EffectLightning } from "./EffectLightning.ts";

keepNumbers();

/** Casts a skill once, from the hero, in the next frame. */
function cast(battle: Battle, skillId: number, target: Enemy | null, ...cards: ReturnType<typeof card>[]) {
  // The cards go in before `updateData`, and the use is made after it, so that the cast works with
  // data that knows its cards.
  const skill = new Skill(skillId, 1, 0, 0);
  skill._cards.push(...cards);
  skill.updateData();
  const use = skill.use(battle, battle.player.pos.clone());
  use.setTarget(target);
  // Queued by hand, so the cast acts once the battle runs on. What a test sets on the returned use
  // must therefore be set before the next `run`.
  battle._skillUses.push(use);
  return use;
}

/** A field at a frame from which every interval has passed, with monsters that stand still and never die. */
function field(...places: [x: number, y: number][]) {
  const battle = emptyField({ attrs: [500, 100, 0, 0] });
  const monsters = places.map(([x, y]) =>
    spawn(battle, { base_move: 0, hp_base: 1e7, model_size_w: 40, model_size_h: 40 }, x, y),
  );
  // The frame has to be moved before the empty run and the clearing below, which leave no commands
  // of the set-up for a test to trip over.
  battle._frame = 100;
  run(battle, 0);
  battle.AllCmd.length = 0;
  return { battle, monsters };
}

/** Who is hit when. */
const hits = (news: ReturnType<typeof run>) =>
  news
    .filter(cmd => cmd.cmd === CmdType.CMD_SKILL_DAMAGE)
    .flatMap(cmd => (cmd as SkillDamageCmd).effects.map(entry => [cmd.frame, entry.enemyId]));

test("a missile hits whoever was created first on its way, and each one once", () => {
  // 50 pixels a frame straight up: both stand in the same step
  const { battle } = field([360, 700], [360, 710], [360, 500]);
  cast(battle, 1003, battle.allEnemys.get(1)!);
  const news = run(battle, 40);
  // The second monster stands lower and thus nearer to the hero, yet the first is hit a frame
  // earlier. The third is 200 above the first, four steps of 50, hence 109 + 4 = 113.
  expect(hits(news)).toEqual([
    [109, 1],
    [110, 2],
    [113, 3],
  ]);
  // frames without a hit are not worth a word, but for the one in which it leaves the field
  expect(news.filter(cmd => cmd.cmd === CmdType.CMD_SKILL_DAMAGE).map(cmd => cmd.frame)).toEqual([109, 110, 113, 123]);
});

test("a row of missiles, and how many fly beside the first", () => {
  const { battle, monsters } = field([360, 300]);
  const made = (news: ReturnType<typeof run>) =>
    news.flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_EFFECT ? cmd.effects : []));
  // Degrees of each missile against the first one, rounded because the rotated directions are
  // fractions. It needs effects that carry a `dir`.
  const fan = (news: ReturnType<typeof run>) => {
    const ways = made(news).map(({ dir }) => (Math.atan2(dir!.y, dir!.x) * 180) / Math.PI);
    return ways.map(way => Math.round(way - ways[0]));
  };
  cast(battle, 6002, monsters[0]);
  // Twelve missiles share the width in strips of 60 and start in the middle of theirs: 30, 90 and
  // so on up to 30 + 11 * 60 = 690.
  expect(made(run(battle)).map(effect => effect.pos?.x)).toEqual([
    30, 90, 150, 210, 270, 330, 390, 450, 510, 570, 630, 690,
  ]);
  // Eight more are asked for, but there are just six places beside the first, which makes seven
  // missiles.
  cast(battle, 1001, monsters[0], card(3, 8));
  expect(fan(run(battle))).toEqual([0, 5, -5, 10, -10, 15, -15]);
  const use = cast(battle, 1001, monsters[0], card(3, 5));
  // Both points are the same, and still a usable direction must come of it: around a zero one all
  // angles would be equal. A cast with a direction has four side places, so one of the five extra
  // missiles is dropped.
  use.setTagDir(battle.player.pos, battle.player.pos);
  expect(fan(run(battle))).toEqual([0, 5, -5, 10, -10]);
});

test("a missile that leaves the field turns back once", () => {
  // The first monster stands at the right edge and the second far up on the left, off the first
  // flight's line, so the second can be hit only after the turn.
  const { battle, monsters } = field([700, 900], [100, 100]);
  cast(battle, 1003, monsters[0], card(100305, 1));
  const news = run(battle, 60);
  const turned = news
    .flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_EFFECT ? cmd.effects : []))
    .filter(effect => effect.isRefract);
  expect(turned).toHaveLength(1);
  expect(hits(news).map(([, id]) => id)).toEqual([1, 2]);
});

test("a wave strikes in a band below its line, everyone once", () => {
  // The second monster's box begins at 340, far outside the band, which is why its id is missing
  // below. The fourth is in the band but much higher, and the wave needs until frame 122 to get
  // there.
  const { battle } = field([30, 1030], [360, 1010], [140, 1010], [90, 600]);
  const use = cast(battle, 1004, battle.allEnemys.get(1)!);
  const news = run(battle, 60);
  // shifted into the field it reaches from 0 to 120, where the third one's box begins
  expect(hits(news)).toEqual([
    [101, 1],
    [103, 3],
    [122, 4],
  ]);
  expect(use.isFinish).toBe(true);
});

test("burning ground ticks from the blast on until its time is up", () => {
  const { battle, monsters } = field([360, 300]);
  cast(battle, 1009, monsters[0], card(100905, 2000));
  const news = run(battle, 60);
  // Frame 101 appears twice, for the blast and for the first tick of the ground. After that a tick
  // comes every ten frames, and the one at 141 is in the frame that ends the ground.
  expect(hits(news).map(([frame]) => frame)).toEqual([101, 101, 111, 121, 131, 141]);
  expect(news.filter(cmd => cmd.cmd === CmdType.CMD_SKILL_DAMAGE && cmd.end).map(cmd => cmd.frame)).toEqual([101, 141]);
});

test("meteors land after their time", () => {
  // With a single monster a random choice of the place has just one outcome, so the frames can be
  // compared exactly.
  const { battle, monsters } = field([360, 300]);
  cast(battle, 6007, monsters[0]);
  expect(hits(run(battle, 60)).map(([frame]) => frame)).toEqual([141, 147, 153]);
});

test("the last jump of a lightning is the strongest, but not after it has lost somebody on its way", () => {
  const { battle, monsters } = field([360, 300], [400, 300], [440, 300], [480, 300]);
  const strikes = (lost: boolean) => {
    const use = cast(battle, 1006, monsters[0], card(100608, 900));
    // The battle is never run in this test, so the queued cast does nothing and this bolt alone
    // deals damage.
    const bolt = new EffectLightning(battle, use).init(monsters[0]);
    // Read anew for each call, because the monsters keep the wounds of the call before.
    const hp = bolt._subTargets.map(enemy => enemy.hp);
    // Dies after `init` has chosen the chain, as if something else had killed it while the bolt
    // was under way.
    if (lost) bolt._subTargets[1]._hp = 0;
    bolt.effect();
    return bolt._subTargets.map((enemy, i) => hp[i] - enemy.hp);
  };
  // The card adds 900 % to the last jump: 210 * (100 + 900) / 100 = 2100. This call comes first,
  // since the other one leaves a dead monster on the field. There the middle difference is mostly
  // the hit points taken away by hand, so any number will do.
  expect(strikes(false)).toEqual([210, 210, 2100]);
  expect(strikes(true)).toEqual([210, expect.any(Number), 210]);
});

test("a cast that hits again later outlives itself", () => {
  const { battle, monsters } = field([360, 300]);
  const use = cast(battle, 1010, monsters[0], card(101007, 1000));
  const news = run(battle, 40);
  expect(hits(news)).toEqual([
    [101, 1],
    [121, 1],
  ]);
  // After both hits the cast must be gone from the waiting list as well as from the active one.
  expect([use.isFinish, use.isWaiting, battle._waitSkillUses.length, battle._skillUses.length]).toEqual([
    true,
    false,
    0,
    0,
  ]);
});

test("a beam glides to its next target, and hits nobody on the way", () => {
  const { battle, monsters } = field([360, 300], [460, 300], [100, 900]);
  cast(battle, 1012, monsters[0]);
  run(battle, 1);
  monsters[0]._hp = 0;
  // Setting the hit points to 0 tells nobody, so the death is reported by hand.
  battle.onEnemyDead(1, false);
  const news = run(battle, 12);
  // The beam covers 30, 30 and then the remaining 40 in one go, from x 360 to 460. The twelve
  // frames end with 113, the first in which it hits again.
  expect(news.filter(cmd => cmd.cmd === CmdType.CMD_SKILL_EFFECT_MOVE).map(cmd => [cmd.frame, cmd.pos])).toEqual([
    [108, { x: 390, y: 280 }],
    [109, { x: 420, y: 280 }],
    [110, { x: 460, y: 280 }],
  ]);
  expect(hits(news).map(([frame]) => frame)).toEqual([113, 113]);
});

test("a phoenix lands eight times, flies home and is gone", () => {
  const { battle, monsters } = field([360, 300], [300, 500]);
  const use = cast(battle, 6005, monsters[0], card(600504, -2));
  const news = run(battle, 500);
  const flights = news.filter(cmd => cmd.cmd === CmdType.CMD_SKILL_EFFECT_PREV);
  expect(flights).toHaveLength(9);
  // Eight flights to a landing and a ninth home, which is marked as not valid. A path has 101
  // points, so index 100 is where the flight ends.
  expect(flights.map(flight => flight.valid)).toEqual([...Array(8).fill(true), false]);
  for (const { path } of flights) expect(path).toHaveLength(101);
  expect(flights[8].path[100]).toEqual({ x: 360, y: 1100 });
  expect(hits(news)).toHaveLength(8);
  expect(use.isFinish).toBe(true);
});

test("an orb bounces inside its box, and shakes at every bounce", () => {
  const { battle, monsters } = field([360, 300]);
  const use = cast(battle, 1015, monsters[0], card(101510), card(101508, 60));
  const places: { x: number; y: number }[] = [];
  const news = run(battle, 480);
  for (const cmd of news) if (cmd.cmd === CmdType.CMD_SKILL_EFFECT_MOVE) places.push(cmd.pos);
  // Compared as a pair, so that a failure shows which axis left the box.
  for (const { x, y } of places) expect([x >= 60 && x <= 660, y >= 60 && y <= 970]).toEqual([true, true]);
  // Without this the loop above would also pass for an orb that never moved or never reached a
  // wall.
  expect(places.some(({ x }) => x === 60 || x === 660)).toBe(true);
  expect(news.some(cmd => cmd.cmd === CmdType.CMD_SKILL_DAMAGE && cmd.isShake)).toBe(true);
  expect(use.isFinish).toBe(true);
});

test("the frost judgement is hardest on a lonely monster; the mirror's rays meet in the strongest", () => {
  const { battle, monsters } = field([360, 500], [600, 500]);
  const subs = (news: ReturnType<typeof run>, id: number) =>
    news
      .flatMap(cmd => (cmd.cmd === CmdType.CMD_SKILL_DAMAGE ? cmd.effects : []))
      .filter(entry => entry.enemyId === id)
      .map(entry => entry.sub);
  // The factor for a lonely monster applies to the bonus and not to the whole hit: 50 % becomes
  // 150 %, so 350 turns into 875 and not into 1575.
  cast(battle, 6006, monsters[0], card(2, 50));
  const [lonely] = subs(run(battle), 1);
  // 50 % more, three times as much of it
  expect(lonely).toBe(350 * 2.5);

  const mirror = field([360, 500], [300, 200], [700, 500]);
  // One hit point more makes the first monster the strongest. The cast gets no target, so the
  // mirror has to find it by itself.
  mirror.monsters[0]._hp += 1;
  cast(mirror.battle, 6008, null);
  const news = run(mirror.battle);
  expect([1, 2, 3].map(id => subs(news, id).length)).toEqual([4, 1, 0]);
});
