import { Component, type Label, type Node, type ProgressBar, type RecyclingList, type Skeleton, stage } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPassportProxy } from "../../config/accessors/StaticPassportProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { type Countdown, promise } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { PassportCell } from "./PassportCell.ts";

/** Whose shards the season is about. */
const HERO = 6003;

/** The season passport: thirty levels that spent energy reaches, with rewards on three tracks. */
export class PassportPanel extends Component {
  hero!: Skeleton;
  downTime!: Countdown;
  lvLab!: Label;
  lvProgress!: ProgressBar;
  lvNow!: Label;
  lvMax!: Label;
  passport1Btn!: Node;
  passport1Cost!: Label;
  passport1Lock!: Node;
  passport1UnLock!: Node;
  passport2Btn!: Node;
  passport2Cost!: Label;
  passport2Lock!: Node;
  passport2UnLock!: Node;
  getNode!: Node;
  content!: RecyclingList;
  data: number[] = [];
  /** How many levels have nothing more to give; the list opens at the next. */
  private claimed = 0;

  override onLoad() {
    showHero(this.hero, HERO);
    this.data = StaticPassportProxy.getSeasonData(CData.playerInfo.passport?.season || 1)!;
    this.passport1Cost.text = `x${StaticConstDataProxy.getValueByKey("passport_small_price")}`;
    this.passport2Cost.text = `x${StaticConstDataProxy.getValueByKey("passport_big_price")}`;
    this.updateInfo();
    stage.onceLaidOut(() => this.content.scrollTo(this.claimed));
  }

  updateInfo() {
    const {
      energyCost = 0,
      freeReward = 0,
      isBuySmall = false,
      smallReward = 0,
      isBuyBig = false,
      bigReward = 0,
    } = CData.playerInfo.passport ?? {};
    const thresholds = this.data.map(id => StaticPassportProxy.getDataById(id)!.energy_cost);
    const reached = thresholds.filter(threshold => threshold <= energyCost).length;
    const target = Math.min(reached, thresholds.length - 1);
    const before = thresholds[target - 1] ?? 0;
    this.content.show(this.data.length, (row, i) => row.get(PassportCell).updateInfo(this.data[i]!));
    this.lvLab.text = `${target + 1}`;
    this.lvProgress.value = (energyCost - before) / (thresholds[target]! - before);
    this.lvNow.text = `${energyCost}`;
    this.lvMax.text = `${thresholds[target]}`;
    this.passport1Lock.active = !isBuySmall;
    this.passport1UnLock.active = isBuySmall;
    this.passport2Lock.active = !isBuyBig;
    this.passport2UnLock.active = isBuyBig;
    this.claimed = Math.min(freeReward, isBuySmall ? smallReward : reached, isBuyBig ? bigReward : reached);
    promise(this.getNode, "claim", this.claimed < reached);
    this.downTime.show(DateManager.instance.nowTimestamp + 512 * 3600);
  }
}
