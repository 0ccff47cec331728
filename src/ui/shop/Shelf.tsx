import type { Children, Label, Slot, Sprite } from "#engine";
import { Box, centred, Icon, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";

interface BurstProps extends Pick<Common, "node"> {
  field: Slot<Label>;
  left: number;
  top: number;
}

/** How much more than usual one gets. */
export const Burst = ({ node, field, ...pin }: BurstProps) => (
  <Box name="price_off" picture="ui/seal" layout={{ pin, width: 92, height: 92, ...centred }} angle={10} node={node}>
    <Text name="num" size={sizes.least} align="center" wrap ref={field} />
  </Box>
);

interface PlaceProps extends Common {
  goods: Children;
  /** Hangs from the shelf on a tag. */
  price: Children;
  /** Between the thing and the board. */
  foot?: number;
  tag?: Slot<Sprite>;
  /** The light behind the thing. */
  glow?: Slot<Sprite>;
  /** Below the tag. */
  children?: Children;
}

/** A place on the shelf: the thing, the board it stands on, and its price. Boards of neighbours join. */
export const Place = ({ goods, price, foot = 10, tag, glow, children, ...rest }: PlaceProps) => (
  <node {...outer(rest, "cell", { width: 240, height: 272, align: "center" })} touchable>
    <node name="item" layout={{ width: 240, height: 148, padding: { bottom: foot }, align: "center", justify: "end" }}>
      <Icon
        name="bg"
        picture="effect/glow"
        size={230}
        color="#ffd9a84a"
        layout={{ pin: { left: 0, right: 0, top: -36 } }}
        ref={glow}
      />
      {goods}
    </node>
    <Box name="shelf" picture="shop-ui/shelf" layout={{ self: "stretch", height: 40 }} />
    <Box
      name="Button_buy"
      picture="shop-ui/tag"
      layout={{
        height: 56,
        minWidth: 132,
        padding: { left: 14, right: 16, bottom: 8 },
        margin: { top: -16 },
        ...centred,
      }}
      ref={tag}
    >
      <node name="layout" layout={{ row: true, gap: 6, ...centred }}>
        {price}
      </node>
    </Box>
    {children}
  </node>
);

/** How often something may still be bought. */
export const Limit = ({
  text,
  num,
  ...rest
}: Common & { /** Over which time that is counted. */ text?: Slot<Label>; num?: Slot<Label> }) => (
  <node {...outer(rest, "limit", { margin: { top: 6 } })}>
    <node name="layout" layout={{ row: true, gap: 8 }}>
      <Text name="text" text="今日限购" size={sizes.least} color="#e0bcc8" ref={text} />
      <Text name="num" size={sizes.least} ref={num} />
    </node>
  </node>
);
