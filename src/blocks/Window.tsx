import {
  type AnyPart,
  type Children,
  type Colour,
  Component,
  type FlexStyle,
  type Label,
  part,
  type Slot,
  Sprite,
} from "#engine";
import { SignButton } from "./Button.tsx";
import { type Common, outer, whole } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

const wholeScreen = { ...whole, align: "center", justify: "center" } as const;

const dim = "#0c0820c8";

/** Dims what lies beneath a dialog. Where dialogs lie on each other only the last one dims, so nothing gets darker twice. */
class Shade extends Component {
  private static shown: Shade[] = [];
  color = dim;

  override onEnable() {
    Shade.dim([...Shade.shown, this]);
  }
  override onDisable() {
    Shade.dim(Shade.shown.filter(shade => shade !== this));
  }

  private static dim(shown: Shade[]) {
    Shade.shown = shown;
    for (const shade of shown)
      shade.node.get(Sprite).color = shade === shown.at(-1) || shade.color === night ? shade.color : "#0c082000";
  }
}

/** Where words stand on the shade itself, nothing behind it may be read, also when another dialog lies above. */
export const night: Colour = "#0c0820e8";

/** For the outermost node of a dialog that is no `Window`. */
export const shade = (color: Colour = dim): AnyPart[] => [
  part(Sprite, { picture: "ui/white", color }),
  part(Shade, { color }),
];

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

/** The panel of a dialog: a ribbon with its title over the upper edge, and the button that closes it. */
export const Dialog = ({
  title,
  label,
  close,
  children,
  ...rest
}: Common & {
  title?: string;
  /** The title's text, for what fills it. */
  label?: Slot<Label>;
  /** Name of the close button; none when left out. */
  close?: string;
  children?: Children;
}) => {
  const hasTitle = title !== undefined || label !== undefined;
  return (
    <node
      touchable
      {...outer(
        rest,
        "bg",
        { width: 672, gap: 16, padding: { left: 36, right: 36, top: hasTitle ? 84 : 36, bottom: 48 } },
        part(Sprite, { picture: "ui/panel" }),
      )}
    >
      {children}
      {hasTitle && <Title text={title} layout={{ pin: { top: -12 } }} ref={label} />}
      {close && (
        <SignButton name={close} picture="ui/close" look="grey" layout={{ pin: { right: 4, top: -4 } }} tap="close" />
      )}
    </node>
  );
};

/** A dialog in the middle of the screen, everything beneath it dimmed and out of reach. Its content goes into "bg". */
export const Window = ({
  title,
  close,
  backdrop,
  anywhere = false,
  label,
  children,
  width = 672,
  height,
  tallest = "92%",
  page,
  ...rest
}: Omit<Common, "height"> & {
  title?: string;
  /** The title's text, for what fills it. */
  label?: Slot<Label>;
  /** Name of the close button; none when left out. */
  close?: string;
  /** Name of the node round the dialog that closes it, where the screen has one. */
  backdrop?: string;
  /** A tap closes it, also one on the dialog. */
  anywhere?: boolean;
  children?: Children;
  height?: number | `${number}%`;
  /** On a tall screen it grows no further. */
  tallest?: number | `${number}%`;
  /** What is special about the layout of its content. */
  page?: FlexStyle;
}) => (
  <node {...outer(rest, "window", wholeScreen, ...shade())} touchable {...(anywhere && { tap: "close" })}>
    {backdrop && <node name={backdrop} layout={whole} touchable tap="close" />}
    <Dialog
      name="bg"
      title={title}
      label={label}
      close={close}
      layout={{ width, ...(height !== undefined && { height }), maxHeight: tallest, ...page }}
      {...(anywhere && { tap: "close" })}
    >
      {children}
    </Dialog>
  </node>
);
