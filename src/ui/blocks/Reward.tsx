import { type Label, part, type Slot, Sprite } from "#engine";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours } from "./theme.ts";

interface RewardProps extends Common {
  picture?: string | null;
  /** 1 to 7: the frame's colour, and corners that grow richer. */
  quality?: number;
  count?: string | number;
  size?: number;
  icon?: Slot<Sprite>;
  frame?: Slot<Sprite>;
  ref?: Slot<Label>;
}

/** A thing in the frame of its quality, with how many there are. */
export const Reward = ({
  picture = null,
  quality = 1,
  count = "",
  size = 100,
  icon,
  frame,
  ref,
  ...rest
}: RewardProps) => (
  <node
    {...outer(
      rest,
      "reward",
      { width: size, height: size, align: "center", justify: "center" },
      part(Sprite, { picture: `equip/itemframe_lv${quality}` }, frame),
    )}
  >
    <Icon picture={picture} size={Math.round(size * 0.7)} ref={icon} />
    <Text
      name="num"
      text={String(count)}
      size={Math.max(20, Math.round(size * 0.22))}
      color={colours.white}
      align="right"
      layout={{ pin: { left: 6, right: 8, bottom: 4 } }}
      ref={ref}
    />
  </node>
);
