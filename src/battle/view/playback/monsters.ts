import { Skeleton } from "#engine";
import { st_monster } from "../../../config/battle/st_monster.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import type { CreateEnemyCmd, EnemyAttackCmd, EnemyDisappearCmd, EnemyMoveCmd } from "../../sim/BattleCmd.ts";
import { Board } from "../../sim/enums.ts";
import type { BattleManager } from "../BattleManager.ts";
import type { BattleScreen } from "../BattleScreen.ts";
import { FightType } from "../FightType.ts";
import type { MonsterItem } from "../monsters/MonsterItem.tsx";
import { onField } from "../onField.ts";

const SHADOW = 1;
/** Monsters with this range or less strike without a projectile. */
const MELEE = 1;
/** These strike with a beam, which hits at once. */
const BEAM_MONSTERS = [1015, 2010, 2016];

export function create(cmd: CreateEnemyCmd, panel: BattleScreen, manager: BattleManager) {
  const { enemyId, pos, configId, hp, boss } = cmd;
  const monster = manager.getMonsterItem();
  panel.monsterC.add(monster.node);
  monster.initShow(enemyId, configId, hp, boss);
  monster.updatePos(pos.x, pos.y);
  panel.monsters.set(enemyId, monster);
  if (manager.fightType === FightType.DRAGON) panel.updateSibling();
  if (manager.fightType === FightType.PVP) panel.pvpBars?.[(configId % 9000) - 1]?.updatePos(onField(pos), boss);
  if (monster.cfg.has_shadow === SHADOW) {
    const shadow = manager.getMonsterShader();
    const { model_size_w } = monster.cfg;
    shadow.width = 0.8 * model_size_w;
    shadow.height = 0.4 * model_size_w;
    panel.monsterShaderC.add(shadow);
    panel.monsterShaders.set(enemyId, shadow);
    placeShadow(monster, panel);
  }
  if (boss) warn(panel);
}

/** Puts a monster's shadow, if it has one, back at its feet. */
export function placeShadow({ id, posX, posY, cfg, node }: MonsterItem, { monsterShaders }: BattleScreen) {
  const shadow = monsterShaders.get(id);
  if (!shadow) return;
  shadow.place(posX, posY + cfg.model_size_w / 6);
  shadow.opacity = node.opacity;
}

/** A second boss begins the warning anew. */
function warn({ warning }: BattleScreen) {
  warning.active = true;
  const sp = warning.get(Skeleton);
  sp.onComplete = () => {
    warning.active = false;
  };
  sp.play("animation");
  AudioManager.inst.playOneShot("sound/boss");
}

export function move({ enemyId, pos, angle }: EnemyMoveCmd, panel: BattleScreen, manager: BattleManager) {
  const monster = panel.monsters.get(enemyId);
  if (!monster) return;
  monster.updatePos(pos.x, pos.y);
  if (manager.fightType === FightType.DRAGON) monster.node.angle = 90 - (angle ?? 0);
  placeShadow(monster, panel);
  if (pos.y >= Board.WALLY - monster.cfg.attack_range) monster.doIdle();
}

/** The blow itself: what flies, or what is seen where it lands. */
export function attack(cmd: EnemyAttackCmd, panel: BattleScreen, manager: BattleManager) {
  const monster = panel.monsters.get(cmd.enemyId);
  if (!monster) return;
  const { configId } = monster;
  const { x, y } = onField(cmd.pos);
  const flash = (y: number) => {
    const blow = manager.getmonsterAttackEffecItemItem();
    panel.effectC.add(blow.node.place(x, y));
    blow.setData();
  };
  if (st_monster[configId].attack_range <= MELEE) return flash(y);
  if (BEAM_MONSTERS.includes(configId)) {
    const beam = manager.getmonsterLineLaserItem();
    panel.effectC.add(beam.node.place(monster.node.x, monster.node.y));
    beam.setData(cmd, configId, { x: monster.node.x, y: -Board.WALLY });
    return flash(-Board.WALLY);
  }
  const missile = manager.getmonsterMissibleItem();
  panel.effectC.add(missile.node.place(x, y));
  missile.setData(cmd, configId);
  panel.monsterEffects.set(cmd.effectId, missile);
}

export function disappear({ enemyId }: EnemyDisappearCmd, panel: BattleScreen) {
  const { monsters, monsterShaders } = panel;
  const monster = monsters.get(enemyId);
  if (monster) panel.ram?.(monster);
  monster?.dispear();
  monsters.delete(enemyId);
  monsterShaders.get(enemyId)?.detach();
  monsterShaders.delete(enemyId);
}
