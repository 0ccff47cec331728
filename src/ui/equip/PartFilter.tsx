import type { Slot, ToggleGroup } from "#engine";
import { Filter } from "../../blocks/index.ts";
import { Text_ch } from "../../core/Text_ch.ts";

const texts = ["全部", ...Text_ch.Equip_Type];
const names = texts.map((_, part) => `equip_${part}`);

/** Over a list of equipment: all of it, or one part. The number of the chosen one is the part, 0 for all. */
export const PartFilter = ({ ref }: { ref: Slot<ToggleGroup> }) => (
  <Filter name="EquipToggle" texts={texts} names={names} ref={ref} />
);
