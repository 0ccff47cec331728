import { type Children, type Colour, part, type Slot, Sprite } from "#engine";
import { type Common, outer, whole } from "./parts.ts";

/** What the main screen's bars take of every tab's screen. */
export const mainBars = { top: 96, bottom: 116 } as const;

interface TabScreenProps extends Common {
  /** The ground: as wide as the screen and as high as the tallest one, it reaches behind the bars. */
  picture?: string;
  color?: Colour;
  /** The edge that the ground keeps to where the screen is lower. */
  hold?: "top" | "bottom";
  ground?: Slot<Sprite>;
  children?: Children;
}

/** A tab's screen. What hangs in it has the room between the main screen's two bars. */
export const TabScreen = ({ picture, color = "#ffffff", hold = "top", ground, children, ...rest }: TabScreenProps) => (
  <node
    {...outer({ touchable: true, ...rest }, "screen", {
      ...whole,
      padding: mainBars,
    })}
  >
    <node
      name="ground"
      layout={{ pin: { left: 0, right: 0, [hold]: 0 }, height: 1600 }}
      use={part(Sprite, { picture: picture ?? null, color }, ground)}
    />
    {children}
  </node>
);
