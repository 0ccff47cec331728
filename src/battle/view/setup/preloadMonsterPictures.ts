import { bundle } from "#engine";
import { StaticMonsterGroupProxy } from "../../../config/accessors/StaticMonsterGroupProxy.ts";
import { StaticMonsterProxy } from "../../../config/accessors/StaticMonsterProxy.ts";

/** Loads the pictures of all monsters of a group while the battle begins: rare ones are on sheets of their own. */
export function preloadMonsterPictures(group: number) {
  const waves = StaticMonsterGroupProxy.getMonsterGroupByConfigId(group) ?? [];
  const ids = waves.flatMap(({ monster1, monster2, monster3, monster4, boss }) => [
    monster1,
    monster2,
    monster3,
    monster4,
    boss,
  ]);
  const models = new Set(ids.flatMap(id => StaticMonsterProxy.getMonsterById(id)?.model ?? []));
  // What fails to load now is tried again when it is shown.
  for (const model of models)
    bundle("Battle")
      .load(`assets/spine/${model}/${model}`)
      .catch(() => {});
}
