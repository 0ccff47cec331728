import { afterEach, beforeEach, expect, test } from "vitest";
import { EditBox, ScrollView } from "#engine";
import { settings } from "../../../server/settings.ts";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import "../../battle/prefabs.ts";

const panel = "Main/top/CheatPanel";
const rows = `${panel}/bg/ScrollView/view/content`;

beforeEach(() => {
  GameConfig.isDev = settings.development = true;
});
afterEach(() => {
  GameConfig.isDev = settings.development = false;
});

async function open() {
  const game = await openScreen(
    "cheatPanel/CheatPanel",
    newPlayer({ stageBase: { seed: 5, battleType: StageType.MainStage, stageId: 1001 } }),
  );
  /** Types into a row's boxes and sends them. */
  const send = async (row: string, numbers: { [box: string]: string }, button = "send") => {
    for (const [box, text] of Object.entries(numbers)) game.at(`${rows}/${row}/${box}`).get(EditBox).enter(text);
    game
      .at(`${panel}/bg/ScrollView`)
      .get(ScrollView)
      .reveal(game.at(`${rows}/${row}`));
    game.frames();
    await game.press(`${rows}/${row}/${button}`);
  };
  return { game, send };
}

test("a developer has whatever he types, and the page knows it as the server does", async () => {
  const { game, send } = await open();
  await send("item", { id: "105", num: "3" });
  await send("item", { id: "105", num: "4" });
  await send("item", { id: "2", num: "500" });
  await send("item", { id: "2", num: "-7" }); // no such amount
  await send("hero", { id: "6002", num: "20" });
  await send("equip", { id: "1", num: "3" });
  await send("pet", { input: "9007" }, "btn");
  await send("stage", { id: "1040" });
  await send("element/chapter", { id: "60" }, "btn");
  await send("element/badge", { id: "5" }, "btn");
  await send("level", { id: "30" }); // new spells are shown over the panel
  expect(CData.itemInfo).toMatchObject({ 1051: 7, 60024: 20 });
  expect(game.server.record).toMatchObject({
    player: { diamond: 500, level: 30 },
    stages: { 1040: {} },
    stageBase: { seed: 0 }, // the first battle doesn't come back
    element: { chapter: 60, badge: 5 },
  });
});

test("what a developer asks for opens in the panel's place, or he is told that it isn't there", async () => {
  const { game, send } = await open();
  await send("mainStage", { id: "" });
  expect(game.root.find("Main/popup/Tips")).toBeNull();
  await send("mainStage", { id: "77777" });
  expect(game.text("Main/popup/Tips")).toBe("mosnter group 不存在");
  await send("places", {}, "cave");
  expect([game.root.find(panel), game.at("Main/top/GoldDragon").live]).toEqual([null, true]);
});

test("a command within a battle ends it: the main screens come back, or the next battle stands alone", async () => {
  const { game, send } = await open();
  game.shell.initBattleManger();
  const shown = () => [game.at("Main/center").active, game.at("Main/top").children.map(({ name }) => name)];
  await send("mainStage", { id: "1001" });
  expect(shown()).toEqual([false, ["CheatFightPanel"]]);
  await game.open("cheatPanel/CheatPanel");
  await send("more", {}, "endless");
  expect(shown()).toEqual([false, ["ActivityFight"]]);
  await game.open("cheatPanel/CheatPanel");
  await send("stage", { id: "1005" });
  expect(shown()).toEqual([true, ["CheatPanel"]]);
});

test.each([
  ["epicStage", { id: "2001" }, "send"],
  ["more", {}, "endless"],
])("a test battle can be left, though the server never began it: %s", async (row, numbers, button) => {
  const { game, send } = await open();
  game.shell.initBattleManger();
  await send(row, numbers, button);
  FEvent.emit(BattleEvent.GAME_FINISH); // the pause screen's way out
  await game.rest();
  await game.press("Main/top/FightFinish/layout/Button");
  expect([game.at("Main/top").children.length, game.at("Main/center").active, game.asked]).toEqual([0, true, []]);
});

test("players don't get the panel, however they open it", async () => {
  GameConfig.isDev = false;
  const { game } = await open();
  expect(game.root.find(panel)).toBeNull();
});
