import { Component, type Node } from "#engine";
import { host } from "../../core/host.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelEquipment, wearEquipment } from "../../state/changes/equipment.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { betterEquipment, levelsInReach, wornEquipment } from "../../state/rules/equipment.ts";
import type { Cell } from "../blocks/index.ts";
import { equipFace } from "../cells/faces.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import { equipmentChanged, reset } from "./equipment.ts";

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
      cell.node.onTap(() => GameMainManager.instance.showEquipLvUp(piece));
    });
    this.equipRedPoint.active = EquipHelper.ShowEquipStrong();
    this.lvUpRedPoint.active = EquipHelper.ShowWearRedPoint();
  }

  /** Puts on the best piece of every part, then offers to reset those that were replaced. */
  wearAll() {
    const better = betterEquipment(CData.playerInfo);
    const equipIds = Object.values(better).map(piece => piece.equipId);
    if (!equipIds.length) return GameMainManager.instance.showMsgLabel(Text_ch.Equip_No_Wear);
    ask(Equip.method.putonEquip, { equipIds }, () => {
      const worn = wornEquipment(CData.playerInfo);
      const replaced = Object.keys(better).flatMap(part => worn[Number(part)] ?? []);
      wearEquipment(CData.playerInfo, { equipIds });
      equipmentChanged();
      const levelled = replaced.filter(piece => piece.level > 1).map(piece => piece.equipId);
      if (levelled.length) GameMainManager.instance.showConfirmPanel(Text_ch.Equip_Recove_Tip, () => reset(levelled));
    });
    host.aggregator?.juheUploadInfo(4);
  }

  /** Raises all worn pieces as far as gold and stones go. */
  raiseAll() {
    const equipLevels = levelsInReach(CData.playerInfo);
    if (!equipLevels.length) return GameMainManager.instance.showMsgLabel(Text_ch.Equip_No_Lvup);
    ask(Equip.method.equipLevelUp, { equipLevels }, () => {
      levelEquipment(CData.playerInfo, { equipLevels });
      equipmentChanged();
    });
  }
}
