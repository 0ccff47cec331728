import type { Skeleton } from "#engine";
import { showFigure } from "../blocks/index.ts";
import { StaticMonsterProxy } from "../config/accessors/StaticMonsterProxy.ts";
import { StaticPetProxy } from "../config/accessors/StaticPetProxy.ts";

/** Who stands in the scenes: each lets somebody of the game's tables live in a skeleton. */

export const showHero = (view: Skeleton, id: number) => showFigure(view, `assets/hero/${id}/${id}`);

/** Followers are drawn by their icon. */
export const showFollower = (view: Skeleton, icon: number, animation?: string) =>
  showFigure(view, `assets/spine/hero/${icon}/${icon}`, animation);

/** As large as in battle, or as it is given; nobody for 0. */
export function showMonster(view: Skeleton, id: number, scale?: number) {
  const row = id ? StaticMonsterProxy.getMonsterById(id) : undefined;
  if (!row) {
    view.puppet = null;
    return;
  }
  showFigure(view, `assets/spine/${row.model}/${row.model}`);
  view.node.scale = scale ?? row.model_view_percent / 100;
}

export function showPet(view: Skeleton, id: number) {
  const { pet_type, spine_name, spine_action } = StaticPetProxy.getPet(id);
  showFigure(view, `assets/pet_spine/pet${pet_type}/${spine_name}`, spine_action);
}
