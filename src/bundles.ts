import { bundle, fetchAtlas } from "#engine";
import { battleAtlases, firstField } from "./firstPictures.ts";

/** The puppets know their pictures, and bring them when they are first shown. */
const addPuppets = async () => {
  const { allPuppets } = await import("./core/figures/index.ts");
  for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
};

/**
 * What opening a bundle loads: its screens, and the pictures that are seen at once. All other sheets come when one of
 * their pictures is first shown.
 */
export function furnishBundles() {
  bundle("GameUI").parts = [() => import("./ui/prefabs.ts"), addPuppets];
  const battle = bundle("Battle");
  battle.atlases = battleAtlases;
  battle.parts = [
    () => import("./battle/prefabs.ts"),
    ...[firstField, ...battleAtlases].map(name => () => fetchAtlas(name)),
  ];
}
