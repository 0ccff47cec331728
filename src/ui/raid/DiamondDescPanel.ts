import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "../../config/accessors/StaticDiamondDungeonProxy.ts";
import type { ShowGrey } from "../../core/ShowGrey.ts";
import { CData } from "../../state/CData.ts";
import { showMonster } from "../cells/figures.ts";
import { bossOf } from "./bossOf.ts";

/** The diamond mine: as the gold mine, with tries that last until they are used. */
export class DiamondDescPanel extends Component {
  layLabel!: Label;
  timesLab!: Label;
  patrolLab!: Label;
  fightLab!: Label;
  patrolBtn!: Node;
  fightBtn!: Node;
  partroLvLab!: Label;
  fightGrey!: ShowGrey;
  partrolGrey!: ShowGrey;
  guard!: Skeleton;
  /** The level that the fight button starts. */
  levelId = 0;

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const { completeDiamondStage: best = 0, diamondTimes = 0 } = CData.playerInfo.stageBase ?? {};
    const count = StaticDiamondDungeonProxy.getStageCount();
    const limit = Number(StaticConstDataProxy.getValueByKey("diamond_dungeon_times"));
    const left = Math.max(limit - diamondTimes, 0);
    const swept = Math.max(best, 1);
    this.levelId = Math.min(best + 1, count);
    const next = StaticDiamondDungeonProxy.getDataById(this.levelId)!;
    this.patrolLab.text = String(StaticDiamondDungeonProxy.getDataById(swept)!.normal_diamond);
    this.fightLab.text = String(next.first_diamond);
    this.layLabel.text = String(swept);
    this.timesLab.text = `${left}/${limit}`;
    this.partroLvLab.text = `巡逻第${swept}层`;
    this.fightGrey.setStatus(best >= count || !left);
    this.partrolGrey.setStatus(!left || !best);
    showMonster(this.guard, bossOf(next.monster_group), 1.9);
  }
}
