import { type Children, Component, Drawing, Material, part, type Slot, Sprite } from "#engine";
import { Fit } from "./Alive.ts";
import { type Common, outer, whole } from "./parts.ts";
import { hall } from "./pictures/hall.ts";

/** Shows one of the lands of the main stages. */
export class VistaView extends Component {
  far!: Sprite;
  near!: Sprite;

  /** 1 to 5, as `island` of a main stage says. */
  show(land: number) {
    this.far.picture = `vista/far_${land}`;
    this.near.picture = `vista/near_${land}`;
  }
}

/** Rounds the corners of what hangs in its node. */
class Rounded extends Component {
  private mask?: Drawing;

  override onLoad() {
    this.mask = this.node.use(Drawing);
    this.mask.mask = "inside";
    this.onResize(this.node.width, this.node.height);
  }
  override onResize(width: number, height: number) {
    this.mask?.clear().rect(3 - width / 2, 3 - height / 2, width - 6, height - 6, { fill: "#ffffff" }, 20);
  }
}

/** A place that is none of the five lands: its picture, 720 pixels wide, and where the middle of that lies. */
export interface Place {
  picture: string;
  height: number;
  y: number;
  /** How much larger than the window's width it may grow in a tall one. */
  largest: number;
}
/** Feet stand at y -126 in the hall, at -200 in the mine. */
export const places = {
  hall: { picture: hall, height: 740, y: 70, largest: 1.35 },
  mine: { picture: "battle/gemMine", height: 1300, y: -130, largest: 1.05 },
} as const satisfies Record<string, Place>;

const size = { width: 720, height: 460 };
/** Above that there is more sky for tall windows. */
const above = 320;

/**
 * A window into a land. Who stands in it is placed by hand: 720 x 460 pixels about the middle, feet at y -160; the lower
 * edge always shows. With `speed` the land runs past, in pixels a second. With `place` it shows that, and no land.
 */
export const Vista = ({
  speed = 0,
  place,
  ref,
  children,
  ...rest
}: Common & { speed?: number; place?: Place; ref?: Slot<VistaView>; children?: Children }) => {
  const view = part(VistaView, {}, ref);
  const fit = part(Fit, {
    wide: size.width,
    tall: size.height,
    below: size.height / 2,
    covers: true,
    most: place?.largest ?? 1.05,
  });
  const running = (part: number) => (speed ? { material: new Material({ scroll: [(-speed * part) / 720, 0] }) } : {});
  return (
    <node {...outer(rest, "vista", {}, view)}>
      <node name="window" layout={whole} use={[part(Rounded), fit]}>
        <node name="land" x={0} y={0} node={fit.content}>
          <node
            name="far"
            x={0}
            y={above / 2}
            width={size.width}
            height={size.height + above}
            use={part(Sprite, running(0.1), view.far)}
          />
          <node name="near" x={0} y={0} {...size} use={part(Sprite, running(1), view.near)} />
          {place && (
            <node
              name="place"
              x={0}
              y={place.y}
              width={720}
              height={place.height}
              use={part(Sprite, { picture: place.picture })}
            />
          )}
          {children}
        </node>
      </node>
      <node name="edge" layout={whole} use={part(Sprite, { picture: "ui/pane" })} />
    </node>
  );
};
