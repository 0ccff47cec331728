import { AudioManager } from "../../../core/AudioManager.ts";
import type { DamageEntry, PassiveDamage, SkillDamageCmd } from "../../sim/BattleCmd.ts";
import { PassiveType, SkillType } from "../../sim/enums.ts";
import type { BattleManager } from "../BattleManager.ts";
import type { BattleScreen } from "../BattleScreen.ts";
import type { FocusBeam, FrostRing, Phoenix } from "../effects/contracts.ts";
import type { EffectView } from "../effects/EffectView.ts";
import { FightType } from "../FightType.ts";
import type { MonsterItem } from "../monsters/MonsterItem.tsx";
import { isElmPassive } from "../setup/elementPassives.ts";
import { placeShadow } from "./monsters.ts";

const FIRST_PET_SKILL = 9001;
/** Makes the focus beam shake the ground. */
const SHAKING_BEAM = 1012091;
/** Surges are shown in the colours of the extra damage of their element. */
const SURGE_TO_EXTRA = PassiveType.PT_HOLY_SURGE - PassiveType.PT_HOLY_EXT_DMG;

const sound = (name: string) => AudioManager.inst.playOneShot(`sound/${name}`);

/** What an effect did in one pass: hits, then whether it bursts, shakes and ends. */
export function skillDamage(cmd: SkillDamageCmd, panel: BattleScreen, manager: BattleManager) {
  const { monsters, playerEffects } = panel;
  const { effectId } = cmd;
  const skill = playerEffects.get(effectId)?.skillCfg.config_id ?? 0;
  let first: MonsterItem | undefined;
  for (const entry of cmd.effects) {
    const monster = monsters.get(entry.enemyId);
    if (!monster) continue;
    first ??= monster;
    hit(entry, monster, panel, manager);
    if (skill >= FIRST_PET_SKILL) markPetHit(skill, monster, panel, manager);
    for (const passive of entry.passive ?? []) hitAgain(passive, entry, monster, panel, manager);
    if (skill === SkillType.SKILL_FOCUS_LINE && entry.isMain) {
      const { x, y } = monster.node;
      (playerEffects.get(effectId) as FocusBeam | undefined)?.resetTarget({ x, y: y + monster.monsterHeight / 2 });
    }
  }
  const view = playerEffects.get(effectId);
  if (!view) return;
  if (cmd.isExplode) explode(view, first, cmd, panel, manager);
  else impact(view, panel, manager);
  if (cmd.isShake && skill === SkillType.SKILL_BALL) {
    const ring = manager.getsacredPearShakeItem();
    panel.effectC.add(ring.node.place(view.posX, view.posY));
    ring.setData(cmd.shakeRange / 75);
    sound("special_1015");
  }
  if (!cmd.end) return;
  playerEffects.delete(effectId);
  view.end();
}

function hit(entry: DamageEntry, monster: MonsterItem, panel: BattleScreen, manager: BattleManager) {
  if (entry.isMiss) return monster.doMiss();
  if (entry.isBlock) return monster.doBlock();
  if (monster.subHp(entry.sub, entry.hp, !!entry.isCrit) <= 0) return;
  if (entry.hitback) monster.hitBack(entry.hitback.pos);
  if (entry.transmit) monster.transmit(entry.transmit.pos);
  placeShadow(monster, panel); // who is stunned or frozen now won't walk on and take it along
  for (const buff of entry.buffs ?? []) monster.addBuff(buff);
  if (manager.fightType === FightType.GOLD && monster.isBoss) {
    const coins = manager.getGoldMonsterDeadEffect();
    panel.monsterC.add(coins.node.place(monster.node.x, monster.node.y));
    coins.setData();
    sound("explode_gold");
  }
}

function markPetHit(skill: number, monster: MonsterItem, { effectC }: BattleScreen, manager: BattleManager) {
  const mark = manager.getPetHurtItem();
  effectC.add(mark.node);
  mark.setData(skill);
  monster.addPetHurt(mark.node);
}

