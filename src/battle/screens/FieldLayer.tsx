import { type Children, Component, part } from "#engine";
import { whole } from "../../blocks/index.ts";
import { topBarEnd } from "./hud/TopBar.tsx";
import { FIELD } from "./place.ts";

/**
 * Brings the field's upper edge below the top bar, where strong heroes kill: on a screen of 720 x 1280 it would begin
 * behind it. All that stands on the field is then drawn a little flatter, which nobody sees.
 */
class Flat extends Component {
  override onResize(_width: number, height: number) {
    this.node.scaleY = Math.min(1, (height - topBarEnd(height)) / FIELD);
  }
}

/** For whatever has its place on the field: `corner` and `onField` are right in it. */
export const FieldLayer = ({ name = "field", children }: { name?: string; children: Children }) => (
  <node name={name} layout={whole} anchor={[0.5, 0]} use={part(Flat)}>
    {children}
  </node>
);
