import { bundle, Component, part, Skeleton, type Slot } from "#engine";
import type { Common } from "./parts.ts";

/**
 * Lets a figure or a light stand there and live: "assets/spine/2011/2011" as in battles, "assets/hero/6001/6001" as on
 * screens, "light/shine5". Nothing shows when there is none; who lives there already goes on.
 */
export function showFigure(view: Skeleton, path: string, animation = "idle1") {
  const puppet = bundle(path.startsWith("assets/spine/") ? "Battle" : "GameUI").puppet(path) ?? null;
  if (view.puppet === puppet && view.animation === animation) return;
  view.puppet = puppet;
  view.play(animation, true);
}

/** The strip that the light was made for is so high. */
const STRIP = 108;

/** Lets a light run once over the strip that it hangs in: what is written there has just changed. */
export function flashOnce(light: Skeleton) {
  const { node } = light;
  node.active = true;
  node.scaleY = node.parent!.height / STRIP;
  showFigure(light, "light/UI_shua1");
  light.onComplete = () => {
    node.active = false;
  };
  light.play("idle1");
}

class Living extends Component {
  path = "";
  animation = "";

  override onLoad() {
    showFigure(this.node.get(Skeleton), this.path, this.animation);
  }
}

/** A figure or a light that is always the same; others are a `Skeleton` for `showFigure`. It is placed by hand. */
export const Figure = ({
  path,
  animation = "idle1",
  ref,
  use,
  ...rest
}: Common & { path: string; animation?: string; ref?: Slot<Skeleton> }) => (
  <node
    name="figure"
    x={0}
    y={0}
    {...rest}
    use={[part(Skeleton, {}, ref), part(Living, { path, animation }), use ?? []].flat()}
  />
);
