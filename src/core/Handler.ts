type Callback = (this: unknown, ...values: never[]) => unknown;

/** A call to be made later: whose, which, with what. Replies, panels and dialog buttons complete through one. */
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

  /** The bound arguments come first, then these. A run-once handler answers only the first time. */
  runWith(more: readonly unknown[] | unknown) {
    if (this.once && this.spent) return undefined;
    this.spent = true;
    return Reflect.apply(this.method, this.caller, [...this.args, ...(Array.isArray(more) ? more : [more])]);
  }
}

/** What to do when something is done: a plain function, or a handler that knows its caller. */
export type Action<A extends unknown[] = []> = Handler | ((...args: A) => unknown);

export function runAction<A extends unknown[]>(action: Action<A> | null | undefined, ...args: A) {
  return action instanceof Handler ? action.runWith(args) : action?.(...args);
}
