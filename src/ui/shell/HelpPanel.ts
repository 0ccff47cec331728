import { Component, type Label } from "#engine";
import { StaticHelpProxy } from "../../config/accessors/StaticHelpProxy.ts";
import { UITool } from "../../core/UITool.ts";

/** The rules of a mode. */
export class HelpPanel extends Component {
  text!: Label;

  override onLoad() {
    const close = () => this.node.destroy();
    UITool.SetButton(this.node, "", close);
    UITool.SetButton(this.node, "bg/btn_back", close);
  }

  updateInfo(helpId: number) {
    this.text.text = StaticHelpProxy.getDataById(helpId)?.text ?? "";
  }
}
