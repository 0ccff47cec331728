import { Button as ButtonPart, type Children, type Label, type Node, part, type Slot, Sprite } from "#engine";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { colours, type Look, sizes } from "./theme.ts";

const measures = {
  large: { height: 92, text: sizes.large, side: 40 },
  medium: { height: 72, text: sizes.body, side: 28 },
  small: { height: 64, text: sizes.small, side: 20 },
};

interface ButtonProps extends Common {
  text?: string;
  look?: Look;
  size?: keyof typeof measures;
  ref?: Slot<ButtonPart>;
  /** Its text, for what changes it. */
  label?: Slot<Label>;
  /** Its picture, for what changes it. */
  face?: Slot<Sprite>;
  /** Beside the text: an icon, a price. */
  children?: Children;
}

/** A button. Its text is the child "label"; `tap={panel.claim}` names what a tap does. */
export const Button = ({ text, look = "plain", size = "medium", ref, label, face, children, ...rest }: ButtonProps) => {
  const { height, text: letters, side } = measures[size];
  const layout = {
    row: true,
    gap: 8,
    height,
    minWidth: height,
    padding: { left: side, right: side, bottom: 8 },
    align: "center",
    justify: "center",
  } as const;
  return (
    <node
      {...outer(rest, "btn", layout, part(Sprite, { picture: `ui/button/${look}` }, face), part(ButtonPart, {}, ref))}
    >
      {children}
      {text !== undefined && <Text name="label" text={text} size={letters} align="center" ref={label} />}
    </node>
  );
};

/** A small round button with a sign on it: close, plus. */
export const SignButton = ({ picture, look = "plain", ...rest }: Common & { picture: string; look?: Look }) => (
  <node
    {...outer(
      rest,
      "btn",
      { width: 64, height: 64, padding: { bottom: 6 }, align: "center", justify: "center" },
      part(Sprite, { picture: `ui/button/${look}` }),
      part(ButtonPart),
    )}
  >
    <node
      name="sign"
      layout={{ width: 38, height: 38 }}
      use={part(Sprite, { picture, color: colours.white, keep: true })}
    />
  </node>
);

/** A button whose promise can't be kept now is grey: nothing to claim, too little to pay with. It can still be tapped. */
export function promise(button: Node, look: Look, isKept: boolean) {
  button.get(Sprite).picture = `ui/button/${isKept ? look : "grey"}`;
}
