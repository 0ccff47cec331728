import { Component, type EditBox, type Skeleton } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";

/** A code is typed in, and a present comes out. Which codes there are, only the server knows. */
export class GiftCodePanel extends Component {
  nameInput!: EditBox;
  light!: Skeleton;

  override onLoad() {
    showFigure(this.light, "light/shine5");
  }

  sendClick() {
    const { text: cdkey } = this.nameInput;
    if (!cdkey) return;
    ask(Account.method.claimCDKeyReward, { cdkey }, ({ rewards }) => {
      if (rewards.length) shell.showLoopPanel(rewards);
    });
  }
}
