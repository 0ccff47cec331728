import { type Colour, type Label, part, type Slot, Sprite } from "#engine";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** Something waits here. Hidden until a screen shows it. */
export const RedDot = ({ hidden = true, ...rest }: Common) => (
  <node {...outer({ hidden, ...rest }, "red", { width: 32, height: 32 }, part(Sprite, { picture: "ui/dot" }))} />
);

/** What something costs: the thing to pay with, and how much of it. */
export const Price = ({
  picture,
  amount = "",
  color = colours.white,
  label = "num",
  icon,
  ref,
  ...rest
}: Common & {
  picture: string;
  icon?: Slot<Sprite>;
  amount?: string | number;
  color?: Colour;
  /** Name of the amount's node. */
  label?: string;
  ref?: Slot<Label>;
}) => (
  <node {...outer(rest, "price", { row: true, gap: 6, align: "center" })}>
    <Icon picture={picture} size={40} ref={icon} />
    <Text name={label} text={String(amount)} size={sizes.body} color={color} ref={ref} />
  </node>
);

/** A number in a capsule, with its picture leaning out of it: what the player owns. */
export const Owned = ({
  picture,
  amount = "",
  ref,
  ...rest
}: Common & { picture: string; amount?: string | number; ref?: Slot<Label> }) => (
  <node
    {...outer(
      rest,
      "owned",
      { row: true, height: 48, minWidth: 140, gap: 6, padding: { right: 18, bottom: 4 }, align: "center" },
      part(Sprite, { picture: "ui/pill" }),
    )}
  >
    <Icon picture={picture} size={52} layout={{ margin: { left: -10 } }} />
    <Text name="num" text={String(amount)} size={sizes.small} layout={{ grow: 1 }} align="center" ref={ref} />
  </node>
);

/** A line that explains, in the middle, quieter than the rest. */
export const Tip = ({ text = "", ref, ...rest }: Common & { text?: string; ref?: Slot<Label> }) => (
  <Text
    name="tips"
    text={text}
    size={sizes.small}
    color={colours.soft}
    align="center"
    wrap
    layout={{ self: "center" }}
    {...rest}
    ref={ref}
  />
);

/** How long something still lasts. `label` is the name of the text's node. */
export const TimeLeft = ({
  text = "",
  label = "text",
  ref,
  ...rest
}: Common & { text?: string; label?: string; ref?: Slot<Label> }) => (
  <node
    {...outer(
      rest,
      "time",
      { row: true, height: 44, gap: 6, padding: { left: 8, right: 18, bottom: 3 }, align: "center", self: "center" },
      part(Sprite, { picture: "ui/pill" }),
    )}
  >
    <Icon picture="sign/time" size={40} />
    <Text name={label} text={text} size={sizes.small} color={colours.cream} ref={ref} />
  </node>
);
