import { expect, test } from "vitest";
import { st_buff } from "../../../config/battle/st_buff.ts";
import { st_monster } from "../../../config/battle/st_monster.ts";
import { BuffType, CmdType, EnemyAttr, EnemySkillType } from "../enums.ts";
import { emptyField, run, spawn } from "../fixtures.ts";
import { keepNumbers } from "../hero/fixtures.ts";
import { Buff } from "./Buff.ts";
import { addBuff, addBuffById } from "./buffs.ts";
import type { Enemy } from "./Enemy.ts";

keepNumbers();

/** Puts an effect on a monster as a hero's hit does. */
function give(enemy: Enemy, buffId: number, { damage = 0, tough = 0, stacks = false } = {}) {
  const buff = new Buff(st_buff[buffId], enemy._battle.Frame, 1002, tough);
  buff.damage = damage;
  return addBuff(enemy, buff, stacks);
}

test("a monster walks from the frame after its creation, in hundredths of a pixel", () => {
  const battle = emptyField();
  run(battle, 0);
  const enemy = spawn(battle, { base_move: 15 });
  const heights = [enemy.bottom];
  for (let i = 0; i < 6; i++) {
    run(battle);
    heights.push(enemy.bottom);
  }
  expect(heights).toEqual([0, 0, 1, 2, 3, 3, 4]);
  expect([enemy.rect.top, enemy.rect.bottom, enemy.center.y]).toEqual([4 - 44, 4, 4 - 22]);
});

test("a monster at the wall winds up and strikes in turn, and a stun begins its blow anew", () => {
  const battle = emptyField({ attrs: [500, 100, 500] });
  spawn(battle, { attack_base: 20 }, 360, 1030);
  const blows = run(battle, 160).filter(cmd => cmd.cmd !== CmdType.CMD_CREATE_ENEMY);
  expect(blows).toEqual([
    { cmd: CmdType.CMD_ENEMY_START_ATTACK, enemyId: 1, frame: 74 },
    { cmd: CmdType.CMD_ENEMY_ATTACK, enemyId: 1, effectId: 1, pos: { x: 360, y: 1030 }, frame: 80 },
    { cmd: CmdType.CMD_ENEMY_DAMAGE, sub: 10, hp: 490, effectId: 1, frame: 80 },
    { cmd: CmdType.CMD_ENEMY_START_ATTACK, enemyId: 1, frame: 154 },
    { cmd: CmdType.CMD_ENEMY_ATTACK, enemyId: 1, effectId: 2, pos: { x: 360, y: 1030 }, frame: 160 },
    { cmd: CmdType.CMD_ENEMY_DAMAGE, sub: 10, hp: 480, effectId: 2, frame: 160 },
  ]);
  give(battle.allEnemys.get(1)!, 101);
  // the stun lasts until frame 180
  const [windUp] = run(battle, 120).filter(cmd => cmd.cmd === CmdType.CMD_ENEMY_START_ATTACK);
  expect(windUp.frame).toBe(180 + 74);
});

test("a projectile flies on its own, and lands in the frame after it has reached the wall", () => {
  const battle = emptyField();
  spawn(battle, { attack_range: 200, attack_speed: 300, attack_rate: 3000 }, 360, 830);
  const news = run(battle, 80);
  const shot = news.find(cmd => cmd.cmd === CmdType.CMD_ENEMY_ATTACK)!;
  expect(shot).toMatchObject({ frame: 60, pos: { x: 360, y: 830 } });
  expect(news.findLast(cmd => cmd.cmd === CmdType.CMD_ENEMY_EFFECT_MOVE)).toMatchObject({
    frame: 74,
    pos: { y: 1040 },
  });
  expect(news.find(cmd => cmd.cmd === CmdType.CMD_ENEMY_DAMAGE)).toMatchObject({ frame: 75, sub: 20, effectId: 1 });
});

