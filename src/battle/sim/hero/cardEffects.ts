import type { SkillCardRow } from "../../../config/battle/st_skill_card.ts";
import type { SkillData } from "./SkillData.ts";

/** Sums of the cards that scale a skill's burn, size and speed. */
export interface CardPercent {
  burn: number;
  size: number;
  speed: number;
}

type CardEffect = (data: SkillData, a1: number, a2: number, a3: number, percent: CardPercent) => void;

/**
 * What a card does to its skill, by `card_effect`. Some add to a number; of those that set one, the last gained counts.
 * Codes of six digits are named after the card that first had them. Any card may carry any code.
 */
// biome-ignore format: one card a line
const effects: Record<number, CardEffect> = {
  2: (d, a1) => { d.damageRateAdd += a1; },
  3: (d, a1, a2) => { d.bulletCount += a1; d.damageRateAdd += a2; },
  4: (d, a1, a2) => { d.maxTimes += a1; d.damageRateAdd += a2; },
  5: (d, a1, a2, _, percent) => { percent.size += a1; d.damageRateAdd += a2; },
  6: d => { d.isExplode = true; },
  7: (d, a1) => { d.subCD += a1; },
  8: (d, a1, a2, a3) => { for (const buff of [a1, a2, a3]) if (buff > 0) d.buffs.push(buff); },
  9: (d, a1, a2) => { d.useSkillExt[a1] = a2; },
  10: (d, a1) => { d.subDamageRateAdd += a1; },
  11: (d, a1) => { d.buffCrit = a1; },
  12: (d, a1, a2) => { d.buffDmgAdd = { buff: a1, dmg: a2 }; },
  13: (d, a1, a2) => { d.useRangeAdd += a1; d.damageRateAdd += a2; },

  100106: (d, a1) => { d.subBulletCount += a1; },
  100108: (d, a1, a2) => { d.extractUse = { afterTimes: a1, useTimes: a2 }; },
  100111: d => { d.isSubExplodeBoss = true; },

  100206: (_d, a1, _a2, _a3, percent) => { percent.burn += a1; },
  100207: d => { d.isBuffDamageAdd = true; },
  100209: (d, a1, a2) => { d.burnTransferRadius = a1; d.burnTransferPercent = a2; },

  100304: (d, a1) => { d.through += a1; },
  100305: (d, a1) => { d.isRefract = true; d.through += a1; },
  100306: (d, a1) => { d.refractCount += a1; },
  100307: (d, a1) => { d.firstDamageAdd = a1; },

  100406: (d, a1, a2) => { if (a1 > 0) d.buffs.push(a1); d.hitback += a2; },
  100408: (d, a1) => { d.waveReduceDamageAdd = a1; },

  100506: d => { d.subBulletCount = 1; },
  100507: (d, a1) => { d.isLockBoss = true; d.bossDmgAdd = a1; },
  100508: (d, a1) => { d.timesAddByKill += a1; },
  100510: (d, a1) => { d.subLineRotateTime = a1; },

  100604: (d, a1) => { d.hitcount += a1; },
  100608: (d, a1) => { d.lastDamageAdd += a1; },
  100609: (d, a1, a2) => { d.subSkillCD[a1] = a2; },
  100611: d => { d.hitSameTarget = true; },

  100707: (d, a1, a2) => { d.frozeAgain = { count: a1, buff: a2 }; },
  100709: (d, a1) => { d.bossSubCD = a1; },

  100805: (_d, a1, _a2, _a3, percent) => { percent.speed += a1; },
  100806: (d, a1) => { d.maxTimes -= a1; d.subBulletCount += 1; },
  100807: (d, a1) => { d.pull += a1; },
  100808: (d, a1) => { d.timesAddByKill += a1; },

  100905: (d, a1) => { d.burnTraceTime += a1; d.burnTraceInterval = d.cfg.special_param2; },
  100908: d => { d.isBurnCrit = true; },
  100909: (d, a1) => { d.burnAfterRate = a1; },
  100910: (d, a1) => { d.centerDmgAgainRange = a1; },
  100911: d => { d.isAroundExtra = true; },

  101004: d => { d.soundNeedSubDmg = true; },
  101007: (d, a1) => { d.timeForUseAgain = a1; },
  101008: (d, a1) => { d.subSoundTargetCount = a1; },

  101106: (d, a1, a2) => { d.hpOverDmg = { hp: a1, dmg: a2 }; },

  101205: (d, a1) => { d.mainDmgAdd += a1; },
  101206: (d, a1) => { d.timesAddByKill += a1; },
  101207: (d, a1, a2) => { d.dmgGradAdd = { add: a1, max: a2 }; },

  101304: (d, a1) => { d.killSubCD = a1; },
  101305: (d, a1, a2) => { d.hpLowDmg = { hp: a1, dmg: d.hpLowDmg.dmg + a2 }; },
  101307: d => { d.hitBossAgain = true; },
  101308: (d, a1, a2, a3) => { d.hurtTypeAdd = { hurtType: a1, add: a2, max: a3 }; },

  101405: (d, a1) => { d.hpDmgAdd = a1; },
  101407: (d, a1, a2) => { d.refreshBuff = { buff: a1, rate: a2 }; },
  101408: (d, a1, a2) => { d.useAddSkillTimes = { skill: a1, times: a2 }; },
  101409: (d, a1) => { d.beHitSubCD = a1; },
  101410: (d, a1, a2) => { d.subInterval = a1; d.intervalAddHp = a2; },

  101504: (d, a1, a2, _, percent) => { percent.speed += a1; d.damageRateAdd += a2; },
  101506: (d, a1, a2) => { d.shake.interval = a1; d.shake.range = a2; },
  101507: (d, a1) => { d.shake.buff = a1; },
  101508: (d, a1) => { d.subBulletCount = 1; d.shootAngle = a1; },
  101510: d => { d.isHitShake = true; },

  600104: (d, a1) => { d.maxUseTimes += a1; },
  600304: (d, a1, a2) => { d.rateExtUse = { rate: a1, max: a2 }; },
  600402: (d, a1) => { d.learnSkillAddDmg = a1; },
  600404: (d, a1) => { d.enemySubCD = a1; },
  600504: (d, a1, a2) => { d.bulletCountAddMaxTimes += a1; d.subCD += a2; },
  600604: (d, a1) => { d.lonelyDmgAdd += a1; },
  600704: (d, a1) => { d.maxAddTimes += a1; },
  600802: d => { d.isMirrorRefact = true; },

  700707: (d, a1, a2, a3) => { d.transRate = { enemy: a1, boss: a2, dist: a3 }; },

  900102: d => { d.isHitClearCD = true; },
  900103: (d, a1) => { d.killSubCDMSec = a1; },
  900104: (d, a1, a2, a3) => {
    d.useSkillAddDmg = { hurtType: a1, dmg: d.useSkillAddDmg.dmg + a2, max: d.useSkillAddDmg.max + a3 };
  },
  900105: (d, a1) => { d.bossDmgTimesAdd = a1; },
  900106: (d, a1) => { d.releaseSubCD = a1; },
};

/** Codes that are not listed, those of learn cards among them, change nothing. */
export function applyCard(data: SkillData, card: SkillCardRow, percent: CardPercent) {
  effects[card.card_effect]?.(data, card.effect_arg1, card.effect_arg2, card.effect_arg3, percent);
}

/** For tests that want every card effect in play. */
export const cardEffectCodes = Object.keys(effects).map(Number);
