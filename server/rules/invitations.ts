import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { now } from "../time.ts";

/** Every friend who counts has an entry of their own: none is lost or comes twice, whenever the one who invited looks. */
const keyOf = (inviter: number, ...friend: (number | string)[]): SharedKey => ["invited", inviter, ...friend];

/** The player has come far enough to count for whoever brought them here. */
export function thankInviter({ id, ledger, shared }: Player) {
  if (ledger.inviter) shared.set(keyOf(ledger.inviter, id), now());
}

export function countFriends({ id, record, shared }: Player) {
  const count = shared.count(keyOf(id), keyOf(id, "\uffff"));
  if (count > record.wxInvite.inviteNum) record.wxInvite.inviteNum = count;
}
