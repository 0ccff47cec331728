/*
 * Keeps the state of the hero during a battle and changes it as blows, heals and kills come in.
 * The constructor fills it in a fixed order, since later steps read what earlier ones left.
 * Attributes live in two parallel arrays, bounded values and unbounded bonuses, which the getters
 * add up. A blow may only mark a rescue as due; the battle has to call `checkHalfHpPassiveAdd`
 * before it looks at `isDead`. Chance, time and mode are asked of the battle, and heals are
 * reported to it as commands.
 */
import type { PassiveSkillRow } from "../../../config/battle/st_passive_skill.ts";
import type { SkillCardRow } from "../../../config/battle/st_skill_card.ts";
import type { Battle } from "../Battle.ts";
import type { BattleInput, HeroRecord } from "../BattleInput.ts";
import type { SkillUse } from "../cast/SkillUse.ts";
import { BattleMode, Board, CmdType, Global, HurtType, PassiveType, PlayAttr, SkillType } from "../enums.ts";
import { Point } from "../Point.ts";
import { byId } from "../Util.ts";
import { AttrCalc } from "./AttrCalc.ts";
import { initSkillCards, mainCards } from "./cardPool.ts";
import { Follower } from "./Follower.ts";
import { initPassiveSkill, initRandomSkills } from "./passives.ts";
import { Skill } from "./Skill.ts";

/**
 * The hero of one battle: the mage behind the wall, whose hit points are the wall's.
 * Here are its attributes, hit points, kills and levels; its cards are in cardPool.ts and offers.ts, what it casts in
 * casting.ts, what it brought along in passives.ts.
 */
export class PlayerData {
  readonly _battle: Battle;
  readonly _data: HeroRecord;
  readonly _point = new Point(Board.WIDTH / 2, Board.PLAYERY);
  /**
   * Slot 0 belongs to `ATTR_HP`, so an attribute sits at its id minus `ATTR_HP`. `_addAttrs` has
   * the same layout.
   */
  readonly _attrs: number[];
  /** Bonuses of passives, without bounds. */
  readonly _addAttrs: number[];
  /**
   * Stays 0 until the constructor has applied the passives, so the steps before that cannot rely
   * on it.
   */
  _hp = 0;

  /** In order of gain. */
  readonly _skills: Skill[] = [];
  /** In order of id. */
  readonly _roleSkills: Skill[] = [];
  _petSkill: Skill | null = null;
  _wizard: Follower | null = null;
  _archer: Follower | null = null;

  /**
   * Kills toward the next level; taking a level subtracts its price. `_totalKillCount` keeps
   * growing instead, which the kill passives need.
   */
  _killCount = 0;
  _totalKillCount = 0;
  /**
   * Counts from 0 and is the index into `_levelKills`; the `level` getter adds 1.
   */
  _level = 0;
  _levelKills: readonly number[] = [];
  /**
   * Levels granted but not yet taken, used in the dragon and endless modes.
   */
  _waitLevelUp = 0;
  _isHited = false;

  // cards
  _cardPool: SkillCardRow[] = [];
  readonly _cardCount = new Map<number, number>();
  /** The `card_id`s of which some level is held. */
  readonly _cardSet = new Set<number>();
  readonly _cardFirstGets = new Map<number, SkillCardRow[]>();
  /**
   * Per cent off the cooldown by skill id. A missing entry means no cut.
   */
  readonly _skillBookCDs = new Map<number, number>();
  readonly _extraCards: SkillCardRow[] = [];
  readonly _passiveAddCards: number[] = [];
  readonly _hurtTypeDmgAdd = new Map<number, number>();

  // passives: one row for each effect, and what follows from them
  readonly _passiveSkills = new Map<number, PassiveSkillRow>();
  /**
   * A blow that leaves less than this calls for the rescue; 0 switches the rescue off.
   */
  _passiveHp = 0;
  _halfAddHpTimes = 0;
  /**
   * Set by a blow, cleared by `checkHalfHpPassiveAdd`. Several blows before that check share one
   * rescue.
   */
  _isNeedHalfAdd = false;
  _atkSkillAdd = 0;
  _critSkillAdd = 0;
  _skillBossDmgAdd = 0;
  _skillMonsterDmgAdd = 0;
  _skillFollowerDmgAdd = 0;
  _skillHeroDmgAdd = 0;

