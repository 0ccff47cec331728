import { Component, type Label, type Node, type RecyclingList } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { artifactFace } from "../../cells/faces.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { collectedArtifacts } from "../../state/rules/artifacts.ts";

/** An artifact in the bag: a tap tells all about it, or makes it of its chips. */
export class ArtifactCell extends Component {
  icon!: Cell;
  nameLab!: Label;
  private id = 0;

  updateInfo(id: number) {
    this.id = id;
    this.icon.draw(artifactFace(id));
    this.icon.worn.active = !!CData.playerInfo.artifacts[id]?.grid;
    this.icon.red.active = EquipHelper.isCanArtifactLvUp(id);
    this.nameLab.text = StaticArtifactProxy.getArtifactById(id).name;
  }

  showDetail() {
    const { id } = this;
    if (CData.playerInfo.artifacts[id]) shell.showTopPanel("equipPanel/TreasureLvup", panel => panel.initPanel(id));
    else if (EquipHelper.isCanArtifactLvUp(id))
      shell.showTopPanel("equipPanel/HeroMerge", panel => panel.updateArtInfo(id));
  }
}

/** The player's artifacts, and those whose chips are being collected. */
export class ArtifactBagPanel extends Component {
  content!: RecyclingList;
  nothing!: Node;

  updateInfo() {
    const listed = collectedArtifacts(CData.playerInfo);
    this.nothing.active = !listed.length;
    this.content.show(listed.length, (cell, i) => cell.get(ArtifactCell).updateInfo(listed[i]));
  }
}
