import { elementSeason } from "../../server/rules/calendar.ts";
import { today } from "../../server/time.ts";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { CData } from "../../src/state/CData.ts";
import { richPlayer } from "../../src/state/fixtures.ts";
import { PushFaceHelper } from "../../src/state/PushFaceHelper.ts";
import type { SoloGame } from "./SoloGame.ts";

const chapter = "Main/background/stagePanel/content/chapter";
const raids = "Main/background/raidPanel/safearea/ScrollView/view/content";
const raid = "Main/center/MainPanel/fade/btn/raid";
const mine = "bg/sheet/ways/fight/Button_fight";
const infinity = [raid, `drag ${raids}/raid_3`, `${raids}/raid_fire/unlock/Button_fight`];
const page = "Main/top/Fire/par/fight/sheet";

/** The taps that lead from the main screen into a battle of each mode, by the name of its screen. */
export const roads = {
  Fight: [`${chapter}/btn_fight`],
  EpicFight: [
    raid,
    `${raids}/raid_1/unlock/Button_fight`,
    "Main/center/EliteStagePanel/ScrollView/view/content/#0/land/cells/difficulty1/lootIcon/ItemIcon1",
    "Main/center/EliteStageDesc/bg/prize/Button_fight",
  ],
  GoldFight: [raid, `${raids}/raid_2/unlock/Button_fight`, `Main/center/GoldStageDesc/${mine}`],
  DiamondFight: [raid, `${raids}/raid_4/unlock/Button_fight`, `Main/center/DiamondStageDesc/${mine}`],
  DragonFight: [raid, `${raids}/raid_5/unlock/Button_fight`, "Main/center/DragonStagePanel/sheet/btn_battle"],
  TowerFight: [raid, `${raids}/raid_3/unlock/Button_fight`, "Main/center/EndlessStageDesc/bg/sheet/Button_fight"],
  ActivityFight: [...infinity, `${page}/page/btn/btn_fight`],
  ElementFight: [
    "Main/background/stagePanel/content/ways/btn_element",
    "Main/top/ElementStagePanel/uiRoot/ElementFight/sheet/fight/Button_fight",
  ],
};

/** Somebody for whom all of them are open. */
export function fighter() {
  loadTables();
  return richPlayer({
    element: {
      endTime: elementSeason(today()).end,
      chapter: 30,
      maxChapter: 200,
      elementEffect: 20,
      elementEnergy: 100,
    },
    monthCard: { monthCard1FirstTime: 1 },
    stageBase: { completeTowerLayer: 4 },
  });
}

export type Mode = keyof typeof roads;

export const screenOf = (mode: Mode) => `Main/top/${mode}`;

/** Waits until something is shown; false when it never comes. */
export async function sees(game: SoloGame, path: string) {
  for (let i = 0; i < 40; i++) {
    if (game.root.find(path)?.live) return true;
    await game.rest();
  }
  return false;
}

/** Opens the main screen, and walks into a battle from there. */
export async function enterBattle(game: SoloGame, mode: Mode) {
  CData.showActiveBanner = true;
  PushFaceHelper.instance.markSeen();
  game.shell.initBattleManger();
  game.shell.showMainPanel();
  for (const step of roads[mode]) {
    const path = step.replace("drag ", "");
    if (!(await sees(game, path))) throw new Error(`There is no ${path} on the way to ${mode}`);
    if (path === step) game.tap(path);
    else game.drag(path, 0, 250);
    await game.rest();
  }
  if (!(await sees(game, screenOf(mode)))) throw new Error(`${mode} doesn't open`);
}
