import { Component, type Label, type Node, type Skeleton } from "#engine";
import { type Cell, promise, short } from "../../blocks/index.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { betterFollowers, payableFollowerLevels } from "../../state/rules/followers.ts";
import { updateFollowerInfo } from "./followerCell.ts";
import { showGuard } from "./guard.ts";
import { placeFollowers, raiseFollowers } from "./orders.ts";

/** Archer and wizard on the wall, on either side of their hero. */
export class FollowerPanel extends Component {
  figures: Skeleton[] = [];
  cells: Cell[] = [];
  attack!: Label;
  health!: Label;
  wearNode!: Node;
  wearTag!: Node;
  upgradeNode!: Node;
  upgradeTag!: Node;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.updateInfo, this);
  }

  updateInfo() {
    let [attack, health] = [0, 0];
    CData.useFollowers.forEach((id, i) => {
      const cell = this.cells[i];
      const figure = this.figures[i];
      cell.node.active = figure.node.active = id > 0;
      if (!id) return;
      updateFollowerInfo(cell, id);
      showGuard(figure, id);
      const { atk, hp } = FollowerHelper.getFollowerAttr(id, CData.playerInfo.followers[id].level);
      attack += atk;
      health += hp;
    });
    this.attack.text = short(attack);
    this.health.text = short(health);
    this.wearTag.active = FollowerHelper.hasPowerFollower();
    this.upgradeTag.active = CData.useFollowers.some(id => id > 0 && FollowerHelper.isShowLvTag(id));
    promise(this.wearNode, "go", this.wearTag.active);
    promise(this.upgradeNode, "quiet", this.upgradeTag.active);
  }

  wearClick() {
    const pos = betterFollowers(CData.playerInfo);
    if (pos.length) placeFollowers(pos);
    else shell.showMsgLabel("没有可以上阵的佣兵");
  }

  upgradeClick() {
    const levels = payableFollowerLevels(CData.playerInfo);
    if (levels.length) raiseFollowers(levels);
    else shell.showMsgLabel("没有可以升级的佣兵");
  }
}
