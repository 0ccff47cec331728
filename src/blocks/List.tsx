import {
  type Children,
  Component,
  type FlexStyle,
  type Node,
  type Prefab,
  part,
  RecyclingList,
  ScrollView,
  type Slot,
  type Spec,
  Sprite,
} from "#engine";
import { Figure } from "./Figure.tsx";
import { type Common, outer, whole } from "./parts.ts";
import { Tip } from "./Signs.tsx";

/** Lets a view ask for as much room as what scrolls in it takes, and leave the rest to others. */
class Hug extends Component {
  horizontal = false;

  override onResize(width: number, height: number) {
    this.node.parent!.layout(this.horizontal ? { width, maxWidth: "100%" } : { height });
  }
}

interface ListProps extends Common {
  /** Height of a row; its width when the list is horizontal. */
  row: number;
  columns?: number;
  horizontal?: boolean;
  /** Asks for no more room than its rows take. */
  fits?: boolean;
  /** What it lies in; nothing for null. */
  picture?: string | null;
  cell: Spec | Prefab;
  ref?: Slot<RecyclingList>;
}

const frame = (horizontal: boolean, fits: boolean, content: Slot<Node>, rows: FlexStyle = {}, children?: Children) => {
  const anchor = horizontal ? ([0, 0.5] as const) : ([0.5, 1] as const);
  const pin = horizontal ? { left: 0, top: 0, bottom: 0 } : { left: 0, right: 0, top: 0 };
  return (
    <node name="view" layout={{ grow: 1, shrink: 1 }} anchor={anchor} clips>
      <node
        name="content"
        layout={{ pin, row: horizontal, ...rows }}
        anchor={anchor}
        node={content}
        use={fits ? part(Hug, { horizontal }) : []}
      >
        {children}
      </node>
    </node>
  );
};

/** Any number of equal cells that scroll: its cells hang in "view/content". */
export const List = ({
  row,
  columns = 1,
  horizontal = false,
  fits = false,
  picture = "ui/sunk",
  cell,
  ref,
  ...rest
}: ListProps) => {
  const scroll = part(ScrollView, { horizontal });
  return (
    <node
      {...outer(
        rest,
        "ScrollView",
        { grow: 1, shrink: 1, padding: 8 },
        part(Sprite, { picture }),
        scroll,
        part(RecyclingList, { row, columns, cell }, ref),
      )}
    >
      {frame(horizontal, fits, scroll.content)}
    </node>
  );
};

/** Whatever is too long for its place: it hangs in "view/content" and is laid out there, as `rows` says. */
export const Scroll = ({
  horizontal = false,
  fits = false,
  rows,
  ref,
  children,
  ...rest
}: Common & {
  horizontal?: boolean;
  fits?: boolean;
  rows?: FlexStyle;
  ref?: Slot<ScrollView>;
  children?: Children;
}) => {
  const scroll = part(ScrollView, { horizontal }, ref);
  return (
    <node {...outer(rest, "ScrollView", { grow: 1, shrink: 1 }, scroll)}>
      {frame(horizontal, fits, scroll.content, rows, children)}
    </node>
  );
};

/** In the middle of an empty list: words that say so, and a ghost that finds nobody there. */
export const Nothing = ({ text, ...rest }: Common & { text: string }) => (
  <node {...outer(rest, "nothing", { ...whole, align: "center", justify: "center", gap: 20 })}>
    <node name="ghost" layout={{ width: 120, height: 120 }} opacity={170}>
      <Figure path="assets/spine/1020/1020" y={-60} scale={1.3} />
    </node>
    <Tip text={text} />
  </node>
);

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
