import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { type CostTag, promise } from "../../blocks/index.ts";
import { showPet } from "../../cells/figures.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { petLadder } from "../../state/rules/growth.ts";
import type { PetSkillPreviewPanel } from "./PetSkillPreviewPanel.ts";
import { petModel } from "./petModel.ts";

const IN_TEAM = ["", "上阵中", "助战中", "助战中"];

/** One pet at home: what it is and can, its next level, and its place in the team. */
export class PetPreview extends Component {
  frame!: Sprite;
  figure!: Skeleton;
  badge!: Sprite;
  nameLabel!: Label;
  main!: Node;
  mainTag!: Node;
  assist!: Node;
  assistTag!: Node;
  cost!: CostTag;
  levels!: Node;
  equip!: Node;
  remove!: Node;
  petData?: PetData;
  petId = 0;
  private isPromise = false;

  override onLoad() {
    const share = StaticConstDataProxy.getValueByKey("st_pet_assist_property");
    UITool.SetLable(this.node, "bg/tips/text", `助战宠物生效${share}%属性`);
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
    for (const [name, value] of Object.entries({ lv: pet.level, atk, hp, df: def }))
      UITool.SetLable(this.node, `bg/${name}/layout/num`, value);
    this.showSkills(pet);
    this.showLevels(pet);
    this.equip.active = !pet.grid && !this.isPromise;
    this.remove.active = pet.grid > 0 && !this.isPromise;
    UITool.SetLable(this.remove, "tag/text", IN_TEAM[pet.grid] ?? "");
    this.mainTag.active = pet.grid === 1;
    this.assistTag.active = pet.grid > 1;
  }

  private showSkills(pet: PetData) {
    const row = StaticPetProxy.getPet(this.petId);
    const explain = (tell: (panel: PetSkillPreviewPanel) => void) =>
      shell.showTopPanel("skillPanel/PetSkillPreview", tell);
    const put = (slot: Node, picture: string | null, level: number) => {
      slot.active = !!picture;
      UITool.SetSprite(slot, "icon", picture, "resources");
      UITool.SetLable(slot, "lv", picture ? `Lv.${level}` : "");
    };
    const passive = (slot: Node, id: number) => {
      put(slot, id ? `buffIcon/${id}` : null, petModel.GetPassiveLevel(pet.uniId, id));
      slot.onTap(() => id && explain(panel => panel.refreshEff(id, pet)));
    };
    const [active, ...others] = this.main.children;
    put(active!, row.skill ? `skillIcon/${row.skill}` : null, petModel.GetSkillLevel(pet.uniId, row.skill));
    active!.onTap(() => row.skill && explain(panel => panel.refreshSkill(row.skill, pet, this.petId)));
    others.forEach((slot, i) => {
      passive(slot, [row.main_effect1, row.main_effect2, row.main_effect3][i]!);
    });
    this.assist.children.forEach((slot, i) => {
      passive(slot, [row.assist1, row.assist2, row.assist3, row.assist4][i]!);
    });
  }

  private showLevels({ petId, level }: PetData) {
    this.levels.active = !this.isPromise;
    this.cost.node.active = !this.isPromise;
    if (this.isPromise) return;
    const ladder = petLadder(petId);
    const isTop = level >= ladder.top;
    for (const name of ["btn_lvup", "btn_lvupOnetouch"]) UITool.SetNodeActive(this.levels, name, !isTop);
    UITool.SetNodeActive(this.levels, "btn_clear", level > 1);
    this.cost.node.active = !isTop;
    const canPay = showCost(this.cost, ladder, level);
    for (const name of ["btn_lvup", "btn_lvupOnetouch"]) promise(this.levels.at(name), "claim", canPay);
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
