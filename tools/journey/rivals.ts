import { newPlayer } from "../../server/newPlayer.ts";
import { Player } from "../../server/Player.ts";
import { Shared } from "../../server/Shared.ts";
import { GROUP_SIZE } from "../../src/state/rules/dragon.ts";

/** Somebody alone would win every ranking, and be stronger by a fifth. So half of a hundred others are always better. */
const BETTER = 50;

/** Those who hunt the same dragon: every second one is out of reach, the others stay at home. */
const hunters = Object.fromEntries(
  Array.from({ length: GROUP_SIZE - 1 }, (_, i) => [i + 1, { playerId: i + 1, name: "rival", score: i % 2 ? 1e9 : 0 }]),
);

/** A new player among others who make him come to middling places. */
export function amongRivals() {
  const { id, record, ledger } = newPlayer("traveller");
  const others = new Shared({
    read: <Value>([kind]: readonly unknown[]) => (kind === "dragon" ? (hunters as Value) : undefined),
    count: ([kind]) => (kind === "rank" ? BETTER : 0),
    list: () => [],
    player: () => undefined,
  });
  return new Player(id, record, ledger, others);
}
