import { after } from "#engine";
import { GameCmd } from "../proto/GameCmd.ts";
import { CNet } from "./CNet.ts";

/** Seconds between two looks. */
const pause = 0.3;

/** Runs once the session is there: it is often lost while the player is away from the game, in whatever the host shows. */
export function whenBack(act: () => void) {
  const isBack = CNet.isConnect && CNet._socketClient?.isOpen && !CNet.isAwaited(GameCmd.ReconnectCmd);
  if (isBack) act();
  else after(pause, () => whenBack(act));
}
