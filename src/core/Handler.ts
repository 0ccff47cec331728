type Callback = (this: unknown, ...values: never[]) => unknown;

/** A call to be made later, with its `this` and its first arguments. Replies, panels and dialog buttons use it. */
export class Handler {
  private spent = false;

  constructor(
    readonly caller: unknown,
    readonly method: Callback,
    readonly args: readonly unknown[] = [],
    readonly once = true,
  ) {}

  static create(caller: unknown, method: Callback, args: readonly unknown[] = [], once = true) {
    return new Handler(caller, method, args, once);
  }

  run() {
    return this.runWith([]);
  }

  /** The bound arguments come first, then these. A run-once handler runs only the first time. */
  runWith(more: readonly unknown[] | unknown) {
    if (this.once && this.spent) return undefined;
    this.spent = true;
    return Reflect.apply(this.method, this.caller, [...this.args, ...(Array.isArray(more) ? more : [more])]);
  }
}

/** What to do when something is done: a function or a `Handler`. */
export type Action<A extends unknown[] = []> = Handler | ((...args: A) => unknown);

export function runAction<A extends unknown[]>(action: Action<A> | null | undefined, ...args: A) {
  return action instanceof Handler ? action.runWith(args) : action?.(...args);
}
