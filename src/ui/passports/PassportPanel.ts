import { Component, type Label, type Node, type ProgressBar, type RecyclingList, type Skeleton, stage } from "#engine";
import { type Countdown, promise } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticPassportProxy } from "../../config/accessors/StaticPassportProxy.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { buyPassport } from "../../state/changes/passports.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import { passportLevels, passportRewards } from "../../state/rules/passports.ts";
import { request } from "../shell/request.ts";
import { claimLevels, PassportCell } from "./PassportCell.ts";
import { buyTrack, claimAll } from "./tracks.ts";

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
  passport1Cost!: Label;
  passport1Lock!: Node;
  passport1UnLock!: Node;
  passport2Cost!: Label;
  passport2Lock!: Node;
  passport2UnLock!: Node;
  getNode!: Node;
  content!: RecyclingList;
  /** The season's levels. */
  data: number[] = [];

  override onLoad() {
    showHero(this.hero, HERO);
    this.passport1Cost.text = `x${constant("passport_small_price")}`;
    this.passport2Cost.text = `x${constant("passport_big_price")}`;
    FEvent.inst.on(GameEvent.PASSPORT_UPDATE, this.updateInfo, this);
    this.updateInfo();
    stage.onceLaidOut(() => this.content.scrollTo(this.nextLevel()));
  }

  updateInfo() {
    const { season, startTime, energyCost, isBuySmall, isBuyBig } = CData.playerInfo.passport;
    this.data = StaticPassportProxy.getSeasonData(season || 1);
    const thresholds = this.data.map(id => StaticPassportProxy.getDataById(id).energy_cost);
    const reached = thresholds.filter(threshold => threshold <= energyCost).length;
    const target = Math.min(reached, thresholds.length - 1);
    const before = thresholds[target - 1] ?? 0;
    this.content.show(this.data.length, (row, i) => row.get(PassportCell).updateInfo(this.data[i]));
    this.lvLab.text = `${target + 1}`;
    this.lvProgress.value = (energyCost - before) / (thresholds[target] - before);
    this.lvNow.text = `${energyCost}`;
    this.lvMax.text = `${thresholds[target]}`;
    this.passport1Lock.active = !isBuySmall;
    this.passport1UnLock.active = isBuySmall;
    this.passport2Lock.active = !isBuyBig;
    this.passport2UnLock.active = isBuyBig;
    promise(this.getNode, "claim", passportRewards(CData.playerInfo).length > 0);
    this.downTime.show(DateManager.instance.getEndTime(startTime, constant("passport_time") * DAY));
  }

  /** The first level that still has something to give on the player's tracks. */
  private nextLevel() {
    const { freeReward, isBuySmall, smallReward, isBuyBig, bigReward } = CData.playerInfo.passport;
    const reached = passportLevels(CData.playerInfo).length;
    return Math.min(freeReward, isBuySmall ? smallReward : reached, isBuyBig ? bigReward : reached);
  }

  getClick() {
    claimAll(passportRewards(CData.playerInfo), claimLevels);
  }

  buySmallClick() {
    if (CData.playerInfo.passport.isBuySmall) return;
    const change = (record: PlayerRecord) => buyPassport(record, "isBuySmall");
    buyTrack(constant("passport_small_price"), this.passport1UnLock, opened =>
      request(Mission.method.buySmallPassport, {}, change, GameEvent.PASSPORT_UPDATE, opened),
    );
  }
  buyBigClick() {
    if (CData.playerInfo.passport.isBuyBig) return;
    const change = (record: PlayerRecord) => buyPassport(record, "isBuyBig");
    buyTrack(constant("passport_big_price"), this.passport2UnLock, opened =>
      request(Mission.method.buyBigPassport, {}, change, GameEvent.PASSPORT_UPDATE, opened),
    );
  }
}
