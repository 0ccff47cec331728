import { Component } from "#engine";

/** For whom the game is made, and what minors may do in it. */
export class NoticeTeenagerPanel extends Component {
  closePanel() {
    this.node.active = false;
  }
}
