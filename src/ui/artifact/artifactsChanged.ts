import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { refreshPower } from "../../state/refreshPower.ts";

/** After a change to the player's artifacts: works out what follows from it, and tells everybody who shows them. */
export function artifactsChanged() {
  CData.splitArtifacts();
  refreshPower();
  FEvent.emit(GameEvent.ARTIFACT_REFRESH);
}
