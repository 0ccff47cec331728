import { bundle, fetchAtlas } from "#engine";
import { battleAtlases, firstField } from "./firstPictures.ts";

/** The puppets know their pictures, and bring them when they are first shown. */
const addPuppets = async () => {
  const { allPuppets } = await import("./core/figures/index.ts");
  for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
};

/** Many browsers never ask again for a script that was lost: the second time the page begins anew, see index.html. */
function script(load: () => Promise<unknown>) {
  let wasLost = false;
  return () =>
    load().catch(error => {
      if (wasLost) (globalThis as { beginAnew?: () => void }).beginAnew?.();
      wasLost = true;
      throw error;
    });
}

/**
 * What opening a bundle loads: its screens, and the pictures that are seen at once. All other sheets come when one of
 * their pictures is first shown.
 */
export function furnishBundles() {
  bundle("GameUI").parts = [script(() => import("./ui/prefabs.ts")), script(addPuppets)];
  const battle = bundle("Battle");
  battle.atlases = battleAtlases;
  battle.parts = [
    script(() => import("./battle/prefabs.ts")),
    ...[firstField, ...battleAtlases].map(name => () => fetchAtlas(name)),
  ];
}
