import { Component, type Label, type Node, type Skeleton } from "#engine";
import { showHero } from "../../cells/figures.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";

/** The advertisement that the game plays itself where no host has one: who watches it to its end is rewarded. */
export class VirtualAdvertisingPanel extends Component {
  /** Seconds. */
  readonly adTime = 15;
  nowTime = 0;
  isPause = false;
  isCanClose = false;
  succesHandler?: Action;
  failHandler?: Action;
  par!: Node;
  /** Who stands on the stage meanwhile. */
  star!: Skeleton;
  adDownTime!: Label;
  closeNode!: Node;
  pauseNode!: Node;
  /** Asks whether to give up. */
  closeTip!: Node;
  watchNode!: Node;
  leaveNode!: Node;
  private isClosing = false;
  private isOver = false;

  override onLoad() {
    this.closeNode.onTap(() => this.close(this.succesHandler));
    this.pauseNode.onTap(() => this.pause(true));
    this.watchNode.onTap(() => this.pause(false));
    this.leaveNode.onTap(() => this.close(this.failHandler));
    this.par.scaleY = 0;
    this.tween(this.par).to(0.15, { scaleY: 1 }, "quartOut");
    showHero(this.star, 6001);
    this.tell();
  }

  setHandler(ok?: Action, fail?: Action) {
    this.succesHandler = ok;
    this.failHandler = fail;
  }

  override onUpdate(dt: number) {
    if (this.isPause) return;
    this.nowTime += dt;
    this.tell();
  }

  private tell() {
    const left = Math.ceil(this.adTime - this.nowTime);
    if (left > 0) {
      this.adDownTime.text = `${left}${Text_ch.Continue_Time_Get_Reward}`;
      return;
    }
    this.adDownTime.text = Text_ch.Get_Reward_Text;
    this.isPause = this.isCanClose = true;
    this.closeNode.active = true;
    this.pauseNode.active = false;
  }

  private pause(on: boolean) {
    this.isPause = on;
    this.closeTip.active = on;
  }

  private close(handler?: Action) {
    if (this.isClosing) return;
    this.isClosing = this.isPause = true;
    this.tween(this.par)
      .to(0.15, { scaleY: 0 }, "quartOut")
      .call(() => {
        this.node.destroy();
        this.goOn(); // before the handler sends its request and waits again
        runAction(handler);
      });
  }

  override onDestroy() {
    this.goOn();
  }

  /** An app that couldn't show its own advertisement has left the game silent and waiting. */
  private goOn() {
    if (this.isOver) return;
    this.isOver = true;
    shell.hideLoading();
    AudioManager.inst.resume();
  }
}
