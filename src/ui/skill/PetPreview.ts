import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import type { PetData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { petLadder } from "../../state/rules/growth.ts";
import type { CostTag } from "../blocks/index.ts";
import { showPet } from "../cells/figures.ts";
import { showCost } from "../cells/showCost.ts";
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

  override onLoad() {
    const share = StaticConstDataProxy.getValueByKey("st_pet_assist_property");
    UITool.SetLable(this.node, "bg/tips/text", `助战宠物生效${share}%属性`);
    this.refresh(CData.petOne);
  }

  refresh(uniId: number) {
    const pet = CData.playerInfo.pets[uniId];
    if (!pet) return;
    this.petData = pet;
    this.petId = pet.petId;
    const row = StaticPetProxy.getPet(pet.petId);
    const { atk, hp, def } = petModel.GetPetInfo(pet.petId, pet.level);
    this.nameLabel.text = row.pet_name;
    this.frame.picture = `pet/Frame_large_lv${row.pet_color}`;
    this.badge.picture = `pet/rarelity_pet_lv${row.pet_color}`;
    showPet(this.figure, pet.petId);
    for (const [name, value] of Object.entries({ lv: pet.level, atk, hp, df: def }))
      UITool.SetLable(this.node, `bg/${name}/layout/num`, value);
    this.showSkills(pet);
    this.showLevels(pet);
    this.equip.active = !pet.grid;
    this.remove.active = pet.grid > 0;
    UITool.SetLable(this.remove, "tag/text", IN_TEAM[pet.grid] ?? "");
    this.mainTag.active = pet.grid === 1;
    this.assistTag.active = pet.grid > 1;
  }

  private showSkills(pet: PetData) {
    const row = StaticPetProxy.getPet(this.petId);
    const explain = (tell: (panel: PetSkillPreviewPanel) => void) =>
      GameMainManager.instance.showTopPanel("skillPanel/PetSkillPreview", tell);
    const put = (slot: Node, picture: string | null, level: number) => {
      UITool.SetSprite(slot, "icon", picture, "resources");
      UITool.SetLable(slot, "lv", picture ? `Lv.${level}` : "");
    };
    const passive = (slot: Node, id: number) => {
      put(slot, id ? `buffIcon/${id}` : null, petModel.GetPassiveLevel(pet.uniId, id));
      UITool.SetButton(slot, "", () => id && explain(panel => panel.refreshEff(id, pet)));
    };
    const [active, ...others] = this.main.children;
    put(active!, row.skill ? `skillIcon/${row.skill}` : null, petModel.GetSkillLevel(pet.uniId, row.skill));
    active!.at("tag").active = row.skill > 0;
    UITool.SetButton(active!, "", () => row.skill && explain(panel => panel.refreshSkill(row.skill, pet, this.petId)));
    others.forEach((slot, i) => {
      passive(slot, [row.main_effect1, row.main_effect2, row.main_effect3][i]!);
    });
    this.assist.children.forEach((slot, i) => {
      passive(slot, [row.assist1, row.assist2, row.assist3, row.assist4][i]!);
    });
  }

  private showLevels({ petId, level }: PetData) {
    const ladder = petLadder(petId);
    const isTop = level >= ladder.top;
    for (const name of ["btn_lvup", "btn_lvupOnetouch"]) UITool.SetNodeActive(this.levels, name, !isTop);
    UITool.SetNodeActive(this.levels, "btn_clear", level > 1);
    this.cost.node.active = !isTop;
    showCost(this.cost, ladder, level);
  }
}
