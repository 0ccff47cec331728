import { expect, onTestFinished } from "vitest";
import { SoloGame } from "../../tools/solo/SoloGame.ts";
import { loadTables } from "../config/accessors/loadTables.ts";
import type { SPlayerInfo } from "../proto/gen/pro_player_pb.ts";
import type { Screens } from "./screens.ts";

loadTables(); // tests write what they expect with them

/**
 * For tests: a player before an open screen, and the server's own commands at the other end. When the test ends, the
 * page's record must be the server's. `setUp` tells the screen what to show.
 */
export async function openScreen<Path extends keyof Screens>(
  path: Path,
  record: SPlayerInfo,
  setUp?: (panel: Screens[Path]) => void,
) {
  const game = new SoloGame(record);
  onTestFinished(() => {
    game.close();
    expect(game.differences, "the page's record and the server's").toEqual([]);
  });
  await game.open(path, setUp);
  return game;
}
