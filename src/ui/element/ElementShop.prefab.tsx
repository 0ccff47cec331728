import { part, prefab, Sprite, ToggleGroup } from "#engine";
import { Button, colours, Icon, List, sizes, Tab, Text, Title } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { ElementShopPanel } from "./ElementShopPanel.ts";
import { GoodsCell } from "./GoodsCell.ts";
import { Spirit, TowerPage } from "./tower.tsx";

/** Goods on a card of their own: name, what it is, how many are left, the price. */
const Goods = () => {
  const cell = part(GoodsCell);
  return (
    <node name="goods" layout={{ padding: [5, 5] }} use={cell}>
      <node
        name="bg"
        layout={{
          grow: 1,
          gap: 8,
          padding: { left: 12, right: 12, top: 12, bottom: 16 },
          align: "center",
          justify: "between",
        }}
        use={part(Sprite, { picture: "ui/row" })}
      >
        <Text name="text" size={sizes.small} color={colours.cream} align="center" ref={cell.nameLabel} />
        <node name="reward" layout={{ row: true, gap: 6 }}>
          {[0, 1, 2].map(i => (
            <ItemIcon name={`ItemIcon${i + 1}`} size={92} ref={cell.rewards[i]} />
          ))}
        </node>
        <node name="limit" layout={{ height: 24 }} node={cell.limit}>
          <node name="layout" layout={{ row: true, gap: 8 }}>
            <Text name="text" size={sizes.least} color={colours.soft} ref={cell.limitText} />
            <Text name="num" size={sizes.least} ref={cell.limitNum} />
          </node>
        </node>
        <Button name="Button_buy" look="go" size="small" layout={{ width: 220 }} node={cell.buy} tap={cell.buyClick}>
          <node name="layout" layout={{ row: true, gap: 6, align: "center" }}>
            <Icon name="icon" size={40} ref={cell.costIcon} />
            <Text name="num" ref={cell.cost} />
          </node>
        </Button>
        <node name="get" layout={{ row: true, height: 64, gap: 6, align: "center" }} node={cell.got} hidden>
          <Icon picture="sign/check" size={40} />
          <Text name="text" text="已售罄" size={sizes.small} color={colours.soft} />
        </node>
      </node>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/element/ElementShop", ElementShopPanel, panel => (
  <TowerPage
    share="21%"
    figures={[
      <Icon name="coins" picture="item/136" size={130} x={-116} y={330} />,
      <Icon name="coins" picture="item/136" size={150} x={116} y={332} />,
      <Spirit i={0} x={-232} y={322} scale={0.9} />,
      <Spirit i={2} x={0} y={326} scale={1.1} />,
      <Spirit i={4} x={232} y={322} scale={0.9} />,
    ]}
    stage={<Title text="商店" layout={{ margin: { top: 14 } }} />}
  >
    <node
      name="tab_bg"
      layout={{ row: true, gap: 8, height: 64, padding: [0, 12] }}
      use={part(ToggleGroup, {}, panel.tabs)}
    >
      <Tab name="element" text="元素商店" isChecked />
      <Tab name="diamond" text="礼包商店" />
    </node>
    <List row={274} columns={2} cell={<Goods />} layout={{ margin: { top: -10 } }} ref={panel.list} />
  </TowerPage>
));
