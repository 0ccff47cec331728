import { expect, test } from "vitest";
import { FEvent } from "../../core/FEvent.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";

const boxes = (itemId: number, itemNum: number) => ({ itemId, itemType: 1, itemNum });
const top = "Main/top";
const rewards = `${top}/LootPanel`;

test("boxes are opened with one choice for each, and an empty bag says so when it closes", async () => {
  const game = await openScreen("stagePanel/bag", newPlayer({ items: [boxes(2006, 4)] }));
  const heard: string[] = [];
  FEvent.inst.on("bag_update", () => heard.push("empty"), heard);
  const open = async (count: number) => {
    await game.press(`${top}/bag/bg/ScrollView/view/content/#1`);
    for (let i = 1; i < count; i++) game.tap(`${top}/bag_choose_1/bg/quantity/line/more`);
    await game.press(`${top}/bag_choose_1/bg/btn_yes`);
    expect(game.root.find(`${top}/bag_choose_1`)).toBeNull();
  };
  const choose = (option: number, by: "plus" | "minus") =>
    game.tap(`${top}/bag_choose_2/bg/ScrollView/view/content/#${option}/num/${by}`);

  await open(3);
  choose(1, "minus");
  choose(1, "plus");
  choose(1, "plus");
  await game.press(`${top}/bag_choose_2/bg/btn/btn_yes`);
  expect(game.asked).toEqual([]);
  choose(3, "plus");
  choose(2, "plus"); // there is no fourth box
  expect(game.text(`${top}/bag_choose_2/bg/sum/picked`)).toBe("3");
  await game.press(`${top}/bag_choose_2/bg/btn/btn_yes`);
  expect(game.asked).toEqual(["UsePropCmd"]);
  expect(game.server.record.items.map(({ itemId, itemNum }) => [itemId, itemNum])).toEqual([
    [2006, 1],
    [114, 20],
    [121, 10],
  ]);
  expect(game.root.find(`${top}/bag_choose_2`)).toBeNull();
  game.tap(rewards);
  expect(game.text(`${top}/bag/bg/ScrollView/view/content/#1/num`)).toBe("1");

  await open(2); // only one is left
  choose(1, "plus");
  await game.press(`${top}/bag_choose_2/bg/btn/btn_yes`);
  game.tap(rewards);
  expect([game.at(`${top}/bag/bg/empty`).active, heard]).toEqual([true, []]);
  game.tap(`${top}/bag/bg/Button_back`);
  game.frames();
  expect(heard).toEqual(["empty"]);
  FEvent.inst.offAll(heard);
});

test("a random box is opened without a choice", async () => {
  const game = await openScreen("stagePanel/bag", newPlayer({ items: [boxes(3001, 2)] }));
  await game.press(`${top}/bag/bg/ScrollView/view/content/#1`);
  game.tap(`${top}/bag_choose_1/bg/quantity/line/more`);
  await game.press(`${top}/bag_choose_1/bg/btn_yes`);
  expect([game.asked, game.server.record.items[0].itemNum]).toEqual([["UsePropCmd"], 0]);
  expect(game.at(`${rewards}/icon/ScrollView/view/content`).children).toHaveLength(2);
  expect(game.at(`${top}/bag/bg/empty`).active).toBe(true);
});
