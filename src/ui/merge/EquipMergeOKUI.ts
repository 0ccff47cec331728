import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { equipmentValue, gradeRow } from "../../state/rules/equipment.ts";
import type { Cell } from "../blocks/index.ts";
import { showFigure } from "../blocks/index.ts";
import { equipFace } from "../cells/faces.ts";
import { EquipQuaityDesc } from "../equip/QualityLine.tsx";

/** A piece has risen by a grade: it shines, and tells what it has won. */
export class EquipMergeOKUI extends Component {
  light!: Skeleton;
  icon!: Cell;
  nameLab!: Label;
  qualityNode!: Node;

  updateInfo(equipId: number) {
    const piece = CData.playerInfo.equips[equipId]!;
    const { configId, grade, level } = piece;
    const row = StaticEquipProxy.getEquipById(configId);
    const [before, now] = [gradeRow(configId, grade - 1), gradeRow(configId, grade)!];
    showFigure(this.light, `light/shine${Math.max(5, now.quality)}`);
    this.icon.draw(equipFace(piece));
    this.nameLab.text = row.equip_name;
    this.nameLab.color = EquipHelper.EquipColorRGB[now.quality - 1]!;
    const write = (path: string, from: number, to: number) => {
      UITool.SetLable(this.node, `bg/${path}/layout/num`, from);
      UITool.SetLable(this.node, `bg/${path}/layout/numadd`, to);
    };
    write("lv", before?.max_level ?? 0, now.max_level);
    write("atk", equipmentValue(configId, grade - 1, level), equipmentValue(configId, grade, level));
    UITool.SetLable(this.node, "bg/atk/text", StaticHeroPropertyProxy.getPropertyById(now.property_type).name);
    const quality = now.quality as 2 | 3 | 4 | 5 | 6 | 7;
    this.qualityNode.active = before?.quality !== now.quality && row[`quality_skill${quality}`] > 0;
    if (this.qualityNode.active)
      this.qualityNode.at("line").get(EquipQuaityDesc).updateInfo(false, row[`quality_skill_desc${quality}`], quality);
  }
}
