import { Component, type Label, type Node, type ProgressBar, type Skeleton, type Sprite } from "#engine";
import { StaticFollowerCardProxy } from "../../config/accessors/StaticFollowerCardProxy.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticSkillCardProxy } from "../../config/accessors/StaticSkillCardProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { itemCount } from "../../state/rules/items.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";
import { type Cell, promise, type StarRow, short, showFigure } from "../blocks/index.ts";
import { passiveSign } from "../cells/attributeSigns.ts";
import { followerFace } from "../cells/faces.ts";
import { openTop } from "../shell/dialog.ts";
import { showGuard } from "./guard.ts";

const TOP_STAR = 10;
/** From this star on a star takes other amounts of shards. */
const LATE_STAR = 5;
const REFINED_QUALITY = 4;

/** A card that joins the follower's skill in battle. */
export class FollowerCard extends Component {
  ground!: Sprite;
  index!: Label;
  desc!: Label;
  need!: Label;
  lock!: Node;

  show(index: number, grade: number, desc: string, need: string, isLocked: boolean) {
    this.ground.picture = `equip/bottom_weapon_lv${grade}`;
    this.ground.grey = this.lock.active = isLocked;
    this.index.text = String(index);
    this.desc.text = desc;
    this.need.text = need;
  }
}

