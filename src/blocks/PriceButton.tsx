import type { Label, ProgressBar, Slot, Sprite } from "#engine";
import { Bar } from "./Bars.tsx";
import { Button } from "./Button.tsx";
import { Box, Icon } from "./Picture.tsx";
import { type Common, share } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, type Look, sizes } from "./theme.ts";

/**
 * A button that says what it does, and below that what it costs: a draw, an exchange, a purchase. One draw is green, ten
 * are gold; a free one is green and costs a look at "sign/ad".
 */
export const PriceButton = ({
  text,
  picture = null,
  amount = "",
  look = "plain",
  icon,
  ref,
  label,
  ...rest
}: Common & {
  text: string;
  picture?: string | null;
  amount?: string | number;
  look?: Look;
  icon?: Slot<Sprite>;
  /** The price. */
  ref?: Slot<Label>;
  /** What it does. */
  label?: Slot<Label>;
}) => (
  <Button
    look={look}
    {...rest}
    layout={{ height: 96, row: false, gap: 0, padding: { left: 12, right: 12, top: 4, bottom: 12 }, ...rest.layout }}
  >
    <Text name="label" text={text} align="center" ref={label} />
    <node name="price" layout={{ row: true, gap: 6, height: 34, align: "center" }}>
      <Icon picture={picture} size={36} ref={icon} />
      <Text name="num" text={String(amount)} size={sizes.small} ref={ref} />
    </node>
  </Button>
);

/** How many draws are left until the great prize comes for sure. */
export const Guarantee = ({
  tip,
  bar,
  count,
  ...rest
}: Common & { tip: Slot<Label>; bar: Slot<ProgressBar>; count: Slot<Label> }) => (
  <Box
    name="floor"
    {...rest}
    layout={{ row: true, gap: 16, height: 68, padding: [0, 22], align: "center", ...rest.layout }}
  >
    <Text name="tip" size={sizes.small} color={colours.gold} ref={tip} />
    <Bar color="gold" layout={share} ref={bar}>
      <Text name="num" size={sizes.least} align="center" layout={{ pin: { left: 0, right: 0, top: 5 } }} ref={count} />
    </Bar>
  </Box>
);
