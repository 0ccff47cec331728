import type { Player } from "../src/engine/player.ts";
import type { Phone } from "./game.ts";

declare const game: Player;
declare const textures: Set<WebGLTexture>;

/** Counts what the graphics card keeps for the page. To be run in it before everything else. */
export function countTextures() {
  const card = WebGL2RenderingContext.prototype;
  const { createTexture, deleteTexture } = card;
  const alive = new Set<WebGLTexture>();
  Object.assign(window, { textures: alive });
  card.createTexture = function () {
    const texture = createTexture.call(this);
    alive.add(texture);
    return texture;
  };
  card.deleteTexture = function (texture) {
    alive.delete(texture!);
    deleteTexture.call(this, texture);
  };
}

/** What the game needs once all that it has forgotten is gone: megabytes of its heap, nodes on the stage, textures. */
export async function memory({ page }: Phone) {
  const session = await page.context().newCDPSession(page);
  await session.send("Runtime.discardConsoleEntries"); // the console keeps what was logged
  await session.send("HeapProfiler.collectGarbage");
  const { usedSize } = await session.send("Runtime.getHeapUsage");
  await session.detach();
  const counts = await page.evaluate(() => {
    const nodes = [game.root];
    for (const { children } of nodes) nodes.push(...children);
    return { nodes: nodes.length, textures: textures.size };
  });
  return { heap: usedSize / 1e6, ...counts };
}
