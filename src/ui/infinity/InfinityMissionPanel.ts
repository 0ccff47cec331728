import { Component, type RecyclingList, type Skeleton } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { inOrder, SevenMissionCell } from "../events/SevenMissionCell.ts";

/** Who comes in the first waves. */
const WAVE = [1017, 1011, 1003];

/** The missions tab: how far the player has held out, and what it brings. */
export class InfinityMissionPanel extends Component {
  hero!: Skeleton;
  monsters!: Skeleton[];
  content!: RecyclingList;

  override onLoad() {
    const id = CData.useHero || 6001;
    showHero(this.hero, id);
    this.monsters.forEach((monster, i) => {
      showFigure(monster, `assets/spine/${WAVE[i]}/${WAVE[i]}`, "move1");
    });
    for (const change of [GameEvent.INFINITY_REFRESH, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.updateInfo, this);
  }
  /** Battles and draws go on with them: the tab looks again whenever it is turned to. */
  override onEnable() {
    this.updateInfo();
  }

  updateInfo() {
    const rows = StaticMissionProxy.getEndLessMissions().map(row => row.config_id);
    rows.sort(inOrder);
    this.content.show(rows.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo({ mission_id: rows[i], score: 0 }, GameEvent.INFINITY_REFRESH),
    );
  }
}
