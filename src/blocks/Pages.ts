import { bundle, type Node } from "#engine";
import type { Screens } from "../ui/screens.ts";

/** The pages behind a row of tabs. Each is made when it is first shown, and only the current one is visible. */
export class Pages {
  /** `made` are those that are part of the screen itself, by their numbers; their paths stay empty. */
  constructor(
    private readonly place: Node,
    private readonly paths: readonly (keyof Screens | "")[],
    private readonly made: Node[] = [],
  ) {}

  show(index: number): Node {
    this.made[index] ??= this.place.add(bundle("GameUI").prefab(this.paths[index])!.create());
    this.made.forEach((page, i) => {
      page.active = i === index;
    });
    return this.made[index];
  }

  /** Ends a page; it is made anew when it is shown again. */
  close(index: number) {
    this.made[index]?.destroy();
    delete this.made[index];
  }
}
