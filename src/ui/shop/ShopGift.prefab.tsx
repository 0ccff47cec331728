import {
  type Children,
  type Label,
  type Node,
  type Part,
  part,
  prefab,
  Skeleton,
  type Slot,
  type Sprite,
} from "#engine";
import {
  Box,
  Button,
  colours,
  Heading,
  Icon,
  Scroll,
  SignButton,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { Burst, Limit, Place } from "./Shelf.tsx";
import { ShopDaliyCell, ShopDiamondCell, ShopGoldCell } from "./ShelfCells.ts";
import { ShopChapterGiftPanel } from "./ShopChapterGiftPanel.ts";
import { ShopGiftPanel } from "./ShopGiftPanel.ts";

const heap = (goods: Slot<Sprite>, amount: Slot<Label>) => [
  <Icon name="icon" size={124} ref={goods} />,
  <Text name="amount" size={sizes.body} layout={{ pin: { right: 28, bottom: 6 } }} ref={amount} />,
];

/** Goods for something the player owns; below it how often they may still be bought today. */
const Goods = ({
  cell,
  children,
  foot,
}: {
  cell: Part<ShopDiamondCell> | Part<ShopGoldCell> | Part<ShopDaliyCell>;
  children?: Children;
  foot?: number;
}) => (
  <Place
    goods={children}
    foot={foot}
    tag={cell.tag}
    price={[
      <Icon picture="item/3" size={36} ref={cell.costIcon} />,
      <Text name="num" size={sizes.small} outline={0} ref={cell.cost} />,
    ]}
    use={cell}
    tap={cell.buyClick}
  >
    <Limit node={cell.limitNode} num={cell.limit} />
  </Place>
);

const Diamonds = () => {
  const cell = part(ShopDiamondCell);
  return (
    <Goods cell={cell}>
      {heap(cell.goods, cell.amount)}
      <Burst field={cell.percent} left={8} top={4} />
    </Goods>
  );
};
const Gold = () => {
  const cell = part(ShopGoldCell);
  return (
    <Goods cell={cell}>
      {heap(cell.goods, cell.amount)}
      <Text
        name="name"
        size={sizes.small}
        color={colours.cream}
        layout={{ pin: { left: 14, top: 6 } }}
        ref={cell.nameLab}
      />
    </Goods>
  );
};
const Daily = () => {
  const cell = part(ShopDaliyCell);
  return (
    <Goods cell={cell} foot={0}>
      <Icon size={0} ref={cell.goods} />
      <ItemIcon size={128} ref={cell.itemCell} />
      <Text hidden ref={cell.amount} />
    </Goods>
  );
};

const shelves = (name: string, title: string, place: Children, field: Slot<Node>) => (
  <node name={name} layout={{ gap: 4 }}>
    <Heading text={title} layout={{ margin: { left: 60, right: 60 } }} />
    <node name="cells" layout={{ row: true, wrap: true }} node={field}>
      {place}
    </node>
  </node>
);

const ChapterGift = ({ field }: { field: Slot<ShopChapterGiftPanel> }) => {
  const gift = part(ShopChapterGiftPanel, {}, field);
  return (
    <node name="chapterGift" layout={{ padding: [0, 20], gap: 28 }} use={gift}>
      <Heading text="章节礼包" layout={{ margin: { left: 40, right: 40 } }} />
      <node name="item" layout={{}}>
        <Box name="ChaptergiftItem" picture="shop/window5" layout={{ height: 330 }}>
          <node layout={{ pin: { left: 10, right: 10, top: 10, bottom: 10 } }} clips>
            <node x={-180} y={-20} scale={1.3} use={part(Skeleton, {}, gift.light)} />
          </node>
          <Icon
            name="present"
            picture="shop/present"
            size={176}
            layout={{ pin: { left: 72, top: 92 } }}
            node={gift.present}
          />
          <Burst node={gift.badge} field={gift.percent} left={50} top={62} />
          <node name="loot" layout={{ pin: { left: 270, top: 88 } }}>
            <node name="view" layout={{}}>
              <node name="loot" layout={{ row: true, gap: 8 }} node={gift.loot}>
                {[0, 1, 2, 3].map(() => (
                  <ItemIcon size={78} />
                ))}
              </node>
            </node>
          </node>
          <node name="buy" layout={{ pin: { left: 270, top: 184 }, width: 336, align: "center", gap: 4 }}>
            <Button name="Button_buy" tap={gift.buyClick} look="claim" size="large" layout={{ width: 240, height: 84 }}>
              <node name="layout" layout={{ row: true, gap: 8, align: "center" }}>
                <Icon picture="item/3" size={48} />
                <Text name="num" size={sizes.large} ref={gift.price} />
              </node>
            </Button>
            <Text text="永久限购 1次" size={sizes.least} color={colours.cream} />
          </node>
          <SignButton
            name="btn_left"
            tap={gift.leftClick}
            picture="sign/left"
            look="quiet"
            layout={{ pin: { left: -10, top: 140 } }}
            node={gift.arrows[0]}
          />
          <SignButton
            name="btn_right"
            tap={gift.rightClick}
            picture="sign/right"
            look="quiet"
            layout={{ pin: { right: -10, top: 140 } }}
            node={gift.arrows[1]}
          />
          <Title name="title" layout={{ pin: { left: 150, right: 150, top: -20 } }} ref={gift.nameLab} />
        </Box>
      </node>
    </node>
  );
};

export default prefab("GameUI", "shopPanel/shopGift", ShopGiftPanel, tab => (
  <node layout={whole}>
    <Scroll rows={{ padding: { top: 130, bottom: 24 }, gap: 18 }}>
      <ChapterGift field={tab.chapterGiftPanel} />
      {shelves("daily", "每日商店", <Daily />, tab.cellPar[2])}
      {shelves("diamond", "钻石商店", <Diamonds />, tab.cellPar[0])}
      {shelves("gold", "金币商店", <Gold />, tab.cellPar[1])}
    </Scroll>
  </node>
));
