import { Component, type Label, type Node, type ProgressBar, type Skeleton, type Sprite } from "#engine";
import {
  type Cell,
  hasRisen,
  pop,
  promise,
  type StarRow,
  short,
  showFigure,
  type WorthTag,
} from "../../blocks/index.ts";
import { passiveSign } from "../../cells/attributeSigns.ts";
import { followerFace } from "../../cells/faces.ts";
import { type SkillLine, showSkillLines } from "../../cells/skillLines.ts";
import { StaticFollowerCardProxy } from "../../config/accessors/StaticFollowerCardProxy.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticSkillCardProxy } from "../../config/accessors/StaticSkillCardProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { followerStarPrice, refining } from "../../state/rules/followers.ts";
import { followerLadder } from "../../state/rules/growth.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { itemCount } from "../../state/rules/items.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { showGuard } from "./guard.ts";
import { addStar, placeFollowers, recoverFollower } from "./orders.ts";

/** A card that joins the follower's skill in battle. */
export class FollowerCard extends Component {
  ground!: Sprite;
  index!: Label;
  desc!: Label;
  need!: Label;
  lock!: Node;

  /** A closed one keeps the colour of the quality that it waits for: no number of cards opens it. */
  show(index: number, grade: number, desc: string, need: string, isLocked: boolean) {
    this.ground.picture = `equip/bottom_weapon_lv${grade}`;
    this.lock.active = isLocked;
    for (const line of [this.desc, this.need]) line.node.opacity = isLocked ? 150 : 255;
    this.index.text = String(index);
    this.desc.text = desc;
    this.need.text = need;
  }
}

export class TraitCell extends Component {
  sign!: Sprite;
  nameLabel!: Label;
}

