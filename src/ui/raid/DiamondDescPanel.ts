import { Component, type Label, type Node, type Skeleton } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { hasGrown, promise, rise } from "../../blocks/index.ts";
import { showMonster } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticDiamondDungeonProxy } from "../../config/accessors/StaticDiamondDungeonProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";
import { sweepDiamondStage } from "../../state/changes/raids.ts";
import { triesLeft } from "../../state/rules/raids.ts";
import { bossOf } from "../../state/rules/waves.ts";
import { request } from "../shell/request.ts";

/** The diamond mine: as the gold mine, with tries that last until they are used. */
export class DiamondDescPanel extends Component {
  layLabel!: Label;
  timesLab!: Label;
  patrolLab!: Label;
  fightLab!: Label;
  patrolBtn!: Node;
  fightBtn!: Node;
  partroLvLab!: Label;
  guard!: Skeleton;
  /** The level that the fight button starts. */
  levelId = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.STAGE_BASE, this.updateInfo, this);
    this.updateInfo();
  }

  private get best() {
    return Math.min(CData.playerInfo.stageBase.completeDiamondStage, StaticDiamondDungeonProxy.getStageCount());
  }
  private get left() {
    return triesLeft(CData.playerInfo, "diamond");
  }

  updateInfo() {
    const { best, left } = this;
    const count = StaticDiamondDungeonProxy.getStageCount();
    const swept = Math.max(best, 1);
    this.levelId = Math.min(best + 1, count);
    const next = StaticDiamondDungeonProxy.getDataById(this.levelId);
    this.patrolLab.text = String(StaticDiamondDungeonProxy.getDataById(swept).normal_diamond);
    this.fightLab.text = String(next.first_diamond);
    this.layLabel.text = String(swept);
    this.timesLab.text = `${left}/${constant("diamond_dungeon_times")}`;
    this.partroLvLab.text = `巡逻第${swept}层`;
    promise(this.fightBtn, "go", best < count && left > 0);
    promise(this.patrolBtn, "plain", best > 0 && left > 0);
    showMonster(this.guard, bossOf(next.monster_group), 1.9);
    // the class remembers: each panel closes when its battle begins
    if (hasGrown(DiamondDescPanel, this.levelId)) rise(this.guard.node.parent!);
  }

  fightClick() {
    const { left, levelId: stageId } = this;
    if (!left) return shell.showMsgLabel(Text_ch.Battle_Count_Lack);
    ask(Stage.method.startDiamondStage, { stageId }, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.DiamondStage, stageId }, { seed });
      this.node.destroy();
      BattleManager.instance.initDiamondFight(seed, stageId);
      shell.showDiamondFightPanel();
    });
  }

  patrolClick() {
    const { left, best: stageId } = this;
    if (!stageId) return;
    if (!left) return shell.showMsgLabel(Text_ch.Battle_Count_Lack);
    request(Stage.method.sweepOutDiamondStage, { stageId }, sweepDiamondStage, GameEvent.STAGE_BASE);
  }
}
