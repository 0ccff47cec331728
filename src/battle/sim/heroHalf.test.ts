/*
 * Runs small battles frame by frame and checks the hero's half of a frame: which skills are cast
 * and when, how casts affect each other, and what follows from burning, dead bosses and ended
 * rounds. Most tests place monsters by hand, learn skills in a chosen order, and compare the
 * commands that the frames send. A frame is 50 milliseconds, which the cooldown figures rely on.
 * Learning order matters, because the first ready skill in reach is the one cast.
 */
import { expect, test } from "vitest";
import { st_buff } from "../../config/battle/st_buff.ts";
import { BuffType, CmdType } from "./enums.ts";
import { emptyField, learn, run, spawn } from "./fixtures.ts";
import { getHurtTypeAdd } from "./hero/casting.ts";
import { Buff } from "./monster/Buff.ts";
import { addBuff } from "./monster/buffs.ts";

/**
 * Wrapped twice because flatMap removes one level; each cast stays a pair of frame and skill.
 */
const casts = (news: ReturnType<typeof run>) =>
  news.flatMap(cmd => (cmd.cmd === CmdType.CMD_USE_SKILL ? [[cmd.frame, cmd.skillId]] : []));

/**
 * Stays where it is put and has hit points enough to outlive the test, so distances and targets
 * don't change.
 */
const still = { base_move: 0, hp_base: 1e7 };

// In the third frame both cast skills are cooling down and the vortex still can't reach, so
// nothing is added.
test("one normal cast a frame, the first that reaches the target", () => {
  const battle = emptyField();
  spawn(battle, still, 360, 300);
  for (const skill of [1008, 1003, 1002]) learn(battle, skill);
  // the vortex reaches 650 pixels, the monster is 730 away
  expect(casts(run(battle, 3))).toEqual([
    [1, 1003],
    [2, 1002],
  ]);
});

test("without a target the hero's own skills cool down, the others wait", () => {
  const battle = emptyField({ pet: { skillId: 9001, skillLevel: 1, cards: [] } });
  const [own, role] = [learn(battle, 1004), learn(battle, 6003)];
  own._cd = role._cd = 5000;
  const low = spawn(battle, { hp_base: 1 });
  // Takes the target away without killing the monster, so it can be put back below.
  battle._enemySort.length = 0;
  run(battle, 40);
  // Forty frames take 2000 off the hero's own skill. Role and pet skills are only advanced after a
  // target is found.
  expect([own.cd, role.cd, battle.player._petSkill!.cd]).toEqual([3000, 5000, 60000]);
  battle._enemySort.push(low);
  run(battle, 1);
  expect([own.cd, role.cd, battle.player._petSkill!.cd]).toEqual([2950, 4950, 59950]);
});

test("casts throw in others, and strengthen their element and each other", () => {
  const battle = emptyField();
  spawn(battle, still, 360, 900);
  const storm = learn(battle, 1014, [101408, 1003, 2]);
  const thunder = learn(battle, 1013, [101308, 5, 10, 3], [9, 1002, 1000], [100609, 1014, 700]);
  learn(battle, 1003, [900104, 4, 20, 2]);
  learn(battle, 1002);
  // The 1002 thrown in by the thunder leaves its own cooldown alone, so it can still be cast
  // normally in frame 4.
  expect(casts(run(battle, 4))).toEqual([
    [1, 1014],
    [2, 1013],
    [2, 1002],
    [3, 1003],
    [4, 1002],
  ]);
  // The thunder took 700 off the storm's 24000.
  expect([storm.isUsing, storm.cd]).toEqual([true, 23300]);
  // five snows, and two more for the ice cone that was cast meanwhile
  expect(storm.usingMaxTimes).toBe(7);
  // The ice cone starts to listen with its own cast in frame 3, too late for the storm of frame 1.
  expect(battle.player._skills[2]._useSkillAddDmgTimes).toBe(1);
  const bonuses = [getHurtTypeAdd(battle.player, 5)];
  for (let i = 0; i < 3; i++) {
    thunder.clearCD();
    run(battle);
    bonuses.push(getHurtTypeAdd(battle.player, 5));
  }
  // The card allows three additions of 10; the fourth cast finds the count at 3 and changes
  // nothing.
  expect(bonuses).toEqual([10, 20, 30, 30]);
});

