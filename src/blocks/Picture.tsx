import { type Children, type Colour, part, type Slot, Sprite } from "#engine";
import { type Common, outer } from "./parts.ts";

interface PictureProps extends Common {
  picture?: string | null;
  color?: Colour;
  ref?: Slot<Sprite>;
}

/** A picture that keeps its proportions. */
export const Icon = ({
  picture = null,
  size = 64,
  color = "#ffffff",
  ref,
  children,
  ...rest
}: PictureProps & { size?: number; children?: Children }) => (
  <node {...outer(rest, "icon", { width: size, height: size }, part(Sprite, { picture, color, keep: true }, ref))}>
    {children}
  </node>
);

/** A picture stretched over a box that may hold other things: frames, grounds. */
export const Box = ({
  picture = "ui/sunk",
  color = "#ffffff",
  ref,
  children,
  ...rest
}: PictureProps & { children?: Children }) => (
  <node {...outer(rest, "box", {}, part(Sprite, { picture, color }, ref))}>{children}</node>
);
