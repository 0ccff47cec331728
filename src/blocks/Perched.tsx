import { type Children, part } from "#engine";
import { UiOpenAnim } from "../core/UiOpenAnim.ts";
import { type Common, whole } from "./parts.ts";
import { Dialog, shade, Title } from "./Window.tsx";

interface PerchedProps extends Common {
  title: string;
  /** Who looks over its upper edge: placed from the middle of that edge. */
  on: Children;
  /** How far they reach above the edge, and below it. */
  above: number;
  below: number;
  /** Name of the button that closes it. */
  button?: string;
  /** As tall as what is in it, in the middle of the screen. */
  isSmall?: boolean;
}

/** A window that somebody holds. A taller screen shows more of its content. */
export const Perched = ({
  title,
  on,
  above,
  below,
  button = "btn_back",
  isSmall = false,
  children,
  ...rest
}: PerchedProps & { children?: Children }) => (
  <node
    {...rest}
    layout={{
      ...whole,
      padding: { left: 16, right: 16, top: above, bottom: isSmall ? above / 2 : 28 },
      justify: "center",
    }}
    touchable
    use={[part(UiOpenAnim), ...shade()]}
  >
    <node name="back" layout={whole} touchable tap="close" />
    <Dialog
      name="bg"
      close={button}
      layout={{
        width: "100%",
        ...(!isSmall && { grow: 1 }),
        shrink: 1,
        maxHeight: 1260,
        gap: 14,
        padding: { left: 28, right: 28, top: below, bottom: 44 },
      }}
    >
      <node name="perch" layout={{ pin: { left: 0, right: 0, top: 4 }, height: 1 }}>
        {on}
      </node>
      <Title text={title} />
      {children}
    </Dialog>
  </node>
);