test("damage: shields take one hit more than they say, a rescue only blows that are too strong", () => {
  const battle = emptyField();
  const shielded = spawn(battle);
  addBuffById(shielded, 2017, 0);
  expect([1, 2, 3, 4].map(() => shielded.subHp(10))).toEqual([false, false, false, true]);

  const reborn = spawn(battle);
  addBuffById(reborn, 2010, 0);
  expect([reborn.subHp(1001), reborn.hp]).toEqual([false, 1000]);
  expect([reborn.subHp(900), reborn.subHp(101), reborn.hp]).toEqual([true, true, 0]);

  const exact = spawn(battle);
  addBuffById(exact, 2010, 0);
  expect([exact.subHp(1000), exact.isDead, exact.subHp(1)]).toEqual([true, true, false]);
});

test("at less than half of its hit points it acts once, at the wall's line once, and summons are born weak", () => {
  const battle = emptyField();
  const odd = spawn(battle, { hp_base: 575, skill1: EnemySkillType.EST_HALF_HP, skill1_arg1: 1049 });
  odd.subHp(575 - 288);
  expect(odd.hasBuff(BuffType.BUFF_CRAZY)).toBe(false);
  odd.subHp(1);
  expect(odd.hasBuff(BuffType.BUFF_CRAZY)).toBe(true);

  const runner = spawn(battle, { skill1: EnemySkillType.EST_NEAR_WALL, skill1_arg1: 1012, skill1_arg2: 300 }, 360, 728);
  run(battle, 1);
  expect(runner.hasBuff(BuffType.BUFF_IMPACT)).toBe(false);
  run(battle, 1);
  expect([runner.bottom, runner.hasBuff(BuffType.BUFF_IMPACT)]).toEqual([730, true]);
  run(battle, 2);
  expect(runner.bottom).toBe(735);

  const call = {
    skill1: EnemySkillType.EST_ATK_CALL,
    skill1_arg1: 1013,
    skill1_arg2: 2,
    attack_rate: 50,
    pre_attack: 0,
  };
  const summoner = spawn(battle, call, 10, 1030, true);
  const before = battle._enemyIdGen;
  run(battle, 3);
  const summoned = [...battle.allEnemys.values()].filter(enemy => enemy.id >= before);
  expect(summoned.map(enemy => [enemy.configId, enemy.isBoss, enemy.maxHp])).toEqual([
    [1013, false, st_monster[1013].hp_base],
    [1013, false, st_monster[1013].hp_base],
  ]);
  for (const { pos } of summoned)
    expect([pos.x >= 0 && pos.x < 110, pos.y >= 930 && pos.y < 1025]).toEqual([true, true]);
  expect(summoner.isDead).toBe(false);
});

test("a burn ticks four times, adds up when it may, and is told as it was meant", () => {
  const battle = emptyField();
  const enemy = spawn(battle);
  run(battle, 9);
  battle._frame = 10;
  give(enemy, 1001, { damage: 100 });
  const ticks = run(battle, 200).filter(cmd => cmd.cmd === CmdType.CMD_BUFF_EFFECT);
  expect(ticks.map(tick => [tick.frame, tick.sub, tick.hp])).toEqual([
    [11, 100, 900],
    [51, 100, 800],
    [91, 100, 700],
    [131, 100, 600],
  ]);
  expect(battle.SkillDamages.get(1002)).toBe(400);

  give(enemy, 1001, { damage: 300 });
  give(enemy, 1001, { damage: 400, stacks: true });
  const [last] = run(battle).filter(cmd => cmd.cmd === CmdType.CMD_BUFF_EFFECT);
  expect(last).toMatchObject({ sub: 700, hp: 0 });
  expect([battle.KillCount, battle.IsWin, battle.TotalDamage]).toEqual([1, true, 400 + 601]);
});