/** What a passive skill adds to a hit. The monster may have died of the hit: it is shown where it stood. */
function hitAgain(
  { type, sub, tag }: PassiveDamage,
  { hp, isCrit }: DamageEntry,
  monster: MonsterItem,
  { monsters, effectC }: BattleScreen,
  manager: BattleManager,
) {
  const inItsColours = (struck: MonsterItem, hp: number, shown: number) => {
    const { x, y } = struck.node;
    struck.subHp(sub, hp, false, false);
    manager.showElmPassiveNum({ x, y }, sub, shown);
  };
  if (isElmPassive(type)) {
    if (!tag) return inItsColours(monster, hp, type);
    for (const struck of tag) {
      const other = monsters.get(struck.id);
      if (other) inItsColours(other, struck.hp, type);
    }
  } else if (type >= PassiveType.PT_HOLY_SURGE && type <= PassiveType.PT_THUNDER_SURGE) {
    inItsColours(monster, hp, type - SURGE_TO_EXTRA);
  } else {
    monster.subHp(sub, hp, !!isCrit);
    if (type !== PassiveType.PT_PUNISH) return;
    const stroke = manager.getCristrokeItem();
    effectC.add(stroke.node.place(monster.posX, monster.posY));
    stroke.setData();
  }
}

/** An explosion of a skill's own kind, as large as its reach. `native` is the radius that it is drawn with. */
function boom(
  kind: number,
  { posX, posY }: EffectView | MonsterItem,
  range: number,
  native: number,
  { effectC }: BattleScreen,
  manager: BattleManager,
) {
  const view = manager.getBoomItem();
  view.node.scale = range / native;
  effectC.add(view.node.place(posX, posY));
  view.setData(kind);
}

function explode(
  view: EffectView,
  first: MonsterItem | undefined,
  { shakeRange }: SkillDamageCmd,
  panel: BattleScreen,
  manager: BattleManager,
) {
  switch (view.skillCfg.config_id) {
    case SkillType.SKILL_ARCANE:
      if (!first) return;
      boom(SkillType.SKILL_ARCANE, first, view.range, 40, panel, manager);
      return sound("special_1001");
    case SkillType.SKILL_FIRE_BALL:
      return boom(SkillType.SKILL_FIRE_BALL, view, view.range, 20, panel, manager);
    case SkillType.SKILL_LIGHTNING:
      return panel.lightenFrame.doBoom();
    case SkillType.SKILL_NOVA:
      if ((view as FrostRing).isSmall) sound("special_1007");
      return;
    case SkillType.SKILL_FOCUS_LINE:
      if (manager.battle!.Cards.includes(SHAKING_BEAM)) (view as FocusBeam).doExplode(true, shakeRange);
      else (view as FocusBeam).doExplode(true);
      return;
    case SkillType.SKILL_ZEUS:
      boom(SkillType.SKILL_ZEUS, view, view.range, 50, panel, manager);
      return sound("explode_6004");
  }
}

function impact(view: EffectView, panel: BattleScreen, manager: BattleManager) {
  const skill = view.skillCfg.config_id;
  switch (skill) {
    case SkillType.SKILL_ARCANE:
    case SkillType.SKILL_FIRE_BALL:
    case SkillType.SKILL_ICE:
    case SkillType.SKILL_LIGHTNING:
    case SkillType.SKILL_SOUND:
    case SkillType.SKILL_ZEUS:
      return sound(`explode_${skill}`);
    case SkillType.SKILL_FOCUS_LINE:
      return (view as FocusBeam).doExplode(false);
    case SkillType.SKILL_PHOENIX:
      if (!(view as Phoenix).isLastPath) boom(skill, view, view.range, 60, panel, manager);
      return sound("explode_6005");
    case SkillType.SKILL_METEOR:
      boom(skill, view, view.range, 150, panel, manager);
      return sound("explode_6007");
  }
}
