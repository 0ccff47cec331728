import { Component, type Label, type ScrollView, type Skeleton, type Sprite } from "#engine";
import {
  type Cell,
  type CostTag,
  type RaiseTag,
  type RisingTag,
  showFigure,
  type WorthTag,
} from "../../blocks/index.ts";
import { artifactFace } from "../../cells/faces.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Artifact } from "../../proto/gen/pro_artifact_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelArtifact, useArtifact } from "../../state/changes/artifacts.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { freeGrid } from "../../state/rules/artifacts.ts";
import { artifactLadder, payableLevel } from "../../state/rules/growth.ts";
import { request } from "../shell/request.ts";
import { artifactsChanged } from "./artifactsChanged.ts";
import { showArtifactEffects } from "./effects.ts";

/** One artifact over its pedestal: its next level, what that costs, and what its levels bring. */
export class ArtifactLvupPanel extends Component {
  light!: Skeleton;
  picture!: Sprite;
  cell!: Cell;
  nameLab!: Label;
  level!: RisingTag;
  worth!: WorthTag;
  ladder!: ScrollView;
  cost!: CostTag;
  wearLabel!: Label;
  ways!: RaiseTag;
  id = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.ARTIFACT_REFRESH, this.updateInfo, this);
  }

  initPanel(configId: number) {
    this.id = configId;
    this.updateInfo();
  }

  updateInfo() {
    const { id } = this;
    const record = CData.playerInfo.artifacts[id];
    const { level, grid } = record;
    const { name, quality } = StaticArtifactProxy.getArtifactById(id);
    const steps = artifactLadder(id);
    const canRise = level < steps.top;
    this.picture.picture = `treasure_big/${id}`;
    showFigure(this.light, `light/shine${Math.max(5, quality)}`);
    this.cell.draw({ ...artifactFace(id, record), level: 0 });
    this.cell.worn.active = grid > 0;
    this.nameLab.text = name;
    const at = (level: number) => EquipHelper.calArtifactAttr(id, level);
    this.worth.show(at(level), canRise ? at(level + 1) : undefined);
    if (this.level.show(level, canRise)) this.worth.celebrate();
    this.wearLabel.text = grid ? "卸下" : "穿戴";
    this.ways.show(canRise, showCost(this.cost, steps, level));
    showArtifactEffects(this.ladder, id, level);
  }

  // ---- What can be done with it

  wearClick() {
    const { id: configId } = this;
    const { grid: worn } = CData.playerInfo.artifacts[configId];
    const grid = worn ? 0 : freeGrid(CData.playerInfo, GameConfig.isDev);
    if (!worn && !grid) return shell.showMsgLabel("已达穿戴上限");
    request(Artifact.method.useArtifact, { configId, grid }, useArtifact, artifactsChanged);
  }

  lvUpClick() {
    this.raise(false);
  }
  lvUpAllClick() {
    this.raise(true);
  }

  private raise(isAll: boolean) {
    const { id: configId } = this;
    const { level: from } = CData.playerInfo.artifacts[configId];
    const level = payableLevel(CData.playerInfo, artifactLadder(configId), from, isAll);
    if (level === from) return shell.showMsgLabel(Text_ch.Item_Lack);
    request(Artifact.method.upgradeArtifact, { configId, level }, levelArtifact, artifactsChanged);
  }
}
