import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { Label, type Node } from "#engine";
import { st_passive_skill } from "../../../config/battle/st_passive_skill.ts";
import { st_skill } from "../../../config/battle/st_skill.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { above } from "../../../core/Shell.ts";
import type { BattleCmd } from "../../sim/BattleCmd.ts";
import { Board, CmdType, PassiveType } from "../../sim/enums.ts";
import { FightType } from "../FightType.ts";
import { damage, emptyScreen, monsters } from "../fixtures.tsx";
import { clearBattlePassive, initBattlePassive } from "../setup/elementPassives.ts";

let field: ReturnType<typeof emptyScreen>;
const play = (...cmds: BattleCmd[]) => {
  for (const cmd of cmds) field.manager.doCmd(cmd, field.panel);
};
/** What floats over the field, oldest first. */
const numbers = () => field.panel.numC.children.map(node => node.get(Label).text);
const names = (layer: Node) => layer.children.map(({ name }) => name);
const heard = () => AudioManager.inst.playingShotSound.splice(0).map(path => path.replace("sound/", ""));

beforeEach(() => {
  field = emptyScreen();
  heard();
});
afterAll(() => {
  above.BattleManager = undefined;
});

test("a monster comes, walks with its shadow, strikes the wall, is hit and dies", () => {
  const { panel } = field;
  monsters(field, [1001]);
  const monster = panel.monsters.get(1)!;
  const shadow = panel.monsterShaders.get(1)!;
  expect([monster.node.x, monster.node.y, monster.sp.animation]).toEqual([100, -400, "move1"]);
  play({ cmd: CmdType.CMD_ENEMY_MOVE, enemyId: 1, pos: { x: 110, y: 500 } });
  expect([monster.node.x, monster.node.y, shadow.x, shadow.y]).toEqual([110, -500, 110, -492]);

  play({ cmd: CmdType.CMD_ENEMY_MOVE, enemyId: 1, pos: { x: 110, y: Board.WALLY } });
  expect(monster.sp.animation).toBe("idle1");
  play({ cmd: CmdType.CMD_ENEMY_START_ATTACK, enemyId: 1 });
  expect(monster.sp.animation).toBe("attack1");
  field.game.seconds(1);
  expect(monster.sp.animation).toBe("idle1");
  play({ cmd: CmdType.CMD_ENEMY_ATTACK, enemyId: 1, effectId: 5, pos: { x: 110, y: 1030 } });
  expect(names(panel.effectC)).toEqual(["MonsterAttackEffectItem"]);
  play({ cmd: CmdType.CMD_ENEMY_DAMAGE, effectId: 5, sub: 25, hp: 475 });
  expect([panel.wallHp, numbers()]).toEqual([475, ["25"]]);

  play(damage([{ sub: 1200, hp: 40, isCrit: true }]), damage([{ sub: 40, hp: 0 }]));
  expect(numbers()).toEqual(["25", "1<", "40"]);
  expect([panel.monsters.size, panel.monsterShaders.size, monster.isUsed]).toEqual([0, 0, false]);
  expect(names(panel.monsterC)).toEqual(["DeadItem"]);
  expect(names(panel.underEffectC)).toEqual(["DeadUnderItem"]);
  field.game.seconds(5);
  for (const layer of ["battleC/monsterC", "battleC/underEffectC", "battleC/effectC", "battleC/numC"])
    expect(names(panel.node.at(layer)), layer).toEqual([]);
});

test("a struck wall sounds, but not for every blow of a crowd", () => {
  const blow: BattleCmd = { cmd: CmdType.CMD_ENEMY_DAMAGE, effectId: 5, sub: 5, hp: 90 };
  for (let i = 0; i < 10; i++) {
    play(blow, blow);
    field.game.seconds(0.1);
  }
  expect(heard()).toEqual(["wall_hit", "wall_hit", "wall_hit"]);
});

