import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { artifactLadder } from "../../state/rules/growth.ts";
import { type Cell, type CostTag, promise, showFigure, showNextStep } from "../blocks/index.ts";
import { artifactFace } from "../cells/faces.ts";
import { showCost } from "../cells/showCost.ts";
import { showArtifactEffects } from "./effects.ts";

/** One artifact over its pedestal: its next level, what that costs, and what its levels bring. */
export class ArtifactLvupPanel extends Component {
  light!: Skeleton;
  float!: Node;
  picture!: Sprite;
  cell!: Cell;
  nameLab!: Label;
  nowLvLab!: Label;
  nextLv!: Label;
  nextNodes: Node[] = [];
  atkLab!: Label;
  atkNextLab!: Label;
  hpLab!: Label;
  hpNextLab!: Label;
  ladder!: ScrollView;
  cost!: CostTag;
  wearNode!: Node;
  lvupNode!: Node;
  lvupAllNode!: Node;
  id = 0;
  private time = 0;

  override onUpdate(dt: number) {
    this.time += dt;
    this.float.y = 30 + 7 * Math.sin(this.time * 1.8);
  }

  initPanel(configId: number) {
    this.id = configId;
    this.updateInfo();
  }

  updateInfo() {
    const { id } = this;
    const record = CData.playerInfo.artifacts[id]!;
    const { level, grid } = record;
    const { name, quality } = StaticArtifactProxy.getArtifactById(id);
    const steps = artifactLadder(id);
    const canRise = level < steps.top;
    this.picture.picture = `treasure_big/${id}`;
    showFigure(this.light, `light/shine${Math.max(5, quality)}`);
    this.cell.draw({ ...artifactFace(id, record), level: 0 });
    this.cell.worn.active = grid > 0;
    this.nameLab.text = name;
    this.nowLvLab.text = `Lv.${level}`;
    this.nextLv.text = `Lv.${level + 1}`;
    const [now, next] = [EquipHelper.calArtifactAttr(id, level), EquipHelper.calArtifactAttr(id, level + 1)];
    this.atkLab.text = String(now.atk);
    this.atkNextLab.text = String(next.atk);
    this.hpLab.text = String(now.hp);
    this.hpNextLab.text = String(next.hp);
    for (const node of [...this.nextNodes, this.lvupNode, this.lvupAllNode]) node.active = canRise;
    UITool.SetLable(this.wearNode, "label", grid ? "卸下" : "穿戴");
    const canPay = showCost(this.cost, steps, level);
    promise(this.lvupNode, "go", canPay);
    promise(this.lvupAllNode, "plain", canPay);
    this.showLadder(level);
  }

  private showLadder(level: number) {
    const rows = showArtifactEffects(this.ladder, this.id, level);
    showNextStep(this.ladder, rows.filter(row => level >= row.level).length);
  }
}
