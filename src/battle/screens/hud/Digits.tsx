import { type FlexStyle, Label, type NumberFont, part, type Slot } from "#engine";
import { plainDigits } from "./fonts.ts";

/** A number that changes all the time. */
export const Digits = ({
  name,
  text = "",
  font = plainDigits,
  size = 26,
  align = "center",
  layout = {},
  hidden,
  ref,
}: {
  name: string;
  text?: string;
  font?: NumberFont;
  size?: number;
  align?: "left" | "center" | "right";
  layout?: FlexStyle;
  hidden?: boolean;
  ref?: Slot<Label>;
}) => (
  <node
    name={name}
    layout={layout}
    hidden={hidden}
    use={part(Label, { text, font, size, align, spacing: -size / 2.3 }, ref)}
  />
);
