import { Component, type EditBox, type Label, type Skeleton } from "#engine";
import { showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { DateManager } from "../../core/DateManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { changeName } from "../../state/changes/player.ts";
import { request } from "../shell/request.ts";

/** A new name for the player. */
export class ChangeNamePanel extends Component {
  hero!: Skeleton;
  nameInput!: EditBox;
  renameLabel!: Label;
  /** The last name that might be read by others. */
  lastInput = "";
  private stopTyping?: () => void;

  override onLoad() {
    const { name, icon } = CData.playerInfo.player;
    this.renameLabel.text = Text_ch.ReName_Text.join(String(constant("rename_time")));
    this.nameInput.text = this.lastInput = name;
    showHero(this.hero, icon || 6001);
    this.stopTyping = (host.bytedance ?? host.wechat)?.onTyped(text => this.typed(text));
  }

  override onDestroy() {
    this.stopTyping?.();
  }

  private typed(text: string) {
    this.nameInput.text = host.wechat ? this.lastInput : text;
    if (host.wechat) this.check(text, () => (this.nameInput.text = this.lastInput = text));
  }

  /** Where the host looks at names, only a fit one goes on. */
  private check(text: string, fit: () => void) {
    if (!host.wechat) return fit();
    host.wechat.checkText(text, isFit => {
      if (isFit) fit();
      else shell.showMsgLabel("敏感词检测未通过");
    });
  }

  sendClick() {
    const { text } = this.nameInput;
    this.check(text, () => this.goChangeName(text, CData.playerInfo.player.name));
  }

  goChangeName(newName: string, oldName: string) {
    const say = (text: string) => shell.showMsgLabel(text);
    const pause = constant("rename_time");
    if (DateManager.instance.getDayDiffTimes(CData.playerInfo.player.renameTime) <= pause)
      return say(Text_ch.ReName_Text.join(String(pause)));
    if (StringUtil.isTooLong(newName)) return say(Text_ch.Name_Length_Tip);
    if (newName === oldName) return;
    // the name itself stands behind the dialog
    request(Account.method.changeName, { newName }, changeName, GameEvent.RENAME, () =>
      shell.showMsgLabel("修改成功", "news"),
    );
  }
}