test("which effects a monster takes", () => {
  const battle = emptyField();
  const enemy = spawn(battle);
  const taken = (...ids: number[]) => ids.map(id => give(enemy, id));
  expect(taken(1021, 1003, 1021)).toEqual([true, false, true]);
  expect(taken(2013, 1008)).toEqual([true, false]);
  expect(taken(1056, 1056, 1056)).toEqual([true, true, true]);
  expect(enemy.getBuff(BuffType.BUFF_DMG_OVERLAY)?.overlay).toBe(3);
  expect(taken(2021, 1007, 1004)).toEqual([true, false, true]);
  // changed attributes are taken silently, once for each id, and count from the next frame on
  expect(taken(1028, 1028, 1033)).toEqual([false, false, false]);
  run(battle);
  expect(enemy.getAttr(EnemyAttr.ATTR_HOLY_SUB)).toBe(-350);
  // those who watch are told of what was taken alone: for the rest no end would follow
  battle.AllCmd.length = 0;
  for (const buffId of [1002, 1001]) addBuffById(enemy, buffId, 0);
  expect(battle.AllCmd).toEqual([{ cmd: CmdType.CMD_ENEMY_BUFF, enemyId: enemy.id, buffId: 1002 }]);
});

test("toughness shortens what stops a monster, and a stop costs one frame more than it lasts", () => {
  const battle = emptyField();
  const lasting = (buffId: number, tough: number) => new Buff(st_buff[buffId], 0, 0, tough)._endFrame;
  expect([lasting(1041, 300), lasting(1015, 333)]).toEqual([21, 13]);
  const free = spawn(battle);
  const stunned = spawn(battle);
  // a hit comes in its frame's first half, before the monsters have their turn
  battle._frame = 1;
  battle._isPause = true;
  give(stunned, 101);
  run(battle, 100);
  expect(free.bottom - stunned.bottom).toBe(21);
});

test("healing: cut to what is missing and one more, and its time passes unhurt as well", () => {
  const battle = emptyField();
  const enemy = spawn(battle);
  give(enemy, 1019);
  run(battle, 5);
  enemy.subHp(10);
  const heals = run(battle, 20).filter(cmd => cmd.cmd === CmdType.CMD_BUFF_EFFECT);
  expect(heals).toMatchObject([{ add: 11, hp: 1000, frame: 11 }]);
});

test("deaths: neighbours are healed, kin is enraged, the wall is hurt", () => {
  const battle = emptyField();
  const dying = {
    hp_base: 400,
    skill1: EnemySkillType.EST_DEAD,
    skill1_arg1: 1011,
    skill2: EnemySkillType.EST_DEAD_ADD_HP,
    skill2_arg1: 100,
    skill2_arg2: 15,
    skill3: EnemySkillType.EST_DEAD_EXPLODE,
    skill3_arg1: 50,
    skill3_arg2: 50,
  };
  const first = spawn(battle, dying, 360, 980);
  const kin = spawn(battle, { ...dying, hp_base: 1000 }, 360, 900);
  const far = spawn(battle, { config_id: 1002 }, 360, 300);
  run(battle, 6);
  for (const enemy of [kin, far]) enemy.subHp(500);
  first.subHp(400);
  battle.onEnemyDead(first.id, false);
  const news = run(battle);
  expect([kin.hp, far.hp, kin.hasBuff(BuffType.BUFF_CRAZY), far.hasBuff(BuffType.BUFF_CRAZY)]).toEqual([
    560,
    500,
    true,
    false,
  ]);
  expect(news).toContainEqual({ cmd: CmdType.CMD_ENEMY_DAMAGE, sub: 10, hp: 490, effectId: 0, frame: 7 });
});

test("a monster that flies into the wall vanishes there, which is a kill for the level only", () => {
  const battle = emptyField();
  spawn(battle, { skill1: EnemySkillType.EST_DISAPPEAR, attack_rate: 1000 }, 360, 1030);
  const news = run(battle, 20);
  expect(news.slice(-2)).toMatchObject([
    { cmd: CmdType.CMD_ENEMY_DISAPPEAR },
    { cmd: CmdType.CMD_ENEMY_DAMAGE, hp: 480 },
  ]);
  expect([battle.KillCount, battle.player.killCount, battle.allEnemys.size, battle.IsWin]).toEqual([0, 1, 0, true]);
});
