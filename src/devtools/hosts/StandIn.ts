/** What a host may be asked, and how it can answer. */
export const possible = {
  login: ["ok", "refused"],
  payment: ["paid", "cancelled", "no order"],
  advertisement: ["watched", "left early", "none there", "can't be shown"],
  update: ["newest already", "new version", "breaks off", "no connection"],
  club: ["follows and likes", "only visits", "can't be read"],
  names: ["fit", "unfit"],
} as const;
export type Question = keyof typeof possible;
type Answer<Q extends Question> = (typeof possible)[Q][number];

/**
 * A host that only pretends to be one: it notes what the game asks, and answers as it was told to. A test or the page
 * for developers puts its objects where the game looks for them.
 */
export abstract class StandIn {
  /** Of the build that such a host runs. */
  abstract readonly buildType: number;
  abstract readonly questions: readonly Question[];
  /** What the game finds in its page, by name. */
  abstract readonly objects: { readonly [name: string]: object };
  /** What it adds to the game's address. */
  readonly query: { readonly [name: string]: string } = {};
  /** What the host, or the player in it, does without being asked. */
  readonly acts: { readonly [name: string]: () => void } = {};

  /** What the game has asked, in order. */
  readonly calls: [name: string, ...values: unknown[]][] = [];
  readonly answers: { [Q in Question]: Answer<Q> } = {
    login: "ok",
    payment: "paid",
    advertisement: "watched",
    update: "newest already",
    club: "follows and likes",
    names: "fit",
  };
  /** Seconds until an answer. It may take for ever. */
  delay = 0;

  // Whoever uses the host may want to hear of these.
  called = (_name: string, _values: readonly unknown[]) => {};
  paid = (_yuan: number) => {};
  restart = () => {};

  /** What the services beside the game server say, by path; nothing while they are away. */
  services(): { readonly [path: string]: string | undefined } {
    const order = JSON.stringify({ orderno: `order-${this.calls.length}` });
    return { "/payclient/cporder": this.answers.payment === "no order" ? undefined : order };
  }

  note(name: string, ...values: unknown[]) {
    this.calls.push([name, ...values]);
    this.called(name, values);
  }

  /** The first value of the last call of this name. */
  // biome-ignore lint/suspicious/noExplicitAny: whoever looks knows what was asked
  last(name: string): any {
    return this.calls.findLast(call => call[0] === name)?.[1];
  }

  /** Answers later, or not at all where the answer has no reply here. */
  protected answer<Q extends Question>(question: Q, replies: { readonly [A in Answer<Q>]?: () => void }) {
    this.later(() => replies[this.answers[question]]?.());
  }

  protected later(act: () => void) {
    if (Number.isFinite(this.delay)) setTimeout(act, 1000 * this.delay);
  }

  /** Notes each call of this object's functions. */
  protected overhear<T extends object>(object: T): T {
    return new Proxy(object, {
      get: (_, name) => {
        const value = object[name as keyof T];
        if (typeof value !== "function") return value;
        return (...values: unknown[]) => {
          this.note(String(name), ...values);
          return value.apply(object, values);
        };
      },
    });
  }
}
