import { statfsSync } from "node:fs";
import { crc32 } from "node:zlib";
import { open, type RootDatabase } from "lmdb";
import { copyDaily, demandWhole, hasPlayers, refusal, StoreProblem } from "./safekeeping.ts";

/** Whom an account belongs to. The passcode of its session is kept as a digest only. */
export interface Account {
  playerId: number;
  passcode: string;
}

/** One player, whole: the record that the game shows and what the server keeps beside it. */
export interface PlayerEntry {
  record: Uint8Array;
  ledger: Uint8Array;
  /** The last record that the client has confirmed. Set only while it may have missed newer changes. */
  known?: Uint8Array;
}

/** As a player is kept: with a sum that tells whether they are still whole. */
type KeptEntry = PlayerEntry & { sum?: number };
const sumOf = ({ record, ledger }: PlayerEntry) => crc32(ledger, crc32(record));

/** Names something that players share. Keys are kept in order: numbers ascend. */
export type SharedKey = (string | number)[];

export const firstPlayer = 100001;
const lastPlayerId: SharedKey = ["lastPlayerId"];

/**
 * The server's database. What is saved can be read at once; when the promise of a write has resolved, it
 * survives the end of the process.
 */
export class Store {
  private readonly root: RootDatabase;
  private readonly accounts;
  private readonly players;
  private readonly shared;
  /** Shared values on their way to the disk. */
  private readonly fresh = new Map<string, unknown>();
  /**
   * How long players were whom a full disk had no room for, and what was free then. They are tried again when there is
   * more: the database fills the log with every failure.
   */
  private readonly tooLong = new Map<number, { length: number; free: number }>();
  private readonly stopCopying: () => Promise<void>;

  constructor(private readonly folder: string) {
    let root: RootDatabase | undefined;
    try {
      const isKnown = hasPlayers(folder);
      // gives up what a power cut has left half written. A folder, also when there is a dot in its name
      this.root = root = open({ path: folder, maxDbs: 4, noSubdir: false, eventTurnBatching: false });
      this.demandAlone();
      if (isKnown) demandWhole(folder);
      this.accounts = root.openDB<Account, string>({ name: "accounts" });
      this.players = root.openDB<KeptEntry, number>({ name: "players" });
      this.shared = root.openDB<unknown, SharedKey>({ name: "world" });
      this.demandAlone(); // to open them took this server off the list
    } catch (problem) {
      root?.close();
      throw refusal(folder, problem as Error);
    }
    this.stopCopying = copyDaily(folder, root);
  }

  /** A server keeps players in memory: two servers with one folder would overwrite what the other has saved. */
  private demandAlone() {
    this.root.readerCheck(); // strikes off whoever has ended
    const listed = () => Array.from(this.root.readerList().matchAll(/^ *(\d+)/gm), ([, id]) => Number(id));
    const others = listed(); // in another container one may have this server's own number
    this.root.useReadTransaction().done(); // whoever reads is listed
    const [other] = [...others, ...listed().filter(id => id !== process.pid)];
    if (!other) return;
    throw new StoreProblem(
      `The game runs already with the players in "${this.folder}": end that server first (process ${other}), or let this one have a PORT and QUARNEL_DATA of its own.`,
    );
  }

  account(userId: string) {
    return this.accounts.get(userId);
  }
  saveAccount(userId: string, account: Account) {
    return this.save(new Map(), () => [this.accounts.put(userId, account)]);
  }

  player(id: number): PlayerEntry | undefined {
    const entry = this.players.get(id);
    if (entry?.sum !== undefined && entry.sum !== sumOf(entry))
      throw new StoreProblem(`Player ${id} in "${this.folder}" is damaged: start the server again to hear what helps.`);
    return entry;
  }

  read<Value>(key: SharedKey) {
    const name = JSON.stringify(key);
    return (this.fresh.has(name) ? this.fresh.get(name) : this.shared.get(key)) as Value | undefined;
  }

  /** What is kept under the keys that begin alike, in order. */
  *list<Value>(start: SharedKey, limit: number): Iterable<{ key: SharedKey; value: Value }> {
    for (const { key, value } of this.shared.getRange({ start, end: [...start, "\uffff"], limit })) {
      yield { key, value: value as Value };
    }
  }
  count(start: SharedKey, end: SharedKey) {
    return this.shared.getKeysCount({ start, end });
  }

  /** Saves a player and what changed for others through them: all of it, or nothing. */
  async savePlayer(id: number, entry: PlayerEntry, shared: ReadonlyMap<SharedKey, unknown> = new Map()) {
    const { record, ledger, known } = entry;
    const length = record.length + ledger.length + (known?.length ?? 0);
    const refused = this.tooLong.get(id);
    if (refused && length >= refused.length) {
      const { bavail, bfree } = statfsSync(this.folder);
      // the system's own user can also write where nothing is left for others
      if (!bavail && bfree <= refused.free) throw this.noRoom();
      this.tooLong.delete(id);
    }
    try {
      await this.save(shared, () => [this.keep(id, entry)]);
    } catch (problem) {
      this.tooLong.set(id, { length, free: statfsSync(this.folder).bfree });
      throw problem;
    }
  }

  /** Saves something that belongs to no player. */
  share(key: SharedKey, value: unknown) {
    return this.save(new Map([[key, value]]), () => []);
  }

  /** Gives an account its player. */
  async createPlayer(userId: string, account: Omit<Account, "playerId">, entry: PlayerEntry) {
    const playerId = (this.read<number>(lastPlayerId) ?? firstPlayer - 1) + 1;
    await this.save(new Map([[lastPlayerId, playerId]]), () => [
      this.keep(playerId, entry),
      this.accounts.put(userId, { ...account, playerId }),
    ]);
    return playerId;
  }

  private keep(id: number, entry: PlayerEntry) {
    return this.players.put(id, { ...entry, sum: sumOf(entry) });
  }

  /** One transaction. An undefined value removes its key. */
  private async save(shared: ReadonlyMap<SharedKey, unknown>, others: () => Promise<unknown>[]) {
    for (const [key, value] of shared) this.fresh.set(JSON.stringify(key), value);
    const writes: Promise<unknown>[] = [];
    const commit = this.root.batch(() => {
      writes.push(...others());
      for (const [key, value] of shared)
        writes.push(value === undefined ? this.shared.remove(key) : this.shared.put(key, value));
    });
    try {
      await Promise.all([commit, ...writes]);
    } catch (problem) {
      (problem as { commitError?: Promise<unknown> }).commitError?.catch(() => {}); // says no more than this
      throw this.noRoom();
    } finally {
      for (const [key, value] of shared) {
        const name = JSON.stringify(key);
        if (this.fresh.get(name) === value) this.fresh.delete(name);
      }
    }
  }

  private noRoom() {
    return new StoreProblem(
      `Nothing can be saved in "${this.folder}", so players are refused what they ask for: the disk is full or broken, and the game goes on as soon as there is room.`,
    );
  }

  async close() {
    await this.stopCopying();
    await this.root.close();
  }
}
