import { type Label, type Node, part, Skeleton, type Slot } from "#engine";
import { Box, Button, colours, Icon, Scene, SignButton, sizes, Text, Tip, Title, whole } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { RollIn } from "./RollIn.ts";

interface WayProps {
  name: string;
  title: string;
  item: string;
  button: string;
  text: string;
  /** The line below the button's word, and its name. */
  note: string;
  isMain?: boolean;
  amount: Slot<Label>;
  noteLabel?: Slot<Label>;
  node: Slot<Node>;
  tap: Common["tap"];
}

/** One of the two ways to what lies here: how much it yields, and the button. */
const Way = ({ name, title, item, button, text, note, isMain = false, amount, noteLabel, node, tap }: WayProps) => (
  <Box name={name} layout={{ grow: 1, basis: 0, padding: [16, 16], gap: 12, align: "center" }}>
    <Text name="head" text={title} size={sizes.small} color={isMain ? colours.gold : colours.cream} />
    <node name="patrolloot" layout={{ height: 84, justify: "center" }}>
      <node name="ItemIcon1" layout={{ row: true, gap: 8, align: "center" }}>
        <Icon picture={item} size={72} />
        <Text name="num" size={sizes.title} color={colours.gold} ref={amount} />
      </node>
    </node>
    <Button
      name={button}
      look={isMain ? "go" : "plain"}
      layout={{ row: false, gap: 0, height: 100, self: "stretch" }}
      node={node}
      tap={tap}
    >
      <Text text={text} size={sizes.large} align="center" />
      {noteLabel && <Text name={note} size={sizes.least} align="center" ref={noteLabel} />}
    </Button>
  </Box>
);

interface MineProps {
  title: string;
  /** "gold" or "gem": its gallery and its wagon. */
  kind: "gold" | "gem";
  item: string;
  /** What the tries are called, and when there are new ones. */
  times: string;
  renewal?: string;
  level: Slot<Label>;
  timesLabel: Slot<Label>;
  guard: Slot<Skeleton>;
  patrol: Pick<WayProps, "amount" | "noteLabel" | "node" | "tap">;
  fight: Pick<WayProps, "amount" | "noteLabel" | "node" | "tap">;
}

/** A mine: in its gallery stands whoever guards the next level, and below are the ways to fight or to patrol. */
export const Mine = (mine: MineProps) => (
  <node layout={whole} use={part(UiOpenAnim)}>
    <node name="back" layout={whole} touchable tap="close" />
    <node name="bg" layout={whole}>
      <Scene picture={`raid/${mine.kind}Mine`}>
        {/* whoever touches the guard doesn't mean to leave */}
        <node name="post" x={0} y={-230} width={290} height={460} anchor={[0.5, 0]} touchable />
        <node name="stand" x={0} y={-34}>
          <node name="guard" x={0} y={0} use={part(Skeleton, {}, mine.guard)} />
        </node>
        <Icon name="wagon" picture={`raid/wagon_${mine.kind}`} size={216} x={0} y={-122} use={part(RollIn)} />
      </Scene>
      <node name="top" layout={{ padding: [16, 0], align: "center" }}>
        <Title text={mine.title} />
        <Box
          name="level_now"
          picture="ui/pill"
          layout={{ row: true, height: 48, gap: 10, padding: { left: 24, right: 24, bottom: 4 }, align: "center" }}
        >
          <Text text="当前巡逻层数" size={sizes.small} color={colours.soft} />
          <Text name="num" color={colours.gold} ref={mine.level} />
        </Box>
      </node>
      <SignButton
        name="Button_back"
        picture="sign/back"
        look="quiet"
        layout={{ pin: { left: 16, top: 16 } }}
        tap="close"
      />

      <node name="stage" layout={{ grow: 1 }} />
      <Box
        name="sheet"
        touchable
        picture="ui/sheet"
        layout={{ gap: 10, padding: { left: 24, right: 24, top: 44, bottom: 28 } }}
      >
        <Box
          name="num"
          picture="ui/pill"
          layout={{
            pin: { left: 240, right: 240, top: -26 },
            row: true,
            height: 54,
            gap: 10,
            padding: { bottom: 4 },
            align: "center",
            justify: "center",
          }}
        >
          <Text text={mine.times} size={sizes.small} color={colours.soft} />
          <Text name="num" ref={mine.timesLabel} />
        </Box>
        <node name="ways" layout={{ row: true, gap: 16 }}>
          <Way
            name="patrol"
            title="巡逻奖励"
            item={mine.item}
            button="Button_partrol"
            text="巡 逻"
            note="desc"
            {...mine.patrol}
          />
          <Way
            name="fight"
            title="挑战奖励"
            item={mine.item}
            button="Button_fight"
            text="挑 战"
            note="lock"
            isMain
            {...mine.fight}
          />
        </node>
        {mine.renewal && <Tip name="renewal" text={mine.renewal} />}
      </Box>
    </node>
  </node>
);
