import { Component, type Label, type Node, type Sprite } from "#engine";
import { hasGrown, rise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";

/** One difficulty of an elite stage: what it yields, and whether it can be fought. */
export class ElitDifficultyCell extends Component {
  cloth!: Sprite;
  rewards: RewardItem[] = [];
  getNode!: Node;
  lockNode!: Node;
  lockLabel!: Label;
  /** The sign on a standard that waits to be won. */
  openNode!: Node;
  idx = 0;
  /** The elite stage's id. */
  lv = 0;

  override onLoad() {
    this.node.on("touchEnd", this.battleclick, this);
  }

  setData(idx: number, lv: number) {
    Object.assign(this, { idx, lv });
    const { reward, require_main_chapter } = StaticEpicChapterProxy.getEpicStageById(lv);
    showRewards(this.rewards, reward);
    // the whole standard leads into the fight
    for (const { node } of this.rewards) node.touchable = false;
    const [before, after] = Text_ch.Level_Unlock_Tip;
    this.lockLabel.text = idx
      ? Text_ch.Next_Level_Tip
      : `${before}${StaticMainChapterProxy.getStagesById(require_main_chapter).chapter_name}${after}`;
    this.updateInfo();
  }

  get isOpen() {
    const { idx, lv } = this;
    return idx
      ? CData.epicStages.has(lv - 1)
      : !!CData.playerInfo.stages[StaticEpicChapterProxy.getEpicStageById(lv).require_main_chapter];
  }

  updateInfo() {
    const { isOpen, lv } = this;
    const isCleared = CData.epicStages.has(lv);
    const signs = [this.lockNode, this.openNode, this.getNode];
    const step = isCleared ? 2 : Number(isOpen);
    for (const [i, sign] of signs.entries()) sign.active = i === step;
    if (hasGrown(this, step, lv)) rise(signs[step]);
    this.cloth.picture = `raid-ui/cloth/${isOpen ? this.idx + 1 : "off"}`;
    for (const { node } of this.rewards) node.opacity = !isOpen ? 46 : isCleared ? 90 : 255;
  }

  battleclick() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (!this.isOpen || CData.epicStages.has(this.lv)) return;
    shell.showCenterPanel("raidPanel/EliteStageDesc", panel => panel.updateInfo(this.lv));
  }
}
