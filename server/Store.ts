import { open } from "lmdb";

/** Whom an account belongs to. The passcode of its session is kept as a digest only. */
export interface Account {
  playerId: number;
  passcode: string;
}

/** One player, whole: the record that the game shows and what the server keeps beside it. */
export interface PlayerEntry {
  record: Uint8Array;
  ledger: Uint8Array;
}

/** The server's memory on disk. What a write's promise has confirmed survives the end of the process. */
export class Store {
  private readonly root;
  private readonly accounts;
  private readonly players;
  private readonly world;

  constructor(folder: string) {
    this.root = open({ path: folder, maxDbs: 4 });
    this.accounts = this.root.openDB<Account, string>({ name: "accounts" });
    this.players = this.root.openDB<PlayerEntry, number>({ name: "players" });
    this.world = this.root.openDB<unknown, string>({ name: "world" });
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
  savePlayer(id: number, entry: PlayerEntry) {
    return this.players.put(id, entry);
  }

  /** Gives an account its player: both are written, or neither. */
  createPlayer(userId: string, account: Omit<Account, "playerId">, entry: PlayerEntry) {
    return this.root.transaction(() => {
      const playerId = ((this.world.get("lastPlayerId") as number | undefined) ?? 100000) + 1;
      this.world.put("lastPlayerId", playerId);
      this.players.put(playerId, entry);
      this.accounts.put(userId, { ...account, playerId });
      return playerId;
    });
  }

  close() {
    return this.root.close();
  }
}
