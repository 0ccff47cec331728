import { EndlessScreen } from "./EndlessScreen.ts";

/** A battle against any monsters, for developers. The server hears nothing of it. */
export class CheatFightPanel extends EndlessScreen {
  setData() {
    this.battleManger.initCheatFightPanel();
    const { chapter_name, monster_group } = this.battleManger.curStageCfg;
    this.chooseStartCards();
    this.present(`${chapter_name}-${monster_group}`);
  }
}
