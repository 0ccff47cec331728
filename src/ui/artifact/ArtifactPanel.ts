import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { promise, showFigure } from "../../blocks/index.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { gridFeatures } from "../../state/rules/artifacts.ts";

/** How high it floats above the middle of its place. */
export const FLOAT = 50;

/** An artifact that floats over its pedestal. */
export class Pedestal extends Component {
  shine!: Node;
  light!: Skeleton;
  float!: Node;
  icon!: Sprite;
  plate!: Node;
  empty!: Node;
  lv!: Label;

  draw(id: number, isLocked: boolean) {
    this.empty.active = !id && !isLocked;
    this.float.active = this.shine.active = this.plate.active = id > 0;
    if (!id) return;
    this.icon.picture = `treasure_big/${id}`;
    this.lv.text = `Lv.${CData.playerInfo.artifacts[id].level}`;
    const quality = Math.max(5, StaticArtifactProxy.getArtifactById(id).quality);
    showFigure(this.light, `light/shine${quality}`);
  }

  /** On taller screens it is larger, and floats higher. */
  grow(by: number) {
    this.float.scale = by;
    this.float.y = this.shine.y = FLOAT + 200 * (by - 1);
  }
}

/** The four worn artifacts in their treasury. */
export class ArtifactPanel extends Component {
  cells: Pedestal[] = [];
  locks: Node[] = [];
  lockLabs: Label[] = [];
  tagNodes: Node[] = [];
  descNode!: Node;
  /** How many there are, of how many. */
  owned!: Label;

  override onResize(_width: number, height: number) {
    for (const cell of this.cells) cell.grow(Math.min(1.1, Math.max(1, height / 1084)));
  }

  updateInfo() {
    const owned = Object.keys(CData.playerInfo.artifacts).length;
    this.owned.text = `${owned}/${Object.keys(StaticArtifactProxy.getArtifacts()).length}`;
    promise(this.descNode, "plain", CData.useArtifacts.some(Boolean));
    this.cells.forEach((cell, i) => {
      const feature = gridFeatures[i];
      const isLocked = !!feature && !ModuleUnLockHelper.isUnLock(feature);
      const id = CData.useArtifacts[i];
      cell.draw(id, isLocked);
      this.locks[i].active = isLocked;
      this.tagNodes[i].active = !id && !isLocked && owned > i;
      if (isLocked) {
        const stage = StaticUnlockProxy.getUnlockById(feature).main_chapter % 1000;
        this.lockLabs[i].text = `成功挑战\n${stage}关`;
      }
      cell.node.onTap(() => {
        if (id) shell.showTopPanel("equipPanel/TreasureLvup", panel => panel.initPanel(id));
      });
    });
  }

  /** What the worn ones do. */
  showEffects() {
    if (CData.useArtifacts.some(Boolean)) shell.showTopPanel("equipPanel/TreatureTips");
  }
}
