import type { Component, Node } from "#engine";

/** Labels that fly over one battle: made ahead, handed out, and taken back when they have landed. */
export class ObjPool<Item extends Component> {
  private items: Item[] = [];
  readonly out = new Set<Item>();

  constructor(
    private container: Node,
    private create: () => Item,
    preload = 0,
  ) {
    for (let i = 0; i < preload; i++) this.items.push(create());
  }

  get inFlight() {
    return this.out.size;
  }

  get(): Item {
    const item = this.items.pop() ?? this.create();
    this.container.add(item.node);
    this.out.add(item);
    return item;
  }

  collect(item: Item) {
    if (!this.out.delete(item)) return;
    item.node.detach();
    this.items.push(item);
  }

  /** Ends all of them, in the air or not. */
  clear() {
    for (const item of [...this.items, ...this.out]) item.node.destroy();
    this.items = [];
    this.out.clear();
  }
}