test("a boss is announced, and wears a bar that follows its hit points", () => {
  monsters(field, [2001], 200, true);
  const { panel } = field;
  expect([panel.warning.active, heard()]).toEqual([true, ["boss"]]);
  const fill = () => panel.monsters.get(1)!.hpbarItem!.hpRange.fill;
  expect(fill()).toBe(1);
  play(damage([{ hp: 100 }]));
  expect(fill()).toBe(0.5);
  play({ cmd: CmdType.CMD_ENEMY_ADD_HP, enemyId: 1, add: 50, hp: 150 });
  expect(fill()).toBe(0.75);
  play({ cmd: CmdType.CMD_BUFF_EFFECT, enemyId: 1, buffId: 1001, sub: 100, hp: 50 });
  expect(fill()).toBe(0.25);
  field.game.seconds(1);
  expect(panel.warning.active).toBe(false);
});

test("what flies at the wall is gone when it lands, and comes again", () => {
  monsters(field, [1003]);
  const { panel } = field;
  const shoot: BattleCmd = { cmd: CmdType.CMD_ENEMY_ATTACK, enemyId: 1, effectId: 7, pos: { x: 100, y: 400 } };
  const land: BattleCmd = { cmd: CmdType.CMD_ENEMY_DAMAGE, effectId: 7, sub: 5, hp: 90 };
  play(shoot, { cmd: CmdType.CMD_ENEMY_EFFECT_MOVE, effectId: 7, pos: { x: 100, y: 450 } });
  const web = panel.monsterEffects.get(7)!;
  expect([web.node.y, names(panel.effectC)]).toEqual([-450, ["MonsterMissileItem"]]);
  play(land);
  expect([panel.monsterEffects.size, names(panel.effectC)]).toEqual([0, []]);
  play(shoot);
  expect(panel.monsterEffects.get(7)).toBe(web);
});

test("a hit pushes, freezes and stops; one that kills, misses or is blocked does none of it", () => {
  monsters(field, [1001, 1001, 1001, 1001]);
  const { panel } = field;
  const blow = { hitback: { pos: { x: 50, y: 300 } }, buffs: [1008] };
  play(
    damage([
      { enemyId: 1, ...blow },
      { enemyId: 2, ...blow, hp: 0 },
      { enemyId: 3, isMiss: true, sub: 0 },
      { enemyId: 4, isBlock: true },
      { enemyId: 99 },
    ]),
  );
  const [pushed, , missed, blocked] = [1, 2, 3, 4].map(id => panel.monsters.get(id));
  expect([pushed!.node.x, pushed!.node.y, pushed!.sp.timeScale]).toEqual([50, -300, 0]);
  expect(panel.monsterShaders.get(1)).toMatchObject({ x: 50, y: -292 });
  expect([missed!.hp, missed!.sp.timeScale, blocked!.hp]).toEqual([100, 1, 100]);
  expect(numbers()).toEqual(["10", "10", "Miss", "Block"]);
});

test("a boss killed by the extra hit of an element passive leaves the field, and its number has the element's colours", () => {
  const { manager, panel } = field;
  clearBattlePassive();
  initBattlePassive(Object.values(st_passive_skill).find(row => row.effect === PassiveType.PT_HOLY_EXT_DMG)!.config_id);
  monsters(field, [2001, 1001], 100, true);
  play(
    damage([
      {
        enemyId: 2,
        hp: 50,
        passive: [
          {
            type: PassiveType.PT_HOLY_EXT_DMG,
            sub: 100,
            tag: [
              { id: 1, hp: 0 },
              { id: 2, hp: 30 },
              { id: 9, hp: 5 },
            ],
          },
        ],
      },
    ]),
  );
  expect([...panel.monsters.keys()]).toEqual([2]);
  expect(panel.monsters.get(2)!.hp).toBe(30);
  expect(numbers()).toEqual(["10", ":100", ":100"]);
  expect(manager.elmFloatNumPool!.inFlight).toBe(2);
  clearBattlePassive();
});

