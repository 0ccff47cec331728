import { Component, type Label, type RecyclingList } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { itemCount } from "../../state/rules/items.ts";
import type { Cell } from "../blocks/index.ts";
import { artifactFace } from "../cells/faces.ts";

export class ArtifactCell extends Component {
  icon!: Cell;
  nameLab!: Label;

  updateInfo(id: number) {
    this.icon.draw(artifactFace(id));
    this.icon.worn.active = !!CData.playerInfo.artifacts[id]?.grid;
    this.icon.red.active = EquipHelper.isCanArtifactLvUp(id);
    this.nameLab.text = StaticArtifactProxy.getArtifactById(id).name;
  }
}

/** Worn artifacts, then the other owned ones, then those whose chips are being collected. */
export class ArtifactBagPanel extends Component {
  content!: RecyclingList;

  updateInfo() {
    const { artifacts } = CData.playerInfo;
    const chips = (id: number) => itemCount(CData.playerInfo, id, RewardType.ARTIFACT_CHIP);
    const rank = (id: number) => {
      const { quality } = StaticArtifactProxy.getArtifactById(id);
      const owned = artifacts[id];
      if (!owned) return chips(id);
      return owned.grid ? 1e6 - owned.grid : 1e5 + 1000 * quality + owned.level;
    };
    const listed = Object.keys(StaticArtifactProxy.getArtifacts())
      .map(Number)
      .filter(id => artifacts[id] || chips(id))
      .sort((a, b) => rank(b) - rank(a));
    this.content.show(listed.length, (cell, i) => cell.get(ArtifactCell).updateInfo(listed[i]!));
  }
}
