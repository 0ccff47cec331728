/*
 * Works out the additional damage that the hero's passives add to a hit, and settles what follows
 * from a kill. `extraHits` runs before the monster loses any hit points to the main hit, and its
 * result is added to that hit. Strikes at bosses and fire bursts instead take hit points from
 * their victims directly, and so call `killed` themselves. `notes` is null when nobody records the
 * cast; the sums and random draws are the same either way.
 */
import type { PassiveSkillRow } from "../../../config/battle/st_passive_skill.ts";
import type { PassiveDamage } from "../BattleCmd.ts";
import { BuffType, HurtType, PassiveType, SkillKind } from "../enums.ts";
import type { PlayerData } from "../hero/PlayerData.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { getAllBoss, getNearEnemiesByPos } from "../queries.ts";
import type { SkillUse } from "./SkillUse.ts";

/** What passives add to a hit of `sub` damage. `notes` takes a line for each; the strike at all bosses is dealt at once. */
export function extraHits(use: SkillUse, hero: PlayerData, enemy: Enemy, sub: number, notes: PassiveDamage[] | null) {
  const { skill_type } = use._data.cfg;
  let total = 0;
  const punish = hero.getPassiveSkill(PassiveType.PT_PUNISH);
  // The chance is tested last, so no random number is drawn without the passive or for other kinds
  // of skill. With a `sub` of 500 and an `effect_arg2` of 30 it adds 150.
  if (
    punish &&
    (skill_type === SkillKind.HERO || skill_type === SkillKind.ROLE) &&
    use._battle.probHapen(punish.effect_arg1)
  ) {
    total = Math.floor((sub * punish.effect_arg2) / 100);
    notes?.push({ sub: total, type: punish.effect });
  }
  const row = hero.getPassiveSkill(ELEMENT_EXTRAS[use._data.hurtType]);
  if (!row) return total;
  if (row.effect === PassiveType.PT_HOLY_EXT_DMG) {
    strikeBosses(use, hero, enemy, row, Math.floor((sub * (100 + row.effect_arg2)) / 100), notes);
    return total;
  }
  const extra = elementExtra(use, enemy, row, sub);
  // Null means that no extra applies. An extra of 0 is a result and still gets its line.
  if (extra === null) return total;
  notes?.push({ sub: extra, type: row.effect });
  return total + extra;
}

/** By element. Fire acts when its target dies, and not here. */
const ELEMENT_EXTRAS: PassiveType[] = [];
ELEMENT_EXTRAS[HurtType.HT_HOLY] = PassiveType.PT_HOLY_EXT_DMG;
ELEMENT_EXTRAS[HurtType.HT_ARCANE] = PassiveType.PT_ARCANE_EXT_DMG;
ELEMENT_EXTRAS[HurtType.HT_ICE] = PassiveType.PT_ICE_EXT_DMG;
ELEMENT_EXTRAS[HurtType.HT_THUNDER] = PassiveType.PT_THUNDER_EXT_DMG;

function elementExtra(use: SkillUse, enemy: Enemy, row: PassiveSkillRow, sub: number) {
  const { _battle: battle } = use;
  const { effect_arg1: a1, effect_arg2: a2, effect_arg3: a3 } = row;
  switch (row.effect) {
    // One more than what is left, so the extra alone is enough to kill. Bosses have a limit of
    // their own, `a3`.
    case PassiveType.PT_ARCANE_EXT_DMG:
      // drawn whatever the monster has left
      return battle.probHapen(a1) && enemy.hpPercent < (enemy.isBoss ? a3 : a2) ? enemy.hp + 1 : null;
    case PassiveType.PT_ICE_EXT_DMG: {
      // A frozen monster takes this without a draw, and before slowness is looked at. The extra
      // includes the whole hit again: 200 with an `a3` of 50 gives 300 on top of the 200.
      if (enemy.hasBuff(BuffType.BUFF_FROZEN)) return Math.floor((sub * (100 + a3)) / 100);
      const isSlow = enemy.hasBuff(BuffType.BUFF_SLOW) || enemy.hasBuff(BuffType.BUFF_IMMUNE_TOUGH);
      return isSlow && battle.probHapen(a1) ? Math.floor((sub * (100 + a2)) / 100) : null;
    }
    default:
      // Goes by the hit points left and not by the hit: 10000 with an `a1` of 20 gives 200.
      return !enemy.isBoss && enemy.hasBuff(BuffType.BUFF_PALSY) ? Math.floor((enemy.hp * a1) / 1000) : null;
  }
}

/** Holy hits may strike every living boss again, the one just hit among them. */
function strikeBosses(
  use: SkillUse,
  hero: PlayerData,
  enemy: Enemy,
  row: PassiveSkillRow,
  sub: number,
  notes: PassiveDamage[] | null,
) {
  const { _battle: battle } = use;
  const tag: { id: number; hp: number }[] = [];
  for (const boss of getAllBoss(battle)) {
    // Each living boss has its own draw, a dead one none.
    if (boss.isDead || !battle.probHapen(row.effect_arg1)) continue;
    boss.subHp(sub);
    tag.push({ id: boss.id, hp: boss.hp });
    if (boss.isDead) killed(use, hero, boss);
  }
  if (tag.length === 0) return;
  // Booked as one sum under the monster that was hit, even if others were struck.
  battle.addSkillDamage(use.skillId, sub * tag.length, enemy.id);
  notes?.push({ sub, type: row.effect, tag });
}

/** A monster that fire killed may burst with all the hit points it ever had. */
export function explode(use: SkillUse, hero: PlayerData, enemy: Enemy, notes: PassiveDamage[] | null) {
  const { _battle: battle } = use;
  const row = hero.getPassiveSkill(PassiveType.PT_FIRE_EXT_DMG);
  if (!row || !battle.probHapen(row.effect_arg1)) return;
  const sub = enemy.maxHp;
  const near = getNearEnemiesByPos(battle, enemy.pos, row.effect_arg2);
  if (near.length === 0) return;
  const tag: { id: number; hp: number }[] = [];
  for (const other of near) {
    if (other.isInvalid()) continue;
    other.subHp(sub);
    tag.push({ id: other.id, hp: other.hp });
    // Calls `killed` and not `explode`, so a victim of the burst does not burst in turn here.
    if (other.isDead) killed(use, hero, other);
    battle.addSkillDamage(use.skillId, sub, other.id);
  }
  notes?.push({ sub, type: row.effect, tag });
}

/** Whatever follows when a skill's damage kills. */
export function killed(use: SkillUse, hero: PlayerData, enemy: Enemy) {
  const { _battle: battle, _data: data } = use;
  battle.onEnemyDead(enemy.id, enemy.isBoss);
  if (data.killSubCD > 0) battle.subSkillCdPercent(use.skillId, data.killSubCD);
  hero.onKill();
}
