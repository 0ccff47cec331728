import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { appearInTurn, type PriceTag, promise, short, showFigure } from "../../blocks/index.ts";
import { passiveSign } from "../../cells/attributeSigns.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { Follower } from "../../proto/gen/pro_follower_pb.ts";
import { CData } from "../../state/CData.ts";
import { lockPassive, refineFollower } from "../../state/changes/followers.ts";
import { refining } from "../../state/rules/followers.ts";
import { itemCount } from "../../state/rules/items.ts";
import { request } from "../shell/request.ts";
import { showGuard } from "./guard.ts";
import { followersChanged } from "./orders.ts";

const PURPLE = 4;

export class PassiveCard extends Component {
  ground!: Sprite;
  passive!: Node;
  waiting!: Node;
  sign!: Sprite;
  nameLab!: Label;
  desc!: Label;
  index!: Label;

  draw(index: number, id: number) {
    this.index.text = `${Text_ch.Passive_Text}${index}`;
    this.passive.active = id > 0;
    this.waiting.active = !id;
    this.ground.picture = "ui/sunk";
    if (!id) return;
    const { name, desc, quality } = StaticFollowerProxy.getPassiveDataById(id);
    this.ground.picture = `equip/bottom_weapon_lv${quality}`;
    this.sign.picture = passiveSign(id);
    this.nameLab.text = name;
    this.desc.text = desc;
  }
}

/** One slot: what is in it, its lock, and what it turns into. A locked one has no other side. */
export class FollowerPassiveCell extends Component {
  now!: PassiveCard;
  next!: PassiveCard;
  lockNode!: Node;
  lock!: Sprite;
  arrow!: Node;

  updateInfo(index: number, current: number, next: number, isLocked: boolean, isCompared: boolean) {
    this.now.draw(index, current);
    this.next.draw(index, next);
    this.next.node.active = !isLocked;
    this.lockNode.active = current > 0 && !isCompared;
    this.arrow.active = !isLocked && !this.lockNode.active;
    this.lock.picture = `sign/${isLocked ? "lock" : "unlocked"}`;
    this.lock.grey = !isLocked;
  }
}

/** Draws new passives for one follower, out of dust. */
export class FollowerPassivePanel extends Component {
  light!: Skeleton;
  figure!: Skeleton;
  /** Grains that circle around the follower. */
  dusts: Node[] = [];
  cells: FollowerPassiveCell[] = [];
  cost!: PriceTag;
  washNode!: Node;
  confirmNode!: Node;
  followerId = 0;
  /** What was in the slots before the last refining, while both are compared. */
  lastIds: number[] = [];
  private time = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, () => this.updateInfo(this.followerId, this.lastIds), this);
  }

  override onUpdate(dt: number) {
    this.time += dt;
    this.dusts.forEach((dust, i) => {
      const [grain] = dust.children;
      grain?.place(5 * Math.cos(this.time * 1.1 + 2 * i), 9 * Math.sin(this.time * 1.7 + 2 * i));
    });
  }

  updateInfo(followerId: number, lastIds: number[] = []) {
    Object.assign(this, { followerId, lastIds });
    const { passives } = this.follower;
    const { isLocked } = refining(this.follower);
    const isCompared = lastIds.length > 0;
    showFigure(this.light, `light/shine${Math.max(5, StaticFollowerProxy.getDataById(followerId).quality)}`);
    showGuard(this.figure, followerId);
    this.cells.forEach((cell, i) => {
      cell.node.active = i < isLocked.length;
      if (!cell.node.active) return;
      const passive = passives[i] ?? 0;
      const [before, after] = isCompared ? [lastIds[i], isLocked[i] ? 0 : passive] : [passive, 0];
      cell.updateInfo(i + 1, before, after, isLocked[i], isCompared);
      cell.lockNode.onTap(() => this.lockClick(i));
    });
    this.washNode.active = !isCompared;
    this.confirmNode.active = isCompared;
    this.updateCost();
  }

  private get follower() {
    return CData.playerInfo.followers[this.followerId];
  }

  updateCost() {
    const { isOpen, price } = refining(this.follower);
    const held = itemCount(CData.playerInfo, Prop.DUST);
    this.cost.amount.text = `${short(held)}/${short(price)}`;
    promise(this.washNode, "go", isOpen && held >= price);
  }

  lockClick(slot: number) {
    const asked = { followerId: this.followerId, grid: slot + 1, isLock: !refining(this.follower).isLocked[slot] };
    request(Follower.method.lockFollowerPassive, asked, lockPassive, () => {
      if (this.isValid) this.updateInfo(this.followerId);
    });
  }

  /** Asks first where something precious would be lost. */
  washClick() {
    const { passives } = this.follower;
    const { isLocked, isOpen, price } = refining(this.follower);
    if (!isOpen) return shell.showMsgLabel(Text_ch.Passive_Wash_Lock_Tip);
    if (itemCount(CData.playerInfo, Prop.DUST) < price)
      return shell.showMsgLabel(StaticPropProxy.getPropById(Prop.DUST).name + Text_ch.Lack_Text);
    const isPrecious = passives.some(
      (id, i) => id > 0 && !isLocked[i] && StaticFollowerProxy.getPassiveDataById(id).quality > PURPLE,
    );
    if (isPrecious) shell.showConfirmPanel("有高级特性未上锁，是否确定洗炼", () => this.refine());
    else this.refine();
  }

  private refine() {
    const { followerId } = this;
    ask(Follower.method.refineFollower, { followerId }, reply => {
      const { passives } = CData.playerInfo.followers[followerId];
      this.lastIds = reply.passives.map((_, i) => passives[i] ?? 0);
      refineFollower(CData.playerInfo, { followerId }, reply);
      followersChanged();
      if (this.isValid) this.reveal();
    });
  }

  /** What has come shows one after the other. */
  private reveal() {
    const come = this.cells.map(({ next }) => next.node).filter(node => node.live);
    come.forEach((node, i) => {
      appearInTurn(node, 2 * i + 1, () => AudioManager.inst.playOneShot("sound/rise"));
    });
  }

  /** The new passives are the follower's already: this ends the comparison. */
  confirmClick() {
    this.updateInfo(this.followerId);
  }
}
