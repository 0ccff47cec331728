import { Component, type Label, type Node, type Skeleton } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { hasGrown, promise, rise, short } from "../../blocks/index.ts";
import { showMonster } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticGoldDungeon } from "../../config/accessors/StaticGoldDungeon.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";
import { sweepGoldStage } from "../../state/changes/raids.ts";
import { triesLeft } from "../../state/rules/raids.ts";
import { bossOf } from "../../state/rules/waves.ts";
import { request } from "../shell/request.ts";

/** The gold mine: the way deeper, past whoever guards the next level, or a walk through the last one for its gold. */
export class GoldDescPanel extends Component {
  level!: Label;
  patrolNum!: Label;
  fightNum!: Label;
  patrolBtn!: Node;
  fightBtn!: Node;
  lock!: Label;
  patrolDesc!: Label;
  times!: Label;
  guard!: Skeleton;
  /** The level that the fight button starts. */
  lvId = 1;

  override onLoad() {
    FEvent.inst.on(GameEvent.GOLD_DUNGEON_FINISH, () => FEvent.emit(GameEvent.STAGE_BASE), this);
    FEvent.inst.on(GameEvent.STAGE_BASE, this.updateInfo, this);
    this.updateInfo();
  }

  private get best() {
    return Math.min(CData.playerInfo.stageBase.completeGoldStage, StaticGoldDungeon.getMaxLv());
  }
  private get left() {
    return triesLeft(CData.playerInfo, "gold");
  }

  updateInfo() {
    const { best, left } = this;
    this.lvId = Math.min(best + 1, StaticGoldDungeon.getMaxLv());
    const row = StaticGoldDungeon.getDataById(this.lvId);
    this.level.text = String(this.lvId);
    this.patrolNum.text = goldOf(Math.max(best, 1));
    this.fightNum.text = goldOf(this.lvId);
    this.patrolDesc.text = Text_ch.Partrol_Text.join(String(best));
    this.times.text = `${left}/${constant("gold_dungeon_times")}`;
    const isOpen = row.need_main_chapter in CData.playerInfo.stages;
    const stage = StaticMainChapterProxy.getStagesById(row.need_main_chapter);
    this.lock.text = Text_ch.Main_Level_Unlock.join(stage.chapter_name);
    this.lock.node.active = !isOpen;
    promise(this.fightBtn, "go", isOpen && left > 0);
    promise(this.patrolBtn, "plain", best > 0 && left > 0);
    showMonster(this.guard, bossOf(row.monster_group), 1.9);
    if (hasGrown(this, this.lvId)) rise(this.guard.node.parent!);
  }

  fightClick() {
    const { left, lvId: stageId } = this;
    if (!left) return shell.showMsgLabel(Text_ch.Battle_Count_Lack);
    ask(Stage.method.startGoldStage, { stageId }, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.GoldStage, stageId }, { seed });
      BattleManager.instance.initGoldFight(seed, stageId);
      shell.showGoldFightPanel();
    });
  }

  pratrolClick() {
    const { left, best: stageId } = this;
    if (!stageId) return;
    if (!left) return shell.showMsgLabel(Text_ch.Battle_Count_Lack);
    request(Stage.method.sweepOutGoldStage, { stageId }, sweepGoldStage, GameEvent.STAGE_BASE);
  }
}

/** What a level yields in all, in short. */
function goldOf(level: number) {
  const { gold_small, gold_small_num, gold_boss } = StaticGoldDungeon.getDataById(level);
  return short(gold_small * gold_small_num + gold_boss);
}
