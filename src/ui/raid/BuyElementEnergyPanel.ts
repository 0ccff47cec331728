import { Component, type Label } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import type { ShowGrey } from "../../core/ShowGrey.ts";
import { CData } from "../../state/CData.ts";

const kinds = ["free", "buy"] as const;
/** Kinds of badges that enlarge a refill. */
const BONUS = [3, 4];

/** Refills of the power that a fight in the tower costs: free ones and bought ones. */
export class BuyElementEnergyPanel extends Component {
  left: Label[] = [];
  amounts: Label[] = [];
  greys: ShowGrey[] = [];
  price!: Label;

  override onLoad() {
    const setting = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));
    const bonus = StaticElementProxy.getBadge(CData.playerInfo.element?.badge ?? 0);
    const used = [1, 0];
    kinds.forEach((kind, i) => {
      const limit = setting(`element_${kind}_times`);
      this.left[i]!.text = `${limit - used[i]!}/${limit}`;
      this.amounts[i]!.text = `x${setting(`element_${kind}_give`) + (bonus[BONUS[i]!] ?? 0)}`;
      this.greys[i]!.setStatus(used[i]! >= limit);
    });
    this.price.text = String(setting("element_buy_price"));
  }
}
