import { Component, type Label, type Node, type Skeleton } from "#engine";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import type { Cell } from "../blocks/index.ts";
import { short } from "../blocks/index.ts";
import { followerFace } from "../cells/faces.ts";
import { openTop } from "../shell/dialog.ts";
import { showGuard } from "./guard.ts";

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

  updateInfo() {
    let [attack, health] = [0, 0];
    CData.useFollowers.forEach((id, i) => {
      const cell = this.cells[i]!;
      const figure = this.figures[i]!;
      cell.node.active = figure.node.active = id > 0;
      if (!id) return;
      cell.draw(followerFace(id));
      showGuard(figure, id);
      UITool.SetButton(cell.node, "", () => openTop("equipPanel/Mercenary", panel => panel.updateInfo(id)));
      const { atk, hp } = FollowerHelper.getFollowerAttr(id, CData.playerInfo.followers[id]!.level);
      attack += atk;
      health += hp;
    });
    this.attack.text = short(attack);
    this.health.text = short(health);
    this.wearTag.active = FollowerHelper.hasPowerFollower();
    this.upgradeTag.active = CData.useFollowers.some(id => id > 0 && FollowerHelper.isShowLvTag(id));
  }
}
