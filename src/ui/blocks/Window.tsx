import { type AnyPart, type Children, Component, type Label, part, type Slot, Sprite } from "#engine";
import { SignButton } from "./Button.tsx";
import { type Common, outer, whole } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

const wholeScreen = { ...whole, align: "center", justify: "center" } as const;

/** Dims what lies beneath a dialog. Where dialogs lie on each other only the last one dims, so nothing gets darker twice. */
class Shade extends Component {
  private static shown: Shade[] = [];

  override onEnable() {
    Shade.dim([...Shade.shown, this]);
  }
  override onDisable() {
    Shade.dim(Shade.shown.filter(shade => shade !== this));
  }

  private static dim(shown: Shade[]) {
    Shade.shown = shown;
    for (const shade of shown) shade.node.get(Sprite).color = shade === shown.at(-1) ? "#0c0820c8" : "#0c082000";
  }
}

/** For the outermost node of a dialog that is no `Window`. */
export const shade = (): AnyPart[] => [part(Sprite, { picture: "ui/white", color: "#0c0820c8" }), part(Shade)];

/** A ribbon with the name of what lies below it. */
export const Title = ({
  text = "",
  label = "text",
  ref,
  ...rest
}: Common & {
  text?: string;
  /** Name of the text's node. */
  label?: string;
  ref?: Slot<Label>;
}) => (
  <node
    {...outer(
      rest,
      "title",
      {
        height: 76,
        minWidth: 320,
        padding: { left: 64, right: 64, bottom: 4 },
        align: "center",
        justify: "center",
        self: "center",
      },
      part(Sprite, { picture: "ui/ribbon" }),
    )}
  >
    <Text name={label} text={text} size={sizes.title} align="center" ref={ref} />
  </node>
);

/** A dialog in the middle of the screen, everything beneath it dimmed and out of reach. Its content goes into "bg". */
export const Window = ({
  title,
  close,
  backdrop,
  label,
  children,
  width = 672,
  height,
  tallest = "92%",
  ...rest
}: Omit<Common, "height"> & {
  title?: string;
  /** The title's text, for what fills it. */
  label?: Slot<Label>;
  /** Name of the close button; none when left out. */
  close?: string;
  /** Name of the node round the dialog that closes it, where the screen has one. */
  backdrop?: string;
  children?: Children;
  height?: number | `${number}%`;
  /** On a tall screen it grows no further. */
  tallest?: number | `${number}%`;
}) => (
  <node {...outer(rest, "window", wholeScreen, ...shade())} touchable>
    {backdrop && <node name={backdrop} layout={whole} touchable tap="close" />}
    <node
      name="bg"
      layout={{
        width,
        ...(height !== undefined && { height }),
        maxHeight: tallest,
        gap: 16,
        padding: { left: 36, right: 36, top: title || label ? 84 : 36, bottom: 48 },
      }}
      touchable
      use={part(Sprite, { picture: "ui/panel" })}
    >
      {children}
      {(title || label) && <Title text={title} layout={{ pin: { top: -12 } }} ref={label} />}
      {close && (
        <SignButton name={close} picture="ui/close" look="grey" layout={{ pin: { right: 4, top: -4 } }} tap="close" />
      )}
    </node>
  </node>
);
