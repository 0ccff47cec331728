import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelEquipment, resetEquipment, takeOffEquipment, wearEquipment } from "../../state/changes/equipment.ts";
import { equipmentValue, gradeRow } from "../../state/rules/equipment.ts";
import { equipmentLadder, levelInReach, purse } from "../../state/rules/growth.ts";
import { type Cell, type CostTag, showFigure } from "../blocks/index.ts";
import { equipFace, type Piece } from "../cells/faces.ts";
import { showCost } from "../cells/showCost.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import { EquipQuaityDesc } from "./QualityLine.tsx";

const BEFORE_RED = 11;
const RED = 6;

/** One piece of equipment: what it is and does, and what can be done with it when the player owns it. */
export class EquipCellPanel extends Component {
  light!: Skeleton;
  icon!: Cell;
  /** Under the name, in the colour of its quality. */
  plate!: Sprite;
  nameLab!: Label;
  cost!: CostTag;
  equip!: Piece;
  private bg!: Node;

  override onLoad() {
    this.bg = this.node.at("bg");
    UITool.SetButton(this.node, "back", this.closeClick, this);
    UITool.SetButton(this.bg, "Button_back", this.closeClick, this);
    UITool.SetButton(this.bg, "attr/btn_lvup", () => this.raise(this.equip.level + 1));
    UITool.SetButton(this.bg, "attr/btn_lvupOnetouch", () => this.raise(Number.POSITIVE_INFINITY));
  }

  setEquip(piece: Piece) {
    this.equip = piece;
    this.updateInfo();
  }

  updateInfo() {
    const { bg } = this;
    const { equipId, configId, grade, level, isTake } = this.equip;
    const { equip_name, equip_desc } = StaticEquipProxy.getEquipById(configId);
    const { max_level, property_type, quality } = gradeRow(configId, grade)!;
    const isOwn = !!equipId;
    const canLevel = isOwn && level < max_level;
    for (const path of ["btn_merge", "attr/btn_equip"]) UITool.SetNodeActive(bg, path, isOwn);
    for (const path of ["attr/btn_lvup", "attr/btn_lvupOnetouch", "atk/layout/numadd", "atk/layout/arrow"])
      UITool.SetNodeActive(bg, path, canLevel);
    bg.at("attr").layout({ padding: { bottom: isOwn ? 88 : 0 } });
    bg.at("attr/btn_equip").layout({ width: canLevel ? "32%" : "100%" });
    this.icon.draw(equipFace(this.equip, 1));
    this.icon.worn.active = isTake;
    this.plate.picture = `equip/bottom_weapon_lv${quality}`;
    showFigure(this.light, `light/${quality < 5 ? "reward" : `shine${quality}`}`);
    this.nameLab.text = equip_name;
    UITool.SetLable(bg, "desc/text", equip_desc);
    UITool.SetLable(bg, "lv/layout/num", `${level}/${max_level}`);
    UITool.SetLable(bg, "atk/text", StaticHeroPropertyProxy.getPropertyById(property_type).name);
    UITool.SetLable(bg, "atk/layout/num", equipmentValue(configId, grade, level));
    UITool.SetLable(bg, "atk/layout/numadd", equipmentValue(configId, grade, level + 1));
    UITool.SetLable(bg, "attr/btn_equip/text", isTake ? Text_ch.Equip_Wear.takeout : Text_ch.Equip_Wear.wear);
    this.showLines();
    showCost(this.cost, this.ladder, this.equip.level);
  }

  /** Qualities 2 to 6, the red steps, and quality 7 last. */
  private showLines() {
    const { configId, grade } = this.equip;
    const row = StaticEquipProxy.getEquipById(configId);
    const quality = gradeRow(configId, grade)!.quality;
    const plain = ([2, 3, 4, 5, 6, 7] as const)
      .filter(q => row[`quality_skill${q}`] > 0)
      .map(q => [q > quality, row[`quality_skill_desc${q}`], q] as const);
    const red = ([1, 2, 3] as const)
      .filter(step => row[`quality_skill_red${step}`] > 0)
      .map(step => [grade - BEFORE_RED < step, row[`quality_skill_desc_red${step}`], RED, step] as const);
    const lines = [...plain.filter(([, , q]) => q < 7), ...red, ...plain.filter(([, , q]) => q === 7)];
    UITool.RefreshScrollView(
      this.bg.at("attr/ScrollView/view/content"),
      (line, i) => {
        const [isLocked, text, quality, redIndex] = lines[i]!;
        line.get(EquipQuaityDesc).updateInfo(isLocked, text, quality, redIndex);
      },
      lines.length,
    );
  }

  private get ladder() {
    return equipmentLadder(this.equip.configId, this.equip.grade);
  }

  // ---- What can be done with it

  /** To a level, or as far towards it as gold and stones reach. */
  private raise(wanted: number) {
    const { equipId, level } = this.equip;
    const { ladder } = this;
    const shell = GameMainManager.instance;
    if (level >= ladder.top) return shell.showMsgLabel("该装备已达到最大强化等级");
    const target = Math.min(wanted, levelInReach(ladder, level, purse(CData.playerInfo, ladder)));
    if (target === level) return shell.showMsgLabel("不能升级");
    const asked = { equipLevels: [{ equipId: equipId!, level: target }] };
    ask(Equip.method.equipLevelUp, asked, () => {
      levelEquipment(CData.playerInfo, asked);
      this.levelled(equipId!);
    });
  }

  mergeClick() {
    const { equipId = 0, level } = this.equip;
    if (level === 1) return GameMainManager.instance.showMsgLabel("1级装备没法重置");
    const asked = { equipId: [equipId] };
    ask(Equip.method.recoverEquip, asked, reply => {
      GameMainManager.instance.showLoopPanel(reply.items);
      resetEquipment(CData.playerInfo, asked);
      this.levelled(equipId);
    });
  }

  private levelled(equipId: number) {
    CData.splitEquipData();
    FEvent.emit(GameEvent.EQUIP_UPDATE);
    if (this.isValid) this.setEquip(CData.playerInfo.equips[equipId]!);
  }

  equipClick() {
    const { equipId = 0, isTake } = this.equip;
    const [off, on] = [{ equipId }, { equipIds: [equipId] }];
    if (isTake)
      ask(Equip.method.takeoffEquip, off, () => {
        takeOffEquipment(CData.playerInfo, off);
        this.worn();
      });
    else
      ask(Equip.method.putonEquip, on, () => {
        wearEquipment(CData.playerInfo, on);
        this.worn();
      });
  }

  private worn() {
    CData.splitEquipData();
    FEvent.emit(GameEvent.EQUIP_UPDATE);
    if (this.isValid) this.closeClick();
  }

  private closeClick() {
    this.node.destroy();
  }
}
