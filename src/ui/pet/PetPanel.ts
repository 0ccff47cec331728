import { Component, type Label, type Node, type RecyclingList } from "#engine";
import { petFace } from "../../cells/faces.ts";
import type { PetSlot } from "../../cells/PetFrame.tsx";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { teamFirst } from "../../state/rules/pets.ts";
import type { Egg } from "./Egg.tsx";
import { PetCell } from "./PetCell.tsx";
import { petModel } from "./petModel.ts";

const changes = [
  GameEvent.PET_UPDATE,
  GameEvent.PROP_UPDATE,
  "refresh_petPanel",
  "refresh_egg",
  "refresh_pet_equip",
  "refresh_pet_preview",
] as const;
const PET_RULES = 7;

/** The dragons' loft: the team, the eggs in their nests, and all other pets. */
export class PetPanel extends Component {
  team: PetSlot[] = [];
  eggs: Egg[] = [];
  list!: RecyclingList;
  count!: Label;
  empty!: Node;
  mergeRed!: Node;
  quickRed!: Node;
  allPets: PetData[] = [];

  override onLoad() {
    for (const change of changes) FEvent.inst.on(change, this.refresh, this);
    this.team.forEach((slot, i) => {
      slot.node.onTap(() => this.open([CData.petOne, CData.petTwo, CData.petThree][i]));
    });
  }

  override onEnable() {
    this.refresh();
  }

  refresh() {
    const { pets } = CData.playerInfo;
    [CData.petOne, CData.petTwo, CData.petThree].forEach((uniId, i) => {
      this.team[i].draw(pets[uniId]);
    });
    for (const egg of this.eggs) egg.draw();
    this.refreshPets();
  }

  private refreshPets() {
    this.allPets = Object.values(CData.playerInfo.pets).sort(teamFirst);
    this.count.text = String(this.allPets.length);
    this.empty.active = !this.allPets.length;
    this.mergeRed.active = this.quickRed.active = petModel.enableMerge();
    this.list.show(this.allPets.length, (cell, i) => {
      const pet = this.allPets[i];
      const { icon } = cell.get(PetCell);
      icon.draw(petFace(pet));
      icon.lvup.active = pet.grid > 0 && petModel.enableLevelUp(pet.uniId);
      cell.onTap(() => this.open(pet.uniId));
    });
  }

  private open(uniId: number) {
    if (uniId) shell.showTopPanel("skillPanel/PetPreview", panel => panel.refresh(uniId));
  }

  help() {
    shell.showHelp(PET_RULES);
  }

  merge() {
    shell.showTopPanel("skillPanel/PetMerge");
  }

  quickMerge() {
    petModel.autoMerge();
  }
}
