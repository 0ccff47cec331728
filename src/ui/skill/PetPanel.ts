import { Component, type Label, type Node, type RecyclingList } from "#engine";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { petColour } from "../../state/rules/pets.ts";
import { Cell } from "../blocks/index.ts";
import { petFace } from "../cells/faces.ts";
import type { PetSlot } from "../cells/PetFrame.tsx";
import type { Egg } from "./Egg.tsx";
import { petModel } from "./petModel.ts";

/** The team first, then the best. */
const inOrder = (a: PetData, b: PetData) =>
  Number(!a.grid) - Number(!b.grid) ||
  a.grid - b.grid ||
  petColour(b) - petColour(a) ||
  b.level - a.level ||
  b.petId - a.petId ||
  b.uniId - a.uniId;

/** The dragons' loft: the team, the eggs in their nests, and all other pets. */
export class PetPanel extends Component {
  team: PetSlot[] = [];
  eggs: Egg[] = [];
  list!: RecyclingList;
  count!: Label;
  mergeRed!: Node;
  quickRed!: Node;
  allPets: PetData[] = [];

  override onEnable() {
    this.refresh();
  }

  refresh() {
    const { pets } = CData.playerInfo;
    [CData.petOne, CData.petTwo, CData.petThree].forEach((uniId, i) => {
      this.team[i]!.draw(pets[uniId]);
    });
    for (const egg of this.eggs) egg.draw();
    this.refreshPets();
  }

  private refreshPets() {
    this.allPets = Object.values(CData.playerInfo.pets).sort(inOrder);
    this.count.text = String(this.allPets.length);
    this.mergeRed.active = this.quickRed.active = petModel.enableMerge();
    this.list.show(this.allPets.length, (cell, i) => {
      const pet = this.allPets[i]!;
      const icon = cell.at("EquipIcon").get(Cell);
      icon.draw(petFace(pet));
      icon.lvup.active = pet.grid > 0 && petModel.enableLevelUp(pet.uniId);
    });
  }
}
