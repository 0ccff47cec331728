import { storage } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { ElementTower } from "../../proto/gen/pro_element_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle, isUnfinished } from "../../state/changes/battles.ts";
import { raiseResonance, refillElementEnergy } from "../../state/changes/raids.ts";
import { now } from "../../state/clock.ts";
import { elementRefill, elementSeason, floorsAhead, towerHours } from "../../state/rules/element.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { request } from "../shell/request.ts";

/** The season whose badges the player has looked at, by its beginning in milliseconds. */
const SEEN_SEASON = "ElmSeason";
/** The classes of its missions: tasks, and achievements. */
export const missionPages = [8, 9] as const;

/** What the screens of the element tower share: the way up, fights and patrols, its refills, and what waits behind each page. */
export class ElmSystem {
  static readonly instance = new ElmSystem();

  // ---- The season

  /** Whether the tower can be climbed now, and how its season stands. */
  get onSeason() {
    const { opens, closes } = towerHours(CData.playerInfo);
    if (now() > closes) return { inSeason: false, note: "已结束" };
    if (now() < opens) return { inSeason: false, note: "未开启" };
    return { inSeason: true, note: "进行中" };
  }

  /** Says why nothing goes when the tower is closed, or the energy is too little. */
  private canClimb(cost: number) {
    const { inSeason, note } = this.onSeason;
    const obstacle = inSeason
      ? CData.playerInfo.element.elementEnergy < cost && "体力不足"
      : note === "已结束"
        ? "当前赛季已结束，请等待下赛季开启"
        : "新赛季将于上午10点开启";
    if (obstacle) shell.showMsgLabel(obstacle);
    return !obstacle;
  }

  // ---- The way up

  private skipIndex = 0;

  /** The floor of the next fight. Above the last one there is none. */
  get currChallenge() {
    return floorsAhead(CData.playerInfo)[this.getChallengeSkip()];
  }
  enableSkip(i: number) {
    return i in floorsAhead(CData.playerInfo);
  }
  setChallengeSkip(i = 0) {
    if (this.enableSkip(i)) this.skipIndex = i;
    return this.skipIndex === i;
  }
  /** The chosen step. It becomes smaller before it leads too high. */
  getChallengeSkip() {
    while (!this.enableSkip(this.skipIndex)) this.skipIndex--;
    return this.skipIndex;
  }

  private get nextBattle() {
    return { battleType: StageType.ElementStage, stageId: this.currChallenge };
  }
  /** Energy for the next fight. The way back to one that was paid for and left costs nothing. */
  get fightPrice() {
    return isUnfinished(CData.playerInfo, this.nextBattle) ? 0 : constant("element_cost");
  }

  /** Begins the next fight; `begun` leads to its screen. */
  fight(begun: () => void) {
    const battle = this.nextBattle;
    const { stageId } = battle;
    if (!this.canClimb(this.fightPrice)) return;
    ask(ElementTower.method.startElementStage, { chapterId: stageId }, ({ seed }) => {
      beginBattle(CData.playerInfo, battle, { seed });
      BattleManager.instance.initElementFight(seed, stageId);
      begun();
    });
  }

  /** Goes over the last cleared floor again. */
  patrol() {
    if (!this.canClimb(constant("element_cost") * constant("element_sweep_bonus"))) return;
    ask(ElementTower.method.sweepOutElementStage, {}, ({ rewards }) => {
      shell.showLoopPanel(rewards);
      FEvent.emit(GameEvent.Refresh_elmTask_redpoint);
    });
  }

  // ---- Energy and resonance

  /** Refills the energy; the server knows whether it still may be. */
  BuyEnergy(isFree: boolean) {
    const { method } = ElementTower;
    const refilled = () => {
      refillElementEnergy(CData.playerInfo, isFree);
      FEvent.emit(GameEvent.ELEMENT_REFRESH);
      const { name } = StaticPropProxy.getPropById(Prop.ELEMENT_ENERGY);
      shell.showMsgLabel(`${name}+${elementRefill(CData.playerInfo, isFree)}`, "news");
    };
    if (isFree) ask(method.adElementEnergy, {}, refilled);
    else ask(method.buyElementEnergy, {}, refilled);
  }

  get elmLevel() {
    return CData.playerInfo.element.elementEffect || 1;
  }
  get enableLvUp() {
    const { elmLevel: level } = this;
    return level < StaticElementProxy.maxLv && CData.playerInfo.element.elementPoints >= pointsFor(level);
  }

  /** Raises the resonance by a level, or by as many as the points allow. */
  levelUpElm(isAll: boolean, raised: () => void) {
    let { elmLevel: level } = this;
    if (level >= StaticElementProxy.maxLv) return shell.showMsgLabel("已满级");
    if (!this.enableLvUp) return shell.showMsgLabel("共鸣点数不足");
    let points = CData.playerInfo.element.elementPoints;
    do points -= pointsFor(level++);
    while (isAll && level < StaticElementProxy.maxLv && points >= pointsFor(level));
    request(ElementTower.method.upgradeElementEffect, { configId: level }, raiseResonance, raised);
  }

  // ---- Red dots

  fightRedpoint() {
    return this.onSeason.inSeason && CData.playerInfo.element.elementEnergy >= constant("element_energy_max");
  }
  /** A season has begun, and with it badges have come. */
  badgeRedpoint() {
    if (!CData.playerInfo.element.badge) return false;
    if (storage.get(SEEN_SEASON) === null) this.seeBadges();
    return storage.get(SEEN_SEASON) !== currentSeason();
  }
  seeBadges() {
    storage.set(SEEN_SEASON, currentSeason());
  }
  resonanceRedpoint() {
    return this.enableLvUp;
  }
  taskRedpoint() {
    return this.taskRedpoint2().some(Boolean);
  }
  /** Of the tasks, and of the achievements. */
  taskRedpoint2() {
    return missionPages.map(page =>
      StaticMissionProxy.getIdsByType(page).some(id => isClaimable(CData.playerInfo, id)),
    );
  }
  /** In the order of the tower's pages. Nothing waits in its shop. */
  get redpoints() {
    return [this.fightRedpoint(), this.badgeRedpoint(), this.resonanceRedpoint(), this.taskRedpoint(), false];
  }
  elmRedpoint() {
    return this.redpoints.some(Boolean);
  }
}

/** What the next level of the resonance costs. */
const pointsFor = (level: number) => StaticElementProxy.getEff(level).need_point;

const currentSeason = () => String(1000 * elementSeason(CData.playerInfo).begin);
