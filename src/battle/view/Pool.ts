import { build, bundle, type Component, Node, type Part, type Prefab, prefab, type Spec } from "#engine";
import type { Slots } from "./slots.ts";

type Slot = keyof Slots;
/** Slots of plain nodes, and slots of views. */
type Marks = { [S in Slot]: Slots[S] extends Node ? S : never }[Slot];
type Views = Exclude<Slot, Marks>;

const makers = {} as { [S in Slot]: () => Slots[S] };

/**
 * Puts a view into its slot, with the tree that it stands in. This is done once, beside the view's class, whose file
 * is named in views.ts. The prefab is found as "Prefab/effect/" and its name in the bundle "Battle".
 */
export function enterView<S extends Views, V extends Slots[S]>(
  slot: S,
  name: string,
  view: new () => V,
  tree: (view: Part<V>) => Spec,
): Prefab {
  const made = prefab("Battle", `Prefab/effect/${name}`, view, tree);
  (makers as Record<Slot, () => unknown>)[slot] = () => made.create().get(view);
  return made;
}

/** The same for a plain node. */
export function enterMark(slot: Marks, name: string, tree: () => Spec): Prefab {
  const made = { name: `Prefab/effect/${name}`, create: () => build(tree()) };
  bundle("Battle").addPrefab(made.name, made);
  makers[slot] = made.create;
  return made;
}

/** One more of its kind, outside all pools. */
export const make = <S extends Slot>(slot: S): Slots[S] => makers[slot]();

type Pooled = Node | (Component & { isUsed: boolean; reset(destroy?: boolean): void });
type PooledSlot = { [S in Slot]: Slots[S] extends Pooled ? S : never }[Slot];

const isFree = (entry: Pooled) => (entry instanceof Node ? !entry.parent : !entry.isUsed);

/** All views of one kind. They are kept for the next battle. */
export class Pool<S extends PooledSlot = PooledSlot> {
  private entries: Slots[S][] = [];

  constructor(private slot: S) {}

  /** A free view. It counts as free until it is placed and begun, so do that before the next `get`. */
  take(): Slots[S] {
    const { entries } = this;
    for (let i = 0; i < entries.length; i++) {
      const entry = entries[i] as Pooled;
      if (!entry.isValid)
        entries.splice(i--, 1); // was destroyed with its screen
      else if (isFree(entry)) return entries[i];
    }
    const made = make(this.slot);
    entries.push(made);
    return made;
  }

  /** Ends every use; `destroy` gives the room back, too. Returns what went wrong first, for all are gone through. */
  clear(destroy: boolean): unknown {
    let first: unknown;
    for (const entry of this.entries as Pooled[]) {
      try {
        if (!entry.isValid) continue;
        if (!(entry instanceof Node)) entry.reset(destroy);
        else if (destroy) entry.destroy();
        else entry.detach();
      } catch (error) {
        first ??= error;
      }
    }
    this.entries = destroy ? [] : this.entries.filter(entry => entry.isValid);
    return first;
  }

  /** Views that a battle has not given back. */
  get used() {
    return (this.entries as Pooled[]).filter(entry => entry.isValid && !isFree(entry));
  }

  get size() {
    return this.entries.length;
  }
}
