import { CData } from "../../state/CData.ts";
import { Feature, isStageCleared } from "../../state/rules/unlocks.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { MainPanel } from "./MainPanel.ts";

/** What missions ask for: `mission_type` of `st_mission`. */
enum Task {
  CLEAR_STAGE = 1,
  KILL = 2,
  ELITE = 3,
  GOLD_MINE = 4,
  TOWER = 5,
  RAISE_EQUIPMENT = 6,
  DRAW = 7,
  WEAR = 8,
}

const FIRST_STAGE = 1001;
/** The features behind which tasks are done. */
const behind: { [task: number]: Feature | undefined } = {
  [Task.ELITE]: Feature.ELITE,
  [Task.GOLD_MINE]: Feature.GOLD_MINE,
  [Task.TOWER]: Feature.TOWER,
  [Task.RAISE_EQUIPMENT]: Feature.EQUIPMENT,
  [Task.DRAW]: Feature.SHOP,
  [Task.WEAR]: Feature.EQUIPMENT,
};

export interface Jump {
  mission_type: number;
  /** The stage to be cleared. */
  arg1?: number;
  /** The page of the shop. */
  arg?: number;
}

/** Leads from a mission, or from what is short, to the screen where something can be done about it. */
export class JumpHelper {
  /** Whether that screen is open to the player. */
  static isCanJump({ mission_type, arg1 = 0 }: Jump) {
    if (mission_type === Task.KILL) return true;
    if (mission_type === Task.CLEAR_STAGE) return Math.max(arg1 - 1, FIRST_STAGE) in CData.playerInfo.stages;
    const feature = behind[mission_type];
    return feature !== undefined && isStageCleared(CData.playerInfo, feature);
  }

  /** Closes everything above the main screen and goes there. */
  static goJump({ mission_type, arg }: Jump) {
    const shell = GameMainManager.instance;
    shell.jumpClear();
    const main = shell.mainPanel as MainPanel | null;
    const ways: { [task: number]: [tab: number, open: () => void] | undefined } = {
      [Task.CLEAR_STAGE]: [2, () => shell.showStagePanel()],
      [Task.KILL]: [2, () => shell.showStagePanel()],
      [Task.ELITE]: [3, () => shell.showRaidPanel({ levelType: 1 })],
      [Task.GOLD_MINE]: [3, () => shell.showRaidPanel({ levelType: 2 })],
      [Task.TOWER]: [3, () => shell.showRaidPanel({ levelType: 3 })],
      [Task.RAISE_EQUIPMENT]: [1, () => shell.showEquipPanel()],
      [Task.WEAR]: [1, () => shell.showEquipPanel()],
      [Task.DRAW]: [0, () => shell.showShopPanel(arg)],
    };
    const [tab, open] = ways[mission_type] ?? [];
    if (tab === undefined || tab === main?.curIndex) return;
    open!();
    main?.changeBtnState(tab);
  }
}
