import { Component, type Label, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { type Cell, showFigure, type WorthTag } from "../../blocks/index.ts";
import { artifactFace } from "../../cells/faces.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { artifactLadder } from "../../state/rules/growth.ts";
import { showArtifactEffects } from "./effects.ts";

/** Any artifact as it would be at a level, owned or not. */
export class ArtifactPreviewPanel extends Component {
  title!: Label;
  light!: Skeleton;
  picture!: Sprite;
  cell!: Cell;
  nowLvLab!: Label;
  worth!: WorthTag;
  ladder!: ScrollView;
  id = 0;
  maxLv = 0;

  /** Without a level it is shown at its highest. */
  initPanel(configId: number, level = 0) {
    this.id = configId;
    this.maxLv = level || artifactLadder(configId).top;
    this.updateInfo();
  }

  updateInfo() {
    const { id, maxLv } = this;
    const { name, quality } = StaticArtifactProxy.getArtifactById(id);
    this.title.text = name;
    this.picture.picture = `treasure_big/${id}`;
    showFigure(this.light, `light/shine${Math.max(5, quality)}`);
    this.cell.draw({ ...artifactFace(id, { level: maxLv }) });
    this.nowLvLab.text = String(maxLv);
    this.worth.show(EquipHelper.calArtifactAttr(id, maxLv));
    showArtifactEffects(this.ladder, id, maxLv);
  }
}
