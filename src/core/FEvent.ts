import type { GameEvent } from "./GameEvent.ts";

type Listener = (...values: never[]) => void;

/** What events carry, by their names. Each folder adds its own; those of `EventNames` alone carry nothing. */
export interface EventValues {
  get_gateway_back: [answer: { ret: number; data: string }];
  res_status: [shown: [isShown: boolean, isForced?: boolean]];
  guide: [area: { x: number; y: number; width: number; height: number }];
  follow_charaicristic_desc: [trait: number];
  exchange_cost_equipId: [equipId: number];
  exchange_need_equipId: [configId: number];
  gamemsg: [text: string];
  SwitchTo_InfinityPage: [page: number];
  doAllLoading: [];
  CameraShake: [];
  /**
   * Red dots look again: the server has answered or told something, and the player's record may say something else, or the
   * page has noted for itself what the player has seen.
   */
  record_change: [];
  refresh_bag: [];
  refresh_egg: [];
  refresh_star: [];
  close_star: [];
  refresh_petPanel: [];
  refresh_pet_preview: [];
  refresh_pet_equip: [];
}
/** The tables of names. */
export interface EventNames {
  core: typeof GameEvent;
}
type Names<Tables> = { [Table in keyof Tables]: Tables[Table][keyof Tables[Table]] }[keyof Tables];
export type EventName = keyof EventValues | Names<EventNames>;
/** Events that carry nothing: something has changed, whoever shows it looks again. */
export type Refresh = Exclude<EventName, keyof EventValues>;

type Values<Name> = Name extends keyof EventValues ? EventValues[Name] : [];
type Hears<Name> = (...values: Values<Name>) => void;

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

  on<Name extends EventName>(name: Name, callback: Hears<Name>, target?: unknown) {
    this.subscribe(name, callback as Listener, target, false);
  }

  once<Name extends EventName>(name: Name, callback: Hears<Name>, target?: unknown) {
    this.subscribe(name, callback as Listener, target, true);
  }

  /** Needs the very callback and target that subscribed. */
  off(name: EventName, callback: Listener, target?: unknown) {
    const found = this.find(name, callback, target);
    if (found) this.remove(name, found);
  }

  /** Forgets a listener altogether. A component's subscriptions end this way with it. */
  offAll(target: unknown) {
    for (const [name, list] of this.subscriptions)
      for (const subscription of list.filter(s => s.target === target)) this.remove(name, subscription);
  }

  emit<Name extends EventName>(name: Name, ...values: Values<Name>) {
    for (const subscription of [...(this.subscriptions.get(name) ?? [])]) this.deliver(name, subscription, values);
  }

  /** Several events at once: who listens to more than one of them with the same callback hears of it once. */
  emitAll(names: readonly Refresh[]) {
    const heard: Subscription[] = [];
    for (const name of names)
      for (const subscription of [...(this.subscriptions.get(name) ?? [])]) {
        const { callback, target } = subscription;
        if (heard.some(other => other.callback === callback && other.target === target)) continue;
        heard.push(subscription);
        this.deliver(name, subscription, []);
      }
  }

  private deliver(name: string, subscription: Subscription, values: readonly unknown[]) {
    if (subscription.ended) return;
    if (subscription.once) this.remove(name, subscription);
    try {
      Reflect.apply(subscription.callback, subscription.target, values);
    } catch (error) {
      FEvent.report(error);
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

  static on<Name extends EventName>(name: Name, callback: Hears<Name>) {
    FEvent.inst.on(name, callback);
  }
  static off(name: EventName, callback: Listener) {
    FEvent.inst.off(name, callback);
  }
  static once<Name extends EventName>(name: Name, callback: Hears<Name>) {
    FEvent.inst.once(name, callback);
  }
  static emit<Name extends EventName>(name: Name, ...values: Values<Name>) {
    FEvent.inst.emit(name, ...values);
  }
  static emitAll(names: readonly Refresh[]) {
    FEvent.inst.emitAll(names);
  }
}
