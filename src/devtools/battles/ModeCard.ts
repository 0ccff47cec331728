import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import type { Entry, Mode, Ready } from "./Mode.ts";

/** A mode on its banner: what can be fought, what is left of the day, and the way in. */
export class ModeCard extends Component {
  banner!: Sprite;
  title!: Label;
  note!: Label;
  /** The stage to choose, with arrows when there are several. */
  choice!: Node;
  stage!: Label;
  lock!: Node;
  fight!: Node;
  private mode!: Mode;
  private stages: Entry[] = [];
  private chosen = 0;

  show(mode: Mode, ready: Ready) {
    this.mode = mode;
    this.banner.picture = mode.picture;
    this.title.text = mode.name;
    UITool.SetButton(this.choice, "before/btn", () => this.choose(Math.max(0, this.chosen - 1)));
    UITool.SetButton(this.choice, "after/btn", () => this.choose(Math.min(this.chosen + 1, this.stages.length - 1)));
    UITool.SetButton(this.node, "words/head/help", () => GameMainManager.instance.showHelp(mode.help));
    for (const way of [this.node, this.fight]) UITool.SetButton(way, "", () => this.start(ready));
    this.refresh();
  }

  /** A stage that stays open stays chosen. */
  refresh() {
    const { mode } = this;
    const isOpen = ModuleUnLockHelper.isUnLock(mode.feature);
    const before = this.stages[this.chosen]?.id;
    this.stages = isOpen ? mode.stages() : [];
    this.banner.color = isOpen ? "#ffffff" : "#8f88a8";
    this.note.text = isOpen ? mode.note() : StaticUnlockProxy.getUnlockById(mode.feature).func;
    this.lock.active = !isOpen;
    this.choose(
      Math.max(
        0,
        this.stages.findIndex(stage => stage.id === before),
      ),
    );
  }

  private choose(index: number) {
    const { stages } = this;
    this.chosen = index;
    this.choice.active = this.fight.active = stages.length > 0;
    this.stage.text = stages[index]?.name ?? "";
    for (const [side, next] of [
      ["before", index - 1],
      ["after", index + 1],
    ] as const)
      UITool.SetNodeActive(this.choice, side, stages.length > 1)!.opacity = stages[next] ? 255 : 90;
  }

  private start(ready: Ready) {
    const stage = this.stages[this.chosen];
    if (stage) this.mode.start(stage.id, ready);
    else GameMainManager.instance.showMsgLabel(this.note.text);
  }
}
