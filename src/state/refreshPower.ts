import { FEvent } from "../core/FEvent.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { shell } from "../core/Shell.ts";
import { CData } from "./CData.ts";

/** Reckons the combat power anew, after a change that may touch it, and shows what became of it. Returns the hero's record. */
export function refreshPower() {
  const before = CData.power;
  const hero = CData.getPlayerdata();
  if (CData.power !== before) FEvent.emit(GameEvent.POWER_REFESH);
  if (CData.power > before) shell.showPowerUpPanel(before);
  return hero;
}
