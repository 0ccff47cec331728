type Listener = (...values: never[]) => void;

interface Subscription {
  callback: Listener;
  target: unknown;
  once: boolean;
  ended: boolean;
}

/** The one event bus of the game. Delivery is at once, in the order of subscription; nothing is remembered. */
export class FEvent {
  static readonly inst = new FEvent();
  /** Hears of a listener that threw. The other listeners of the event still run. */
  static report: (error: unknown) => void = error => console.error(error);

  private subscriptions = new Map<string, Subscription[]>();

  on(name: string, callback: Listener, target?: unknown) {
    this.subscribe(name, callback, target, false);
  }

  once(name: string, callback: Listener, target?: unknown) {
    this.subscribe(name, callback, target, true);
  }

  /** Needs the very callback and target that subscribed. */
  off(name: string, callback: Listener, target?: unknown) {
    const found = this.find(name, callback, target);
    if (found) this.remove(name, found);
  }

  /** Forgets a listener altogether. A component's subscriptions end this way with it. */
  offAll(target: unknown) {
    for (const [name, list] of this.subscriptions)
      for (const subscription of list.filter(s => s.target === target)) this.remove(name, subscription);
  }

  emit(name: string, ...values: unknown[]) {
    for (const subscription of [...(this.subscriptions.get(name) ?? [])]) {
      if (subscription.ended) continue;
      if (subscription.once) this.remove(name, subscription);
      try {
        Reflect.apply(subscription.callback, subscription.target, values);
      } catch (error) {
        FEvent.report(error);
      }
    }
  }

  private subscribe(name: string, callback: Listener, target: unknown, once: boolean) {
    if (this.find(name, callback, target)) return;
    const list = this.subscriptions.get(name) ?? [];
    list.push({ callback, target, once, ended: false });
    (target as { buses?: Set<FEvent> } | undefined)?.buses?.add(this);
    this.subscriptions.set(name, list);
  }

  private find(name: string, callback: Listener, target: unknown) {
    return this.subscriptions.get(name)?.find(s => s.callback === callback && s.target === target);
  }

  private remove(name: string, subscription: Subscription) {
    subscription.ended = true;
    const list = this.subscriptions.get(name)!;
    list.splice(list.indexOf(subscription), 1);
  }

  static on(name: string, callback: Listener) {
    FEvent.inst.on(name, callback);
  }
  static off(name: string, callback: Listener) {
    FEvent.inst.off(name, callback);
  }
  static once(name: string, callback: Listener) {
    FEvent.inst.once(name, callback);
  }
  static emit(name: string, value?: unknown) {
    if (value === undefined) FEvent.inst.emit(name);
    else FEvent.inst.emit(name, value);
  }
}
