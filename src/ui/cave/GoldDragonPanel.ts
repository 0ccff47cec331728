import {
  Component,
  Label,
  type Node,
  type ProgressBar,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
  tween,
} from "#engine";
import { pop, short } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticActiveDragoncaveCardProxy } from "../../config/accessors/StaticActiveDragoncaveCardProxy.ts";
import { CData } from "../../state/CData.ts";
import { GoldDragonManager, GoldDragonType } from "./GoldDragonManager.ts";

/** How far the mines are from each other, in pixels. */
export const APART = 226;
/** Seconds for which the player sees what has happened, before the result comes. */
const FRIGHT = 0.9;
/** Of each kind of card, by its hundreds. */
const signs = ["", "sign/sound-off", "item/1", "sign/critical", "sign/attack", "sign/refresh", "sign/star"];

/** The dragon-cave game: the player digs gold beside a sleeping dragon, and had better leave in time. */
export class GoldDragonPanel extends Component {
  hero!: Skeleton;
  dragons!: Node[];
  /** What rises from it while it sleeps. */
  snore!: Node;
  flames!: Node[];
  mines!: ToggleGroup;
  mineLabs!: Label[];
  sleepBar!: ProgressBar;
  sleepLab!: Label;
  maxSleepLab!: Label;
  goldLab!: Label;
  /** The number that rises from the mine; each dig has a copy. */
  gain!: Label;

  chooseNode!: Node;
  cardNodes!: Node[];
  cardBgs!: Sprite[];
  cardIcons!: Sprite[];
  cardNames!: Label[];
  cardDescs!: Label[];

  overNode!: Node;
  overTitle!: Label;
  /** What stands over the end: the gold, or the dragon. */
  hoard!: Node;
  awake!: Node;
  successNode!: Node;
  failNode!: Node;
  overGoldLab!: Label;

  private rules = new GoldDragonManager();

  override onLoad() {
    showHero(this.hero, CData.useHero);
    this.mines.onCheck = (_, i) => this.switchMineClick(i + 1);
    this.cardNodes.forEach((card, i) => {
      card.onTap(() => this.selectCardClick(i));
    });
    this.againClick();
    this.mineLabs.forEach((lab, i) => {
      const { gold, noise } = this.rules.mine(i + 1);
      lab.text = `金币${gold}%\n噪音${noise}%`;
    });
  }

  updateInfo(gain = 0, isCritical = false) {
    const { sleep, deepestSleep, isStirring, getGoldNumber } = this.rules;
    this.showDragon(isStirring ? 1 : 0);
    this.sleepBar.value = sleep / deepestSleep;
    this.sleepLab.text = String(Math.ceil(sleep));
    this.maxSleepLab.text = String(deepestSleep);
    this.goldLab.text = `x${short(getGoldNumber)}`;
    if (gain) this.showGain(gain, isCritical);
  }

  private showGain(gain: number, isCritical: boolean) {
    const { node } = this.gain;
    const number = node.parent!.add(node.clone());
    const label = number.get(Label);
    label.text = `+${gain}`;
    label.color = isCritical ? "#ff8a3e" : "#ffd23e";
    number.place(this.mineAt + 80 * Math.random() - 40, 80 * Math.random());
    number.active = true;
    pop(number);
    tween(number)
      .to(0.8, { y: number.y + 90 }, "quadOut")
      .to(0.3, { opacity: 0 })
      .call(() => number.destroy());
  }

  // ---- Digging

  /** Neither while cards are on offer nor after the end. */
  private get isWaiting() {
    return this.rules.status === GoldDragonType.WAITING && !this.overNode.active;
  }

  miningClick() {
    if (!this.isWaiting) return;
    const { gain, isCritical } = this.rules.startMining();
    this.updateInfo(gain, isCritical);
    if (this.rules.isAwake) this.gameOver();
    else this.showChooseCard();
  }

  switchMineClick(mine: number) {
    this.rules.mineType = mine;
    this.hero.node.x = this.mineAt - 62;
  }
  private get mineAt() {
    return (this.rules.mineType - 2) * APART;
  }

  // ---- Cards

  /** Shows what is on offer, if anything is. */
  showChooseCard() {
    const { selectCardsPool: cards } = this.rules;
    this.chooseNode.active = cards.length > 0;
    this.cardNodes.forEach((node, i) => {
      node.active = i < cards.length;
      if (!node.active) return;
      const id = cards[i];
      const { name, desc, is_golden_card } = StaticActiveDragoncaveCardProxy.getDataById(id);
      this.cardBgs[i].picture = is_golden_card ? "ui/card-gold" : "ui/card";
      this.cardIcons[i].picture = signs[Math.floor(id / 100)];
      this.cardNames[i].text = name;
      this.cardDescs[i].text = desc;
    });
  }

  selectCardClick(position: number) {
    this.rules.selectCard(position);
    this.showChooseCard();
  }

  // ---- The end

  backClick() {
    if (this.isWaiting) this.showOver(true);
  }

  private gameOver() {
    this.showDragon(2);
    this.flames[this.rules.mineType - 1].active = true;
    this.after(FRIGHT, () => this.showOver(false));
  }

  againClick() {
    this.rules.initData();
    this.overNode.active = this.chooseNode.active = false;
    for (const flame of this.flames) flame.active = false;
    this.mines.index = 0;
    this.switchMineClick(1);
    this.updateInfo();
  }

  private showDragon(pose: number) {
    this.dragons.forEach((dragon, i) => {
      dragon.active = i === pose;
    });
    this.snore.active = pose === 0;
  }

  private showOver(isSuccess: boolean) {
    this.overNode.active = true;
    this.overTitle.text = isSuccess ? "挖矿成功" : "挖矿失败";
    this.successNode.active = isSuccess;
    this.failNode.active = !isSuccess;
    this.hoard.active = isSuccess;
    this.awake.active = !isSuccess;
    this.overGoldLab.text = `x${short(this.rules.getGoldNumber)}`;
  }
}
