import { Component, type EditBox, type Label, type Node, storage, type ToggleGroup } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { LAST_ACCOUNT, LoginChain } from "../../net/LoginChain.ts";

/** The login platforms of the form's toggles. All but the first also want a word from the administrator. */
const platforms = [0, 3, 2, 5];

/** The login form, for browsers. Elsewhere the runtime knows who plays, and the form stays hidden. */
export class LoginPanel extends Component {
  platformGroup!: ToggleGroup;
  account!: EditBox;
  magic!: EditBox;
  reason!: Label;
  button!: Node;
  private chain = new LoginChain({
    show: () => this.show(),
    hide: () => {
      this.node.active = false;
    },
    refused: reason => {
      if (this.node.active) this.explain(reason);
      else shell.showMsgLabel(reason);
    },
  });

  override onLoad() {
    this.platformGroup.onCheck = (_, index) => this.singleGroupEvent(index);
    this.button.on("touchStart", this.onLogin, this);
    this.account.onDone = userId => {
      this.explain(""); // no earlier: the field would move away beneath the finger
      storage.set(LAST_ACCOUNT, userId); // the page may begin anew before the login
    };
  }

  /** For every session that opens while nobody is logged in. */
  doLogin() {
    this.chain.doLogin();
  }

  private show() {
    this.node.active = true;
    this.account.text ||= storage.get(LAST_ACCOUNT) ?? "";
    this.account.isOffered = true;
    this.platformGroup.index = 0;
    this.singleGroupEvent(0);
  }

  private singleGroupEvent(index: number) {
    GameConfig.platform = platforms[index] ?? 0;
    this.magic.node.active = GameConfig.platform !== 0;
    this.explain("");
  }

  /** Says in the form why nobody gets in this way. */
  private explain(reason: string) {
    this.reason.text = reason;
    this.reason.node.active = reason !== "";
  }

  private onLogin() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    const userId = this.account.text;
    if (this.chain.isRunning) return;
    if (!userId.trim()) return this.explain("请输入账号");
    if (GameConfig.platform === 0) return this.chain.authVerify({ userId });
    const magic = this.magic.text;
    if (magic) this.chain.authVerify({ userId, magic });
    else shell.showMsgLabel("请输入magic字段");
  }
}
