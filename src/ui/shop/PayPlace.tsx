import { Component, type Label, type Node, part, type Slot, type Sprite } from "#engine";
import { Icon, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { StaticPayProxy } from "../../config/accessors/StaticPayProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { CData } from "../../state/CData.ts";
import { Burst, Place } from "./Shelf.tsx";

/** One recharge tier: tickets for money, and what comes on top. */
export class ShopPayCell extends Component {
  id = 0;
  icon!: Sprite;
  badge!: Node;
  percent!: Label;
  amount!: Label;
  extra!: Label;
  price!: Label;

  updateInfo(id: number) {
    this.id = id;
    const row = StaticPayProxy.getDataById(id);
    const isBought = !!CData.playerInfo.pays[id]?.payTimes;
    const percent = isBought ? row.add_percent : row.add_percent_first;
    const extra = (isBought ? row.normal_tickets : row.first_tickets) - row.base_tickets;
    this.icon.picture = `shop/recharge${Math.min(id, 6)}`;
    this.badge.active = percent > 100;
    this.percent.text = `${isBought ? Text_ch.Discount_Text : Text_ch.Frist_Text}\n${percent}%`;
    this.amount.text = `x${row.base_tickets}`;
    this.extra.node.active = extra > 0;
    this.extra.text = Text_ch.Extra_Gift + extra;
    this.price.text = `￥${row.price_cn}`;
  }

  buyClick() {
    WxManager.inst.doBuyDiamond(10 * StaticPayProxy.getDataById(this.id).price_cn, this.id);
  }
}

export const PayPlace = ({ ref, ...rest }: Common & { ref?: Slot<ShopPayCell> }) => {
  const cell = part(ShopPayCell, {}, ref);
  return (
    <Place
      {...outer(rest, "cell", {}, cell)}
      tap={cell.buyClick}
      goods={[
        <Icon name="icon" size={128} layout={{ margin: { left: 24 } }} ref={cell.icon} />,
        <Text name="amount" layout={{ pin: { right: 16, bottom: 6 } }} ref={cell.amount} />,
        <Burst node={cell.badge} field={cell.percent} left={6} top={-14} />,
      ]}
      price={<Text name="num" outline={0} color="#5a2438" ref={cell.price} />}
    >
      <Text name="extra" size={sizes.least} color="#ffc8ec" layout={{ margin: { top: 6 } }} ref={cell.extra} />
    </Place>
  );
};
