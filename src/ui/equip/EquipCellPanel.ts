import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { type Cell, type CostTag, hasRisen, pop, type RaiseTag, showFigure } from "../../blocks/index.ts";
import { equipFace, type Piece } from "../../cells/faces.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { equipmentLines, gradeRow } from "../../state/rules/equipment.ts";
import { equipmentLadder, payableLevel } from "../../state/rules/growth.ts";
import { raise, reset, takeOff, wear } from "./equipment.ts";
import { EquipQuaityDesc } from "./QualityLine.tsx";

/** One piece of equipment: what it is and does, and what can be done with it when the player owns it. */
export class EquipCellPanel extends Component {
  light!: Skeleton;
  icon!: Cell;
  /** Under the name, in the colour of its quality. */
  plate!: Sprite;
  nameLab!: Label;
  descLab!: Label;
  levelLab!: Label;
  attrName!: Label;
  nowLab!: Label;
  nextLab!: Label;
  /** The value at the next level, and the arrow to it. */
  nextNodes: Node[] = [];
  lines!: ScrollView;
  cost!: CostTag;
  ways!: RaiseTag;
  /** Where the buttons are. */
  foot!: Node;
  resetNode!: Node;
  wearLab!: Label;
  equip!: Piece;

  override onLoad() {
    FEvent.inst.on(GameEvent.EQUIP_UPDATE, this.follow, this);
  }

  /** The player's own piece, or one that is only promised: that has no id. */
  setEquip(piece: Piece) {
    this.equip = piece;
    this.updateInfo();
  }

  /** Shows what has become of the player's piece; closes when it was merged into another one. */
  private follow() {
    const { equipId } = this.equip;
    if (!equipId) return;
    const piece = CData.playerInfo.equips[equipId];
    if (piece) this.setEquip(piece);
    else this.node.destroy();
  }

  updateInfo() {
    const { equipId, configId, grade, level, isTake } = this.equip;
    const { equip_name, equip_desc, max_grade } = StaticEquipProxy.getEquipById(configId);
    const { max_level, property_type, quality } = gradeRow(configId, grade)!;
    this.icon.draw({ ...equipFace(this.equip, 1), worn: isTake ? "装备中" : "" });
    this.plate.picture = `equip/bottom_weapon_lv${quality}`;
    showFigure(this.light, `light/${quality < 5 ? "reward" : `shine${quality}`}`);
    this.nameLab.text = equip_name;
    this.descLab.text = equip_desc;
    this.levelLab.text = `${level}/${max_level}`;
    this.attrName.text = StaticHeroPropertyProxy.getPropertyById(property_type).name;
    this.nowLab.text = String(EquipHelper.calEquipAttr(configId, grade, level));
    this.nextLab.text = String(EquipHelper.calEquipAttr(configId, grade, level + 1));
    if (hasRisen(this, level, equipId)) for (const { node } of [this.levelLab, this.nowLab]) pop(node);
    this.showLines();

    const isOwn = !!equipId;
    const canLevel = isOwn && level < max_level;
    this.ways.show(canLevel, showCost(this.cost, this.ladder, level, grade < max_grade));
    for (const node of this.nextNodes) node.active = canLevel;
    this.foot.active = this.resetNode.active = isOwn;
    this.wearLab.text = isTake ? Text_ch.Equip_Wear.takeout : Text_ch.Equip_Wear.wear;
  }

  /** By quality, so that the red steps stand before the last one. */
  private showLines() {
    const lines = equipmentLines(this.equip).sort((a, b) => a.quality - b.quality);
    UITool.RefreshScrollView(
      this.lines.content,
      (cell, i) => {
        const { isOpen, text, quality, redStep } = lines[i];
        cell.get(EquipQuaityDesc).updateInfo(!isOpen, text, quality, redStep);
      },
      lines.length,
    );
  }

  private get ladder() {
    return equipmentLadder(this.equip.configId, this.equip.grade);
  }

  // ---- What can be done with it

  lvUpClick() {
    this.raise(false);
  }

  lvupMaxClick() {
    if (this.equip.level >= this.ladder.top) return shell.showMsgLabel("该装备已达到最大强化等级");
    this.raise(true);
  }

  private raise(isAll: boolean) {
    const { equipId = 0, level: from } = this.equip;
    const level = payableLevel(CData.playerInfo, this.ladder, from, isAll);
    if (level === from) return shell.showMsgLabel("不能升级");
    raise([{ equipId, level }]);
  }

  mergeClick() {
    const { equipId = 0, level } = this.equip;
    if (level === 1) return shell.showMsgLabel("1级装备没法重置");
    reset([equipId]);
  }

  equipClick() {
    const { equipId = 0, isTake } = this.equip;
    const close = () => this.node.destroy();
    if (isTake) takeOff(equipId, close);
    else wear([equipId], close);
  }
}
