import { part, prefab, ScrollView, Skeleton, Sprite } from "#engine";
import { Box, Icon, sizes, Text, whole } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { Limit, Place } from "./Shelf.tsx";
import { ShopStarPanel, StarCell } from "./ShopStarPanel.ts";

const top = [0.5, 1] as const;

const Goods = () => {
  const cell = part(StarCell);
  return (
    <Place
      layout={{ grow: 1 }}
      foot={0}
      glow={cell.glow}
      goods={<ItemIcon size={128} ref={cell.item} />}
      price={[
        <Icon name="icon" picture="item/7" size={40} ref={cell.costIcon} />,
        <Text name="num" size={sizes.small} outline={0} color="#5a2438" ref={cell.cost} />,
      ]}
      tag={cell.tag}
      tap={cell.buyClick}
      use={cell}
    >
      <Limit text={cell.period} num={cell.limit} />
    </Place>
  );
};

export default prefab("GameUI", "shopPanel/shopStar", ShopStarPanel, tab => {
  const scroll = part(ScrollView, {}, tab.scroll);
  return (
    <node layout={whole}>
      <node name="scene" layout={{ height: "40%" }}>
        <node layout={whole} clips>
          <node
            layout={{ pin: { left: 0, right: 0, bottom: -36 }, height: 580 }}
            use={part(Sprite, { picture: "shop/observatory" })}
          />
          <node layout={{ pin: { left: 360, bottom: 70 }, width: 0, height: 0 }}>
            <node x={0} y={0} scale={0.6} use={part(Skeleton, {}, tab.light)} />
            <node name="keeper" x={0} y={0} scale={1.75} use={part(Skeleton, {}, tab.keeper)} />
          </node>
        </node>
      </node>
      <Box picture="shop-ui/plank" layout={{ height: 34, margin: { left: -8, right: -8, top: -14 } }} />
      <node name="pay" layout={{ grow: 1, shrink: 1 }} use={scroll}>
        <node name="item" layout={{ grow: 1, shrink: 1 }} anchor={top} clips>
          <node
            name="content"
            layout={{ pin: { left: 0, right: 0, top: 0 }, row: true, wrap: true, padding: { top: 10, bottom: 24 } }}
            anchor={top}
            node={scroll.content}
          >
            <Goods />
          </node>
        </node>
      </node>
    </node>
  );
});
