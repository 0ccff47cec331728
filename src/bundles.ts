import { bundle, fetchAtlas } from "#engine";
import { battleAtlases, firstField } from "./firstPictures.ts";

/** The puppets know their pictures, and bring them when they are first shown. */
const addPuppets = async () => {
  const { allPuppets } = await import("./core/figures/index.ts");
  for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
};

/** Many browsers never ask again for a script that was lost: then the page begins anew, see index.html. */
const script = (load: () => Promise<unknown>) => () =>
  load()
    .catch(load)
    .catch(async error => {
      // awaited, as others do ask again: it could happen in a battle
      await (globalThis as { beginAnew?: () => Promise<void> }).beginAnew?.();
      throw error;
    });

/**
 * What opening a bundle loads: its screens, and the pictures that are seen at once. All other sheets come when one of
 * their pictures is first shown.
 */
export function defineBundles() {
  bundle("GameUI").parts = [script(() => import("./ui/prefabs.ts")), script(addPuppets)];
  const battle = bundle("Battle");
  battle.atlases = battleAtlases;
  battle.parts = [
    script(() => import("./battle/prefabs.ts")),
    ...[firstField, ...battleAtlases].map(name => () => fetchAtlas(name)),
  ];
}
