import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { isStageCleared } from "../../state/rules/unlocks.ts";
import type { Offer } from "./offers.ts";

const ROW = 96;

/** The way to one offer. */
export class OfferButton extends Component {
  offer!: Offer;
  icon!: Sprite;
  label!: Label;
  red!: Node;

  updateInfo() {
    const { text, picture, waits } = this.offer;
    const record = CData.playerInfo;
    this.label.text = typeof text === "string" ? text : text(record);
    this.icon.picture = picture?.(record) ?? `entry/${this.node.name}`;
    this.red.active = waits?.(record) ?? false;
  }

  open() {
    const { needs, screen } = this.offer;
    if (needs && !isStageCleared(CData.playerInfo, needs))
      shell.showMsgLabel(StaticUnlockProxy.getUnlockById(needs).func);
    else shell.showTopPanel(screen);
  }
}

/** The offers beside the stage. As many show as there is room for; the others come out on a tray. */
export class StageRBtnPanel extends Component {
  bg!: Node;
  tray!: Sprite;
  buttons: OfferButton[] = [];
  /** Folds and unfolds. */
  switch!: Node;
  arrow!: Node;
  /** Something waits behind an offer that is folded away. */
  red!: Node;
  private isOpen = false;

  override onLoad() {
    FEvent.inst.on("record_change", this.updateInfo, this);
  }
  /** After a battle the tray no longer lies over the stage. */
  override onEnable() {
    this.isOpen = false;
    this.updateInfo();
  }
  override onResize() {
    if (this.loaded) this.arrange();
  }

  fold() {
    this.isOpen = !this.isOpen;
    this.arrange();
  }

  updateInfo() {
    for (const button of this.buttons) button.updateInfo();
    this.arrange();
  }

  private arrange() {
    const { isOpen } = this;
    const room = Math.floor(this.node.height / ROW) - 1;
    const offered = this.buttons.filter(({ offer }) => offer.isShown(CData.playerInfo));
    for (const button of this.buttons)
      button.node.active = (isOpen ? offered : offered.slice(0, room)).includes(button);
    this.switch.active = offered.length > room;
    this.red.active = !isOpen && offered.slice(room).some(({ red }) => red.active);
    this.arrow.scaleX = isOpen ? -1 : 1;
    this.tray.picture = isOpen ? "ui/panel" : null;
    const padding = isOpen ? { left: 30, right: 30, top: 24, bottom: 34 } : 0;
    this.bg.layout({ width: isOpen ? 3 * 92 + 76 : 92, padding });
  }
}
