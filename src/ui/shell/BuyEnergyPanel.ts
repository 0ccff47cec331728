import { Component, type Label, markNew, type Node } from "#engine";
import { type Countdown, markLack, promise } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { ConstKey } from "../../config/general/st_const_data.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { buyEnergy, watchForEnergy } from "../../state/changes/player.ts";
import { now } from "../../state/clock.ts";
import { energyCap, energyLeft, nextEnergyAd } from "../../state/rules/energy.ts";
import { request } from "./request.ts";

/** One way to new energy: how much it gives, how often it is left today, and its button. */
export class EnergyWay extends Component {
  gives!: Label;
  left!: Label;
  button!: Node;
}

/** Two ways to new energy: an advertisement, or diamonds. What can't be had now is grey. */
export class BuyEnergyPanel extends Component {
  energy!: Label;
  ad!: EnergyWay;
  buy!: EnergyWay;
  price!: Label;
  /** On the button of the advertisement, until the next one counts. */
  wait!: Countdown;

  override onLoad() {
    for (const event of [GameEvent.DIAMOND_CHANGE, GameEvent.ENERGY_CHANGE])
      FEvent.inst.on(event, this.setBuyInfo, this);
    this.setBuyInfo();
  }

  setBuyInfo() {
    const record = CData.playerInfo;
    this.energy.text = `${record.player.energy}/${energyCap(record)}`;
    for (const way of ["ad", "buy"] as const) {
      this[way].left.text = `${energyLeft(record, way)}/${constant(`energy_${way}_times`)}`;
      this[way].gives.text = `X${constant(`energy_${way}_give`)}`;
      markNew(this[way].button); // a double tap buys once
    }
    const price = constant("energy_buy_price");
    this.price.text = String(price);
    markLack(this.price, record.player.diamond >= price);
    const mustWait = energyLeft(record, "ad") > 0 && !this.isAdReady;
    this.wait.show(mustWait ? nextEnergyAd(record) : 0, () => this.setBuyInfo());
    if (!mustWait) this.wait.label.text = Text_ch.Free_Text;
    promise(this.ad.button, "go", this.isAdReady);
    promise(this.buy.button, "plain", this.canBuy);
  }

  private get isAdReady() {
    return energyLeft(CData.playerInfo, "ad") > 0 && now() >= nextEnergyAd(CData.playerInfo);
  }
  private get canBuy() {
    return energyLeft(CData.playerInfo, "buy") > 0 && CData.playerInfo.player.diamond >= constant("energy_buy_price");
  }

  onFreeBuy() {
    if (!energyLeft(CData.playerInfo, "ad")) return shell.showMsgLabel(Text_ch.AD_Limit);
    if (!this.isAdReady) return;
    WxManager.inst.showRewardedAd(
      () => request(Account.method.adAddEnergy, {}, watchForEnergy, () => this.got("energy_ad_give")),
      () => shell.showMsgLabel(Text_ch.Ad_Fail),
    );
  }

  onDiamondBuy() {
    if (!energyLeft(CData.playerInfo, "buy")) return shell.showMsgLabel(Text_ch.Buy_Max_Text);
    if (CommonUtils.instance.canPay(Prop.DIAMOND, constant("energy_buy_price")))
      request(Account.method.buyEnergy, {}, buyEnergy, () => this.got("energy_buy_give"));
  }

  private got(amount: ConstKey) {
    shell.showMsgLabel(`${StaticPropProxy.getPropById(Prop.ENERGY).name}+${constant(amount)}`, "news");
    if (this.isValid) this.setBuyInfo();
  }
}
