import { build, Component, part, type Slot, type Spec } from "#engine";
import { type Common, outer } from "./parts.ts";

/** Makes what its node holds when that is first shown, or asked for. */
export class Later extends Component {
  content: readonly Spec[] = [];

  override onLoad() {
    this.make();
  }

  /** What drives the first thing that it holds. */
  get<C extends Component>(type: new () => C) {
    this.make();
    return this.node.children[0].get(type);
  }

  private make() {
    if (!this.node.children.length) for (const spec of this.content) this.node.add(build(spec));
  }
}

/**
 * Hidden, and empty until it is first shown: for what few players see, or none at first. Only what belongs together is
 * bound to each other, so what it holds either never changes or has a component of its own.
 */
export const Late = ({
  ref,
  children,
  ...rest
}: Omit<Common, "hidden"> & { ref?: Slot<Later>; children: Spec | readonly Spec[] }) => (
  <node {...outer({ ...rest, hidden: true }, "late", {}, part(Later, { content: [children].flat() as Spec[] }, ref))} />
);
