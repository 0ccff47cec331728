import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { itemCount } from "../../state/rules/items.ts";
import { type PriceTag, promise, showFigure } from "../blocks/index.ts";
import { passiveSign } from "../cells/attributeSigns.ts";
import { showGuard } from "./guard.ts";

/** The dialog is as high as its slots ask for. */
const HEAD = 610;
const SLOT = 114;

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
    this.ground.picture = "ui/slot";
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

  updateInfo(index: number, current: number, next: number, isLocked: boolean, isCompared = false) {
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
    UITool.SetButton(this.confirmNode, "", () => this.updateInfo(this.followerId));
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
    const { passives = [], locks = [] } = CData.playerInfo.followers[followerId] ?? {};
    const { passive_max_num, quality } = StaticFollowerProxy.getDataById(followerId);
    const isCompared = lastIds.length > 0;
    showFigure(this.light, `light/shine${Math.max(5, quality)}`);
    showGuard(this.figure, followerId);
    this.node.at("bg").layout({ height: HEAD + SLOT * passive_max_num });
    this.cells.forEach((cell, i) => {
      cell.node.active = i < passive_max_num;
      const [isLocked, passive = 0] = [locks[i] === 1, passives[i]];
      const next = isCompared && !isLocked ? passive : 0;
      cell.updateInfo(i + 1, (isCompared ? lastIds[i] : passive) ?? 0, next, isLocked, isCompared);
    });
    this.washNode.active = !isCompared;
    this.confirmNode.active = isCompared;
    this.updateCost();
  }

  updateCost() {
    const { locks = [] } = CData.playerInfo.followers[this.followerId] ?? {};
    const { passive_max_num, passive_dust } = StaticFollowerProxy.getDataById(this.followerId);
    const locked = locks.slice(0, passive_max_num).filter(lock => lock === 1).length;
    const [held, price] = [itemCount(CData.playerInfo, Prop.DUST), passive_dust * (1 + locked)];
    const canPay = this.cost.show(held, price);
    promise(this.washNode, "go", canPay && locked < passive_max_num);
  }
}
