import { type Children, type Label, ProgressBar, part, Slider as SliderPart, type Slot, Sprite } from "#engine";
import { type Common, outer, whole } from "./parts.ts";
import { Text } from "./Text.tsx";
import { type BarColour, sizes } from "./theme.ts";

/** How far something is, with words over it when there are any. */
export const Bar = ({
  value = 0,
  color = "blue",
  text,
  label,
  ref,
  children,
  ...rest
}: Common & {
  value?: number;
  color?: BarColour;
  text?: string;
  label?: Slot<Label>;
  ref?: Slot<ProgressBar>;
  children?: Children;
}) => {
  const progress = part(ProgressBar, { value }, ref);
  return (
    <node {...outer(rest, "bar", { height: 34, padding: 6 }, part(Sprite, { picture: "ui/track" }), progress)}>
      <node
        name="fill"
        layout={{ height: "100%", minWidth: 20 }}
        node={progress.bar}
        use={part(Sprite, { picture: `ui/bar/${color}` })}
      />
      {(text !== undefined || label) && (
        <Text name="label" text={text} size={sizes.small} align="center" layout={whole} ref={label} />
      )}
      {children}
    </node>
  );
};

/** A bar whose end the player moves. */
export const Slider = ({ color = "blue", ref, ...rest }: Common & { color?: BarColour; ref?: Slot<SliderPart> }) => {
  const slider = part(SliderPart, {}, ref);
  const progress = part(ProgressBar, {}, slider.bar);
  return (
    <node {...outer(rest, "slider", { height: 64, margin: [0, 24], justify: "center" }, slider)}>
      <node name="track" layout={{ height: 30, padding: 6 }} use={[part(Sprite, { picture: "ui/track" }), progress]}>
        <node
          name="fill"
          layout={{ height: "100%" }}
          node={progress.bar}
          use={part(Sprite, { picture: `ui/bar/${color}` })}
        />
      </node>
      <node
        name="handle"
        x={0}
        width={52}
        height={56}
        node={slider.handle}
        use={part(Sprite, { picture: "ui/knob" })}
      />
    </node>
  );
};
