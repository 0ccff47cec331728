import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { attributeSign } from "../../cells/attributeSigns.ts";
import { followerFace } from "../../cells/faces.ts";
import type { FollowerFriendshipRow } from "../../config/followers/st_follower_friendship.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { bondAt, bondBonusText } from "./bonds.ts";
import { showGuard } from "./guard.ts";

export class BondLevel extends Component {
  ground!: Sprite;
  level!: Label;
  sign!: Sprite;
  bonus!: Label;
  condition!: Label;

  updateInfo(bond: FollowerFriendshipRow, level: number, isReached: boolean, isCurrent = false) {
    this.level.text = `Lv.${level}`;
    this.sign.picture = attributeSign(bond.property_type);
    this.bonus.text = bondBonusText(bond, level);
    this.condition.text = `${Text_ch.Target_Text}${level}${Text_ch.Star_Text}`;
    if (!isCurrent) this.ground.picture = isReached ? "ui/row" : "ui/sunk";
  }
}

/** One bond's members on the wall, and what each of its levels gives. */
export class FollowerFriendshipDescPanel extends Component {
  title!: Label;
  figures: Skeleton[] = [];
  cells: Cell[] = [];
  list!: ScrollView;
  now!: Node;
  current!: BondLevel;
  lower!: Node;
  upper!: Node;

  updateInfo(index: number) {
    const { row, members, level } = bondAt(index);
    this.title.text = row.name;
    members.forEach((id, i) => {
      const isOwned = !!CData.playerInfo.followers[id];
      showGuard(this.figures[i], id, isOwned);
      this.cells[i].drawMember(followerFace(id), !isOwned);
    });
    this.now.active = level > 0;
    this.lower.active = level > 1;
    this.upper.active = level < TOP_STAR;
    if (level) this.current.updateInfo(row, level, true, true);
    const fill = (block: Node, first: number, count: number) =>
      UITool.RefreshScrollView(
        block,
        (cell, i) => cell.get(BondLevel).updateInfo(row, first + i, first <= level),
        count,
      );
    fill(this.lower, 1, Math.max(0, level - 1));
    fill(this.upper, level + 1, TOP_STAR - level);
    if (this.upper.active) this.list.reveal(this.upper.children[1]);
  }
}
