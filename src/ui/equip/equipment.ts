import { create } from "@bufbuild/protobuf";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import {
  levelEquipment,
  mergeEquipment,
  resetEquipment,
  takeOffEquipment,
  wearEquipment,
} from "../../state/changes/equipment.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { wornEquipment } from "../../state/rules/equipment.ts";
import { quickMerge } from "../../state/rules/merging.ts";
import { request } from "../shell/request.ts";

// What players do with their equipment: each order asks the server, then changes the record and tells all screens.

/** The equipment of the player's record has changed: renews what follows from it, and tells all screens. */
export function equipmentChanged() {
  CData.splitEquipData();
  refreshPower();
  FEvent.emit(GameEvent.EQUIP_UPDATE);
}

/** Puts pieces on. `done` gets those that had to give way. */
export function wear(equipIds: number[], done?: (replaced: EquipData[]) => void) {
  ask(Equip.method.putonEquip, { equipIds }, () => {
    const before = Object.values(wornEquipment(CData.playerInfo));
    wearEquipment(CData.playerInfo, { equipIds });
    equipmentChanged();
    done?.(before.filter(piece => !piece.isTake));
  });
}

export function takeOff(equipId: number, done = () => {}) {
  request(Equip.method.takeoffEquip, { equipId }, takeOffEquipment, equipmentChanged, done);
}

export function raise(equipLevels: { equipId: number; level: number }[]) {
  request(Equip.method.equipLevelUp, { equipLevels }, levelEquipment, equipmentChanged);
}

/** Takes all levels of some pieces back, for what they have cost. */
export function reset(equipId: number[]) {
  ask(Equip.method.recoverEquip, { equipId }, ({ items }) => {
    resetEquipment(CData.playerInfo, { equipId });
    equipmentChanged();
    shell.showLoopPanel(items);
  });
}

/** Merges all low pieces that can be merged, and shows what has become of them. */
export function mergeAllLow(done = () => {}) {
  const equipUpgrades = quickMerge(CData.playerInfo);
  if (!equipUpgrades.length) return shell.showMsgLabel(Text_ch.Equip_No_Low_Merge);
  ask(Equip.method.equipUpgradeQuick, { equipUpgrades }, ({ items }) => {
    const risen = equipUpgrades.map(merge => {
      mergeEquipment(CData.playerInfo, merge);
      const { configId, grade } = CData.playerInfo.equips[merge.equipId];
      return create(RewardInfoSchema, { rewardType: RewardType.EQUIP, rewardId: configId, rewardNum: grade });
    });
    equipmentChanged();
    done();
    shell.showLoopPanel([...items, ...risen]);
  });
}
