import { closeGame, enter, fight, leave, opened, openGame, retreat, stage, takeTime, tap } from "../../e2e/fights.ts";
import { countTextures, memory } from "../../e2e/memory.ts";
import { richPlayer } from "../../src/state/fixtures.ts";

const BATTLES = 100;
/** By then most of what battles use again has been made: views, sheets of pictures, compiled code. */
const WARM = 20;
/** Megabytes, nodes and textures that may be added after that. */
const LIMITS = { heap: 5, nodes: 0, textures: 20 };

/** What a hundred battles in a row leave behind. */
export async function battlesInARow() {
  const game = await openGame();
  try {
    const record = richPlayer();
    record.player!.energy = 1e6;
    await game.settle("rich", record);
    const phone = await game.phone({ before: countTextures });
    await enter(phone, "rich");
    await phone.sees(stage);
    await takeTime(phone);
    let warm = await memory(phone);
    for (let number = 1; number <= BATTLES; number++) {
      await tap(phone, `${stage}/btn_fight`);
      await opened(phone, "Fight");
      await fight(phone, "Fight", 20);
      await leave(phone, (await retreat(phone, "Fight"))!);
      if (number === WARM) warm = await memory(phone);
    }
    const last = await memory(phone);
    const grown = {
      heap: last.heap - warm.heap,
      nodes: last.nodes - warm.nodes,
      textures: last.textures - warm.textures,
    };
    console.log(
      `After ${BATTLES} battles: ${last.heap.toFixed(1)} MB of heap, ${last.nodes} nodes, ${last.textures} textures; ${grown.heap.toFixed(1)} MB, ${grown.nodes} nodes and ${grown.textures} textures more than after ${WARM}`,
    );
    const excess = Object.entries(LIMITS).find(([what, limit]) => grown[what as keyof typeof grown] > limit);
    if (excess) throw new Error(`more than ${excess[1]} (${excess[0]}) added`);
  } finally {
    await closeGame(game);
  }
}
