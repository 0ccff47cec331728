import { type Label, type Node, part, type Slider as SliderPart, type Slot, Sprite } from "#engine";
import { Slider } from "./Bars.tsx";
import { SignButton } from "./Button.tsx";
import { type Common, outer, share } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

interface StepperProps extends Common {
  less: Common["tap"];
  more: Common["tap"];
  ref: Slot<Label>;
}

/** One less, how many, one more. */
export const Stepper = ({ less, more, ref, ...rest }: StepperProps) => (
  <node {...outer(rest, "num", { row: true, height: 64, gap: 6, align: "center" })}>
    <node
      name="well"
      layout={{ pin: { left: 32, right: 32, top: 6, bottom: 6 } }}
      use={part(Sprite, { picture: "ui/sunk" })}
    />
    <SignButton name="minus" picture="ui/minus" look="quiet" tap={less} />
    <Text name="num" text="0" size={sizes.body} align="center" layout={share} ref={ref} />
    <SignButton name="plus" picture="ui/plus" tap={more} />
  </node>
);

/** How many of a thing, where there may be many: below the number a bar, between one less and one more. */
export const Quantity = ({
  num,
  most,
  slider,
  less,
  more,
  ...rest
}: Common & {
  num: Slot<Label>;
  /** "/30" */
  most: Slot<Label>;
  slider: Slot<SliderPart>;
  less: Slot<Node>;
  more: Slot<Node>;
}) => (
  <node {...outer(rest, "quantity", { gap: 2 })}>
    <node name="count" layout={{ row: true, gap: 10, align: "center", justify: "center" }}>
      <Text text="数量" size={sizes.small} color={colours.soft} />
      <Text name="num" size={sizes.title} color={colours.gold} ref={num} />
      <Text name="most" size={sizes.small} color={colours.soft} ref={most} />
    </node>
    <node name="line" layout={{ row: true, gap: 6, align: "center" }}>
      <SignButton name="less" picture="ui/minus" look="quiet" node={less} />
      <Slider color="gold" layout={{ grow: 1 }} ref={slider} />
      <SignButton name="more" picture="ui/plus" look="quiet" node={more} />
    </node>
  </node>
);
