import { type Children, part, Sprite } from "#engine";
import { SignButton } from "./Button.tsx";
import { type Common, outer } from "./parts.ts";
import { Text } from "./Text.tsx";
import { sizes } from "./theme.ts";

const wholeScreen = { pin: { left: 0, right: 0, top: 0, bottom: 0 }, align: "center", justify: "center" } as const;

/** A ribbon with the name of what lies below it. */
export const Title = ({ text, ...rest }: Common & { text: string }) => (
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
    <Text name="text" text={text} size={sizes.title} align="center" />
  </node>
);

/** A dialog in the middle of the screen, everything beneath it dimmed and out of reach. Its content goes into "bg". */
export const Window = ({
  title,
  close,
  children,
  width = 672,
  height,
  ...rest
}: Common & {
  title?: string;
  /** Name of the close button; none when left out. */
  close?: string;
  children?: Children;
  height?: number | `${number}%`;
}) => (
  <node {...outer(rest, "window", wholeScreen, part(Sprite, { picture: "ui/white", color: "#0c0820c0" }))} touchable>
    <node
      name="bg"
      layout={{
        width,
        ...(height !== undefined && { height }),
        maxHeight: "92%",
        gap: 16,
        padding: { left: 36, right: 36, top: title ? 12 : 36, bottom: 48 },
      }}
      touchable
      use={part(Sprite, { picture: "ui/panel" })}
    >
      {title && <Title text={title} layout={{ margin: { top: -24, bottom: 4 } }} />}
      {children}
      {close && <SignButton name={close} picture="ui/close" look="grey" layout={{ pin: { right: 4, top: -4 } }} />}
    </node>
  </node>
);
