import { create } from "@bufbuild/protobuf";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { mergeEquipment, resetEquipment } from "../../state/changes/equipment.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { quickMerge } from "../../state/rules/merging.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** The equipment of the player's record has changed: renews what follows from it, and tells all screens. */
export function equipmentChanged() {
  CData.splitEquipData();
  refreshPower();
  FEvent.emit(GameEvent.EQUIP_UPDATE);
}

/** Takes all levels of some pieces back, for what they have cost. */
export function reset(equipId: number[], done?: () => void) {
  ask(Equip.method.recoverEquip, { equipId }, ({ items }) => {
    GameMainManager.instance.showLoopPanel(items);
    resetEquipment(CData.playerInfo, { equipId });
    equipmentChanged();
    done?.();
  });
}

/** Merges all low pieces that can be merged, and shows what has become of them. */
export function mergeAllLow(done?: () => void) {
  const equipUpgrades = quickMerge(CData.playerInfo);
  if (!equipUpgrades.length) return GameMainManager.instance.showMsgLabel(Text_ch.Equip_No_Low_Merge);
  ask(Equip.method.equipUpgradeQuick, { equipUpgrades }, ({ items }) => {
    const risen = equipUpgrades.map(merge => {
      mergeEquipment(CData.playerInfo, merge);
      const { configId, grade } = CData.playerInfo.equips[merge.equipId]!;
      return create(RewardInfoSchema, { rewardType: RewardType.EQUIP, rewardId: configId, rewardNum: grade });
    });
    GameMainManager.instance.showLoopPanel([...items, ...risen]);
    equipmentChanged();
    done?.();
  });
}
