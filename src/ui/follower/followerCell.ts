import type { Cell } from "../../blocks/index.ts";
import { followerFace } from "../../cells/faces.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";

/** Draws one of the player's followers, with a dot when something can be done for him. A tap tells all about him. */
export function updateFollowerInfo(cell: Cell, id: number) {
  const isUse = CData.playerInfo.followers[id]?.isUse ?? false;
  cell.draw(followerFace(id));
  cell.red.active =
    FollowerHelper.isShowStarTag(id) ||
    (isUse && (FollowerHelper.isShowLvTag(id) || FollowerHelper.isShowEffectTag(id)));
  cell.node.onTap(() => shell.showTopPanel("equipPanel/Mercenary", panel => panel.updateInfo(id)));
}
