import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { type Cell, showFigure } from "../../blocks/index.ts";
import { artifactFace } from "../../cells/faces.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { effectsInForce } from "./effects.ts";

/** A worn artifact and what it does at its level. */
export class ArtifactTipCell extends Component {
  icon!: Cell;
  nameLab!: Label;
  lines: Node[] = [];
  descLabs: Label[] = [];

  updateInfo(index: number) {
    const id = CData.useArtifacts[index];
    const texts = effectsInForce(id, CData.playerInfo.artifacts[id].level, this.lines.length);
    this.icon.draw(artifactFace(id));
    this.nameLab.text = StaticArtifactProxy.getArtifactById(id).name;
    this.lines.forEach((line, i) => {
      line.active = i < texts.length;
      this.descLabs[i].text = texts[i] ?? "";
    });
  }
}

/** All worn artifacts in their treasury, and their effects. */
export class ArtifactTipPanel extends Component {
  places: Node[] = [];
  lights: Skeleton[] = [];
  pictures: Sprite[] = [];
  list!: ScrollView;

  override onLoad() {
    const worn = [0, 1, 2, 3].filter(grid => CData.useArtifacts[grid] > 0);
    this.places.forEach((place, grid) => {
      place.active = worn.includes(grid);
      if (!place.active) return;
      const id = CData.useArtifacts[grid];
      const quality = Math.max(5, StaticArtifactProxy.getArtifactById(id).quality);
      this.pictures[grid].picture = `treasure_big/${id}`;
      showFigure(this.lights[grid], `light/shine${quality}`);
    });
    const show = (cell: Node, i: number) => cell.get(ArtifactTipCell).updateInfo(worn[i]);
    UITool.RefreshScrollView(this.list.content, show, worn.length);
  }
}
