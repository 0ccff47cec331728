import type { AnyPart, FlexStyle, NodeProps } from "#engine";
import "./pictures/index.ts";

/** What every block passes on to its outermost node. */
export type Common = Omit<NodeProps, "children" | "clips">;

/** The props of a block's outermost node: its own layout and components, and what the screen adds to them. */
export const outer = (props: Common, name: string, layout: FlexStyle, ...own: AnyPart[]): NodeProps => ({
  kind: name,
  ...props,
  layout: { ...layout, ...props.layout },
  use: [own, props.use ?? []].flat() as AnyPart[],
});

/** Layouts that screens share: over the whole parent, content in the middle, an equal share of the row. */
export const whole = { pin: { left: 0, right: 0, top: 0, bottom: 0 } } as const;
export const centred = { align: "center", justify: "center" } as const;
export const share = { grow: 1, basis: 0 } as const;
