import { after } from "../engine/timer.ts"; // alone, since the tests' own clients have no page
import { GameCmd } from "../proto/GameCmd.ts";
import { CNet } from "./CNet.ts";

/** Seconds between two looks. */
const pause = 0.3;

/** Nobody plays yet, or the session is there. While it is on its way back, whatever is sent gets lost. */
export const isHere = () =>
  !CNet.isStarted || (CNet.isConnect && CNet._socketClient?.isOpen && !CNet.isAwaited(GameCmd.ReconnectCmd));

/** Runs once the session is there: it is often lost while the player is away from the game, in whatever the host shows. */
export function whenBack(act: () => void) {
  if (isHere()) act();
  else after(pause, () => whenBack(act));
}
