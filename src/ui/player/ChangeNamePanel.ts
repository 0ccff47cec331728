import { Component, type EditBox, type Label, type Node, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { showHero } from "../cells/figures.ts";

/** A new name for the player. */
export class ChangeNamePanel extends Component {
  hero!: Skeleton;
  nameInput!: EditBox;
  renameLabel!: Label;
  sendNode!: Node;
  lastInput = "";

  override onLoad() {
    const { name = "", icon = 0 } = CData.playerInfo.player ?? {};
    this.renameLabel.text = Text_ch.ReName_Text.join(StaticConstDataProxy.getValueByKey("rename_time"));
    this.nameInput.text = this.lastInput = name;
    showHero(this.hero, icon || 6001);
  }
}
