import { type Children, Component, part, Skeleton } from "#engine";
import { Perched } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { dragon } from "../../core/figures/dragon.ts";

const curious = dragon({ x: 0, y: 190, sway: 150, windings: 1.1, near: 0.66, far: 0.14, segments: 18 });

/** Lets the dragon move. */
class Guard extends Component {
  sp!: Skeleton;
  override onLoad() {
    this.sp.play("idle1", true);
  }
}

/** A window that the dragon looks over. */
export const DragonWindow = (props: Common & { title: string; children?: Children }) => {
  const guard = part(Guard);
  const head = <node name="dragon" x={0} y={10} use={[guard, part(Skeleton, { puppet: curious }, guard.sp)]} />;
  return <Perched {...props} on={head} above={226} below={88} />;
};
