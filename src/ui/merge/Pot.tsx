import { part, type Slot, Sparks } from "#engine";
import type { Common } from "../../blocks/parts.ts";
import { Cauldron } from "./Cauldron.ts";

/** How high the mouth of the cauldron of "chamber/forge" is above that chamber's floor. */
export const MOUTH = 176;

/** The mouth of the cauldron: what it swallows flies above everything that stands before it. */
export const Pot = ({ ref, ...rest }: Common & { ref?: Slot<Cauldron> }) => {
  const cauldron = part(Cauldron, {}, ref);
  return (
    <node name="cauldron" x={0} y={0} {...rest} use={cauldron}>
      <node name="sparks" x={0} y={0} use={part(Sparks, {}, cauldron.sparks)} />
    </node>
  );
};
