import { open, type RootDatabase } from "lmdb";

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

/** Names something that players share. Keys are kept in order: numbers ascend. */
export type SharedKey = (string | number)[];

const lastPlayerId: SharedKey = ["lastPlayerId"];

/** Thrown when a folder can't be used, with a message for whoever starts the server. */
export class StoreProblem extends Error {}

function openFolder(path: string) {
  try {
    // a folder, also when there is a dot in its name
    return open({ path, maxDbs: 4, noSubdir: false });
  } catch (problem) {
    const reason = (problem as Error).message;
    throw new StoreProblem(`The players in "${path}" can't be read (${reason}). QUARNEL_DATA can name another folder.`);
  }
}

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

  constructor(folder: string) {
    this.root = openFolder(folder);
    this.accounts = this.root.openDB<Account, string>({ name: "accounts" });
    this.players = this.root.openDB<PlayerEntry, number>({ name: "players" });
    this.shared = this.root.openDB<unknown, SharedKey>({ name: "world" });
    this.demandAlone(folder);
  }

  /** A server keeps players in memory: two servers with one folder would overwrite what the other has saved. */
  private demandAlone(folder: string) {
    this.read(lastPlayerId); // whoever reads is listed
    const readers = this.root.readerList().matchAll(/^ *(\d+)/gm);
    const other = Array.from(readers, ([, id]) => Number(id)).find(id => id !== process.pid);
    if (!other) return;
    this.close();
    throw new StoreProblem(
      `The game runs already with the players in "${folder}" (process ${other}). Another one needs its own PORT and QUARNEL_DATA.`,
    );
  }

  account(userId: string) {
    return this.accounts.get(userId);
  }
  saveAccount(userId: string, account: Account) {
    return this.accounts.put(userId, account);
  }

  player(id: number) {
    return this.players.get(id);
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
  savePlayer(id: number, entry: PlayerEntry, shared: ReadonlyMap<SharedKey, unknown> = new Map()) {
    return this.save(shared, () => this.players.put(id, entry));
  }

  /** Gives an account its player. */
  async createPlayer(userId: string, account: Omit<Account, "playerId">, entry: PlayerEntry) {
    const playerId = (this.read<number>(lastPlayerId) ?? 100000) + 1;
    await this.save(new Map([[lastPlayerId, playerId]]), () => {
      this.players.put(playerId, entry);
      this.accounts.put(userId, { ...account, playerId });
    });
    return playerId;
  }

  /** One transaction. An undefined value removes its key. */
  private async save(shared: ReadonlyMap<SharedKey, unknown>, others: () => void) {
    for (const [key, value] of shared) this.fresh.set(JSON.stringify(key), value);
    await this.root.batch(() => {
      others();
      for (const [key, value] of shared) {
        if (value === undefined) this.shared.remove(key);
        else this.shared.put(key, value);
      }
    });
    for (const [key, value] of shared) {
      const name = JSON.stringify(key);
      if (this.fresh.get(name) === value) this.fresh.delete(name);
    }
  }

  close() {
    return this.root.close();
  }
}
