import { Component, type Label, type Sprite, storage } from "#engine";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { UITool } from "../../core/UITool.ts";

/** The hero's own skills; those of heroes, followers and pets have higher ids. */
const isSpell = (skillId: number) => skillId < 3000;

/** A skill that the player has just got. */
export class GetSkillPanel extends Component {
  icon!: Sprite;
  nameLabel!: Label;
  descLabel!: Label;
  skillId = 0;

  override onLoad() {
    UITool.SetButton(this.node, "", () => this.node.destroy());
  }

  updateInfo(skillId: number) {
    this.skillId = skillId;
    if (isSpell(skillId)) storage.set("NewSkill", "1");
    const { skill_name, skill_desc } = StaticSkillProxy.getSkillById(skillId);
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${skillId}`);
    this.nameLabel.text = skill_name;
    this.descLabel.text = skill_desc;
  }
}
