import type { Screens } from "../screens.ts";
import { GameMainManager } from "./GameMainManager.ts";

/** Opens a screen above all others and tells it what to show. */
export function openTop<Path extends keyof Screens>(path: Path, setUp?: (panel: Screens[Path]) => void) {
  GameMainManager.instance.showTopPanel(path, setUp);
}
