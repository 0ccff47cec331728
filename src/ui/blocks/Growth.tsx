import { type Children, Component, type Label, type Node, part, type ScrollView, type Slot, Sprite } from "#engine";
import { Box, Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Price, type PriceTag } from "./Signs.tsx";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** A value now and after the next step; what belongs to the next step is hidden at the end of the ladder. */
export const Growing = ({
  picture,
  text,
  now,
  next,
  nextNode,
  ...rest
}: Common & { picture: string; text: string; now?: Slot<Label>; next?: Slot<Label>; nextNode?: Slot<Node> }) => (
  <Box
    picture="ui/pill"
    {...rest}
    layout={{
      row: true,
      grow: 1,
      basis: 0,
      height: 76,
      gap: 8,
      padding: { left: 12, right: 14, bottom: 4 },
      align: "center",
      ...rest.layout,
    }}
  >
    <Icon picture={picture} size={44} />
    <node name="lines" layout={{ grow: 1, shrink: 1 }}>
      <Text name="text" text={text} size={sizes.least} color={colours.soft} />
      <node name="values" layout={{ row: true, gap: 6, align: "center" }}>
        <Text name="num" size={sizes.small} {...(now && { ref: now })} />
        <node name="next" layout={{ row: true, gap: 6, align: "center" }} {...(nextNode && { node: nextNode })}>
          <Icon picture="sign/right" size={22} />
          <Text name="numadd" size={sizes.small} color={colours.gain} {...(next && { ref: next })} />
        </node>
      </node>
    </node>
  </Box>
);

/** What the next step costs: things of one kind, and gold. */
export class CostTag extends Component {
  item!: PriceTag;
  gold!: PriceTag;

  /** Returns whether there is enough of both. */
  show(held: { items: number; gold: number }, price: { items: number; gold: number }, picture: string) {
    const hasItems = this.item.show(held.items, price.items, picture);
    return this.gold.show(held.gold, price.gold) && hasItems;
  }
}

/** What the next step costs, above its button: things of one kind and gold, or the `Price`s in it. */
export const Cost = ({
  label = "num",
  ref,
  children,
  ...rest
}: Common & { /** Name of the amounts' nodes. */ label?: string; ref?: Slot<CostTag>; children?: Children }) => {
  const cost = part(CostTag, {}, ref);
  return (
    <node
      {...outer(
        rest,
        "consume",
        { row: true, height: 56, gap: 22, padding: [0, 26], self: "center", align: "center" },
        part(Sprite, { picture: "ui/sunk" }),
        ...(children ? [] : [cost]),
      )}
    >
      <Text text="消耗：" size={sizes.small} color={colours.soft} />
      {children ?? [
        <Price name="item" picture="item/112" label={label} ref={cost.item} />,
        <Price name="gold" picture="item/1" label={label} ref={cost.gold} />,
      ]}
    </node>
  );
};

/** Scrolls a ladder until the first step that wasn't reached yet stands in the middle. */
export function showNextStep(ladder: ScrollView, reached: number) {
  const steps = ladder.content.children.filter(step => step.active);
  const next = steps[Math.min(reached, steps.length - 1)];
  if (next) ladder.reveal(next);
}
