import { type Colour, Label, part, RichText, type Slot } from "#engine";
import { type Common, outer } from "./parts.ts";
import { colours, sizes } from "./theme.ts";

interface TextProps extends Common {
  text?: string;
  size?: number;
  color?: Colour;
  /** Width of the outline; it follows the size when left out, and 0 takes it off. */
  outline?: number;
  wrap?: boolean;
  align?: "left" | "center" | "right";
  ref?: Slot<Label>;
}

/** A line of text, or several with `wrap`. */
export const Text = ({
  text = "",
  size = sizes.body,
  color = colours.white,
  outline,
  wrap = false,
  align = "left",
  ref,
  ...rest
}: TextProps) => (
  <node
    {...outer(
      rest,
      "text",
      { shrink: 1 },
      part(Label, { text, size, color, wrap, align, outline: outline ?? null }, ref),
    )}
  />
);

/** Text with coloured parts. What players typed goes through `escaped`. */
export const Rich = ({
  text = "",
  size = sizes.body,
  color = colours.white,
  outline,
  wrap = true,
  align = "left",
  ref,
  ...rest
}: Omit<TextProps, "ref"> & { ref?: Slot<RichText> }) => (
  <node
    {...outer(
      rest,
      "text",
      { shrink: 1 },
      part(RichText, { text, size, color, wrap, align, outline: outline ?? null }, ref),
    )}
  />
);
