import { create } from "@bufbuild/protobuf";
import { Component, type Label, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { mergeEquipment } from "../../state/changes/equipment.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { equipmentValue } from "../../state/rules/equipment.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import { EquipItem } from "./EquipItem.ts";
import { quickMerge } from "./quickMerge.ts";

const kindOf = ({ configId }: EquipData) => StaticEquipProxy.getEquipById(configId);
const worthOf = ({ configId, grade, level }: EquipData) => equipmentValue(configId, grade, level);

const bestFirst = (a: EquipData, b: EquipData) =>
  b.grade - a.grade ||
  kindOf(b).s_number - kindOf(a).s_number ||
  b.level - a.level ||
  a.configId - b.configId ||
  a.equipId - b.equipId;

/** The equipment that isn't worn, by its parts; and the merge of all that is plain. */
export class EquipBagPanel extends Component {
  content!: RecyclingList;
  tabs!: ToggleGroup;
  count!: Label;
  mergeNode!: Node;
  mergeAllNode!: Node;
  mergeAllTag!: Node;
  equipList: EquipData[] = [];
  /** The piece of each part that would raise its attribute most. */
  private best: Record<number, EquipData> = {};

  override onLoad() {
    this.tabs.onCheck = () => {
      FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
      this.updateInfo();
      this.content.scroll.position = 1;
    };
    UITool.SetButton(this.mergeNode, "", () => GameMainManager.instance.showTopPanel("equipPanel/EquipMerge"));
    UITool.SetButton(this.mergeAllNode, "", this.mergeAllClick, this);
  }

  updateInfo() {
    const { equips } = CData.playerInfo;
    const part = this.tabs.index;
    const bag = CData.equipCell.map(id => equips[id]!).filter(piece => kindOf(piece));
    this.equipList = bag.filter(piece => !part || kindOf(piece).part === part).sort(bestFirst);
    this.best = {};
    const worn = (part: number) => equips[CData.equiptake[part]!];
    for (const piece of bag) {
      const { part } = kindOf(piece);
      const rival = this.best[part] ?? worn(part);
      if (!rival || worthOf(piece) > worthOf(rival)) this.best[part] = piece;
    }
    this.count.text = String(bag.length);
    this.mergeAllTag.active = EquipHelper.ShowEquipMergeLow();
    this.content.show(this.equipList.length, (cell, i) => {
      const piece = this.equipList[i]!;
      cell.get(EquipItem).updataInfo(piece, this.best[kindOf(piece).part] === piece);
    });
  }

  private mergeAllClick() {
    const equipUpgrades = quickMerge(Object.values(CData.playerInfo.equips));
    if (!equipUpgrades.length) return GameMainManager.instance.showMsgLabel(Text_ch.Equip_No_Low_Merge);
    ask(Equip.method.equipUpgradeQuick, { equipUpgrades }, ({ items }) => {
      for (const upgrade of equipUpgrades) {
        mergeEquipment(CData.playerInfo, upgrade);
        const piece = CData.playerInfo.equips[upgrade.equipId]!;
        items.push(
          create(RewardInfoSchema, { rewardType: RewardType.EQUIP, rewardId: piece.configId, rewardNum: piece.grade }),
        );
      }
      GameMainManager.instance.showLoopPanel(items);
      CData.splitEquipData();
      FEvent.emit(GameEvent.EQUIP_UPDATE);
    });
  }
}
