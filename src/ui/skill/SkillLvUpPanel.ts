import { Component, type Label, Material, type Node, type ScrollView, type Sprite, storage } from "#engine";
import {
  type Circle,
  type CostTag,
  type Element,
  elementColours,
  hasRisen,
  Milestone,
  pop,
  promise,
  showNextStep,
} from "../../blocks/index.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticSkillBookProxy } from "../../config/accessors/StaticSkillBookProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { Skill } from "../../proto/gen/pro_skill_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelSkill } from "../../state/changes/skills.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { purse, skillLadder } from "../../state/rules/growth.ts";
import { propCount } from "../../state/rules/items.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";
import { request } from "../shell/request.ts";
import type { SkillAttributes } from "./Attributes.tsx";

/** Brings no cards. */
const SHORTER_COOLDOWN = 1;
const BETTER_CARD = 2;

/** One skill, opened like a book: what it does, what its next levels bring, and what they cost. */
export class SkillLvUpPanel extends Component {
  title!: Label;
  circle!: Circle;
  icon!: Sprite;
  element!: Sprite;
  level!: Label;
  desc!: Label;
  attrs!: SkillAttributes;
  milestones!: ScrollView;
  cost!: CostTag;
  lvup!: Node;
  skillId = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.SKILL_UPDATE, () => this.updateInfo(this.skillId), this);
  }

  updateInfo(skillId: number) {
    this.skillId = skillId;
    const skill = StaticSkillProxy.getSkillById(skillId);
    const level = CData.playerInfo.skills[skillId]?.level ?? 1;
    const books = StaticSkillBookProxy.getSkillBookBySkill(skillId) ?? [];
    this.circle.color = elementColours[skill.hurt_type as Element].light;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${skillId}`);
    this.element.picture = `skill/skill_${skill.hurt_type}`;
    this.title.text = skill.skill_name;
    this.level.text = `Lv.${level}`;
    this.desc.text = skill.skill_desc;
    this.lvup.active = level < StaticSkillProxy.maxLv;

    this.attrs.draw(skillId, level, StaticSkillProxy.maxLv);
    UITool.RefreshScrollView(
      this.milestones.content,
      (row, i) => {
        const { level: from, effect, effect_arg1 } = StaticSkillBookProxy.getSkillBookById(books[i]);
        const hasCards = effect !== SHORTER_COOLDOWN;
        const step = row.get(Milestone);
        const ahead = `Lv.${from}${Text_ch.Unlock_Text}`;
        step.show(level >= from, `Lv.${from}`, StaticSkillBookProxy.getSkillDesc(books[i]), { hasCards, ahead });
        const first = 10 * effect_arg1 + 1;
        const cards = effect === BETTER_CARD ? [first, first + 1] : [first];
        for (const button of step.enlarges)
          button.onTap(() => shell.showTopPanel("skillPanel/SkillDescPanel", panel => panel.setData(cards)));
      },
      books.length,
    );
    showCost(this.cost, skillLadder(skillId), level);
    promise(this.lvup, "claim", SkillHelper.isCanLvUp(skillId));
    const reached = books.filter(book => StaticSkillBookProxy.getSkillBookById(book).level <= level).length;
    showNextStep(this.milestones, reached);
    if (hasRisen(this, level, skillId)) this.celebrate();
  }

  /** Books for all skills stand in for missing ones, if the player agrees. */
  updataClick() {
    const skill = CData.playerInfo.skills[this.skillId];
    if (!skill) return;
    const ladder = skillLadder(this.skillId);
    if (skill.level >= ladder.top) return shell.showMsgLabel(Text_ch.Max_Level_Tip);
    const { gold, items } = purse(CData.playerInfo, ladder);
    const price = ladder.price(skill.level);
    const nameOf = (prop: number) => StaticPropProxy.getPropById(prop).name;
    const missing = price.items - items;
    if (gold < price.gold) return shell.showMsgLabel(nameOf(Prop.GOLD) + Text_ch.Lack_Text);
    if (missing > propCount(CData.playerInfo, Prop.ANY_BOOK))
      return shell.showMsgLabel(nameOf(ladder.item) + Text_ch.Lack_Text);
    if (missing <= 0) return this.sendMgs();
    const [spend, raise] = Text_ch.Use_Univerbooks_Tip;
    shell.showConfirmPanel(`${spend}${nameOf(Prop.ANY_BOOK)}x${missing}${raise}`, () => this.sendMgs());
  }

  private sendMgs() {
    const { skillId } = this;
    const ladder = skillLadder(skillId);
    const { level } = CData.playerInfo.skills[skillId];
    const universalBookNum = Math.max(0, ladder.price(level).items - purse(CData.playerInfo, ladder).items);
    const resonance = SkillHelper.getResonanceLv();
    const asked = { skillId, universalBookNum };
    request(Skill.method.skillLevelUp, asked, levelSkill, () => {
      CData.splitSkill();
      if (SkillHelper.getResonanceLv() > resonance) storage.set("New_Resonance", "1");
      refreshPower();
      FEvent.emit(GameEvent.SKILL_UPDATE);
    });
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
