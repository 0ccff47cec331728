import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { refreshPower } from "../../state/refreshPower.ts";

/** After a change to the player's heroes: works out what follows from it, and tells everybody who shows them. */
export function heroesChanged() {
  CData.splitHeros();
  refreshPower();
  FEvent.emit(GameEvent.HERO_UPDATE);
}