  // casting
  _isAuto: boolean;
  _useDefaultSkill = false;
  _defaultSkillPos = new Point(0, 0);
  _defaultSkillDir = new Point(0, 0);
  _defaultSkillTarget = 0;
  readonly _hurtTypeAdd = new Map<number, { add: number; count: number }>();
  readonly _skillUseListener = new Map<number, SkillUse>();
  readonly _hurtTypeListener = new Map<number, Skill>();

  constructor(battle: Battle, record: HeroRecord, followers: BattleInput["follower"]) {
    this._battle = battle;
    this._data = record;
    this._isAuto = !record.isManual;
    const calc = AttrCalc.Instance;
    this._attrs = calc.getPlayerInitAttr();
    this._addAttrs = this._attrs.map(() => 0);
    // A shorter record leaves the remaining attributes at their starting values, and surplus
    // entries of a longer one are ignored.
    for (let i = 0; i < Math.min(record.attrs.length, this._attrs.length); i++) {
      calc.setPlayerAttr(this._attrs, PlayAttr.ATTR_HP + i, record.attrs[i]);
    }
    initSkillCards(this);
    this.initRoleSkills();
    this.initPetSkill();
    initPassiveSkill(this);
    // Comes after the passives because their bonuses count in `maxHp`. A record with 0 hit points
    // starts full, not dead.
    this._hp = record.hp || this.maxHp;
    initRandomSkills(this);
    // Last, because followers get their cards by the number of cards the hero has by now, and
    // their cooldowns from its attributes and skill books.
    this.initFollowers(followers);
  }

  private initRoleSkills() {
    for (const [id, { level, cards }] of byId(this._data.roleSkills)) {
      const skill = new Skill(id, level, 0, 0);
      skill.addCards(cards);
      this._roleSkills.push(skill);
    }
  }

  private initPetSkill() {
    const { pet } = this._data;
    // Written as a negated comparison so that a missing id is turned away too, which `<= 0` would
    // let through.
    if (!pet || !(pet.skillId > 0)) return;
    this._petSkill = new Skill(pet.skillId, pet.skillLevel, 0, 0);
    // The pet's first wait was set to half the cooldown before these cards arrive. A cut among
    // them lowers the total, not that first wait.
    this._petSkill.addCards(pet.cards);
  }

  private initFollowers(followers: BattleInput["follower"]) {
    const cards = mainCards(this).length;
    if (followers?.wizard) {
      this._wizard = new Follower(followers.wizard, this, Board.WIZARDX);
      this._wizard.updateCards(cards);
    }
    if (followers?.archer) {
      this._archer = new Follower(followers.archer, this, Board.ARCHERX);
      this._archer.updateCards(cards);
    }
  }

  getBaseAttr(id: PlayAttr) {
    return this._attrs[id - PlayAttr.ATTR_HP];
  }
  /**
   * The sum is not bounded again, so a bonus can lift an attribute over the limit that its base
   * value keeps.
   */
  getAttr(id: PlayAttr) {
    return this._attrs[id - PlayAttr.ATTR_HP] + this._addAttrs[id - PlayAttr.ATTR_HP];
  }
  getPassiveSkill(code: PassiveType) {
    return this._passiveSkills.get(code);
  }

