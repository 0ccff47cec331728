import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { ShowGrey } from "../../core/ShowGrey.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { bossOf } from "../../state/rules/waves.ts";
import type { Countdown } from "../blocks/index.ts";
import { showMonster } from "../cells/figures.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { openTop } from "../shell/dialog.ts";

/** Resonance points. */
const POINTS = 8;

/** The first page of the element tower: who guards the next floor, and what it and a patrol of the last one yield. */
export class ElementFightPanel extends Component {
  boss!: Skeleton;
  floorName!: Label;
  time!: Node;
  timeLabel!: Countdown;
  wait!: Node;
  waitLabel!: Countdown;
  rank!: Node;
  choose!: Node;
  tips!: Node;
  fightText!: Label;
  fightCost!: Label;
  fightGrey!: ShowGrey;
  fightRewards: RewardItem[] = [];
  patrol!: Node;
  patrolCost!: Label;
  patrolGrey!: ShowGrey;
  patrolRewards: RewardItem[] = [];

  override onLoad() {
    UITool.SetButton(this.rank, "", () => openTop("stagePanel/element/ElementRank"));
    UITool.SetButton(this.choose, "", () => openTop("stagePanel/element/ElementChoose"));
    const { chapter = 0, elementEnergy = 0, badge = 0 } = CData.playerInfo.element ?? {};
    const setting = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));
    const [cost, bonus] = [setting("element_cost"), setting("element_sweep_bonus")];
    const floor = Math.min(chapter + 1, StaticElementProxy.chapterLen);
    showMonster(this.boss, bossOf(StaticElementProxy.getChapter(floor)!.monster_group), 1.9);
    this.floorName.text = `元素之塔${floor}层`;
    this.fightText.text = `挑战${floor}层`;
    this.timeLabel.show(DateManager.instance.nowTimestamp + 158 * 3600);
    this.wait.active = false;
    this.choose.active = badge > 0;
    this.fightCost.text = `x${cost}`;
    this.patrolCost.text = `x${cost * bonus}`;
    this.fightGrey.setStatus(elementEnergy < cost);
    this.patrolGrey.setStatus(elementEnergy < cost * bonus);
    this.draw(this.fightRewards, floor, 1);
    this.patrol.active = chapter > 0;
    if (chapter > 0) this.draw(this.patrolRewards, chapter, bonus);
  }

  private draw(cells: RewardItem[], floor: number, times: number) {
    const { reward, element_point } = StaticElementProxy.getChapter(floor)!;
    const line = StaticRewardProxy.getRewardById(reward)!;
    cells[0]!.setLootData({ ...line, arg1: line.arg1 * times });
    cells[1]!.setLootData({ type: RewardType.PROP, prop_id: POINTS, arg1: element_point * times });
  }
}
