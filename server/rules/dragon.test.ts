import { expect, test } from "vitest";
import { Battle, BattleMode } from "../../src/battle/sim/index.ts";
import { heroOfStage, playOn, unwatched } from "../../src/battle/sim/trialBattles.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { newLedger } from "../Ledger.ts";
import { Player } from "../Player.ts";
import { enterDragonSeason } from "./dragon.ts";

/** What the hero of a main stage, so many times as strong, does to the dragon whom players meet who have come so far. */
function raid(stage: number, strength: number) {
  const stages = Object.fromEntries(Array.from({ length: stage }, (_, i) => [1001 + i, { stageId: 1001 + i }]));
  const unlocks = { [Feature.DRAGON]: { configId: Feature.DRAGON } };
  const player = new Player(0, newPlayer({ stages, unlocks }), newLedger());
  enterDragonSeason(player);
  const input = { player: heroOfStage(stage, strength) };
  const battle = new Battle(player.ledger.dragon!.battleId, input, 1, BattleMode.DRAGON);
  unwatched(() => playOn(battle, new RNG(1)));
  return [...battle.SkillDamages.values()].reduce((sum, damage) => sum + damage);
}

test.each([
  [28, 46, 0.8],
  [55, 76, 1],
])("at stage %i a hero does less damage to the dragon than at stage %i", (near, far, strength) => {
  loadTables();
  expect(raid(far, strength)).toBeGreaterThan(raid(near, strength));
});
