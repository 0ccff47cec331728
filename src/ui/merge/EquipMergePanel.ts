import { Component, type Label, type Node, type RecyclingList, type Skeleton, type ToggleGroup } from "#engine";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { equipmentValue, gradeRow } from "../../state/rules/equipment.ts";
import type { Cell } from "../blocks/index.ts";
import { promise, showFigure } from "../blocks/index.ts";
import { equipFace } from "../cells/faces.ts";
import { openTop } from "../shell/dialog.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { Cauldron } from "./Cauldron.ts";

const partOf = ({ configId }: EquipData) => StaticEquipProxy.getEquipById(configId).part;
const bestFirst = (a: EquipData, b: EquipData) =>
  Number(b.isTake) - Number(a.isTake) || b.grade - a.grade || b.level - a.level || a.configId - b.configId;

export class MergeCell extends Component {
  icon!: Cell;

  draw(piece: EquipData, { isGrey = false, isChosen = false, canMerge = false }) {
    this.icon.draw(equipFace(piece), isGrey);
    this.icon.worn.active = piece.isTake;
    this.icon.chosen.active = isChosen;
    this.icon.red.active = canMerge;
  }
}

/** The smithy: a piece and what it costs go into the cauldron, and what comes out floats above it. */
export class EquipMergePanel extends Component {
  light!: Skeleton;
  preview!: Cell;
  limit!: Node;
  gain!: Node;
  places: Node[] = [];
  costs: Cell[] = [];
  cauldron!: Cauldron;
  need!: Label;
  chooseNode!: Node;
  mergeNode!: Node;
  cancelNode!: Node;
  tabs!: ToggleGroup;
  content!: RecyclingList;
  allNode!: Node;
  allTag!: Node;
  selEquip: EquipData | null = null;
  selCost: EquipData[] = [];
  private equipList: EquipData[] = [];

  override onLoad() {
    showFigure(this.light, "light/reward");
    this.tabs.onCheck = () => this.choose(null);
    UITool.SetButton(this.cancelNode, "", () => this.choose(null));
    UITool.SetButton(this.chooseNode, "", () => this.choose(this.equipList.find(piece => this.costOf(piece)) ?? null));
    UITool.SetButton(this.mergeNode, "", () => {
      const { selEquip } = this;
      if (!selEquip) return GameMainManager.instance.showMsgLabel(Text_ch.Equip_No_Select);
      const pieces = this.costs.map(cost => cost.node).filter(node => node.live);
      this.cauldron.swallow(pieces, () => {
        openTop("equipPanel/EquipMergeSuccess", panel => panel.updateInfo(selEquip.equipId));
        this.choose(null);
      });
      for (const piece of pieces) piece.active = false;
    });
    this.choose(null);
  }

  /** The pieces that would raise this one, if there are enough. */
  private costOf(piece: EquipData) {
    const { same_equip = 0, same_party = 0 } = gradeRow(piece.configId, piece.grade) ?? {};
    const fits = (other: EquipData) =>
      other !== piece &&
      !other.isTake &&
      other.grade === piece.grade &&
      (same_equip ? other.configId === piece.configId : partOf(other) === partOf(piece));
    const found = Object.values(CData.playerInfo.equips)
      .filter(fits)
      .slice(0, same_equip + same_party);
    return same_equip + same_party > 0 && found.length === same_equip + same_party ? found : null;
  }

  private choose(target: EquipData | null) {
    this.selEquip = target;
    this.selCost = (target && this.costOf(target)) ?? [];
    this.updateInfo();
  }

  updateInfo() {
    const { selEquip, selCost } = this;
    const part = this.tabs.index;
    const chosen = [selEquip, ...selCost].filter(piece => piece !== null);
    const others = Object.values(CData.playerInfo.equips)
      .filter(piece => !chosen.includes(piece) && (!part || partOf(piece) === part))
      .sort(bestFirst);
    this.equipList = [...chosen, ...others];
    this.allTag.active = EquipHelper.ShowEquipMergeLow();
    this.limit.active = this.gain.active = this.cancelNode.active = !!selEquip;
    this.light.node.active = this.preview.node.active = !!selEquip;
    // the target in the middle; beside a single cost, on its left
    const shown = selCost.length === 1 ? [selEquip, null, selCost[0]] : chosen;
    this.places.forEach((place, i) => {
      const piece = shown[i];
      place.active = !selEquip || !!piece;
      this.costs[i]!.node.active = !!piece;
      if (piece) this.costs[i]!.draw(equipFace(piece));
    });
    this.mergeNode.layout({ pin: { left: 218, right: selEquip ? 100 : 16, bottom: 14 } });
    promise(this.mergeNode, "go", !!selEquip);
    if (selEquip) this.showResult(selEquip);
    else this.need.text = Text_ch.No_Select_Equip_Tip;
    this.content.show(this.equipList.length, (cell, i) => {
      const piece = this.equipList[i]!;
      cell.get(MergeCell).draw(piece, {
        isGrey: !!selEquip && !chosen.includes(piece),
        isChosen: chosen.includes(piece),
        canMerge: !selEquip && EquipHelper.isCanGrade(piece.configId, piece.equipId, piece.grade),
      });
      UITool.SetButton(cell, "EquipIcon", () => {
        if (!this.selEquip) this.choose(piece);
      });
    });
  }

  private showResult({ configId, grade, level }: EquipData) {
    const [now, next] = [gradeRow(configId, grade)!, gradeRow(configId, grade + 1)];
    this.preview.draw(equipFace({ configId, grade: grade + 1, level: 1, isTake: false }));
    const write = (node: Node, before: number, after: number) => {
      UITool.SetLable(node, "before", before);
      UITool.SetLable(node, "after", after);
    };
    write(this.limit, now.max_level, next?.max_level ?? now.max_level);
    write(this.gain, equipmentValue(configId, grade, level), equipmentValue(configId, grade + 1, level));
    UITool.SetLable(this.gain, "text", StaticHeroPropertyProxy.getPropertyById(now.property_type).name);
    const { equip_name, part } = StaticEquipProxy.getEquipById(configId);
    const colour = EquipHelper.EquipColorRGB[now.quality - 1];
    const named = (name: string) => `<color=${colour}>${name}${now.star ? now.star + Text_ch.Star_Text : ""}</color>`;
    const own = now.same_equip ? `${named(equip_name)}x${now.same_equip}` : "";
    const any = now.same_party
      ? `${Text_ch.Arbitrarily_Text}${named(Text_ch.Equip_Type[part - 1]!)}x${now.same_party}`
      : "";
    this.need.text = `${Text_ch.Need_Text}：${own}${any}`;
  }
}
