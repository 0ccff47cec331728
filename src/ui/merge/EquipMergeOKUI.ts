import { Component, type Label, type Skeleton } from "#engine";
import { type Cell, showFigure } from "../../blocks/index.ts";
import { equipFace } from "../../cells/faces.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { equipmentLines, gradeRow } from "../../state/rules/equipment.ts";
import type { EquipQuaityDesc } from "../equip/QualityLine.tsx";
import type { Growth } from "./Growth.ts";

/** A piece has risen by a grade: it shines, and tells what it has won. */
export class EquipMergeOKUI extends Component {
  light!: Skeleton;
  icon!: Cell;
  nameLab!: Label;
  limit!: Growth;
  gain!: Growth;
  quality!: EquipQuaityDesc;

  updateInfo(equipId: number) {
    AudioManager.inst.playOneShot("sound/merge_success");
    const piece = CData.playerInfo.equips[equipId];
    const { configId, grade, level } = piece;
    const [before, now] = [gradeRow(configId, grade - 1), gradeRow(configId, grade)!];
    showFigure(this.light, `light/shine${Math.max(5, now.quality)}`);
    this.icon.draw(equipFace(piece));
    this.nameLab.text = StaticEquipProxy.getEquipById(configId).equip_name;
    this.nameLab.color = EquipHelper.EquipColorRGB[now.quality - 1];
    this.limit.show("强化等级", before?.max_level ?? 0, now.max_level);
    this.gain.show(
      StaticHeroPropertyProxy.getPropertyById(now.property_type).name,
      EquipHelper.calEquipAttr(configId, grade - 1, level),
      EquipHelper.calEquipAttr(configId, grade, level),
    );
    const won = equipmentLines(piece).find(line => line.quality === now.quality && !line.redStep);
    this.quality.node.active = before?.quality !== now.quality && won !== undefined;
    if (won) this.quality.updateInfo(false, won.text, won.quality);
  }
}
