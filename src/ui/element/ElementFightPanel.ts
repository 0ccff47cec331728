import { Component, type Label, type Node, type Skeleton, stopTweens } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { type Countdown, hasGrown, promise, rise } from "../../blocks/index.ts";
import { showMonster } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { resonancePoints, towerHours } from "../../state/rules/element.ts";
import { bossOf } from "../../state/rules/waves.ts";
import { ElmSystem } from "./ElmSystem.ts";

/** How the tower works, and what its seasons and badges are. */
export const showTowerHelp = () => shell.showHelp(8);

/** From the tap to the battle, in seconds. */
const FADE = 0.27;
const OPEN_AFTER = 0.25;

/** The first page of the element tower: who guards the next floor, and what it and a patrol of the last one yield. */
export class ElementFightPanel extends Component {
  boss!: Skeleton;
  floorName!: Label;
  time!: Countdown;
  wait!: Countdown;
  choose!: Node;
  fightText!: Label;
  fightCost!: Label;
  fightBtn!: Node;
  fightRewards: RewardItem[] = [];
  patrol!: Node;
  patrolCost!: Label;
  patrolBtn!: Node;
  patrolRewards: RewardItem[] = [];
  /** What stands round this page and fades with it before a battle. */
  frame: Node[] = [];

  override onLoad() {
    FEvent.inst.on(GameEvent.ELEMENT_REFRESH, this.refresh, this);
    FEvent.inst.on(GameEvent.ELM_ENERGY_CHANGE, this.showCosts, this);
    // also from a battle that couldn't open, or whose end was refused
    FEvent.inst.on(BattleEvent.GAME_EXIT, this.refresh, this);
    this.refresh();
  }

  refresh() {
    const floor = ElmSystem.instance.currChallenge;
    const { chapter, badge } = CData.playerInfo.element;
    for (const node of [this.node, ...this.frame]) {
      stopTweens(node);
      node.opacity = 255;
    }
    showMonster(this.boss, bossOf(StaticElementProxy.getChapter(floor).monster_group), 1.9);
    if (hasGrown(this, chapter)) rise(this.boss.node.parent!);
    this.floorName.text = `元素之塔${floor}层`;
    this.fightText.text = `挑战${floor}层`;
    this.choose.active = badge > 0;
    this.showLoot(this.fightRewards, floor, 1);
    this.patrol.active = chapter > 0;
    if (chapter) this.showLoot(this.patrolRewards, chapter, constant("element_sweep_bonus"));
    this.showCosts();
  }

  private showCosts() {
    const cost = ElmSystem.instance.fightPrice;
    const patrolCost = constant("element_cost") * constant("element_sweep_bonus");
    const { elementEnergy: energy } = CData.playerInfo.element;
    this.fightCost.text = `x${cost}`;
    this.patrolCost.text = `x${patrolCost}`;
    promise(this.fightBtn, "go", energy >= cost);
    promise(this.patrolBtn, "plain", energy >= patrolCost);
  }

  private showLoot([thing, points]: RewardItem[], floor: number, times: number) {
    const line = StaticRewardProxy.getRewardById(StaticElementProxy.getChapter(floor).reward)!;
    thing.setLootData({ ...line, arg1: line.arg1 * times });
    const amount = resonancePoints(CData.playerInfo, floor, times);
    points.setLootData({ type: RewardType.PROP, prop_id: Prop.RESONANCE_POINT, arg1: amount });
  }

  /** The season's clock: it also has to notice by itself that the tower opens or closes. */
  override onUpdate() {
    const { inSeason, note } = ElmSystem.instance.onSeason;
    this.time.node.active = inSeason;
    this.wait.node.active = !inSeason;
    if (inSeason) this.time.label.text = timeLeft(towerHours(CData.playerInfo).closes - now());
    else this.wait.label.text = note;
  }

  showRanking() {
    shell.showTopPanel("stagePanel/element/ElementRank");
  }
  chooseFloor() {
    shell.showTopPanel("stagePanel/element/ElementChoose");
  }
  showHelp() {
    showTowerHelp();
  }
  patrolClick() {
    ElmSystem.instance.patrol();
  }

  fightClick() {
    ElmSystem.instance.fight(() => {
      if (!this.live) return shell.showElementFight();
      shell.setMask(true);
      for (const node of [this.node, ...this.frame]) this.tween(node).to(FADE, { opacity: 0 }, "quartOut");
      this.after(OPEN_AFTER, () => {
        shell.setMask(false);
        shell.showElementFight();
      });
    });
  }
}

/** In the two largest units that matter: "3天5小时", "5小时20分钟", "20分钟7秒". */
function timeLeft(seconds: number) {
  if (seconds >= DAY) return DateManager.instance.daysAndHours(seconds);
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60)];
  if (hours) return `${hours}${Text_ch.Hour_Text}${minutes % 60}分钟`;
  return `${minutes}分钟${seconds % 60}秒`;
}
