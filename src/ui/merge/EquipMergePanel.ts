import { Component, type Label, type Node, type RecyclingList, type Skeleton, type ToggleGroup } from "#engine";
import { type Cell, type Dot, promise, showFigure } from "../../blocks/index.ts";
import { equipFace } from "../../cells/faces.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { mergeEquipment } from "../../state/changes/equipment.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { bestFirst, gradeRow, kindOf } from "../../state/rules/equipment.ts";
import {
  type Costs,
  canRiseInGrade,
  chooseCosts,
  chooseMerge,
  mergeNeeds,
  mergePlan,
  mergeTest,
  type Needs,
  openNeeds,
} from "../../state/rules/merging.ts";
import { equipmentChanged, mergeAllLow } from "../equip/equipment.ts";
import type { Cauldron } from "./Cauldron.ts";
import type { Growth } from "./Growth.ts";

const equipSort = (a: EquipData, b: EquipData) => Number(b.isTake) - Number(a.isTake) || bestFirst(a, b);

/** A piece with its worn mark. */
const faceOf = (piece: EquipData) => ({ ...equipFace(piece), worn: piece.isTake ? "装备中" : "" });

const none = (): Costs => ({ ofKind: [], ofPart: [] });

/** A piece among those to choose from. */
export class EquipCell extends Component {
  icon!: Cell;

  updataInfo(piece: EquipData, { isGrey = false, isChosen = false, canMerge = false } = {}) {
    this.icon.draw(faceOf(piece), isGrey);
    this.icon.chosen.active = isChosen;
    this.icon.red.active = canMerge;
  }
}

/** The smithy: a piece and what it costs go into the cauldron, and what comes out floats above it. */
export class EquipMergePanel extends Component {
  light!: Skeleton;
  preview!: Cell;
  limit!: Growth;
  gain!: Growth;
  /** What shows only with a target. */
  details: Node[] = [];
  /** The target's place, and those of what it costs. */
  places: Node[] = [];
  costs: Cell[] = [];
  cauldron!: Cauldron;
  need!: Label;
  mergeNode!: Node;
  tabs!: ToggleGroup;
  content!: RecyclingList;
  nothing!: Node;
  allTag!: Dot;
  selEquip: EquipData | null = null;
  selCost = none();
  equipList: EquipData[] = [];

  override onLoad() {
    showFigure(this.light, "light/reward");
    this.tabs.onCheck = () => this.canelSelClick();
    FEvent.inst.on(GameEvent.EQUIP_UPDATE, this.piecesChanged, this);
    this.updateInfo();
  }

  // ---- What is chosen

  private choose(target: EquipData | null, costs = none()) {
    const isOther = target !== this.selEquip;
    this.selEquip = target;
    this.selCost = costs;
    this.updateInfo();
    if (isOther) this.content.scroll.position = 1;
  }

  canelSelClick() {
    this.choose(null);
  }

  /** What was chosen may have gone. */
  private piecesChanged() {
    const { equips } = CData.playerInfo;
    const grade = this.selEquip?.grade;
    if (this.chosen.every(piece => piece === equips[piece.equipId] && piece.grade === grade)) this.updateInfo();
    else this.canelSelClick();
  }

  /** All that goes into the cauldron: the target, copies of it, others of its part. */
  private get chosen() {
    return this.selEquip ? [this.selEquip, ...this.selCost.ofKind, ...this.selCost.ofPart] : [];
  }

  /** As what a piece would go into the cauldron, where so much is needed. */
  private roleOf(piece: EquipData, { ofKind, ofPart }: Needs): keyof Needs | null {
    const target = this.selEquip!;
    if (piece.isTake || piece.grade !== target.grade || this.chosen.includes(piece)) return null;
    if (ofKind && piece.configId === target.configId) return "ofKind";
    return ofPart && kindOf(piece).part === kindOf(target).part ? "ofPart" : null;
  }

  private bagEquipClick(piece: EquipData) {
    const { selEquip: target, selCost } = this;
    if (target) {
      const role = this.roleOf(piece, openNeeds(target, selCost));
      if (role) this.choose(target, { ...selCost, [role]: [...selCost[role], piece] });
    } else if (canRiseInGrade(piece)) this.choose(piece);
    else shell.showMsgLabel(Text_ch.Equip_Lv_Max);
  }

  /** Takes a piece out again; with the target all go. */
  private canelCostClick(piece: EquipData) {
    if (piece === this.selEquip) return this.canelSelClick();
    const { ofKind, ofPart } = this.selCost;
    const others = (pieces: EquipData[]) => pieces.filter(other => other !== piece);
    this.choose(this.selEquip, { ofKind: others(ofKind), ofPart: others(ofPart) });
  }

  /** Chooses what the target still lacks, or a target with all that it takes. */
  chooseClick() {
    const { selEquip: target, selCost, equipList } = this;
    if (!target) {
      const found = chooseMerge(equipList);
      return found ? this.choose(found.target, found.costs) : shell.showMsgLabel(Text_ch.Equip_No_Merge);
    }
    const costs = chooseCosts(target, selCost, equipList);
    if (costs) this.choose(target, costs);
    else if (!this.tryAutoMerge(target)) shell.showMsgLabel(Text_ch.Item_Lack);
  }

