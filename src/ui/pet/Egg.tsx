import { Component, type Label, type Node, part, type Slot, Sprite } from "#engine";
import { Box, Button, Price, type PriceTag, promise, RedDot, short, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { propCount } from "../../state/rules/items.ts";
import { purchasesLeft } from "../../state/rules/shop.ts";
import { petModel } from "./petModel.ts";

/** Goods without a limit say so with this number. */
const ENDLESS = 99999;

/** Eggs of one kind in their nest: somebody knocks from within while there are any. */
export class Egg extends Component {
  egg!: Node;
  picture!: Sprite;
  num!: Label;
  red!: Node;
  item = 126;
  /** The goods that bring another egg of this kind, if any. */
  goods = 0;
  buyNode: Node | null = null;
  buyLabel: Label | null = null;
  price: PriceTag | null = null;
  private time = 0;

  draw() {
    const count = propCount(CData.playerInfo, this.item);
    this.num.text = `x${short(count)}`;
    this.red.active = count > 0;
    this.picture.color = count ? "#ffffff" : "#8a80a8";
    if (!this.goods) return;
    const left = purchasesLeft(CData.playerInfo, this.goods);
    if (this.price) this.price.amount.text = `x${StaticShopProxy.getDataById(this.goods).cost_num}`;
    else this.buyLabel!.text = `免费(${Math.min(left, ENDLESS)})`;
    promise(this.buyNode!, "go", left > 0);
  }

  hatch() {
    petModel.UseEgg(this.item);
  }

  /** A free egg comes after its advertisement. Before diamonds go, the player is asked, until he wants it no more. */
  buy() {
    const { goods } = this;
    if (!petModel.BuyPetEgg(goods) || !this.price) return;
    const get = () => petModel.GetEgg(goods);
    if (!CData.noteEgg) return get();
    const { cost_item_id, cost_num } = StaticShopProxy.getDataById(goods);
    const question = `是否花费${cost_num}${StaticPropProxy.getPropById(cost_item_id).name}，购买宠物蛋`;
    shell.showConfirmPanel2(question, get, undefined, "本次不再显示", () => {
      CData.noteEgg = false;
    });
  }

  override onLoad() {
    this.time = this.item % 7;
  }

  override onUpdate(dt: number) {
    this.time += dt;
    const knock = Math.max(0, Math.sin(this.time * 1.3) - 0.8) * 5;
    this.egg.angle = this.red.active ? 7 * knock * Math.sin(this.time * 26) : 0;
  }
}

export const Nest = ({
  index,
  free = 0,
  price = 0,
  ref,
  ...rest
}: Common & { index: number; free?: number; price?: number; ref?: Slot<Egg> }) => {
  const egg = part(Egg, { item: 125 + index, goods: free || price }, ref);
  return (
    <node {...outer(rest, `egg_${index}`, { grow: 1, basis: 0, align: "center" }, egg)}>
      <node name="egg" layout={{ width: 160, height: 128 }} tap={egg.hatch}>
        <node x={0} y={-34} width={96} height={100} anchor={[0.5, 0]} node={egg.egg}>
          <node
            x={0}
            y={50}
            width={94}
            height={94}
            use={part(Sprite, { picture: `item/${125 + index}`, keep: true }, egg.picture)}
          />
        </node>
        <node x={0} y={-34} width={152} height={58} use={part(Sprite, { picture: "pet/nest" })} />
      </node>
      <Box
        name="count"
        picture="ui/pill"
        layout={{
          pin: { right: 2, top: 0 },
          height: 40,
          minWidth: 62,
          padding: [0, 10],
          align: "center",
          justify: "center",
        }}
      >
        <Text name="num" size={sizes.least} layout={{ margin: { bottom: 4 } }} ref={egg.num} />
      </Box>
      <RedDot layout={{ pin: { left: 14, top: 4 } }} node={egg.red} />
      {free > 0 && (
        <Button
          name="BtnBuy"
          tap={egg.buy}
          node={egg.buyNode}
          label={egg.buyLabel}
          text="免费"
          look="go"
          size="small"
          layout={{ width: 148, padding: { left: 8, right: 8, bottom: 8 } }}
        />
      )}
      {price > 0 && (
        <Button name="Button_buy" tap={egg.buy} node={egg.buyNode} look="go" size="small" layout={{ width: 148 }}>
          <Price name="layout" picture="item/2" amount="" ref={egg.price} />
        </Button>
      )}
    </node>
  );
};
