import { Component, type Node } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { equipFace } from "../../cells/faces.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { betterEquipment, levelsInReach, wornEquipment } from "../../state/rules/equipment.ts";
import { raise, reset, wear } from "./equipment.ts";

/** The worn pieces, one a part, and what can be done for all of them at once. */
export class EquipWearPanel extends Component {
  wearCells: Cell[] = [];
  equipNode!: Node;
  lvupNode!: Node;
  equipRedPoint!: Node;
  lvUpRedPoint!: Node;

  updateInfo() {
    const worn = wornEquipment(CData.playerInfo);
    this.wearCells.forEach((cell, i) => {
      const piece = worn[i + 1];
      cell.node.active = piece !== undefined;
      if (!piece) return;
      cell.draw(equipFace(piece, 1));
      cell.lvup.active = EquipHelper.isCanLvUp(piece.configId, piece.grade, piece.level);
      cell.node.onTap(() => shell.showEquipLvUp(piece));
    });
    this.equipRedPoint.active = EquipHelper.ShowEquipStrong();
    this.lvUpRedPoint.active = EquipHelper.ShowWearRedPoint();
  }

  /** Puts on the best piece of every part, then offers to reset those that were replaced. */
  wearAll() {
    const better = Object.values(betterEquipment(CData.playerInfo)).map(piece => piece.equipId);
    if (!better.length) return shell.showMsgLabel(Text_ch.Equip_No_Wear);
    wear(better, replaced => {
      const levelled = replaced.filter(piece => piece.level > 1).map(piece => piece.equipId);
      if (levelled.length) shell.showConfirmPanel(Text_ch.Equip_Recove_Tip, () => reset(levelled));
    });
    host.aggregator?.juheUploadInfo(4);
  }

  /** Raises all worn pieces as far as gold and stones go. */
  raiseAll() {
    const levels = levelsInReach(CData.playerInfo);
    if (levels.length) raise(levels);
    else shell.showMsgLabel(Text_ch.Equip_No_Lvup);
  }
}
