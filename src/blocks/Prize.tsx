import { type Children, type Label, type Method, type Node, ProgressBar, part, type Slot, Sprite } from "#engine";
import { Figure } from "./Figure.tsx";
import { Late } from "./Late.tsx";
import { Icon } from "./Picture.tsx";
import { type Common, outer, whole } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

interface PrizeProps extends Common {
  size?: number;
  /** Shown while it can be claimed: its light, its word, and what takes the tap. */
  light?: readonly Slot<Node>[];
  /** What a tap does while it can be claimed. */
  claim?: Method<() => void>;
  /** Shown once it is claimed. */
  got?: Slot<Node>;
  /** Dims it while it is out of reach. */
  mask?: Slot<Node>;
  /** Shown while its track isn't bought. */
  lock?: Slot<Node>;
  /** The reward itself. */
  children?: Children;
}

const over = { ...whole, align: "center", justify: "center" } as const;

/** A reward that is to be won, in all its states: out of reach, locked, to be claimed, claimed. */
export const Prize = ({ size = 92, light, claim, got, mask, lock, children, ...rest }: PrizeProps) => (
  <node {...outer(rest, "prize", { width: size, height: size, align: "center", justify: "center" })}>
    {light && (
      <Figure name="light" path="light/reward" animation="animation" scale={size / 100} node={light[0]} hidden />
    )}
    {children}
    {mask && (
      <node
        name="mask"
        layout={over}
        use={part(Sprite, { picture: "ui/veil", color: "#ffffff90" })}
        node={mask}
        hidden
      />
    )}
    {got && (
      <Late name="got" layout={over} use={part(Sprite, { picture: "ui/veil" })} node={got}>
        <Icon name="mark" picture="sign/check" size={size * 0.46} layout={{ margin: { top: -6 } }} />
        <Text name="text" text="已领取" size={sizes.least} layout={{ margin: { top: -6 } }} />
      </Late>
    )}
    {lock && (
      <Icon name="lock" picture="sign/lock" size={size * 0.4} layout={{ pin: { right: -10, top: -10 } }} node={lock} />
    )}
    {light && (
      <Late
        name="word"
        layout={{ pin: { left: -4, right: -4, top: -16 }, height: 34, align: "center", justify: "center" }}
        use={part(Sprite, { picture: "ui/tag/claim" })}
        node={light[1]}
      >
        <Text name="text" text="可领取" size={sizes.least} />
      </Late>
    )}
    {light && <node name="tap" layout={over} touchable node={light[2]} hidden {...(claim && { tap: claim })} />}
  </node>
);

/** How large the prizes on a bar are. */
const STEP = 80;

/** One of the `Steps`: its prize, and the count that it asks for. */
export const Step = ({ label, children, ...rest }: Omit<PrizeProps, "mask" | "lock"> & { label?: Slot<Label> }) => {
  const { size = STEP, light, claim, got, ...own } = rest;
  return (
    <node {...outer(own, "step", { width: size, align: "center", gap: 10 })}>
      <Prize size={size} {...(light && { light })} {...(claim && { claim })} {...(got && { got })}>
        {children}
      </Prize>
      <node
        name="peg"
        layout={{ height: 38, minWidth: 62, padding: [0, 8], align: "center", justify: "center" }}
        use={part(Sprite, { picture: "ui/peg" })}
      >
        <Text name="num" size={sizes.least} {...(label && { ref: label })} />
      </node>
    </node>
  );
};

/** A bar with prizes on it, at equal distances up to its end. */
export const Steps = ({ bar, children, ...rest }: Common & { bar?: Slot<ProgressBar>; children?: Children }) => {
  const steps = [children].flat(9).filter(Boolean) as Children[];
  const progress = part(ProgressBar, {}, bar);
  return (
    <node {...outer(rest, "steps", { height: STEP + 48, padding: { left: 8, right: STEP / 2 + 6 } })}>
      <node
        name="bar"
        layout={{ height: 26, padding: 5, margin: { top: STEP + 16 } }}
        use={[part(Sprite, { picture: "ui/track" }), progress]}
      >
        <node
          name="fill"
          layout={{ height: "100%", minWidth: 16 }}
          node={progress.bar}
          use={part(Sprite, { picture: "ui/bar/gold" })}
        />
      </node>
      <node name="way" layout={{ pin: { left: 8, right: STEP / 2 + 6, top: 0, bottom: 0 } }}>
        {steps.map((step, i) => (
          <node
            name={`${i + 1}`}
            layout={{ pin: { left: `${(100 * (i + 1)) / steps.length}%`, top: 0 }, margin: { left: -STEP / 2 } }}
          >
            {step}
          </node>
        ))}
      </node>
    </node>
  );
};
