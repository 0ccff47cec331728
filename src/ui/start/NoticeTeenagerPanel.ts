import { Component } from "#engine";
import { UITool } from "../../core/UITool.ts";

/** For whom the game is made, and what minors may do in it. */
export class NoticeTeenagerPanel extends Component {
  override onLoad() {
    UITool.SetButton(this.node, "bg/btn/Button_confirm", this.closePanel, this);
  }

  closePanel() {
    this.node.active = false;
  }
}
