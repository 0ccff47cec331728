import * as engine from "#engine";
import { Battle } from "../../battle/sim/Battle.ts";
import controller from "../../battle/view/BattleManager.prefab.tsx";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { allPuppets } from "../../core/figures/index.ts";
import { heroes } from "../../core/figures/people.ts";
import { LEAD } from "./TrialFight.ts";
import { trial } from "./trial.ts";

/** A battle straight on the field, for whoever works on what is seen of it. trial.ts says what the address may ask. */
const player = await engine.show();
await Promise.all(
  ["monsters", "bosses", "giants", "raid", "effects", "followers", "battle-wall", `battle-${trial.place}`]
    .concat(Object.keys(heroes).map(id => `hero-${id}`))
    .map(engine.loadAtlas),
);
for (const [home, path, puppet] of allPuppets()) engine.bundle(home).addPuppet(path, puppet);
AudioManager.inst.init();

player.root.add(controller.create());
const manager = BattleManager.instance;
const [fightType, mode] = trial.modes;
manager.fightType = fightType;
manager.battle = new Battle(trial.group, trial.input(), trial.seed, mode);
const { default: screen } = await import("./TrialFight.prefab.tsx");
const fight = player.root.add(screen.create());
player.frames(Math.min(trial.seconds, LEAD) * 20 + 1, 1 / 20);
manager.gameRate = trial.speed;
Object.assign(window, { engine, manager, fight });
document.title = "ready";