test("role skills: the counter waits for a blow, the barrage for twenty casts, a boss draws them all", () => {
  const battle = emptyField();
  spawn(battle, still, 360, 900);
  const boss = spawn(battle, still, 100, 200, true);
  learn(battle, 6001);
  learn(battle, 6002);
  learn(battle, 6003);
  const arcane = learn(battle, 1001);
  expect(casts(run(battle, 1))).toEqual([
    [1, 1001],
    [1, 6003],
  ]);
  // The boss is aimed at although the other monster is the nearest.
  expect(battle._skillUses.at(-1)!._target).toBe(boss);
  battle.playerSubHp(1, 0, 0);
  expect(casts(run(battle, 1))).toEqual([[2, 6001]]);
  // Eighteen casts and the one of frame 1 make nineteen, so the idle frame after them brings no
  // barrage.
  for (let i = 0; i < 18; i++) {
    arcane.clearCD();
    run(battle);
  }
  expect(casts(run(battle, 1))).toEqual([]);
  arcane.clearCD();
  // The twentieth cast is counted before role skills are asked for, so the barrage follows in the
  // same frame.
  expect(casts(run(battle, 1)).map(([, id]) => id)).toEqual([1001, 6002]);
});

test("a fire that killed leaps to the nearest monster, however far, and is told only when it was taken", () => {
  const battle = emptyField();
  learn(battle, 1002, [100209, 150, 50]);
  // Keeps the hero from casting, so the only fires are those lit by hand.
  battle.player._skills[0]._cd = 1e9;
  const [first, far, burning] = [
    spawn(battle, { hp_base: 100 }, 10, 10),
    spawn(battle, still, 700, 900),
    spawn(battle, { hp_base: 100 }, 20, 10),
  ];
  run(battle, 6);
  const ignite = (enemy: typeof first, id: number, damage: number) => {
    const buff = new Buff(st_buff[id], battle.Frame, 1002, 0);
    buff.damage = damage;
    addBuff(enemy, buff, false);
  };
  // No damage of its own: it is there to hold the place against the weaker fire.
  ignite(burning, 1002, 0);
  ignite(first, 1001, 2000);
  // the neighbour has a stronger fire and refuses
  expect(run(battle).filter(cmd => cmd.cmd === CmdType.CMD_ENEMY_BUFF)).toEqual([]);
  // The first monster is gone, which leaves one about 1120 pixels away. Half of 2000 would be
  // 1000, so the 500 below is the cap at work.
  ignite(burning, 1002, 2000);
  expect(run(battle).filter(cmd => cmd.cmd === CmdType.CMD_ENEMY_BUFF)).toMatchObject([
    { enemyId: far.id, buffId: 1002 },
  ]);
  // half of it, and no more than the hero has hit points
  expect(far.getBuff(BuffType.BUFF_BURN)!.damage).toBe(500);
});

test("dead bosses give cards, and the last one takes the place of the first", () => {
  const battle = emptyField({ bossCard: 0 });
  const bosses = [1, 2, 3].map(() => spawn(battle, still, 360, 0, true));
  const before = battle._seed2;
  battle.onEnemyDead(bosses[0].id, true);
  expect(run(battle).some(cmd => cmd.cmd === CmdType.CMD_BOSS_RANDOM_CARDS)).toBe(false);
  // The random state moves on although no offer was announced, and later draws depend on it.
  expect(battle._seed2).not.toBe(before);
  // Role skills aim at the first entry, so boss 3 would be next, not boss 2.
  expect(battle._boss.map(({ id }) => id)).toEqual([3, 2]);
  expect([battle.KillCount, battle.player.killCount]).toEqual([1, 0]);
});

test("a round's heal comes five seconds after its last monster, and once at the start", () => {
  const battle = emptyField({ hp: 10, passiveSkills: [1003] });
  spawn(battle, still);
  battle._roundFrame = 30;
  const heals = run(battle, 200).filter(cmd => cmd.cmd === CmdType.CMD_ADD_HP);
  // Five seconds are 100 frames, counted from frame 30. The array must match in length too, so a
  // second heal would fail.
  expect(heals).toMatchObject([{ frame: 130, add: 50, hp: 60, passive: 2 }]);
});
