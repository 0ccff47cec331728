import { Component, type Label, Material, type Node, ScrollView, type Sprite } from "#engine";
import { StaticSkillBookProxy } from "../../config/accessors/StaticSkillBookProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { skillLadder } from "../../state/rules/growth.ts";
import {
  type Circle,
  type CostTag,
  type Element,
  elementColours,
  Milestone,
  pop,
  showNextStep,
} from "../blocks/index.ts";
import { showCost } from "../cells/showCost.ts";
import type { SkillAttributes } from "./Attributes.tsx";

const TOP_LEVEL = 50;
/** Brings no cards. */
const SHORTER_COOLDOWN = 1;
const BETTER_CARD = 2;

/** One skill, opened like a book: what it does, what its next levels bring, and what they cost. */
export class SkillLvUpPanel extends Component {
  circle!: Circle;
  icon!: Sprite;
  element!: Sprite;
  level!: Label;
  desc!: Label;
  attrs!: SkillAttributes;
  milestones!: Node;
  cost!: CostTag;
  lvup!: Node;
  float!: Node;
  skillId = 1005;
  private time = 0;
  private shown = { skillId: 0, level: 0 };

  override onLoad() {
    this.updateInfo(this.skillId);
  }

  override onUpdate(dt: number) {
    this.time += dt;
    this.float.y = 6 * Math.sin(this.time * 1.8);
  }

  updateInfo(skillId: number) {
    this.skillId = skillId;
    const skill = StaticSkillProxy.getSkillById(skillId);
    const level = CData.playerInfo.skills[skillId]?.level ?? 1;
    const books = StaticSkillBookProxy.getSkillBookBySkill(skillId) ?? [];
    this.circle.color = elementColours[skill.hurt_type as Element].light;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${skillId}`);
    this.element.picture = `skill/skill_${skill.hurt_type}`;
    UITool.SetLable(this.node, "bg/title/text", skill.skill_name);
    this.level.text = `Lv.${level}`;
    this.desc.text = skill.skill_desc;
    this.lvup.active = level < TOP_LEVEL;

    this.attrs.draw(skillId, level, TOP_LEVEL);
    UITool.RefreshScrollView(
      this.milestones.at("view/content"),
      (row, i) => {
        const { level: from, effect, effect_arg1 } = StaticSkillBookProxy.getSkillBookById(books[i]!);
        const hasCards = effect !== SHORTER_COOLDOWN;
        const step = row.get(Milestone);
        step.show(level >= from, `Lv.${from}`, StaticSkillBookProxy.getSkillDesc(books[i]!), { hasCards });
        const first = 10 * effect_arg1 + 1;
        const cards = effect === BETTER_CARD ? [first, first + 1] : [first];
        for (const button of step.enlarges)
          UITool.SetButton(button, "", () =>
            GameMainManager.instance.showTopPanel("skillPanel/SkillDescPanel", panel => panel.setData(cards)),
          );
      },
      books.length,
    );
    showCost(this.cost, skillLadder(skillId), level);
    const reached = books.filter(book => StaticSkillBookProxy.getSkillBookById(book).level <= level).length;
    showNextStep(this.milestones.get(ScrollView), reached);
    const { shown } = this;
    if (shown.skillId === skillId && shown.level < level) this.celebrate();
    this.shown = { skillId, level };
  }

  /** The skill has risen while it was looked at. */
  private celebrate() {
    const light = new Material({ flash: 1 });
    this.circle.flare();
    this.icon.material = light;
    this.tween(light).to(0.6, { flash: 0 }, "quadOut");
    pop(this.icon.node, 1.6);
    pop(this.level.node, 1.8);
  }
}
