/** Always has at hand what belongs above all else. */
export class Heap<T> {
  private items: T[] = [];

  /** `isAbove(a, b)`: a belongs above b. */
  constructor(private isAbove: (a: T, b: T) => boolean) {}

  top(): T | undefined {
    return this.items[0];
  }
  empty() {
    return this.items.length === 0;
  }
  count() {
    return this.items.length;
  }
  clear() {
    this.items = [];
  }
  foreach(fn: (item: T) => void) {
    for (const item of this.items) fn(item);
  }

  add(item: T) {
    this.items.push(item);
    this.rise(this.items.length - 1);
  }

  pop() {
    return this.takeOut(0);
  }

  remove(item: T) {
    const at = this.items.indexOf(item);
    if (at >= 0) this.takeOut(at);
  }

  /** The last one takes its place, and goes from there to where it belongs. */
  private takeOut(at: number) {
    const { items } = this;
    const item = items[at];
    const last = items.pop();
    if (at < items.length) {
      items[at] = last!;
      this.rise(at);
      this.sink(at);
    }
    return item;
  }

  private rise(at: number) {
    const parent = Math.floor((at - 1) / 2);
    if (at > 0 && this.swap(at, parent)) this.rise(parent);
  }

  private sink(at: number) {
    const { items } = this;
    const [left, right] = [2 * at + 1, 2 * at + 2];
    if (left >= items.length) return;
    const child = right >= items.length || this.isAbove(items[left], items[right]) ? left : right;
    if (this.swap(child, at)) this.sink(child);
  }

  /** Puts a child above its parent if it belongs there. */
  private swap(child: number, parent: number) {
    const { items } = this;
    const [a, b] = [items[child], items[parent]];
    if (!this.isAbove(a, b)) return false;
    items[child] = b;
    items[parent] = a;
    return true;
  }
}