test("a dead monster's extra damage is still shown where it fell", () => {
  monsters(field, [1001]);
  play(damage([{ hp: 0, passive: [{ type: PassiveType.PT_PUNISH, sub: 77 }] }]));
  expect(numbers()).toEqual(["10", "77"]);
  const stroke = field.panel.effectC.children[0];
  expect([stroke.name, stroke.x, stroke.y]).toEqual(["CritStrokeItem", 100, -400]);
});

test("an effect moves and ends; what comes for it later changes only the monsters", () => {
  const { game, panel } = field;
  monsters(field, [1001]);
  const record = { effectId: 3, pos: { x: 300, y: 500 }, range: 130, maxTimes: 5, isMain: true };
  play({ cmd: CmdType.CMD_SKILL_EFFECT, skillId: 1008, effects: [record], isLast: true });
  const vortex = panel.playerEffects.get(3)!;
  expect([vortex.node.x, vortex.node.y, vortex.node.scale, vortex.skillCfg]).toEqual([300, -500, 2, st_skill[1008]]);
  play({ cmd: CmdType.CMD_SKILL_EFFECT_MOVE, effectId: 3, pos: { x: 300, y: 450 }, end: false });
  game.frames(4);
  expect(vortex.node.y).toBeCloseTo(-460);
  game.frames(1);
  expect(vortex.node.y).toBe(-450);
  play(damage([{}], { effectId: 3, end: true }));
  expect(panel.playerEffects.size).toBe(0);
  game.seconds(1);
  expect([vortex.isUsed, names(panel.effectC)]).toEqual([false, []]);
  play(damage([{ hp: 33 }], { effectId: 3, isExplode: true, end: true }));
  expect(panel.monsters.get(1)!.hp).toBe(33);
});

test("the chain lightning leaps from the hero to those who are on the field", () => {
  monsters(field, [1001, 1001]);
  const struck = { effectId: 4, pos: { x: 360, y: 1100 }, target: 1, subTargets: [99, 2], range: 0 };
  play({ cmd: CmdType.CMD_SKILL_EFFECT, skillId: 1006, effects: [struck], isLast: true });
  const segments = field.panel.battleC.at("LightenFrameItem").children;
  expect(segments.map(({ x, y }) => [x, y])).toEqual([
    [360, -1100],
    [100, -400],
  ]);
  expect(segments[1].angle).toBeCloseTo(-90);
  field.game.seconds(1);
  expect(field.panel.battleC.at("LightenFrameItem").children).toEqual([]);
});

test.each([
  ["with cards to choose", FightType.MAIN, { WaitTimes: 1 }, { level: 5, cards: 1, runs: false }],
  ["two levels at once: the first shows first", FightType.MAIN, { WaitTimes: 2 }, { level: 4, cards: 1, runs: false }],
  [
    "the second of two: its cards have come already",
    FightType.MAIN,
    { WaitTimes: 0 },
    { level: 5, cards: 0, runs: true },
  ],
  ["the tower has none and shows no level", FightType.TOWER, { WaitTimes: 0 }, { level: 1, cards: 0, runs: true }],
  [
    "nobody chooses in a battle that is over",
    FightType.MAIN,
    { WaitTimes: 1, IsFinish: true },
    { level: 1, cards: 0, runs: false },
  ],
] as const)("a level-up, %s", (_, fightType, battle, expected) => {
  const { manager, panel } = field;
  Object.assign(manager, { fightType, battle });
  panel.isLogicBattleRunning = false;
  const chooseSkillPanel = { show: vi.fn() };
  Object.assign(panel, { chooseSkillPanel });
  play({ cmd: CmdType.CMD_LEVELUP, level: 5, count: 12 });
  expect({
    level: panel.curExprienceLv,
    cards: chooseSkillPanel.show.mock.calls.length,
    runs: panel.isLogicBattleRunning,
  }).toEqual(expected);
});

