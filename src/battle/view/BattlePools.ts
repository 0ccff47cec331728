import { Component, type Node, type Point } from "#engine";
import type { MonsterRow } from "../../config/battle/st_monster.ts";
import { log } from "../../core/log.ts";
import { errorReport } from "../../net/errorReport.ts";
import { Pool } from "./Pool.ts";

const LEAVES_STAIN = 1;

/** The pools of the battle view controller, each with the operation that takes a free one out of it. */
export abstract class BattlePools extends Component {
  private monsterPalsyBuffPool = new Pool("palsyBuff");
  private monsterstunBuffPool = new Pool("stunBuff");
  private monsterFireBuffPool = new Pool("fireBuff");
  private monsterFreezeBuffPool = new Pool("freezeBuff");
  private petHurtPool = new Pool("petHurtBuff");
  private monsterShaderPool = new Pool("monsterShader");
  private thunderMasterBallItemPool = new Pool("thunderMasterBall");
  private monsterPool = new Pool("monsterItem");
  private monsterMissibleItemPool = new Pool("monsterMissible");
  private monsterLineLaserItemPool = new Pool("monsterLineLaser");
  private monsterAttackEffectItemPool = new Pool("monsterAttackEffect");
  private monsterDeadEffectPool = new Pool("deadEffct");
  private goldMonsterDeadEffectPool = new Pool("goledDeadEffct");
  private monsterDeadUnderEffectPool = new Pool("deadUnderEffct");
  private critStrokePool = new Pool("critStroke");
  private boomItemPool = new Pool("boomItem");
  private missibleItemPool = new Pool("missileItem");
  private waveItemPool = new Pool("waveItem");
  private linearLaserItemPool = new Pool("linearLaserItem");
  private lightItemPool = new Pool("lightItem");
  private frozenRingItemPool = new Pool("frozenRing");
  private arcaneVortexItemPool = new Pool("arcaneVortex");
  private fireImpactItemPool = new Pool("fireImpact");
  private fireUnderImpactItemPool = new Pool("fireUnderImpact");
  private shengJieMainItemPool = new Pool("shengJieMain");
  private shengJieSpItemPool = new Pool("shengJieSp");
  private electricWebItemPool = new Pool("electricWeb");
  private electricItemPool = new Pool("electric");
  private focusLaserBoomItemPool = new Pool("focusLaserBoom");
  private lightingStrokeItemPool = new Pool("lightingStroke");
  private snowStormItemPool = new Pool("snowStorm");
  private snowItemPool = new Pool("snow");
  private sacredPearItemPool = new Pool("sacredPear");
  private sacredPearShakeItemPool = new Pool("sacredPearShake");
  private wallLaserItemPool = new Pool("wallLaser");
  private wallMissileItemPool = new Pool("wallMissile");
  private wallLightShiningItemPool = new Pool("wallLightShining");
  private phoenixFlyItemPool = new Pool("Phoenixfly");
  private ice6006ItemPool = new Pool("ice6006");
  private skill6007ItemPool = new Pool("skill6007");
  private skill6008ItemPool = new Pool("skill6008");
  private Skill6008BranchmPool = new Pool("skill6008Branch");
  private wushiMissibleItemPool = new Pool("wushiMissibleItem");
  private wushiImpactItemPool = new Pool("wushiImpactItem");
  private petItemPool = new Pool("petItem");

  getmonsterPalsyBuffItem = () => {
    log("getmonsterPalsyBuffItem num:", this.monsterPalsyBuffPool.size);
    return this.monsterPalsyBuffPool.take();
  };
  getMonsterstunBuffItem = () => this.monsterstunBuffPool.take();
  getMonsterFireBuffItem = () => this.monsterFireBuffPool.take();
  getMonsterFreezeBuffItem = () => this.monsterFreezeBuffPool.take();
  getPetHurtItem = () => this.petHurtPool.take();
  getMonsterShader = () => this.monsterShaderPool.take();
  getthunderMasterBallItem = () => this.thunderMasterBallItemPool.take();
  getMonsterItem = () => this.monsterPool.take();
  getmonsterMissibleItem = () => this.monsterMissibleItemPool.take();
  getmonsterLineLaserItem = () => this.monsterLineLaserItemPool.take();
  getmonsterAttackEffecItemItem = () => this.monsterAttackEffectItemPool.take();
  getMonsterDeadEffect = () => this.monsterDeadEffectPool.take();
  getGoldMonsterDeadEffect = () => this.goldMonsterDeadEffectPool.take();
  getMonsterDeadUnderEffect = () => this.monsterDeadUnderEffectPool.take();
  getCristrokeItem = () => this.critStrokePool.take();
  getBoomItem = () => this.boomItemPool.take();
  getMissibleItem = () => this.missibleItemPool.take();
  getWaveItem = () => this.waveItemPool.take();
  getLinearLaserItem = () => this.linearLaserItemPool.take();
  getLightItemItem = () => this.lightItemPool.take();
  getFrozenRingItem = () => this.frozenRingItemPool.take();
  getArcaneVortexItem = () => this.arcaneVortexItemPool.take();
  getFireImpactItem = () => this.fireImpactItemPool.take();
  getFireUnderImpactItem = () => this.fireUnderImpactItemPool.take();
  getShengJieMainItem = () => this.shengJieMainItemPool.take();
  getshengJieSpItem = () => this.shengJieSpItemPool.take();
  getelectricWebItem = () => this.electricWebItemPool.take();
  getelectricItem = () => this.electricItemPool.take();
  getfocusLaserBoomItem = () => this.focusLaserBoomItemPool.take();
  getlightingStrokeItem = () => this.lightingStrokeItemPool.take();
  getsnowStormItem = () => this.snowStormItemPool.take();
  getsnowItem = () => this.snowItemPool.take();
  getsacredPearItem = () => this.sacredPearItemPool.take();
  getsacredPearShakeItem = () => this.sacredPearShakeItemPool.take();
  getwallLaserItem = () => this.wallLaserItemPool.take();
  getwallMissileItem = () => this.wallMissileItemPool.take();
  getwallLightShiningItem = () => this.wallLightShiningItemPool.take();
  getPhoenixFlyItem = () => this.phoenixFlyItemPool.take();
  getIce6006Item = () => this.ice6006ItemPool.take();
  getSkill6007Item = () => this.skill6007ItemPool.take();
  getSkill6008Item = () => this.skill6008ItemPool.take();
  getSkill6008Branch = () => this.Skill6008BranchmPool.take();
  getWushiMissibleItem = () => this.wushiMissibleItemPool.take();
  getWushiImpactItem = () => this.wushiImpactItemPool.take();
  getPetSkillItem = () => this.petItemPool.take();

  /** Marks the ground where a monster died, if it is one that leaves a stain. */
  addDeadUnder(layer: Node, { x, y }: Point, monster: MonsterRow) {
    if (monster.dead !== LEAVES_STAIN) return;
    const stain = this.getMonsterDeadUnderEffect();
    layer.add(stain.node.place(x, y));
    stain.setData(monster);
  }

  /**
   * Takes everything off the field, whatever state it is in, and keeps it for the next battle; `destroy` keeps nothing.
   */
  onBattleEnd(destroy = false) {
    let first: unknown;
    for (const pool of Object.values(this)) if (pool instanceof Pool) first ??= pool.clear(destroy);
    if (first) errorReport.reportError(first);
  }
}
