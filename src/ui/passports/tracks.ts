import type { Node } from "#engine";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ErrInfo, errorText } from "../../proto/ErrInfo.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { showBought } from "../shop/buy.ts";

/** Buys a passport's paid track: asks the player first, or says that the tickets are too few. */
export function buyTrack(price: number, tick: Node, confirmed: (opened: () => void) => void) {
  const [before, after] = Text_ch.Cost_Tricket_Unlock_Tip;
  CommonUtils.instance.costTicket(price, () => confirmed(() => showBought(tick, 2.4)), before + price + after);
}

/** Claims what waits, or says that nothing does. */
export function claimAll(waiting: readonly number[], claim: () => void) {
  if (waiting.length) claim();
  else shell.showMsgLabel(errorText(ErrInfo.ERR_REWARD_LIMITED));
}
