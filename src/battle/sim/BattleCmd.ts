import type { CmdType } from "./enums.ts";

/** A place or a direction in a command, copied when the command was made. */
export interface Pos {
  x: number;
  y: number;
}

/** A monster enters. `hp` is what it was made with. */
export interface CreateEnemyCmd {
  cmd: CmdType.CMD_CREATE_ENEMY;
  enemyId: number;
  pos: Pos;
  /** `st_monster` id. */
  configId: number;
  hp: number;
  boss: boolean;
}

/** Comes every frame for every monster that walks. */
export interface EnemyMoveCmd {
  cmd: CmdType.CMD_ENEMY_MOVE;
  enemyId: number;
  pos: Pos;
  /** It jumped here; absent for the dragon. */
  blink?: boolean;
  /** Rotation of a dragon's segment in degrees. */
  angle?: number;
}

/** The wind-up of a blow. */
export interface EnemyStartAttackCmd {
  cmd: CmdType.CMD_ENEMY_START_ATTACK;
  enemyId: number;
}

/** The blow: a projectile leaves the monster, or stands at the wall at once. */
export interface EnemyAttackCmd {
  cmd: CmdType.CMD_ENEMY_ATTACK;
  enemyId: number;
  effectId: number;
  pos: Pos;
}

export interface EnemyEffectMoveCmd {
  cmd: CmdType.CMD_ENEMY_EFFECT_MOVE;
  effectId: number;
  pos: Pos;
}

/** The wall is hit. */
export interface EnemyDamageCmd {
  cmd: CmdType.CMD_ENEMY_DAMAGE;
  sub: number;
  /** Of the wall, after the hit. */
  hp: number;
  /** The projectile that landed; 0 for a dying monster's explosion and the dragon's head. */
  effectId: number;
}

/** A monster takes a buff other than from a hit, which lists its own. */
export interface EnemyBuffCmd {
  cmd: CmdType.CMD_ENEMY_BUFF;
  enemyId: number;
  buffId: number;
}

export interface UseSkillCmd {
  cmd: CmdType.CMD_USE_SKILL;
  skillId: number;
  /** The hero, whoever casts; the target of a follow-up cast at a point. */
  pos: Pos;
}

/** One new effect of a skill. What it carries beside its id depends on its shape. */
export interface EffectRecord {
  effectId: number;
  pos?: Pos;
  toPos?: Pos;
  /** The mirror's other two starting points. */
  otherPos?: Pos[];
  /** Unit direction. */
  dir?: Pos;
  /** Radius, or width of rays and waves. */
  range?: number;
  isMain?: boolean;
  isRefract?: boolean;
  maxTimes?: number;
  /** Monster, 0 for none. */
  target?: number;
  subTargets?: number[];
}

export interface SkillEffectCmd {
  cmd: CmdType.CMD_SKILL_EFFECT;
  skillId: number;
  effects: EffectRecord[];
  /** The cast makes no further effects after these. */
  isLast: boolean;
}

export interface SkillEffectMoveCmd {
  cmd: CmdType.CMD_SKILL_EFFECT_MOVE;
  effectId: number;
  skillId?: number;
  pos: Pos;
  /** Start of a mirror's side ray, which follows the monster it came from. */
  startPos?: Pos;
  end: boolean;
}

/** The next flight of a phoenix. */
export interface SkillEffectPrevCmd {
  cmd: CmdType.CMD_SKILL_EFFECT_PREV;
  effectId: number;
  pos: Pos;
  path: Pos[];
  /** Milliseconds. */
  interval: number;
  /** False on the way home, which hits nothing. */
  valid: boolean;
}

/** Damage on top of a hit that a passive skill caused. */
export interface PassiveDamage {
  sub: number;
  /** `PassiveType`. */
  type: number;
  /** The monsters that it struck, when it strikes others than the one hit. */
  tag?: { id: number; hp: number }[];
}

/** A hit on one monster. A dodged one has no fields after `isMiss`. */
export interface DamageEntry {
  enemyId: number;
  /** Without the extras of `passive`. */
  sub: number;
  /** After the hit and its extras. */
  hp: number;
  isMain: boolean;
  isMiss: boolean;
  isBlock?: boolean;
  isCrit?: boolean;
  buffs?: number[];
  /** Where a push or a pull left the monster. */
  hitback?: { pos: Pos } | null;
  /** Where it was sent back to. */
  transmit?: { pos: Pos } | null;
  /** Repetitions that the cast gained by the kill. */
  addTimes?: number;
  passive?: PassiveDamage[];
}

/** What one effect did in one pass. */
export interface SkillDamageCmd {
  cmd: CmdType.CMD_SKILL_DAMAGE;
  effectId: number;
  isExplode: boolean;
  isShake: boolean;
  shakeRange: number;
  effects: DamageEntry[];
  /** The effect is over. */
  end: boolean;
}

export interface LevelUpCmd {
  cmd: CmdType.CMD_LEVELUP;
  level: number;
  /** Kills toward the next level. */
  count: number;
}

/** Milliseconds, and the repetitions of a continuous skill that is being cast. */
export interface CdEntry {
  skillId: number;
  cd: number;
  totalCD: number;
  times: number;
  maxTimes: number;
}

/** The last command of a frame that neither ended nor paused the battle. */
export interface SkillCdCmd {
  cmd: CmdType.CMD_SKILL_CD;
  cds: CdEntry[];
}

/** A buff hurts (`sub`) or heals (`add`) its monster. */
export interface BuffEffectCmd {
  cmd: CmdType.CMD_BUFF_EFFECT;
  enemyId: number;
  buffId: number;
  sub?: number;
  add?: number;
  hp: number;
}

export interface BuffEndCmd {
  cmd: CmdType.CMD_BUFF_END;
  enemyId: number;
  buffId: number;
}

/** The wall is healed. */
export interface AddHpCmd {
  cmd: CmdType.CMD_ADD_HP;
  /** As it was asked for, whether or not it fitted. */
  add: number;
  hp: number;
  /** `PassiveType`, 0 for cards and skills. */
  passive: number;
}

/** A dying monster heals this one. */
export interface EnemyAddHpCmd {
  cmd: CmdType.CMD_ENEMY_ADD_HP;
  enemyId: number;
  add: number;
  hp: number;
}

/** A monster vanishes in the wall. */
export interface EnemyDisappearCmd {
  cmd: CmdType.CMD_ENEMY_DISAPPEAR;
  enemyId: number;
}

/** A round has come in whole; the next one follows. */
export interface WaitNextEnemyCmd {
  cmd: CmdType.CMD_WAIT_NEXT_ENEMY;
  /** Number of the next round, from 1. */
  round: number;
}

/** Cards for a dead boss. The hero has them already. */
export interface BossRandomCardsCmd {
  cmd: CmdType.CMD_BOSS_RANDOM_CARDS;
  cards: number[];
}

/** Something that happened in the battle, for those who show it. Narrow it by `cmd`. */
export type BattleCmd =
  | CreateEnemyCmd
  | EnemyMoveCmd
  | EnemyStartAttackCmd
  | EnemyAttackCmd
  | EnemyEffectMoveCmd
  | EnemyDamageCmd
  | EnemyBuffCmd
  | UseSkillCmd
  | SkillEffectCmd
  | SkillEffectMoveCmd
  | SkillEffectPrevCmd
  | SkillDamageCmd
  | LevelUpCmd
  | SkillCdCmd
  | BuffEffectCmd
  | BuffEndCmd
  | AddHpCmd
  | EnemyAddHpCmd
  | EnemyDisappearCmd
  | WaitNextEnemyCmd
  | BossRandomCardsCmd;