/** One follower in the temple of his element: what he is worth, his skill and its cards, and how he grows. */
export class FollowerDescPanel extends Component {
  ground!: Sprite;
  light!: Skeleton;
  figure!: Skeleton;
  icon!: Cell;
  level!: Label;
  stars!: StarRow;
  worth!: WorthTag;
  title!: Label;
  shardNode!: Node;
  shardIcon!: Sprite;
  shards!: ProgressBar;
  shardCount!: Label;
  skillIcon!: Sprite;
  skillName!: Label;
  skillDesc!: Label;
  element!: Sprite;
  attrs: SkillLine[] = [];
  traits!: Node;
  traitCells: TraitCell[] = [];
  /** Why he has none. */
  traitTip!: Node;
  traitLock!: Node;
  traitHint!: Label;
  refineTag!: Node;
  cards!: Node;
  resetNode!: Node;
  useNode!: Node;
  restNode!: Node;
  levelNode!: Node;
  levelLabel!: Label;
  starNode!: Node;
  starLabel!: Label;
  levelTag!: Node;
  starTag!: Node;
  followerId = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.refreshPanel, this);
  }

  updateInfo(followerId: number) {
    this.followerId = followerId;
    this.refreshPanel();
  }

  refreshPanel() {
    const { followerId: id } = this;
    const { level = 1, star = 0, isUse = false } = CData.playerInfo.followers[id] ?? {};
    const { name, quality } = StaticFollowerProxy.getDataById(id);
    const { top } = followerLadder(id, star);
    this.title.text = name;
    showFigure(this.light, `light/${quality < 5 ? "reward" : `shine${quality}`}`);
    showGuard(this.figure, id);
    this.icon.draw({ ...followerFace(id), stars: 0, level: 0 });
    this.icon.worn.active = isUse;
    this.level.text = `${level}/${top}`;
    this.stars.show(star);
    if (hasRisen(this.stars, star, id)) this.stars.celebrate(star);
    const at = (level: number) => FollowerHelper.getFollowerAttr(id, level);
    if (level < top) this.worth.show(at(level), at(level + 1));
    else this.worth.show(at(level), undefined, short);
    if (hasRisen(this.level, level, id)) {
      pop(this.level.node);
      this.worth.celebrate();
    }
    this.showShards(id, star);
    this.showSkill(id, star);
    this.refreshPassive(id);
    this.showCards(id);
    this.useNode.active = !isUse;
    this.restNode.active = isUse;
    this.levelTag.active = FollowerHelper.isShowLvTag(id);
    this.starTag.active = FollowerHelper.isShowStarTag(id);
    promise(this.resetNode, "quiet", level > 1);
    promise(this.levelNode, "go", level < top);
    this.levelLabel.text = level < top ? "升 级" : "满 级";
    promise(this.starNode, "claim", this.starTag.active);
    this.starLabel.text = star < TOP_STAR ? "升 星" : "满 星";
  }

  private showShards(id: number, star: number) {
    const held = itemCount(CData.playerInfo, id, RewardType.FOLLOWER_SHARD);
    const need = followerStarPrice(id, star);
    this.shardNode.active = star < TOP_STAR;
    this.shardIcon.picture = `item/${StaticFollowerProxy.getDataById(id).icon_id}`;
    this.shards.value = need ? Math.min(1, held / need) : 1;
    this.shardCount.text = `${short(held)}/${need}`;
  }

  private showSkill(id: number, star: number) {
    const { skill: skillId, prop_basic } = StaticFollowerProxy.getDataById(id);
    const skill = StaticSkillProxy.getSkillById(skillId);
    this.ground.picture = `chamber/temple${skill.hurt_type}`;
    this.element.picture = `skill/skill_${skill.hurt_type}`;
    this.skillIcon.picture = `skillIcon/${skillId}`;
    this.skillName.text = skill.skill_name;
    this.skillDesc.text = skill.skill_desc;
    const hasNext = star < TOP_STAR;
    showSkillLines(this.attrs, skillId, star + 1, { factor: prop_basic / 1000, hasNext, hasCooldown: false });
  }

  private refreshPassive(id: number) {
    const owned = CData.playerInfo.followers[id];
    const passives = (owned?.passives ?? []).filter(Boolean);
    const isOpen = ModuleUnLockHelper.isUnLock(Feature.REFINING);
    const canHave = StaticFollowerProxy.getDataById(id).passive_max_num > 0;
    const has = isOpen && canHave && passives.length > 0;
    this.refineTag.parent!.active = isOpen && canHave;
    this.refineTag.active = !has && !!owned && itemCount(CData.playerInfo, Prop.DUST) >= refining(owned).price;
    this.traits.active = has;
    this.traitTip.active = !has;
    this.traitLock.active = !isOpen;
    const { func } = StaticUnlockProxy.getUnlockById(Feature.REFINING);
    this.traitHint.text = !isOpen ? func : canHave ? "暂无特性" : "该佣兵不具备特性 ";
    this.traitCells.forEach((cell, i) => {
      const passive = passives[i];
      cell.node.active = !!passive;
      if (!passive) return;
      const { name, quality } = StaticFollowerProxy.getPassiveDataById(passive);
      cell.sign.picture = passiveSign(passive);
      cell.nameLabel.text = name;
      cell.nameLabel.color = FollowerHelper.PassiveColor[quality - 1];
    });
  }

  private showCards(id: number) {
    const { icon_id, quality } = StaticFollowerProxy.getDataById(id);
    const rows = StaticFollowerCardProxy.getGroupById(icon_id).map(i => StaticFollowerCardProxy.getDataById(i));
    const [before, after] = Text_ch.Follower_Skill_Text;
    UITool.RefreshScrollView(
      this.cards,
      (cell, i) => {
        const { skill_card, need_follower_grade: grade, need_hero_skill_card: need } = rows[i];
        const { card_desc = "" } = StaticSkillCardProxy.getSkillCardById(skill_card) ?? {};
        cell.get(FollowerCard).show(i + 1, grade, card_desc, `${before}${need}${after}`, grade > quality);
      },
      rows.length,
    );
  }

  // ---- What can be done with him

  lvUpClick() {
    const { level, star } = CData.playerInfo.followers[this.followerId];
    if (level < followerLadder(this.followerId, star).top)
      shell.showTopPanel("equipPanel/MercenaryUp", panel => panel.updateInfo(this.followerId));
  }

  starUpClick() {
    if (CData.playerInfo.followers[this.followerId].star < TOP_STAR) addStar(this.followerId);
  }

  useClick() {
    const { followerId } = this;
    const { isUse } = CData.playerInfo.followers[followerId];
    placeFollowers([{ followerId, pos: isUse ? 0 : StaticFollowerProxy.getDataById(followerId).type }]);
  }

  resetClick() {
    if (CData.playerInfo.followers[this.followerId].level > 1) recoverFollower([this.followerId]);
  }

  passiveClick() {
    shell.showTopPanel("equipPanel/MercenaryCharacristic", panel => panel.updateInfo(this.followerId));
  }

  passiveDescClick() {
    shell.showTopPanel("equipPanel/MercenaryPreview");
  }
}
