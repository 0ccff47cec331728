import { MissionType } from "../../config/economy/MissionType.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature, isStageCleared } from "../../state/rules/unlocks.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { MainPanel } from "./MainPanel.ts";

/** What missions ask for: `mission_type` of `st_mission`, and one that only screens name. */
enum Task {
  CLEAR_STAGE = 1,
  KILL = 2,
  ELITE = 3,
  GOLD_MINE = 4,
  TOWER = 5,
  RAISE_EQUIPMENT = 6,
  DRAW = 7,
  WEAR = 8,
  MONTH_CARDS = 99,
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
    if (mission_type === Task.MONTH_CARDS) return shell.showMonthCards();
    shell.jumpClear();
    const main = GameMainManager.instance.mainPanel;
    switch (mission_type) {
      case Task.CLEAR_STAGE:
      case Task.KILL:
        return main?.onBattle();
      case Task.ELITE:
      case Task.GOLD_MINE:
      case Task.TOWER:
        return main?.onRaid({ levelType: mission_type - Task.ELITE + 1 });
      case Task.RAISE_EQUIPMENT:
      case Task.WEAR:
        return main?.onEquip();
      case Task.DRAW:
        return main?.onShop(arg);
    }
  }
}

/** Where tasks are done that only events have. */
const ways: { [task: number]: ((main: MainPanel) => void) | undefined } = {
  [MissionType.SKILL_LEVEL]: main => main.onSkill(),
  [MissionType.HERO_LEVEL]: main => main.onEquip(),
  [MissionType.RECRUIT]: main => main.onShop(),
  [MissionType.EVENT_DRAW]: () => shell.showTopPanel("stagePanel/activity_thunder", event => event.showDraw()),
  [MissionType.QUICK_PATROL]: main => {
    main.onBattle();
    GameMainManager.instance.showStagePatrolGetPanel();
  },
};

/** Whether an event's mission can lead to where it is done. */
export function isWayOpen(mission: Jump) {
  const task = mission.mission_type;
  if (task === MissionType.HERO_LEVEL) return ModuleUnLockHelper.isUnLock(Feature.HEROES);
  if (task === MissionType.RECRUIT) return ModuleUnLockHelper.isUnLock(Feature.FOLLOWERS);
  return task in ways || JumpHelper.isCanJump(mission);
}

export function goToMission(mission: Jump) {
  const way = ways[mission.mission_type];
  if (!way) return JumpHelper.goJump(mission);
  shell.jumpClear();
  way(GameMainManager.instance.mainPanel!);
}

/** Pages of the shop, for jumps. */
export enum ShopPage {
  DIAMONDS = 4,
  GOLD = 5,
  TICKETS = 6,
}
export const goToShop = (arg: ShopPage) => JumpHelper.goJump({ mission_type: Task.DRAW, arg });
export const goToMonthCards = () => JumpHelper.goJump({ mission_type: Task.MONTH_CARDS });