  get pos() {
    return this._point;
  }
  get hp() {
    return this._hp;
  }
  get maxHp() {
    return Math.floor(this.getAttr(PlayAttr.ATTR_HP));
  }
  /**
   * Rounded down: 1 of 500 hit points gives 0 while the hero still lives, so use `isDead` to tell
   * whether it is over.
   */
  get hpPercent() {
    return Math.floor((100 * this._hp) / this.maxHp);
  }
  get isDead() {
    return this._hp <= 0;
  }
  get defense() {
    return this.getAttr(PlayAttr.ATTR_DEF);
  }
  /**
   * Only the attribute is rounded down; what skills add is put on top as it is.
   */
  get attack() {
    return Math.floor(this.getAttr(PlayAttr.ATTR_ATK)) + this._atkSkillAdd;
  }
  get critRate() {
    return this.getAttr(PlayAttr.ATTR_CRIT_RATE);
  }
  get critAdd() {
    return this.getAttr(PlayAttr.ATTR_CRIT_DMG) + this._critSkillAdd;
  }
  get bossDmgAdd() {
    return this.getAttr(PlayAttr.ATTR_BOSS_DMGADD) + this._skillBossDmgAdd;
  }
  get monsterDmgAdd() {
    return this.getAttr(PlayAttr.ATTR_MONSTER_DMGADD) + this._skillMonsterDmgAdd;
  }
  get followerDmgAdd() {
    return this.getAttr(PlayAttr.ATTR_FOLLOWER_DMG) + this._skillFollowerDmgAdd;
  }
  get heroDmgAdd() {
    return this.getAttr(PlayAttr.ATTR_HERO_DMG) + this._skillHeroDmgAdd;
  }
  get petDmgAdd() {
    return this.getAttr(PlayAttr.ATTR_PET_DMG);
  }
  get level() {
    return this._level + 1;
  }
  get killCount() {
    return this._killCount;
  }
  /** Cards for a dead boss before luck adds to them. */
  get bossCardCount() {
    // An explicit 0 stays 0; the 1 stands in for a missing value alone.
    return this._data.bossCard ?? 1;
  }

  /** Damage bonus of an element in per mille. */
  getDmgAdd(hurtType: HurtType) {
    let add = this.getAttr(PlayAttr.ATTR_DMG_ADD);
    const opening = this.getPassiveSkill(PassiveType.PT_TIME_ADD_DMG_ATTR);
    // The opening bonus ends with the frame at which its milliseconds are used up.
    if (opening && this._battle.Frame < Math.floor(opening.effect_arg1 / Global.FRAME_MSEC)) add += opening.effect_arg2;
    // Relies on the elements from holy to thunder having the same order as their attributes from
    // `ATTR_HOLY_ADD` on. Other types get just the general bonus.
    if (hurtType >= HurtType.HT_HOLY && hurtType <= HurtType.HT_THUNDER) {
      add += this.getAttr(PlayAttr.ATTR_HOLY_ADD + hurtType - HurtType.HT_HOLY);
    }
    return add;
  }

  /** A blow at the wall, already lessened by defence. One that exceeds what is left kills without asking any passive. */
  subHp(amount: number) {
    // A blow equal to the hit points left goes through `takeHit`, where armour or a rescue can
    // still help: at 500, a blow of 500 may be survived, one of 501 not.
    if (this._hp < amount) this._hp = 0;
    else this.takeHit(amount);
    for (const skill of this._skills) {
      if (skill.data.beHitSubCD > 0 && !skill.isUsing && !skill.isReady) skill.subCD(skill.data.beHitSubCD);
    }
    // Must read the flag before the next line sets it, as the pet's cooldown is cleared by the
    // first blow alone.
    if (!this._isHited && this._petSkill?.data.isHitClearCD) this._petSkill.clearCD();
    this._isHited = true;
  }

  private takeHit(amount: number) {
    const armour = this.getPassiveSkill(PassiveType.PT_RATE_DMG1);
    // The chance is rolled only for a hero with this passive; others use up no roll here.
    const damage = armour && this._battle.probHapen(armour.effect_arg1) ? 1 : amount;
    const rescue = this.getPassiveSkill(PassiveType.PT_HP_ADD_HALF);
    if (
      rescue &&
      this._passiveHp > 0 &&
      this._halfAddHpTimes < rescue.effect_arg2 &&
      this._hp - damage < this._passiveHp
    ) {
      this._isNeedHalfAdd = true;
    }
    // The bound matters when armour turns the blow into 1 while less than 1 is left.
    this._hp = Math.max(this._hp - damage, 0);
    const counter = this._roleSkills.find(skill => skill.skillId === SkillType.SKILL_COUNTER_ATTACK);
    // A blow during the cooldown is not remembered: the counter attack has to be ready at this
    // moment.
    if (counter?.isReady && !counter.isUseMaxTimes) counter.setFitCond();
  }

