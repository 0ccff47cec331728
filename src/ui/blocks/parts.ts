import type { AnyPart, FlexStyle, NodeProps } from "#engine";
import "./frames.ts";

/** What every block passes on to its outermost node. */
export type Common = Omit<NodeProps, "children" | "clips">;

/** The props of a block's outermost node: its own layout and components, and what the screen adds to them. */
export const outer = (props: Common, name: string, layout: FlexStyle, ...own: AnyPart[]): NodeProps => ({
  name,
  ...props,
  layout: { ...layout, ...props.layout },
  use: [own, props.use ?? []].flat() as AnyPart[],
});