/** One follower in the temple of his element: what he is worth, his skill and its cards, and how he grows. */
export class FollowerDescPanel extends Component {
  ground!: Sprite;
  light!: Skeleton;
  figure!: Skeleton;
  icon!: Cell;
  level!: Label;
  stars!: StarRow;
  shardNode!: Node;
  shardIcon!: Sprite;
  shards!: ProgressBar;
  skillIcon!: Sprite;
  skillName!: Label;
  skillDesc!: Label;
  element!: Sprite;
  attrs: Node[] = [];
  traits!: Node;
  traitTip!: Node;
  refineTag!: Node;
  cards!: Node;
  levelTag!: Node;
  starTag!: Node;
  followerId = 0;
  /** Whom it showed last, with how many stars. */
  private shownId = 0;
  private star = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.refreshPanel, this);
    const skill = "bg/ScrollView/view/content/passive/head";
    UITool.SetButton(this.node, "bg/btn/btn_lvup", () =>
      openTop("equipPanel/MercenaryUp", panel => panel.updateInfo(this.followerId, true)),
    );
    UITool.SetButton(this.node, `${skill}/btn_passive`, () =>
      openTop("equipPanel/MercenaryCharacristic", panel => panel.updateInfo(this.followerId)),
    );
    UITool.SetButton(this.node, `${skill}/btn_desc`, () => openTop("equipPanel/MercenaryPreview"));
  }

  updateInfo(followerId: number) {
    this.followerId = followerId;
    this.refreshPanel();
  }

  refreshPanel() {
    const { followerId: id } = this;
    const { level = 1, star = 0, isUse = false } = CData.playerInfo.followers[id] ?? {};
    const row = StaticFollowerProxy.getDataById(id);
    const top = row.max_level + star * row.level_per_star;
    UITool.SetLable(this.node, "bg/title/text", row.name);
    showFigure(this.light, `light/${row.quality < 5 ? "reward" : `shine${row.quality}`}`);
    showGuard(this.figure, id);
    this.icon.draw({ ...followerFace(id), stars: 0, level: 0 });
    this.icon.worn.active = isUse;
    this.level.text = `${level}/${top}`;
    this.stars.show(star);
    if (id === this.shownId && star > this.star) this.stars.celebrate(star);
    Object.assign(this, { shownId: id, star });
    const [now, next] = [FollowerHelper.getFollowerAttr(id, level), FollowerHelper.getFollowerAttr(id, level + 1)];
    for (const key of ["atk", "hp"] as const) {
      const values = this.node.at(`bg/attrs/${key}/lines/values`);
      UITool.SetLable(values, "num", short(now[key]));
      UITool.SetLable(values, "next/numadd", short(next[key]));
      UITool.SetNodeActive(values, "next", level < top);
    }
    this.showShards(id, star);
    this.showSkill(id, star);
    this.showTraits(id);
    this.showCards(id);
    const buttons = this.node.at("bg/btn");
    UITool.SetNodeActive(buttons, "btn_use", !isUse);
    UITool.SetNodeActive(buttons, "btn_unuse", isUse);
    this.levelTag.active = FollowerHelper.isShowLvTag(id);
    this.starTag.active = FollowerHelper.isShowStarTag(id);
    promise(buttons.at("btn_lvup"), "go", level < top);
    promise(buttons.at("btn_starup"), "claim", FollowerHelper.isShowStarTag(id));
  }

  private showShards(id: number, star: number) {
    const { icon_id, upgrade_self1, upgrade_self2 } = StaticFollowerProxy.getDataById(id);
    const held = itemCount(CData.playerInfo, id, RewardType.FOLLOWER_SHARD);
    const need = star < LATE_STAR ? upgrade_self1 : upgrade_self2;
    this.shardNode.active = star < TOP_STAR;
    this.shardIcon.picture = `item/${icon_id}`;
    this.shards.value = held / need;
    UITool.SetLable(this.shards.node, "label", `${short(held)}/${need}`);
  }

  private showSkill(id: number, star: number) {
    const { skill: skillId, prop_basic } = StaticFollowerProxy.getDataById(id);
    const skill = StaticSkillProxy.getSkillById(skillId);
    this.ground.picture = `chamber/temple${skill.hurt_type}`;
    this.element.picture = `skill/skill_${skill.hurt_type}`;
    this.skillIcon.picture = `skillIcon/${skillId}`;
    this.skillName.text = skill.skill_name;
    this.skillDesc.text = skill.skill_desc;
    const lines = [0, 1, 2, 3]
      .map(kind => {
        const at = (level: number) => SkillHelper.showAttr(kind, level, skill, [], kind ? 1 : prop_basic / 1000);
        return { name: Text_ch.Skill_Attr_Text[kind]!, ...at(star + 1), next: at(star + 2).value };
      })
      .filter(line => line.isShow);
    this.attrs.forEach((attr, i) => {
      const line = lines[i];
      attr.active = !!line;
      if (!line) return;
      UITool.SetLable(attr, "text", line.name);
      UITool.SetLable(attr, "num", line.value);
      UITool.SetLable(attr, "next/numadd", line.next);
      UITool.SetNodeActive(attr, "next", star < TOP_STAR && line.next !== line.value);
    });
  }

  private showTraits(id: number) {
    const passives = (CData.playerInfo.followers[id]?.passives ?? []).filter(Boolean);
    const isOpen = ModuleUnLockHelper.isUnLock(Feature.REFINING);
    const canHave = StaticFollowerProxy.getDataById(id).quality >= REFINED_QUALITY;
    const has = isOpen && canHave && passives.length > 0;
    this.refineTag.parent!.active = isOpen && canHave;
    this.refineTag.active = !has;
    this.traits.active = has;
    this.traitTip.active = !has;
    this.traitTip.at("icon").active = !isOpen;
    const { func } = StaticUnlockProxy.getUnlockById(Feature.REFINING);
    UITool.SetLable(this.traitTip, "text", !isOpen ? func : canHave ? "暂无特性" : "该佣兵不具备特性 ");
    this.traits.children.forEach((cell, i) => {
      const passive = passives[i];
      cell.active = !!passive;
      if (!passive) return;
      const { name, quality } = StaticFollowerProxy.getPassiveDataById(passive);
      UITool.SetSprite(cell, "sign", passiveSign(passive));
      const label = UITool.SetLable(cell, "text", name);
      if (label) label.color = FollowerHelper.PassiveColor[quality - 1]!;
    });
  }

  private showCards(id: number) {
    const { icon_id, quality } = StaticFollowerProxy.getDataById(id);
    const rows = StaticFollowerCardProxy.getGroupById(icon_id).map(i => StaticFollowerCardProxy.getDataById(i));
    const [before, after] = Text_ch.Follower_Skill_Text;
    UITool.RefreshScrollView(
      this.cards,
      (cell, i) => {
        const { skill_card, need_follower_grade: grade, need_hero_skill_card: need } = rows[i]!;
        const { card_desc = "" } = StaticSkillCardProxy.getSkillCardById(skill_card) ?? {};
        cell.get(FollowerCard).show(i + 1, grade, card_desc, `${before}${need}${after}`, grade > quality);
      },
      rows.length,
    );
  }
}
