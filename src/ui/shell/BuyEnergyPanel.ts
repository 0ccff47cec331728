import { Component, type Label, type Node } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPlayerLevelProxy } from "../../config/accessors/StaticPlayerLevelProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { promise } from "../blocks/index.ts";

const constant = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));

/** Two ways to new energy: an advertisement, or diamonds. */
export class BuyEnergyPanel extends Component {
  energy!: Label;
  ad!: Node;
  buy!: Node;

  override onLoad() {
    this.setBuyInfo();
  }

  setBuyInfo() {
    const {
      energy = 0,
      level = 1,
      diamond = 0,
      adEnergyTimes = 0,
      adEnergyTime = 0,
      buyEnergyTimes = 0,
    } = CData.playerInfo.player ?? {};
    this.energy.text = `${energy}/${StaticPlayerLevelProxy.getPlayerLevelByLv(level)!.energy_max}`;

    const ways = [
      [this.ad, "ad", adEnergyTimes],
      [this.buy, "buy", buyEnergyTimes],
    ] as const;
    const [ads, purchases] = ways.map(([way, key, times]) => {
      const most = constant(`energy_${key}_times`);
      UITool.SetLable(way, "buynum/num", `${most - times}/${most}`);
      UITool.SetLable(way, "num", `X${constant(`energy_${key}_give`)}`);
      return most - times;
    });
    const wait = constant("energy_ad_cd") - (DateManager.instance.nowTimestamp - adEnergyTime);
    const price = constant("energy_buy_price");
    UITool.SetLable(this.ad, "BtnBuy/text", ads && wait > 0 ? DateManager.instance.secondsToStr(wait) : "免费");
    UITool.SetLable(this.buy, "BtnBuy/num", price);
    promise(this.ad.at("BtnBuy"), "go", ads > 0 && wait <= 0);
    promise(this.buy.at("BtnBuy"), "plain", purchases > 0 && diamond >= price);
  }
}
