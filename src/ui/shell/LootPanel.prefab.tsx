import { type Part, part, prefab, Sprite } from "#engine";
import { Button, Icon, Scroll, Text, Tip, Title } from "../blocks/index.ts";
import { ItemIcon } from "./ItemIcon.tsx";
import { LoopPanel } from "./LoopPanel.ts";

const Again = ({ text, i, loot }: { text: string; i: 0 | 1; loot: Part<LoopPanel> }) => (
  <Button text={text} look="claim" size="large" node={loot.buyNode[i]}>
    <Icon name="cost" size={48} ref={loot.costSprites[i]} />
    <Text name="num" ref={loot.costLabels[i]} />
  </Button>
);

export default prefab("GameUI", "common/LootPanel", LoopPanel, loot => (
  <node
    layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 }, justify: "center", gap: 28 }}
    touchable
    use={part(Sprite, { picture: "ui/white", color: "#0c0820d8" })}
  >
    <Title text="获得奖励" />
    <node
      name="icon"
      layout={{ padding: [10, 20] }}
      node={loot.band}
      use={part(Sprite, { picture: "ui/white", color: "#332c74cc" })}
    >
      <Scroll rows={{ row: true, wrap: true, gap: 14, justify: "center", padding: [13, 0] }} />
      <node name="item" layout={{ width: 112, height: 112 }} hidden node={loot.itemPre}>
        <ItemIcon size={112} />
        <Icon name="sherd" size={44} layout={{ pin: { right: -4, top: -6 } }} hidden />
      </node>
    </node>
    <node name="back" layout={{ align: "center" }} node={loot.backNode}>
      <Tip text="点击任意返回" />
    </node>
    <node name="summon" layout={{ row: true, justify: "center" }} hidden node={loot.summonNode}>
      <Again text="再次购买" i={0} loot={loot} />
      <Again text="再买10次" i={1} loot={loot} />
    </node>
  </node>
));
