import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { type CostTag, hasRisen, pop, promise } from "../../blocks/index.ts";
import { showPet } from "../../cells/figures.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { petLadder } from "../../state/rules/growth.ts";
import type { PetSkillPreviewPanel } from "./PetSkillPreviewPanel.ts";
import { petModel } from "./petModel.ts";

const IN_TEAM = ["", "上阵中", "助战中", "助战中"];

/** A skill or a passive. A tap explains it. */
export class PetSkillSlot extends Component {
  icon!: Sprite;
  lv!: Label;
  private explain!: () => void;

  /** Without a picture there is none. */
  show(picture: string | null, level: number, explain: () => void) {
    this.node.active = !!picture;
    this.icon.picture = picture;
    this.lv.text = `Lv.${level}`;
    this.explain = explain;
  }

  tap() {
    this.explain();
  }
}

/** One pet at home: what it is and can, its next level, and its place in the team. */
export class PetPreview extends Component {
  frame!: Sprite;
  figure!: Skeleton;
  badge!: Sprite;
  nameLabel!: Label;
  /** Level, attack, hit points, defence. */
  values: Label[] = [];
  main: PetSkillSlot[] = [];
  mainTag!: Node;
  assist: PetSkillSlot[] = [];
  assistTag!: Node;
  tip!: Label;
  cost!: CostTag;
  levels!: Node;
  clearNode!: Node;
  /** One level, and as many as can be paid. */
  raiseNodes: Node[] = [];
  equip!: Node;
  remove!: Node;
  place!: Label;
  petData?: PetData;
  petId = 0;
  private isPromise = false;

  override onLoad() {
    const share = StaticConstDataProxy.getValueByKey("st_pet_assist_property");
    this.tip.text = `助战宠物生效${share}%属性`;
    for (const change of ["refresh_pet_equip", "refresh_pet_preview", GameEvent.PET_UPDATE] as const)
      FEvent.inst.on(change, () => this.petData && this.refresh(this.petData.uniId), this);
  }

  /** What a merge would make of a pet, to look at. */
  refreshSimpleShow(uniId: number) {
    this.isPromise = true;
    this.refresh(uniId);
  }

  refresh(uniId: number) {
    const pet = CData.playerInfo.pets[uniId];
    if (!pet) return;
    this.petData = pet;
    this.petId = pet.petId + Number(this.isPromise);
    const row = StaticPetProxy.getPet(this.petId);
    const { atk, hp, def } = petModel.GetPetInfo(this.petId, pet.level);
    this.nameLabel.text = row.pet_name;
    this.frame.picture = `pet/Frame_large_lv${row.pet_color}`;
    this.badge.picture = `pet/rarelity_pet_lv${row.pet_color}`;
    showPet(this.figure, this.petId);
    [pet.level, atk, hp, def].forEach((value, i) => {
      this.values[i].text = String(value);
    });
    if (hasRisen(this, pet.level, uniId)) for (const { node } of this.values) pop(node);
    this.showSkills(pet);
    this.showLevels(pet);
    this.equip.active = !pet.grid && !this.isPromise;
    this.remove.active = pet.grid > 0 && !this.isPromise;
    this.place.text = IN_TEAM[pet.grid] ?? "";
    this.mainTag.active = pet.grid === 1;
    this.assistTag.active = pet.grid > 1;
  }

  private showSkills(pet: PetData) {
    const row = StaticPetProxy.getPet(this.petId);
    const explain = (tell: (panel: PetSkillPreviewPanel) => void) =>
      shell.showTopPanel("skillPanel/PetSkillPreview", tell);
    const passive = (slot: PetSkillSlot, id: number) =>
      slot.show(id ? `buffIcon/${id}` : null, petModel.GetPassiveLevel(pet.uniId, id), () =>
        explain(panel => panel.refreshEff(id, pet)),
      );
    const [active, ...others] = this.main;
    active.show(row.skill ? `skillIcon/${row.skill}` : null, petModel.GetSkillLevel(pet.uniId, row.skill), () =>
      explain(panel => panel.refreshSkill(row.skill, pet, this.petId)),
    );
    others.forEach((slot, i) => {
      passive(slot, [row.main_effect1, row.main_effect2, row.main_effect3][i]);
    });
    this.assist.forEach((slot, i) => {
      passive(slot, [row.assist1, row.assist2, row.assist3, row.assist4][i]);
    });
  }

  private showLevels({ petId, level }: PetData) {
    this.levels.active = !this.isPromise;
    this.cost.node.active = !this.isPromise;
    if (this.isPromise) return;
    const ladder = petLadder(petId);
    const isTop = level >= ladder.top;
    this.clearNode.active = level > 1;
    this.cost.node.active = !isTop;
    const canPay = showCost(this.cost, ladder, level);
    for (const button of this.raiseNodes) {
      button.active = !isTop;
      promise(button, "claim", canPay);
    }
  }

  lvup() {
    petModel.levelUpPet(this.petData!.uniId);
  }

  lvupOnetouch() {
    petModel.levelUpPet(this.petData!.uniId, true);
  }

  clear() {
    petModel.ClearPet(this.petData!.uniId);
  }

  lead() {
    petModel.equipPet(this.petData!.uniId, 1);
  }

  support() {
    petModel.equipPet(this.petData!.uniId, petModel.getCurrGrid());
  }

  rest() {
    petModel.equipPet(this.petData!.uniId);
  }
}
