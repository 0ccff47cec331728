import { Component, type Label, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticGoldDungeon } from "../../config/accessors/StaticGoldDungeon.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import type { ShowGrey } from "../../core/ShowGrey.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { short } from "../blocks/index.ts";
import { showMonster } from "../cells/figures.ts";
import { bossOf } from "./bossOf.ts";

/** The gold mine: the way deeper, past whoever guards the next level, or a walk through the last one for its gold. */
export class GoldDescPanel extends Component {
  level!: Label;
  patrolNum!: Label;
  fightNum!: Label;
  fightGrey!: ShowGrey;
  patrolGrey!: ShowGrey;
  lock!: Label;
  patrolDesc!: Label;
  times!: Label;
  guard!: Skeleton;
  /** The level that the fight button starts. */
  lvId = 1;

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const { completeGoldStage = 0, goldTimes = 0 } = CData.playerInfo.stageBase ?? {};
    const deepest = StaticGoldDungeon.getMaxLv();
    const best = Math.min(completeGoldStage, deepest);
    this.lvId = Math.min(best + 1, deepest);
    const row = StaticGoldDungeon.getDataById(this.lvId)!;
    this.level.text = String(this.lvId);
    this.patrolNum.text = goldOf(Math.max(best, 1));
    this.fightNum.text = goldOf(this.lvId);
    this.patrolDesc.text = Text_ch.Partrol_Text.join(String(best));
    const limit = Number(StaticConstDataProxy.getValueByKey("gold_dungeon_times"));
    const left = Math.max(limit - goldTimes, 0);
    this.times.text = `${left}/${limit}`;
    const isOpen = row.need_main_chapter in CData.playerInfo.stages;
    const stage = StaticMainChapterProxy.getStagesById(row.need_main_chapter)!;
    this.lock.text = Text_ch.Main_Level_Unlock.join(stage.chapter_name);
    this.lock.node.active = !isOpen;
    this.fightGrey.setStatus(!left || !isOpen);
    this.patrolGrey.setStatus(!left || !best);
    showMonster(this.guard, bossOf(row.monster_group), 1.9);
  }
}

/** What a level yields in all, in short. */
function goldOf(level: number) {
  const { gold_small, gold_small_num, gold_boss } = StaticGoldDungeon.getDataById(level)!;
  return short(gold_small * gold_small_num + gold_boss);
}
