import { Component, type Label, type Node, part, Skeleton, type Slot, Sprite } from "#engine";
import { Icon, RedDot, sizes, Text, whole } from "../blocks/index.ts";
import { type Common, outer } from "../blocks/parts.ts";
import { StaticPetProxy } from "../config/accessors/StaticPetProxy.ts";
import type { PetData } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";
import { canRise, petLadder } from "../state/rules/growth.ts";
import { showPet } from "./figures.ts";

/** A place in the pet team: the pet lives in a frame of its colour, and is larger than it. */
export class PetSlot extends Component {
  frame!: Sprite;
  figure!: Skeleton;
  badge!: Sprite;
  lv!: Label;
  none!: Node;
  pet!: Node;
  red!: Node;
  kind = "small";

  draw(data?: PetData) {
    this.none.active = !data;
    this.pet.active = !!data;
    const colour = data ? StaticPetProxy.getPet(data.petId).pet_color : 1;
    this.frame.picture = `pet/Frame_${this.kind}_lv${colour}`;
    this.badge.picture = data ? `pet/rarelity_pet_lv${colour}` : null;
    if (!data) return;
    this.lv.text = `LV.${data.level}`;
    this.red.active = canRise(CData.playerInfo, petLadder(data.petId), data.level);
    showPet(this.figure, data.petId);
  }
}

export const PetFrame = ({ large = false, ref, ...rest }: Common & { large?: boolean; ref?: Slot<PetSlot> }) => {
  const [width, height] = large ? [224, 262] : [164, 192];
  const slot = part(PetSlot, { kind: large ? "large" : "small" }, ref);
  return (
    <node {...outer(rest, "pet", { width, height }, slot)} touchable>
      <node name="frame" layout={whole} use={part(Sprite, {}, slot.frame)} />
      <node name="none" layout={{ ...whole, align: "center", justify: "center" }} node={slot.none}>
        <Icon picture="pet_icon/9001" size={large ? 150 : 108} color="#1a1440a0" />
      </node>
      <node name="pet" layout={whole} node={slot.pet}>
        <node name="spine" x={0} y={-height * 0.34} scale={large ? 0.74 : 0.54} use={part(Skeleton, {}, slot.figure)} />
        <Icon
          name="color"
          size={large ? 96 : 80}
          layout={{ pin: { left: (width - (large ? 96 : 80)) / 2, bottom: large ? -46 : -38 } }}
          ref={slot.badge}
        />
        <Text
          name="lv"
          size={large ? sizes.small : sizes.least}
          align="center"
          layout={{ pin: { left: 0, right: 0, bottom: large ? 20 : 16 } }}
          ref={slot.lv}
        />
        <RedDot layout={{ pin: { right: -8, top: -8 } }} node={slot.red} />
      </node>
    </node>
  );
};
