import { Component } from "./component.ts";
import type { Node } from "./node.ts";
import { build, type Prefab, type Spec } from "./prefab.ts";
import { ScrollView } from "./scroll.ts";
import { stage } from "./stage.ts";

/** Shows any number of rows with the few nodes that fit into its view. */
export class RecyclingList extends Component {
  override bound = ["row", "columns", "cell"];
  /** Height of a row; its width when the scroll view is horizontal. */
  row = 100;
  /** Cells beside each other. */
  columns = 1;
  cell!: Spec | Prefab;
  /** Fills a cell for an item. May also be given with `show`. */
  onBind: ((cell: Node, index: number) => void) | null = null;
  private items = 0;
  private cells: Node[] = [];
  /** The item that each cell shows; a cell that shows none is bound as soon as there is room for it. */
  private shown: number[] = [];
  /** Across the list, of each cell. */
  private size = 0;

  get scroll(): ScrollView {
    return this.node.get(ScrollView);
  }

  /** The number of items. Setting it, also to the same number, binds every visible cell again. */
  get count() {
    return this.items;
  }
  set count(count) {
    this.items = count;
    this.shown = [];
    const length = Math.ceil(count / this.columns) * this.row;
    const { content, horizontal } = this.scroll;
    if (horizontal) content.width = length;
    else content.height = length;
    if (this.scroll.offset > this.scroll.reach) this.scroll.position = horizontal ? 1 : 0;
    this.refresh();
  }

  show(count: number, bind: (cell: Node, index: number) => void) {
    this.onBind = bind;
    this.count = count;
  }

  /** Brings an item to the start of the view. */
  scrollTo(index: number, seconds = 0) {
    const row = Math.floor(Math.min(Math.max(0, index), Math.max(0, this.items - 1)) / this.columns);
    this.scroll.scrollTo(row * this.row, seconds);
  }

  override onAttach() {
    this.scroll.onScroll = () => this.refresh();
  }
  /** Cells load before they are bound: a hidden list is filled when it is shown. */
  override onEnable() {
    this.shown = [];
    this.refresh();
  }
  /** The view inside is not resized yet. */
  override onResize() {
    stage.onceLaidOut(() => this.refresh());
  }

  private refresh() {
    const parent = this.scroll.content?.parent;
    if (!this.enabled || !parent) return;
    const { content, offset, horizontal } = this.scroll;
    const [length, breadth] = horizontal ? [parent.width, parent.height] : [parent.height, parent.width];
    if (!length) return;
    const { row, columns } = this;
    const wanted = Math.min((Math.ceil(length / row) + 1) * columns, Math.ceil(this.items / columns) * columns);
    const there = this.cells.length || content.children.length; // a clone of a filled list has its cells already
    while (this.cells.length < Math.max(wanted, there)) {
      let cell = content.children[this.cells.length];
      cell ??= content.add("create" in this.cell ? this.cell.create() : build(this.cell));
      this.cells.push(cell.layout({}, true));
    }
    const size = breadth / columns;
    if (size !== this.size) this.shown = [];
    this.size = size;
    const first = Math.floor(Math.max(0, offset) / row) * columns;
    for (let i = first; i < first + this.cells.length; i++) {
      const slot = i % this.cells.length;
      const cell = this.cells[slot];
      cell.active = i < this.items;
      if (!cell.active || this.shown[slot] === i) continue;
      this.shown[slot] = i;
      const along = (Math.floor(i / columns) + 0.5) * row;
      const across = ((i % columns) + 0.5) * size - breadth / 2;
      if (horizontal) cell.layout({ width: row, height: size }).place(along, 0 - across);
      else cell.layout({ width: size, height: row }).place(across, -along);
      this.onBind?.(cell, i);
    }
  }
}
