import type { Connection } from "../Connection.ts";
import { PlayerCommands, VisitorCommands } from "../command.ts";
import type { GameServer } from "../GameServer.ts";
import type { Player } from "../Player.ts";

/** Somebody who may not have a player yet. */
export interface Visitor {
  connection: Connection;
  server: GameServer;
}

/** What anybody may ask. */
export const visitorCommands = new VisitorCommands<Visitor>();
/** What a logged-in player may ask. */
export const playerCommands = new PlayerCommands<Player>();
