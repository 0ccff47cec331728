import { Component } from "#engine";

/** For whom the game is made, and what minors may do in it. */
export class NoticeTeenagerPanel extends Component {
  override onLoad() {
    this.node.at("bg/btn/Button_confirm").onTap(this.closePanel, this);
  }

  closePanel() {
    this.node.active = false;
  }
}