  /** After every blow and before the battle looks whether the hero is dead. */
  checkHalfHpPassiveAdd() {
    if (!this._isNeedHalfAdd) return;
    this.fillUp();
    this._isNeedHalfAdd = false;
    this._halfAddHpTimes += 1;
  }

  /** A rescue that was not needed heals the wall when the battle is won. */
  checkHalfHpPassiveAddEnd() {
    const rescue = this.getPassiveSkill(PassiveType.PT_HP_ADD_HALF);
    if (rescue && this._halfAddHpTimes < rescue.effect_arg2 && this._hp < this.getAttr(PlayAttr.ATTR_HP)) this.fillUp();
  }

  private fillUp() {
    // Asks for 1 more than is missing and lets `addHp` cap it. From 249 of 500 the command says
    // 252, and the hit points end at 500.
    this.addHp(this.getAttr(PlayAttr.ATTR_HP) - this._hp + 1, PassiveType.PT_HP_ADD_HALF);
  }

  addHp(amount: number, passive: number) {
    this._hp = Math.min(this._hp + amount, this.getAttr(PlayAttr.ATTR_HP));
    // Reports the amount asked for, not what was gained: 150 at 450 of 500 is sent as 150, with
    // 500 hit points.
    this._battle.addCmd({ cmd: CmdType.CMD_ADD_HP, add: amount, hp: this._hp, passive });
  }

  addHpPercent(percent: number, passive = 0) {
    this.addHp(Math.floor((this.getAttr(PlayAttr.ATTR_HP) * percent) / 100), passive);
  }

  /** A skill's hit killed a monster. */
  onKill() {
    const pet = this._petSkill;
    if (pet && !pet.isReady && pet.data.killSubCDMSec > 0) pet.subCD(pet.data.killSubCDMSec);
    const heal = this.getPassiveSkill(PassiveType.PT_HP_ADD_KILL);
    if (heal && this._battle.probHapen(heal.effect_arg1))
      this.addHpPercent(heal.effect_arg2, PassiveType.PT_HP_ADD_KILL);
  }

  /** A monster that counts toward the next level is gone. */
  addKillCount() {
    this._killCount += 1;
    this._totalKillCount += 1;
    this.growByKills(PassiveType.PT_KILL_ADD_CRIT, PlayAttr.ATTR_CRIT_DMG);
    this.growByKills(PassiveType.PT_KILL_ADD_DMG, PlayAttr.ATTR_DMG_ADD);
  }

  private growByKills(code: PassiveType, attr: PlayAttr) {
    const passive = this.getPassiveSkill(code);
    if (!passive) return;
    const { effect_arg1: kills, effect_arg2: add, effect_arg3: steps } = passive;
    const total = this._totalKillCount;
    // With 100 kills and 10 steps the bonus comes at 100, 200 and so on up to 1000. The total has
    // to grow one by one, since a multiple that is jumped over is lost.
    if (total >= kills && total % kills === 0 && total / kills <= steps) {
      AttrCalc.Instance.addPlayerAddAttr(this._addAttrs, attr, add);
    }
  }

  /** The kills that each level needs. */
  setLevels(thresholds: readonly number[]) {
    this._levelKills = thresholds;
  }

  addLevelUp() {
    this._waitLevelUp += 1;
  }

  /** Takes one level if one is due. */
  checkLevelUp() {
    switch (this._battle._mode) {
      case BattleMode.ELEMENT:
      case BattleMode.PVP:
        return false;
      case BattleMode.DRAGON:
      case BattleMode.ENDLESS:
        // These modes take levels from `addLevelUp` and ignore the kill count.
        if (this._waitLevelUp <= 0) return false;
        this._waitLevelUp -= 1;
        break;
      default: {
        // With thresholds 10, 20 and 30 there are two levels to gain, at 10 and then 20 kills.
        // Without thresholds the comparison with undefined is false and no level comes.
        const kills = this._levelKills[this._level];
        // the last round's kills bring no level
        if (!(this._killCount >= kills && this._level + 1 < this._levelKills.length)) return false;
        // Surplus kills carry over: 13 against 10 leaves 3. If they pay for another level, it
        // takes another call.
        this._killCount -= kills;
      }
    }
    this._level += 1;
    return true;
  }
}
