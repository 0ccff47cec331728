import type { Battle } from "./Battle.ts";
import { Board, CmdType, EnemyAttr, Global, PassiveType } from "./enums.ts";
import { addBuffById } from "./monster/buffs.ts";
import { Enemy, type SpawnRecord } from "./monster/Enemy.ts";
import { Point } from "./Point.ts";
import { sortEnemys } from "./queries.ts";

/** Frames after a round's last monster until the hero's round heal. */
const ROUND_HEAL = 5 * Global.FPS;

/** Lets the monsters in that are due in this frame. */
export function createEnemy(battle: Battle) {
  const stage = battle._stage!;
  const frame = battle.Frame;
  const { round } = stage;
  spawn(battle, stage.getMonsters(frame));
  if (stage.round !== round) {
    if (!stage.isFinish) battle.addCmd({ cmd: CmdType.CMD_WAIT_NEXT_ENEMY, round: stage.round + 1 });
    battle._roundFrame = frame;
  } else if (frame - battle._roundFrame === ROUND_HEAL) {
    const heal = battle._player.getPassiveSkill(PassiveType.PT_HP_ADD_ROUND);
    if (heal) battle._player.addHpPercent(heal.effect_arg1, PassiveType.PT_HP_ADD_ROUND);
  }
}

export function createEndlessEnemy(battle: Battle) {
  spawn(battle, battle._stage!.getEndlessMonsters(battle.Frame));
}

/** At the top, anywhere across the field; bosses near its middle, after a draw that is thrown away. */
function spawn(battle: Battle, records: readonly SpawnRecord[]) {
  if (records.length === 0) return;
  for (const record of records) {
    const half = Math.floor(record.cfg.model_size_w / 2);
    const point = new Point(battle.random1(half, Board.WIDTH - half), 0);
    if (record.boss) point.x = battle.random1(Board.CENTER_LEFT, Board.CENTER_RIGHT);
    addEnemy(battle, record, point);
  }
  sortEnemys(battle);
}

const SUB_ELEMENTS: [PassiveType, EnemyAttr][] = [
  [PassiveType.PT_SUB_HOLY, EnemyAttr.ATTR_HOLY_SUB],
  [PassiveType.PT_SUB_ARCANE, EnemyAttr.ATTR_ARCANE_SUB],
  [PassiveType.PT_SUB_FIRE, EnemyAttr.ATTR_FIRE_SUB],
  [PassiveType.PT_SUB_ICE, EnemyAttr.ATTR_ICE_SUB],
  [PassiveType.PT_SUB_THUNDER, EnemyAttr.ATTR_THUNDER_SUB],
];

/** Makes a monster, which keeps the point as its position. */
export function addEnemy(battle: Battle, record: SpawnRecord, point: Point) {
  const enemy = new Enemy(battle, battle._enemyIdGen, record, point);
  const { enemyBuffs, bossBuffs } = battle._enemyExtCfg;
  for (const buff of enemyBuffs) addBuffById(enemy, buff, 0);
  if (record.boss) for (const buff of bossBuffs) addBuffById(enemy, buff, 0);
  battle._enemyIdGen += 1;
  battle._enemys.set(enemy.id, enemy);
  battle._enemyList.push(enemy);
  battle._enemySort.push(enemy);
  battle.addCmd({
    cmd: CmdType.CMD_CREATE_ENEMY,
    enemyId: enemy.id,
    pos: { x: point.x, y: point.y },
    configId: enemy.configId,
    hp: enemy.hp,
    boss: enemy.isBoss,
  });
  if (record.boss) battle._boss.push(enemy);
  enemy.init();

  const hero = battle._player;
  const weaken = hero.getPassiveSkill(PassiveType.PT_CREATE_ENEMY_SUB_HP);
  if (weaken) enemy.subHpPercentStart(weaken.effect_arg1);
  for (const [code, attr] of SUB_ELEMENTS) {
    const passive = hero.getPassiveSkill(code);
    if (passive) enemy.subAttr(attr, passive.effect_arg1);
  }
}