  /** Offers to make what the target lacks out of lower pieces, if there are enough. */
  private tryAutoMerge(target: EquipData) {
    const plan = mergePlan(target, this.selCost, this.equipList);
    if (plan) shell.showTopPanel("common/ConfirmMerge", panel => panel.refresh(() => this.merge(target, plan), plan));
    return plan !== null;
  }

  // ---- What is merged

  mergeOneClick() {
    const { selEquip: target, selCost } = this;
    if (!target) return shell.showMsgLabel(Text_ch.Equip_No_Select);
    const { ofKind, ofPart } = openNeeds(target, selCost);
    if (ofKind || ofPart) return shell.showMsgLabel(Text_ch.Item_Lack);
    this.merge(target, [...selCost.ofPart, ...selCost.ofKind]);
  }

  private merge({ equipId }: EquipData, costs: readonly EquipData[]) {
    const merge = { equipId, useEquips: costs.map(piece => piece.equipId) };
    ask(Equip.method.equipUpgrade, merge, ({ equipUpgrades: refund }) => {
      mergeEquipment(CData.playerInfo, merge);
      if (this.isValid) this.showMerge(equipId);
      equipmentChanged();
      if (refund.length) shell.inTurn("reward", () => shell.showLoopPanel(refund));
    });
  }

  private showMerge(equipId: number) {
    const pieces = this.costs.map(cost => cost.node).filter(node => node.live);
    this.canelSelClick();
    shell.setMask(true); // until the result is there
    this.cauldron.swallow(pieces, () =>
      shell.showTopPanel("equipPanel/EquipMergeSuccess", panel => panel.updateInfo(equipId)),
    );
  }

  mergeClick() {
    mergeAllLow(() => this.isValid && this.canelSelClick());
  }

  // ---- What is shown

  updateInfo() {
    const { selEquip: target, chosen } = this;
    const part = this.tabs.index;
    this.equipList = Object.values(CData.playerInfo.equips)
      .filter(piece => !part || kindOf(piece).part === part)
      .sort(equipSort);
    if (target) {
      const fitting = this.equipList.filter(piece => this.roleOf(piece, mergeNeeds(target)));
      this.equipList = [...new Set([...chosen, ...fitting, ...this.equipList])];
      this.showCosts(target);
      this.showResult(target);
    }
    for (const node of this.details) node.active = !!target;
    this.createBagEquip();
    this.allTag.show(EquipHelper.ShowEquipMergeLow());
  }

  /** The target in the middle, what it costs at its sides. Copies that are missing stand there in grey. */
  private showCosts(target: EquipData) {
    const { chosen } = this;
    const { ofKind, ofPart } = mergeNeeds(target);
    const places = ofKind + ofPart === 1 ? [0, 2, 1] : [0, 1, 2]; // a single one stands at the right
    places.forEach((place, i) => {
      const piece = chosen[i];
      const cell = this.costs[place];
      this.places[place].active = i <= ofKind + ofPart;
      cell.node.active = !!piece || (i > 0 && i <= ofKind);
      if (cell.node.active) cell.draw(faceOf(piece ?? { ...target, level: 1, isTake: false }), !piece);
      cell.node.onTap(() => piece && this.canelCostClick(piece));
    });
  }

  private showResult(target: EquipData) {
    const { configId, grade, level } = target;
    const [now, next] = [gradeRow(configId, grade)!, gradeRow(configId, grade + 1)!];
    this.preview.draw(equipFace({ ...target, grade: grade + 1, level: 1 }));
    this.limit.show("强化上限", now.max_level, next.max_level);
    this.gain.show(
      StaticHeroPropertyProxy.getPropertyById(next.property_type).name,
      EquipHelper.calEquipAttr(configId, grade, level),
      EquipHelper.calEquipAttr(configId, grade + 1, level),
    );
    const colour = EquipHelper.EquipColorRGB[now.quality - 1];
    const star = now.star ? now.star + Text_ch.Star_Text : "";
    const needed = (name: string, count: number) => `<color=${colour}>${name}${star}</color>x${count}`;
    const { equip_name, part } = kindOf(target);
    const ofKind = now.same_equip ? needed(equip_name, now.same_equip) : "";
    const ofPart = now.same_party
      ? Text_ch.Arbitrarily_Text + needed(Text_ch.Equip_Type[part - 1], now.same_party)
      : "";
    this.need.text = `<outline color=21222c width=2>${Text_ch.Need_Text}：${ofKind}${ofPart}</outline>`;
  }

  private createBagEquip() {
    const { selEquip: target, chosen, equipList } = this;
    const open = target && openNeeds(target, this.selCost);
    const canMerge = mergeTest(CData.playerInfo);
    this.nothing.active = !equipList.length;
    promise(this.mergeNode, "go", !!open && !open.ofKind && !open.ofPart);
    this.content.show(equipList.length, (node, i) => {
      const piece = equipList[i];
      const cell = node.get(EquipCell);
      cell.updataInfo(piece, {
        isGrey: !!open && !this.roleOf(piece, open),
        isChosen: chosen.includes(piece),
        canMerge: !target && canMerge(piece),
      });
      cell.icon.node.onTap(() => this.bagEquipClick(piece));
    });
  }
}
