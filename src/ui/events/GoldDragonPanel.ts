import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { StaticActiveDragoncaveCardProxy } from "../../config/accessors/StaticActiveDragoncaveCardProxy.ts";
import { StaticActiveDragoncaveProxy } from "../../config/accessors/StaticActiveDragoncaveProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { short } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";

/** Below this part of its sleep the dragon stirs. */
const LIGHT_SLEEP = 0.6;
/** Of each mine, the row with its gold in percent; its noise is in the next. */
const MINES = [10, 12, 14];
/** Of each kind of card, by its hundreds. */
const signs = ["", "sign/sound-off", "item/1", "sign/power", "sign/attack", "sign/refresh", "sign/star"];

const value = (row: number) => StaticActiveDragoncaveProxy.getDataById(row)!.init_val;

/** The dragon-cave game: digs gold beside a sleeping dragon, and had better leave in time. */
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
  gain!: Node;
  gainLab!: Label;
  miningNode!: Node;
  backNode!: Node;

  chooseNode!: Node;
  cardNodes!: Node[];
  cardBgs!: Sprite[];
  cardIcons!: Sprite[];
  cardNames!: Label[];
  cardDescs!: Label[];

  overNode!: Node;
  overTitle!: Label;
  successNode!: Node;
  failNode!: Node;
  overGoldLab!: Label;

  gold = 12860;
  sleep = 81230;

  override onLoad() {
    const id = CData.useHero || 6001;
    showHero(this.hero, id);
    this.mineLabs.forEach((lab, i) => {
      lab.text = `金币${value(MINES[i]!)}%\n噪音${value(MINES[i]! + 1)}%`;
    });
    this.mines.onCheck = (_, i) => this.switchMineClick(i + 1);
    UITool.SetButton(this.miningNode, "", () => this.showChooseCard([102, 203, 301]));
    UITool.SetButton(this.backNode, "", () => this.showOver(true));
    this.cardNodes.forEach((card, i) => {
      card.on("touchEnd", () => this.selectCardClick(i));
    });
    this.againClick();
  }

  updateInfo(gain = 0, isCritical = false) {
    const most = value(0);
    const pose = this.sleep > LIGHT_SLEEP * most ? 0 : 1;
    this.showDragon(pose);
    this.sleepBar.value = this.sleep / most;
    this.sleepLab.text = `${Math.ceil(this.sleep)}`;
    this.maxSleepLab.text = `${most}`;
    this.goldLab.text = `x${short(this.gold)}`;
    this.gain.active = gain > 0;
    this.gainLab.text = `+${gain}`;
    this.gainLab.color = isCritical ? "#ff8a3e" : "#ffd23e";
  }

  showChooseCard(cards: number[]) {
    this.chooseNode.active = true;
    cards.forEach((id, i) => {
      const { name, desc, is_golden_card } = StaticActiveDragoncaveCardProxy.getDataById(id)!;
      this.cardBgs[i]!.picture = is_golden_card ? "ui/card-gold" : "ui/card";
      this.cardIcons[i]!.picture = signs[Math.floor(id / 100)]!;
      this.cardNames[i]!.text = name;
      this.cardDescs[i]!.text = desc;
    });
  }

  selectCardClick(_place: number) {
    this.chooseNode.active = false;
  }

  switchMineClick(mine: number) {
    this.hero.node.x = (mine - 2) * 226 - 62;
  }

  gameOver() {
    this.showDragon(2);
    this.flames[this.mines.index]!.active = true;
    this.showOver(false);
  }

  againClick() {
    this.overNode.active = this.chooseNode.active = false;
    for (const flame of this.flames) flame.active = false;
    this.mines.index = 0;
    this.switchMineClick(1);
    this.updateInfo(18);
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
    for (const name of ["success", "fail"])
      this.overNode.at(`bg/figures/floor/${name}`).active = (name === "success") === isSuccess;
    this.overGoldLab.text = `x${short(this.gold)}`;
  }
}
