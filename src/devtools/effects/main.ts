import * as engine from "#engine";
import controller from "../../battle/view/BattleManager.prefab.tsx";
import { allPuppets } from "../../core/figures/index.ts";

/** Crowds, lightning, beams and jumping numbers outside a battle, to see how they look and what a device bears. */
const player = await engine.show();
await Promise.all(["monsters", "effects", "battle-meadow"].map(engine.loadAtlas));
for (const [home, path, puppet] of allPuppets()) engine.bundle(home).addPuppet(path, puppet);
player.root.add(controller.create());
const { default: screen } = await import("./Trials.prefab.tsx");
player.root.add(screen.create());
document.title = "ready";
