import type { Node } from "#engine";
import type { Bolt, FocusBeam, FrostRing, Moment, Phoenix, Piece } from "./effects/contracts.ts";
import type { EffectView } from "./effects/EffectView.ts";
import type { CritStrokeItem } from "./monsters/CritStrokeItem.tsx";
import type { DeadItem } from "./monsters/DeadItem.tsx";
import type { DeadUnderItem } from "./monsters/DeadUnderItem.tsx";
import type { GoldDeadItem } from "./monsters/GoldDeadItem.tsx";
import type { MonsterAttackEffectItem } from "./monsters/MonsterAttackEffectItem.tsx";
import type { MonsterItem } from "./monsters/MonsterItem.tsx";
import type { MonsterLinearLaserItem } from "./monsters/MonsterLinearLaserItem.tsx";
import type { MonsterMissileItem } from "./monsters/MonsterMissileItem.tsx";
import type { MessageFloat } from "./numbers/MessageFloat.tsx";
import type { NumFloat } from "./numbers/NumFloat.tsx";
import type { NumFloatPassive } from "./numbers/NumFloatPassive.tsx";

/**
 * What a battle shows and uses again, by the names of its slots: plain nodes, which are free while they have no
 * parent, and views, which are free while nobody uses them. Views enter themselves: see `enter`.
 */
export interface Slots {
  // signs on monsters, and their shadows
  palsyBuff: Node;
  stunBuff: Node;
  fireBuff: Node;
  freezeBuff: Node;
  monsterShader: Node;
  /** What a pet's skill leaves on those it hits; takes the skill. */
  petHurtBuff: Moment;

  // monsters, what they throw, and what becomes of them
  monsterItem: MonsterItem;
  monsterMissible: MonsterMissileItem;
  monsterLineLaser: MonsterLinearLaserItem;
  monsterAttackEffect: MonsterAttackEffectItem;
  deadEffct: DeadItem;
  goledDeadEffct: GoldDeadItem;
  deadUnderEffct: DeadUnderItem;
  critStroke: CritStrokeItem;

  // skills
  thunderMasterBall: Node;
  /** An explosion; takes the skill that explodes. */
  boomItem: Moment;
  missileItem: EffectView;
  waveItem: EffectView;
  linearLaserItem: EffectView;
  lightItem: Piece;
  frozenRing: FrostRing;
  arcaneVortex: EffectView;
  fireImpact: EffectView;
  fireUnderImpact: EffectView;
  shengJieMain: EffectView;
  shengJieSp: EffectView;
  electricWeb: EffectView;
  electric: Bolt;
  focusLaserBoom: FocusBeam;
  lightingStroke: EffectView;
  snowStorm: EffectView;
  snow: Piece;
  sacredPear: EffectView;
  /** Takes its scale. */
  sacredPearShake: Moment;
  wallLaser: EffectView;
  wallMissile: EffectView;
  wallLightShining: EffectView;
  Phoenixfly: Phoenix;
  ice6006: EffectView;
  skill6007: EffectView;
  skill6008: EffectView;
  skill6008Branch: EffectView;
  wushiMissibleItem: EffectView;
  wushiImpactItem: EffectView;
  petItem: EffectView;

  // what floats up
  numFloat: NumFloat;
  messageFloat: MessageFloat;
  numFloatPassive: NumFloatPassive;
}
