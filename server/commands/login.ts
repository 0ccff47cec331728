import { createHash, randomBytes } from "node:crypto";
import { DateManager } from "../../src/core/DateManager.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { Auth } from "../../src/proto/gen/pro_auth_pb.ts";
import { Login } from "../../src/proto/gen/pro_login_pb.ts";
import { Account } from "../../src/proto/gen/pro_player_pb.ts";
import { editions } from "../../tools/fingerprint.ts";
import { leaveBattle } from "../battles/leave.ts";
import type { Connection } from "../Connection.ts";
import { known, refuse } from "../command.ts";
import type { GameServer } from "../GameServer.ts";
import { newPlayer } from "../newPlayer.ts";
import { isName } from "../rules/names.ts";
import { now } from "../time.ts";
import { playerCommands, visitorCommands } from "./tables.ts";

/** The login form's platform: an account name and no credential, so only for this very machine. */
const manualForm = 0;
const longestAccount = 64;

const digest = (passcode: string) => createHash("sha256").update(passcode).digest("hex");

/** The account whose session has this passcode. */
function accountOf({ store }: GameServer, userId: string, passcode: string) {
  const account = userId.length > longestAccount ? undefined : store.account(userId);
  return account?.passcode === digest(passcode) ? account : undefined;
}

/**
 * Whom somebody means who types an account. Phones like to write a capital first and a blank last: that neither begins
 * a new game nor ends one that began so.
 */
function accountMeant({ store }: GameServer, typed: string) {
  const name = typed.trim();
  const rest = name.slice(1);
  const names = [name, name.charAt(0).toLowerCase() + rest, name.charAt(0).toUpperCase() + rest];
  const written = [typed, ...names, ...names.map(name => `${name} `)];
  return written.find(userId => userId && store.account(userId)?.playerId) ?? name;
}

visitorCommands.handle(Auth.method.authVerify, async ({ connection, server }, asked) => {
  const { platform } = asked;
  if (platform !== manualForm || !connection.needsNoCredential) refuse(ErrInfo.ERR_CONFIG);
  if (!asked.userId.trim() || asked.userId.length > longestAccount) refuse(ErrInfo.ERR_INVALID_ARG);
  const userId = accountMeant(server, asked.userId);
  const passcode = randomBytes(16).toString("hex");
  await server.inTurn(userId, async () => {
    const playerId = server.store.account(userId)?.playerId ?? 0;
    await server.store.saveAccount(userId, { playerId, passcode: digest(passcode) });
  });
  return { userId, passcode };
});

const own = editions();

/** Tells a page from before an update, which would lose its battles. One that isn't built has nothing to compare. */
function compare(connection: Connection, { tableMd5, battleMd5 }: { tableMd5: string; battleMd5: string }) {
  connection.isOld = tableMd5 !== "" && (tableMd5 !== own.tables || battleMd5 !== own.battle);
  if (connection.isOld) connection.push({ command: GameCmd.OldPageNotifyCmd, body: new Uint8Array() });
}

/** A page that has just begun. */
visitorCommands.handle(Login.method.login, async ({ connection, server }, asked) => {
  const { userId, passcode } = asked;
  const { playerId } = known(accountOf(server, userId, passcode), ErrInfo.ERR_NOT_LOGIN);
  server.leave(connection);
  connection.belongTo(userId);
  compare(connection, asked);
  if (!playerId) refuse(ErrInfo.ERR_CREATE_PLAYER);
  await server.visit(userId, player => {
    const { ledger, record } = player;
    // the tutorial leads who is new into the open battle, or into the first one: full of energy, they can pay it
    const isNew = !Object.keys(record.stages).length && (ledger.battle || !ledger.energyTime);
    if (isNew) refuse(ErrInfo.ERR_CREATE_PLAYER);
    // these battles can't be taken up again
    if (ledger.battle?.type === StageType.InfinityStage) leaveBattle(player);
  });
  server.enter(connection, userId, playerId);
  return { playerId, serverTime: now(), clocks: [...DateManager.instance.clocks] };
});

visitorCommands.handle(Login.method.createPlayer, ({ connection, server }, { name, sharePlayerId }) => {
  const { userId } = connection;
  if (!userId) refuse(ErrInfo.ERR_NOT_LOGIN);
  if (!isName(name)) refuse(ErrInfo.ERR_NAME_ERROR);
  return server.inTurn(userId, async () => {
    const account = server.store.account(userId)!;
    // asked again because the answer was lost, or the first battle never ended: the player is there already
    const inviter = server.store.player(sharePlayerId) ? sharePlayerId : 0;
    const playerId =
      account.playerId ||
      (await server.store.createPlayer(userId, { passcode: account.passcode }, newPlayer(name, inviter).write()));
    server.enter(connection, userId, playerId);
    return { playerId, serverTime: now(), clocks: [...DateManager.instance.clocks] };
  });
});

visitorCommands.handle(Login.method.reconnect, async ({ connection, server }, asked) => {
  const { userId, passcode } = asked;
  const account = accountOf(server, userId, passcode);
  if (!account?.playerId) return refuse(ErrInfo.ERR_RECONNECT_FAIL);
  await server.resume(connection, userId, account.playerId);
  compare(connection, asked);
  return { clocks: [...DateManager.instance.clocks] };
});

/** Somebody is still there. A player hears what has changed by itself: energy grows, days pass. */
for (const commands of [visitorCommands, playerCommands]) {
  commands.handle(Account.method.heart, () => ({}));
}
