import { Component, type Label, type Sprite } from "#engine";
import { StaticHelpProxy } from "../../config/accessors/StaticHelpProxy.ts";

/** What each set of rules is about, by its id. */
const banners = [1, 2, 3, 4, 5, 6].map(slot => `raid/slot_${slot}`).concat("banner/pets", "banner/fund5");

/** The rules of a mode. */
export class HelpPanel extends Component {
  banner!: Sprite;
  text!: Label;

  updateInfo(helpId: number) {
    this.banner.picture = banners[helpId - 1] ?? null;
    this.banner.node.active = helpId <= banners.length;
    this.text.text = StaticHelpProxy.getDataById(helpId)?.text ?? "";
  }
}
