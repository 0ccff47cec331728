import { type Children, type Label, part, type Slot, Sprite } from "#engine";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

interface RewardProps extends Common {
  picture?: string | null;
  /** 1 to 7: the frame's colour, and corners that grow richer. */
  quality?: number;
  /** How many there are, or a level. */
  count?: string | number;
  size?: number;
  icon?: Slot<Sprite>;
  frame?: Slot<Sprite>;
  /** Of equipment: its S mark, and the stars of its grade, which lean out below. */
  s?: Slot<Sprite>;
  star?: Slot<Sprite>;
  /** The number, and the name of its node. */
  ref?: Slot<Label>;
  label?: string;
  /** More marks. */
  children?: Children;
}

/** A thing in the frame of its quality: what all cells are made of. */
export const Reward = ({
  picture = null,
  quality = 1,
  count = "",
  size = 100,
  icon,
  frame,
  s,
  star,
  ref,
  label = "num",
  children,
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
    <Icon name="icon" picture={picture} size={Math.round(size * 0.72)} ref={icon} />
    {star && (
      <Icon
        name="star_icon"
        size={size * 0.56}
        layout={{ pin: { left: size * 0.22, bottom: -size * 0.28 } }}
        ref={star}
      />
    )}
    <Text
      name={label}
      text={String(count)}
      size={Math.max(sizes.least, Math.round(size * 0.2))}
      align="right"
      layout={{ pin: { right: 8, bottom: Math.round(size * 0.06) } }}
      ref={ref}
    />
    {s && <Icon name="S_icon" size={size * 0.36} layout={{ pin: { left: 3, top: -2 } }} ref={s} />}
    {children}
  </node>
);
