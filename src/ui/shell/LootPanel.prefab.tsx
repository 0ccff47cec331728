import { type Part, part, prefab, Skeleton, type Slot, Sparks, Sprite } from "#engine";
import {
  Button,
  colours,
  Float,
  Icon,
  March,
  night,
  PriceButton,
  Scroll,
  shade,
  sizes,
  Text,
  Tip,
  Title,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { LoopPanel, LootCell } from "./LoopPanel.ts";

const Again = ({ text, i, loot }: { text: string; i: 0 | 1; loot: Part<LoopPanel> }) => (
  <PriceButton
    text={text}
    picture="item/2"
    look={i ? "claim" : "go"}
    layout={{ width: 300 }}
    node={loot.buyNode[i]}
    icon={loot.costSprites[i]}
    ref={loot.costLabels[i]}
  />
);

/** The hero jumps for joy beside the open chest; the title lies over their feet. */
const Joy = ({ loot }: { loot: Part<LoopPanel> }) => (
  <node name="joy" layout={{ height: 330, align: "center", justify: "end" }}>
    <node name="light" x={0} y={-10} opacity={170} use={part(Skeleton, {}, loot.light)} />
    <node name="winner" x={-104} y={-126} scale={0.72}>
      <node
        name="hero"
        x={0}
        y={0}
        use={[part(Skeleton, {}, loot.hero), part(March, { height: 26, lean: 2, seconds: 1.1 })]}
      />
    </node>
    <node name="chest" x={116} y={-26} width={210} height={210} use={part(Float, { up: 4, seconds: 1.6 })}>
      <Icon name="open" picture="chest/3-open" size={210} x={0} y={0} />
    </node>
    <Title text="获得奖励" />
  </node>
);

const Loot = ({ field }: { field: Slot<LootCell> }) => {
  const cell = part(LootCell, {}, field);
  return (
    <node name="item" layout={{ width: 112, height: 112 }} hidden use={cell}>
      <ItemIcon size={112} ref={cell.item} />
      <Icon name="sherd" size={44} layout={{ pin: { right: -4, top: -6 } }} hidden ref={cell.shard} />
    </node>
  );
};

export default prefab("GameUI", "common/LootPanel", LoopPanel, loot => (
  <node tap={loot.onBack} layout={{ ...whole, justify: "center", gap: 28 }} touchable use={shade(night)}>
    <Joy loot={loot} />
    <node
      name="icon"
      layout={{ padding: [14, 20], margin: { top: -44 } }}
      node={loot.band}
      use={part(Sprite, { picture: "ui/band" })}
    >
      <node name="flashes" x={0} y={0} node={loot.flashes}>
        <node name="flash" use={part(Skeleton, {}, loot.flash)} hidden />
      </node>
      <Scroll
        tap={loot.onBack}
        rows={{ row: true, wrap: true, gap: 14, justify: "center", padding: [13, 0] }}
        ref={loot.list}
      />
      <Loot field={loot.itemPre} />
    </node>
    <node name="back" layout={{ align: "center" }} node={loot.backNode}>
      <Tip text="点击任意返回" />
    </node>
    <node name="summon" layout={{ row: true, justify: "center" }} hidden node={loot.summonNode}>
      <Again text="再次购买" i={0} loot={loot} />
      <Again text="再买10次" i={1} loot={loot} />
    </node>
    <node name="month" layout={{ align: "center", gap: 14 }} hidden node={loot.monthNode}>
      <node name="hint" layout={{ row: true, gap: 10, align: "center" }}>
        <Icon picture="entry/btn_month" size={56} />
        <Text text="解锁巡逻次数" size={sizes.small} color={colours.gold} />
      </node>
      <node name="btn" layout={{ row: true, gap: 20 }}>
        <Button name="btn_jump" text="前往购买" look="claim" layout={{ width: 240 }} tap={loot.jumpClick} />
        <Button name="btn_back" tap={loot.onBack} text="确 认" look="quiet" layout={{ width: 240 }} />
      </node>
    </node>
    <node name="scraps" x={0} y={0} use={part(Sparks, {}, loot.scraps)} />
  </node>
));
