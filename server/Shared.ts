import { readRecord } from "../src/state/PlayerRecord.ts";
import type { SharedKey, Store } from "./Store.ts";

/**
 * What players share, as one command sees and changes it. Nobody else sees a change before the command is granted. What
 * was got stays as it is: set something new in its place.
 */
export class Shared {
  private readonly changes = new Map<string, [SharedKey, unknown]>();

  /** For a player outside the server: there is nobody to share anything with. `player` may know the player alone. */
  static none(player: Store["player"] = () => undefined) {
    return new Shared({ read: () => undefined, list: () => [], count: () => 0, player });
  }

  constructor(private readonly store: Pick<Store, "read" | "list" | "count" | "player">) {}

  get<Value>(key: SharedKey): Value | undefined {
    const change = this.changes.get(JSON.stringify(key));
    return change ? (change[1] as Value | undefined) : this.store.read<Value>(key);
  }

  /** An undefined value removes the key. */
  set(key: SharedKey, value: unknown) {
    this.changes.set(JSON.stringify(key), [key, value]);
  }

  /** The first values whose keys begin like this one, in order. It leaves out what this command has changed. */
  list<Value>(start: SharedKey, limit: number) {
    return this.store.list<Value>(start, limit);
  }

  count(start: SharedKey, end: SharedKey) {
    return this.store.count(start, end);
  }

  /** Another player, as they were when their last command was granted. */
  record(playerId: number) {
    const entry = this.store.player(playerId);
    return entry && readRecord(entry.record);
  }

  get written(): ReadonlyMap<SharedKey, unknown> {
    return new Map(this.changes.values());
  }
}
