import { type Label, type Node, type Part, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  centred,
  colours,
  Icon,
  Scroll,
  SignButton,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { MonthCardCell, MonthCardPanel } from "./MonthCardPanel.ts";

const cards = [
  { name: "初级月卡", right: "免除游戏内所有广告", perks: ["巡逻收益+5%（包含快速巡逻）", "黄金矿洞收益+50%"] },
  { name: "高级月卡", right: "快速巡逻不限次数", perks: ["巡逻收益+10%（包含快速巡逻）", "体力上限+60"] },
  { name: "永久卡", right: "击败Boss至少获得2个魔法", perks: ["解锁3倍速，永久增加5次魔法刷新次数"] },
];

/** Diamonds that a card brings: at once, or every day. */
const Diamonds = ({ text, field }: { text: string; field: Slot<Label> }) => (
  <Box
    picture="ui/sunk"
    color="#ffffffb0"
    layout={{ row: true, gap: 4, height: 48, padding: [0, 10], align: "center" }}
  >
    <Text text={text} size={sizes.least} color={colours.cream} />
    <Icon picture="item/2" size={36} />
    <Text name="num" size={sizes.small} ref={field} />
  </Box>
);

/** A card as one holds it in the hand; its holder leans out of it. */
const Card = ({ i, panel }: { i: number; panel: Part<MonthCardPanel> }) => {
  const { name, right, perks } = cards[i];
  const cell = part(MonthCardCell, { idx: i + 1 }, panel.cardCell[i]);
  return (
    <Box
      name={`card${i + 1}`}
      picture={`shop/card${i + 1}`}
      layout={{ height: 264, grow: 1, maxHeight: 340 }}
      use={cell}
    >
      <node name="holder" layout={{ pin: { right: i < 2 ? 116 : 132, bottom: 66 }, width: 0, height: 0 }}>
        <node x={0} y={0} scale={0.62} use={part(Skeleton, {}, cell.holder)} />
      </node>
      <node name="lines" layout={{ pin: { left: 34, top: 20 }, gap: 7 }}>
        <Text name="name" text={name} size={sizes.title} color={colours.gold} />
        <node name="right" layout={{ row: true, gap: 8, align: "center" }}>
          <Box picture="shop-ui/flag" layout={{ height: 36, padding: { left: 12, right: 22, bottom: 4 }, ...centred }}>
            <Text text={i < 2 ? "永久权限" : "永久"} size={sizes.least} />
          </Box>
          <Text text={right} size={sizes.small} />
        </node>
        {perks.map(perk => (
          <Text text={perk} size={sizes.least} color={colours.cream} />
        ))}
      </node>
      <node name="reward" layout={{ pin: { left: 30, bottom: 20 }, row: true, gap: 8 }}>
        <Diamonds text="购买奖励" field={cell.now} />
        <Diamonds text="每日奖励" field={cell.daily} />
      </node>
      <Button
        name="btn_buy"
        look="claim"
        layout={{ pin: { right: 22, bottom: 16 }, width: 184, height: 76, padding: { left: 8, right: 8, bottom: 8 } }}
        node={cell.buy}
        tap={cell.buyClick}
      >
        <Icon picture="item/3" size={44} />
        <Text name="num" size={sizes.large} ref={cell.price} />
      </Button>
      <Box
        name="bought"
        picture="ui/pill"
        layout={{
          pin: { right: 22, bottom: 18 },
          width: 184,
          height: 72,
          row: true,
          gap: 10,
          padding: { bottom: 4 },
          ...centred,
        }}
        node={cell.bought}
      >
        <Icon picture="sign/check" size={44} />
        <Text name="status" text="永久" size={sizes.small} align="center" wrap color="#b8f5a8" ref={cell.status} />
      </Box>
    </Box>
  );
};

/** Something on top for those who hold both cards. */
const Extra = ({
  name,
  title,
  text,
  items,
  block,
  button,
  tap,
}: {
  name: string;
  title: string;
  text?: string;
  items: readonly Slot<RewardItem>[];
  block: Slot<Node>;
  button: Slot<Node>;
  tap: Common["tap"];
}) => (
  <Box
    name={name}
    picture="shop-ui/niche"
    layout={{ row: true, gap: 12, padding: [16, 20], align: "center" }}
    node={block}
  >
    <node layout={{ grow: 1, shrink: 1, gap: 4 }}>
      <Text text={title} size={sizes.body} color={colours.gold} />
      {text && <Text text={text} size={sizes.least} color={colours.soft} />}
    </node>
    {[0, 1, 2].map(i => (
      <ItemIcon size={84} ref={items[i]} />
    ))}
    <Button name="btn_get" text="领 取" look="claim" layout={{ width: 130 }} node={button} tap={tap} />
  </Box>
);

export default prefab("GameUI", "monthCardPanel/MonthcardPanel", MonthCardPanel, panel => (
  <node layout={{ ...whole }} touchable use={part(Sprite, { picture: "shop/boards" })}>
    <Scroll
      rows={{ padding: { left: 24, right: 24, top: 176, bottom: 40 }, gap: 30, minHeight: "100%", justify: "between" }}
    >
      {[0, 1, 2].map(i => (
        <Card i={i} panel={panel} />
      ))}
      <node name="extras" layout={{ gap: 14 }}>
        <Extra
          name="second"
          title="双卡续费大礼"
          text="同时激活双月卡"
          items={panel.buySecondItems}
          block={panel.buySecondNode}
          button={panel.buySecondBtn}
          tap={panel.getSecondBuyClick}
        />
        <Extra
          name="secondDaily"
          title="双卡每日尊享"
          items={panel.buySecondDaliyItems}
          block={panel.buySecondDaliyNode}
          button={panel.buySecondDaliyBtn}
          tap={panel.getSecondDaliyBuyClick}
        />
        <Box name="adv" picture="shop-ui/niche" layout={{ row: true, gap: 12, padding: [12, 20], align: "center" }}>
          <Icon picture="shop/gem2" size={84} />
          <node layout={{ grow: 1, gap: 2 }}>
            <Text text="每日钻石" color={colours.gold} />
            <Text name="num" size={sizes.body} ref={panel.advDiamond} />
          </node>
          <Button name="btn_free" look="go" layout={{ width: 210 }} node={panel.advBtn} tap={panel.advClick}>
            <Icon picture="sign/ad" size={40} />
            <Text name="label" ref={panel.advTimes} />
          </Button>
        </Box>
        <Text text="※奖励将通过邮件发放" size={sizes.least} color={colours.cream} layout={{ self: "center" }} />
      </node>
    </Scroll>
    <node name="awning" layout={{ pin: { left: 0, right: 0, top: 0 }, row: true }}>
      {[0, 1, 2, 3, 4].map(i => (
        <Box picture={i % 2 ? "shop-ui/cloth-on" : "shop-ui/cloth"} layout={{ grow: 1, basis: 0, height: 92 }} />
      ))}
    </node>
    <Title text="月卡" layout={{ pin: { left: 200, right: 200, top: 44 } }} />
    <SignButton
      name="btn_back"
      picture="ui/close"
      look="grey"
      layout={{ pin: { right: 16, top: 24 } }}
      tap={panel.closeClick}
    />
  </node>
));
