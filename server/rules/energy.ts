import { constant } from "../../src/config/accessors/constant.ts";
import { energyCap } from "../../src/state/rules/energy.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { now } from "../time.ts";

/** What has grown since a time, and since when the next point grows: 0 where enough is there. */
function grow(amount: number, cap: number, since: number, seconds: number): [amount: number, since: number] {
  if (amount >= cap) return [amount, 0];
  // a clock that was set back begins anew
  if (!since || since > now()) return [amount, now()];
  const points = Math.floor((now() - since) / seconds);
  return amount + points >= cap ? [cap, 0] : [amount + points, since + points * seconds];
}

/** Before a command and after it: whatever it takes begins to grow back at once. */
export function growEnergy(player: Player) {
  const { record, ledger } = player;
  const { player: base, element } = record;
  [base.energy, ledger.energyTime] = grow(
    base.energy,
    energyCap(record),
    ledger.energyTime,
    constant("energy_recover"),
  );
  if (!record.unlocks[Feature.ELEMENT_TOWER]) return;
  [element.elementEnergy, ledger.elementEnergyTime] = grow(
    element.elementEnergy,
    constant("element_energy_max"),
    ledger.elementEnergyTime,
    constant("element_energy_recover"),
  );
}
