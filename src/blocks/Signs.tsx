import { type Colour, Component, type Label, part, type Slot, Sprite } from "#engine";
import { DateManager } from "../core/DateManager.ts";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";
import { short } from "./short.ts";
import { Text } from "./Text.tsx";
import { colours, sizes } from "./theme.ts";

/** Lights up when the rule of what it hangs on says that something waits. */
export class Dot extends Component {
  show(isLit: boolean) {
    this.node.active = isLit;
  }
}

/** Something waits here. Hidden until the screen's rule shows it. */
export const RedDot = ({ ref, ...rest }: Omit<Common, "hidden"> & { ref?: Slot<Dot> }) => (
  <node
    {...outer(
      { ...rest, hidden: true },
      "red",
      { width: 32, height: 32 },
      part(Sprite, { picture: "ui/dot" }),
      part(Dot, {}, ref),
    )}
  />
);

/** Which amounts are written in full, and not as "1.2K". */
export type Exact = "needed" | "both" | undefined;

/** Writes what there is and what is needed: "12/30", red when it is short, "12" when nothing can be bought any more. Returns whether there is enough. */
export function showPrice(label: Label, held: number, needed?: number, exact?: Exact) {
  const isEnough = held >= (needed ?? 0);
  const has = exact === "both" ? held : short(held);
  label.text = needed === undefined ? `${has}` : `${has}/${exact ? needed : short(needed)}`;
  markLack(label, isEnough);
  return isEnough;
}

/** Too little is red on a light rim, to be read on any ground. */
export function markLack(label: Label, isEnough: boolean) {
  label.color = isEnough ? colours.white : colours.lack;
  label.outlineColor = isEnough ? colours.ink : colours.paper;
}

/** What the player has of something, and how much of it is needed. */
export class PriceTag extends Component {
  icon!: Sprite;
  amount!: Label;
  exact: Exact;

  /** Returns whether there is enough. */
  show(held: number, needed: number | undefined, picture?: string) {
    if (picture) this.icon.picture = picture;
    return showPrice(this.amount, held, needed, this.exact);
  }
}

/** What something costs: the thing to pay with, and how much of it. */
export const Price = ({
  picture,
  amount = "",
  color = colours.white,
  size = sizes.body,
  label = "num",
  exact,
  ref,
  ...rest
}: Common & {
  /** Left out where `show` names it. */
  picture?: string;
  amount?: string | number;
  color?: Colour;
  size?: number;
  /** Name of the amount's node. */
  label?: string;
  exact?: Exact;
  ref?: Slot<PriceTag>;
}) => {
  const tag = part(PriceTag, { exact }, ref);
  return (
    <node {...outer(rest, "price", { row: true, gap: 6, align: "center" }, tag)}>
      <Icon picture={picture} size={Math.round(1.5 * size)} ref={tag.icon} />
      <Text name={label} text={String(amount)} size={size} color={color} ref={tag.amount} />
    </node>
  );
};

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

/** Counts down to a moment by the server's clock, and stops at zero. */
export class Countdown extends Component {
  label!: Label;
  /** Hours, minutes and seconds, in place of days and hours. */
  isClock = false;
  /** Seconds: it never promises more, and stands still until that is all that is left. */
  most = Number.POSITIVE_INFINITY;
  private end = 0;
  private ended: (() => void) | undefined;

  /**
   * Shows what is left until `end`, in seconds of the server's time. `ended` is called once, when that moment comes; never
   * for a moment that has passed already, so that it may ask for the next one.
   */
  show(end: number, ended?: () => void) {
    this.end = end;
    this.ended = end > DateManager.instance.nowTimestamp ? ended : undefined;
    this.write();
  }

  override onUpdate() {
    if (this.end) this.write();
  }

  private write() {
    const clock = DateManager.instance;
    const left = Math.max(0, this.end - clock.nowTimestamp);
    const told = Math.min(left, this.most);
    this.label.text = this.isClock ? clock.secondsToStr(told) : clock.daysAndHours(told);
    if (left) return;
    const { ended } = this;
    this.end = 0;
    this.ended = undefined;
    ended?.();
  }
}

/** How long something still lasts. `label` is the name of the text's node. */
export const TimeLeft = ({
  label = "text",
  isClock = false,
  ref,
  ...rest
}: Common & { label?: string; isClock?: boolean; ref?: Slot<Countdown> }) => {
  const countdown = part(Countdown, { isClock }, ref);
  return (
    <node
      {...outer(
        rest,
        "time",
        { row: true, height: 44, gap: 6, padding: { left: 8, right: 18, bottom: 3 }, align: "center", self: "center" },
        part(Sprite, { picture: "ui/pill" }),
        countdown,
      )}
    >
      <Icon picture="sign/time" size={40} />
      <Text name={label} size={sizes.small} color={colours.cream} ref={countdown.label} />
    </node>
  );
};