test.each([FightType.DRAGON, FightType.ENDLESS])("in mode %i whoever left cards is seen to fall first", fightType => {
  const chooseSkillPanel = { show: vi.fn() };
  Object.assign(field.manager, { fightType, battle: { WaitTimes: 1 } });
  Object.assign(field.panel, { chooseSkillPanel });
  play({ cmd: CmdType.CMD_LEVELUP, level: 2, count: 0 });
  expect(chooseSkillPanel.show).not.toHaveBeenCalled();
  field.game.seconds(1);
  expect(chooseSkillPanel.show).toHaveBeenCalledOnce();
});

test.each([
  [FightType.MAIN, false, 1],
  [FightType.MAIN, true, 0],
  [FightType.ELITE, true, 1],
  [FightType.TOWER, true, 1],
])("boss cards in mode %i, the battle being over: %s", (fightType, IsFinish, times) => {
  const bossSkillGetPanel = { show: vi.fn() };
  Object.assign(field.manager, { fightType, battle: { IsFinish } });
  Object.assign(field.panel, { bossSkillGetPanel });
  play({ cmd: CmdType.CMD_BOSS_RANDOM_CARDS, cards: [1001021] });
  expect(bossSkillGetPanel.show).not.toHaveBeenCalled(); // the boss falls first
  field.game.seconds(1);
  expect(bossSkillGetPanel.show).toHaveBeenCalledTimes(times);
});

test("cooldowns reach the bars, heals the wall, and rounds the countdown", () => {
  const { manager, panel } = field;
  const updateSkillCd = vi.fn();
  const archerxCdBar = { skillId: 7001, updateCd: vi.fn() };
  const turnStartPanel = { show: vi.fn() };
  Object.assign(panel, { skillCdPanel: { updateSkillCd }, archerxCdBar, turnStartPanel, storyIdx: 4 });
  const cds = [1001, 7001].map(skillId => ({ skillId, cd: 300, totalCD: 1000, times: 1, maxTimes: 3 }));
  play({ cmd: CmdType.CMD_SKILL_CD, cds }, { cmd: CmdType.CMD_ADD_HP, add: 60, hp: 460, passive: 0 });
  expect(updateSkillCd.mock.calls).toEqual([
    [1001, 300, 1000, 1, 3],
    [7001, 300, 1000, 1, 3],
  ]);
  expect(archerxCdBar.updateCd).toHaveBeenCalledWith(700, 1000);
  expect([panel.wallHp, numbers()]).toEqual([460, ["60"]]);

  play({ cmd: CmdType.CMD_WAIT_NEXT_ENEMY, round: 3 });
  expect([panel.round, panel.currentRound, panel.storyIdx]).toEqual([3, 3, 1]);
  manager.fightType = FightType.TOWER;
  play({ cmd: CmdType.CMD_WAIT_NEXT_ENEMY, round: 4 });
  expect([panel.round, turnStartPanel.show.mock.calls.length]).toEqual([3, 2]);
});

test("the dragon's segments turn with their way, and nothing unknown disturbs the field", () => {
  field.manager.fightType = FightType.DRAGON;
  monsters(field, [3001]);
  play({ cmd: CmdType.CMD_ENEMY_MOVE, enemyId: 1, pos: { x: 100, y: 50 }, angle: 180 });
  const { node } = field.panel.monsters.get(1)!;
  expect([node.angle, node.opacity]).toEqual([-90, 255]);
  field.manager.doCmd(undefined, field.panel);
  play(
    { cmd: 999 } as never,
    { cmd: CmdType.CMD_ENEMY_MOVE, enemyId: 5, pos: { x: 1, y: 1 } },
    { cmd: CmdType.CMD_SKILL_EFFECT_MOVE, effectId: 5, pos: { x: 1, y: 1 }, end: true },
    { cmd: CmdType.CMD_ENEMY_DISAPPEAR, enemyId: 5 },
  );
  play({ cmd: CmdType.CMD_ENEMY_DISAPPEAR, enemyId: 1 });
  expect([field.panel.monsters.size, names(field.panel.monsterC), names(field.panel.monsterShaderC)]).toEqual([
    0,
    [],
    [],
  ]);
});
