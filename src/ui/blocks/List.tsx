import {
  type Children,
  type Node,
  type Prefab,
  part,
  RecyclingList,
  ScrollView,
  type Slot,
  type Spec,
  Sprite,
} from "#engine";
import { type Common, outer } from "./parts.ts";

interface ListProps extends Common {
  /** Height of a row; its width when the list is horizontal. */
  row: number;
  columns?: number;
  horizontal?: boolean;
  cell: Spec | Prefab;
  ref?: Slot<RecyclingList>;
}

const frame = (horizontal: boolean, content: Slot<Node>, children?: Children) => {
  const anchor = horizontal ? ([0, 0.5] as const) : ([0.5, 1] as const);
  const pin = horizontal ? { left: 0, top: 0, bottom: 0 } : { left: 0, right: 0, top: 0 };
  return (
    <node name="view" layout={{ grow: 1, shrink: 1 }} anchor={anchor} clips>
      <node name="content" layout={{ pin, row: horizontal }} anchor={anchor} node={content}>
        {children}
      </node>
    </node>
  );
};

/** Any number of equal cells that scroll: its cells hang in "view/content". */
export const List = ({ row, columns = 1, horizontal = false, cell, ref, ...rest }: ListProps) => {
  const scroll = part(ScrollView, { horizontal });
  return (
    <node
      {...outer(
        rest,
        "ScrollView",
        { grow: 1, shrink: 1, padding: 8 },
        part(Sprite, { picture: "ui/sunk" }),
        scroll,
        part(RecyclingList, { row, columns, cell }, ref),
      )}
    >
      {frame(horizontal, scroll.content)}
    </node>
  );
};

/** Whatever is too long for its place: it hangs in "view/content" and is laid out there. */
export const Scroll = ({
  horizontal = false,
  gap = 0,
  ref,
  children,
  ...rest
}: Common & { horizontal?: boolean; gap?: number; ref?: Slot<ScrollView>; children?: Children }) => {
  const scroll = part(ScrollView, { horizontal }, ref);
  return (
    <node {...outer(rest, "ScrollView", { grow: 1, shrink: 1 }, scroll)}>
      {frame(
        horizontal,
        scroll.content,
        <node name="rows" layout={{ gap, row: horizontal }}>
          {children}
        </node>,
      )}
    </node>
  );
};

/** One entry of a list: things beside each other on a strip. */
export const Row = ({ children, ...rest }: Common & { children?: Children }) => (
  <node {...outer(rest, "row", { padding: 4 })}>
    <node
      name="bg"
      layout={{ row: true, grow: 1, gap: 14, padding: [10, 16], align: "center" }}
      use={part(Sprite, { picture: "ui/row" })}
    >
      {children}
    </node>
  </node>
);
