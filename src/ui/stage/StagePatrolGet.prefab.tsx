import { type Children, type Label, type Node, part, prefab, Skeleton, type Slot, Sparks, Sprite } from "#engine";
import { Box, Button, colours, Icon, March, Scroll, share, sizes, Text, Vista, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { StagePatrolGetPanel } from "./StagePatrolGetPanel.ts";

const Walker = ({ x, scale, phase, field }: { x: number; scale: number; phase: number; field: Slot<Skeleton> }) => (
  <node name="walker" x={x} y={-168} scale={scale}>
    <node name="figure" x={0} y={0} use={[part(Skeleton, {}, field), part(March, { phase })]} />
  </node>
);

const Rate = ({ name, picture, field }: { name: string; picture: string; field: Slot<Label> }) => (
  <Box
    name={name}
    picture="ui/pill"
    layout={{ ...share, row: true, height: 52, gap: 6, padding: { bottom: 4 }, align: "center", justify: "center" }}
  >
    <Icon name="icon" picture={picture} size={44} />
    <Text name="num" size={sizes.small} color={colours.cream} ref={field} />
  </Box>
);

/** A way to get hours of income at once. */
const Quick = ({
  name,
  text,
  picture,
  look = "plain",
  node,
  tap,
  children,
}: {
  name: string;
  text: string;
  picture: string;
  look?: "plain" | "go";
  node: Slot<Node>;
  tap?: Parameters<typeof Button>[0]["tap"];
  children?: Children;
}) => (
  <Button name={name} text={text} look={look} layout={{ ...share, height: 80 }} node={node} tap={tap}>
    <Icon picture={picture} size={44} />
    {children}
  </Button>
);

const Below = ({ name, children }: { name: string; children: Children }) => (
  <node name={name} layout={{ pin: { left: 0, right: 0, bottom: -28 }, row: true, gap: 8, justify: "center" }}>
    {children}
  </node>
);

export default prefab("GameUI", "stagePanel/StagePatrolGet", StagePatrolGetPanel, panel => (
  <Window tap="close" title="巡逻" close="Button_back" height="84%" tallest={1210} use={part(UiOpenAnim)}>
    <Vista speed={70} layout={{ grow: 1, shrink: 1, margin: { top: -20, left: -14, right: -14 } }} ref={panel.vista}>
      <Walker x={-292} scale={0.6} phase={0.5} field={panel.pet} />
      <Walker x={-158} scale={1.02} phase={0.3} field={panel.followers[0]} />
      <Walker x={176} scale={1.02} phase={0.65} field={panel.followers[1]} />
      <Walker x={10} scale={0.6} phase={0} field={panel.hero} />
      <node name="coins" x={0} y={-150} use={part(Sparks, {}, panel.coins)} />
    </Vista>
    <Box
      name="title"
      picture="ui/pill"
      layout={{
        self: "center",
        row: true,
        height: 64,
        gap: 10,
        margin: { top: -50 },
        padding: { left: 24, right: 28, bottom: 6 },
        align: "center",
      }}
    >
      <Icon picture="sign/time" size={48} />
      <Text name="time" text="00:00:00" size={sizes.title} color={colours.gold} ref={panel.time} />
    </Box>
    <node name="rates" layout={{ row: true, gap: 16 }}>
      <Rate name="loot_1" picture="item/4" field={panel.exp} />
      <Rate name="loot_2" picture="item/1" field={panel.gold} />
    </node>
    <node
      name="found"
      layout={{ row: true, align: "end", justify: "between", padding: [0, 6], margin: { bottom: -8 } }}
    >
      <Text text="获得奖励" size={sizes.small} color={colours.cream} />
      <Text name="tips" size={sizes.least} color={colours.soft} ref={panel.tips} />
    </node>
    <Scroll
      name="reward"
      horizontal
      layout={{ height: 124, grow: 0, shrink: 0, padding: [12, 14] }}
      rows={{ minWidth: "100%", gap: 12, align: "center", justify: "center" }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.rewards}
    >
      <ItemIcon size={100} />
    </Scroll>
    <Button
      name="btn_get"
      text="领 取"
      look="claim"
      size="large"
      layout={{ self: "center", width: 340 }}
      node={panel.getBtn}
      tap={panel.onGetBtnClick}
    />
    <node name="quick" layout={{ gap: 10, margin: { top: 6, bottom: 20 } }}>
      <node name="words" layout={{ row: true, gap: 10, align: "center", justify: "center" }}>
        <Icon picture="sign/patrol" size={40} />
        <Text text="快速巡逻" color={colours.gold} />
        <Text text="领取3小时收益" size={sizes.small} color={colours.soft} />
      </node>
      <node name="buttons" layout={{ row: true, gap: 16 }}>
        <Quick name="btn_patrol" text="x15" picture="item/5" node={panel.patrolBtn} tap={panel.onPatrolBtnClick}>
          <Below name="num">
            <Text text="今日快速巡逻" size={sizes.least} color={colours.soft} />
            <Text name="num" size={sizes.least} color={colours.gold} ref={panel.count} />
          </Below>
        </Quick>
        <Quick name="btn_jump" text="前往购买" picture="entry/btn_month" node={panel.jumpBtn} tap={panel.jumpClick}>
          <Below name="why">
            <Text text="解锁无限次数" size={sizes.least} color={colours.gold} />
          </Below>
        </Quick>
        <Quick name="btn_adv" text="免费" picture="sign/ad" look="go" node={panel.advBtn} tap={panel.advClick} />
      </node>
    </node>
  </Window>
));
