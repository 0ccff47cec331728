import { type Part, part, prefab, Sprite, Toggle, ToggleGroup } from "#engine";
import { Late, mainBars, RedDot, sizes, TabScreen, Text } from "../../blocks/index.ts";
import { ShopPanel } from "./ShopPanel.ts";

const tabs = { draw: "补给箱", gift: "礼包", pay: "充值", star: "星辉商店" };

/** A cloth of the awning. The one whose goods are shown hangs lower and is lit. */
const Cloth = ({ name, text, i, shop }: { name: string; text: string; i: number; shop: Part<ShopPanel> }) => {
  const toggle = part(Toggle, { isChecked: !i }, shop.toggleNodes[i]);
  const face = (height: number) =>
    ({
      pin: { left: 0, right: 0, top: 0 },
      height,
      padding: { bottom: 24 },
      align: "center",
      justify: "center",
    }) as const;
  return (
    <node name={name} layout={{ grow: 1, basis: 0, height: 84 }} node={shop.switchNode[i]} use={toggle}>
      <Late name="off" layout={face(92)} node={toggle.blank} use={part(Sprite, { picture: "shop-ui/cloth" })}>
        <Text name="label" text={text} color="#ffdcd0" align="center" />
      </Late>
      <Late name="on" layout={face(108)} node={toggle.mark} use={part(Sprite, { picture: "shop-ui/cloth-on" })}>
        <Text name="label" text={text} size={sizes.large} color="#b8244a" outline={0} align="center" />
      </Late>
      <RedDot layout={{ pin: { right: 8, top: 6 } }} node={shop.tagNodes[i]} />
    </node>
  );
};

export default prefab("GameUI", "shopPanel/shopPanel", ShopPanel, shop => (
  <TabScreen picture="shop/boards">
    <node name="content" layout={{ grow: 1, shrink: 1 }} node={shop.contentNode} />
    <node
      name="switch"
      layout={{ pin: { left: 0, right: 0, top: mainBars.top - 10 }, row: true }}
      use={part(ToggleGroup, {}, shop.tabs)}
    >
      {Object.entries(tabs).map(([name, text], i) => (
        <Cloth name={name} text={text} i={i} shop={shop} />
      ))}
    </node>
  </TabScreen>
));
