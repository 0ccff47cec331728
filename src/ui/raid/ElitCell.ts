import { Component, type Label, type Skeleton, type Sprite } from "#engine";
import { showMonster } from "../../cells/figures.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { monstersOf } from "../../state/rules/waves.ts";
import type { ElitDifficultyCell } from "./ElitDifficultyCell.ts";

/** Small rulers are drawn larger, until they are so tall. */
const TALL = 130;

/** An elite stage: who rules it, and its three difficulties. */
export class ElitCell extends Component {
  land!: Sprite;
  ruler!: Skeleton;
  title!: Label;
  stagesCell: ElitDifficultyCell[] = [];
  groupId = 0;

  setData(row: number) {
    this.groupId = row;
    const [before, after] = Text_ch.Level_Text;
    this.title.text = `${before}${row}${after}`;
    const ids = StaticEpicChapterProxy.getGroupIdsByIdx(row);
    const { monster_group, require_main_chapter } = StaticEpicChapterProxy.getEpicStageById(ids[0]);
    this.land.picture = `raid/front_${StaticMainChapterProxy.getStagesById(require_main_chapter).island}`;
    const ruler = StaticMonsterProxy.getMonsterById(monstersOf(monster_group)[0]);
    showMonster(this.ruler, ruler.config_id, Math.max(0.96, TALL / ruler.model_size_h));
    this.stagesCell.forEach((cell, i) => {
      cell.setData(i, ids[i]);
    });
    this.ruler.color = this.stagesCell[0].isOpen ? "#ffffff" : "#2a2050";
  }

  updateInfo() {
    for (const cell of this.stagesCell) cell.updateInfo();
  }
}
