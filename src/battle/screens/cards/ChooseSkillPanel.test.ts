import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { st_skill } from "../../../config/battle/st_skill.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameConfig } from "../../../core/GameConfig.ts";
import { WxManager } from "../../../net/WxManager.ts";
import { newPlayer } from "../../../state/fixtures.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { goldFight } from "../Fights.prefab.tsx";
import { Table } from "../fixtures.ts";
import { GoldFightPanel } from "../modes/GoldFightPanel.ts";
import { ChooseSkillItem } from "./ChooseSkillItem.tsx";
import type { ChooseSkillPanel } from "./ChooseSkillPanel.tsx";

let table: Table;
let offer: ChooseSkillPanel;
let chosen: number[][][];

const tap = (position: number) => table.game.tap(`${offer.node.parent!.name}/skillChoosePanel/skills/#${position - 1}`);
const press = (button: string) => table.game.tap(`${offer.node.parent!.name}/skillChoosePanel/buttons/${button}`);
const locked = () => offer.cardItems.filter(({ locked }) => locked.active).map(({ index }) => index);
const picked = () => offer.cardItems.filter(({ isChoosed }) => isChoosed).map(({ index }) => index);

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  table = new Table(newPlayer({ stages: { 1001: { stageId: 1001, star: 1 } } }));
  chosen = [];
  FEvent.inst.on(BattleEvent.CHOOSE_SKILLS, (...lists: number[][]) => chosen.push(lists), table);
});
afterEach(() => table.close());

async function offerThree() {
  const screen = await table.openStage(1001, 3);
  offer = screen.chooseSkillPanel!;
  while (!offer.node.active) table.game.frames(1, 0.1);
  table.game.seconds(0.5);
  return screen;
}
async function offerFour() {
  table.manager.initGoldFight(3, 1);
  offer = (await table.open(goldFight, GoldFightPanel)).chooseSkillPanel!;
  table.game.seconds(0.5);
}

test("one of three: the first tap counts, but none before the cards are there", async () => {
  const screen = await offerThree();
  const { cards } = offer;
  offer.show(); // drawn anew, as for the next offer
  tap(1);
  expect(picked()).toEqual([]);
  table.game.seconds(0.5);
  tap(2);
  tap(3);
  table.game.seconds(1);
  expect(cards).toHaveLength(3);
  const card = table.manager.chooseCards[0].chooses;
  expect([chosen.length, chosen[0][0], card.map(({ idx, cid }) => [idx, cid])]).toEqual([
    1,
    [2],
    [[2, chosen[0][2][0]]],
  ]);
  expect([offer.node.active, screen.isGamePause]).toEqual([false, false]);
  expect(screen.skillCdPanel.skills).toHaveLength(table.manager.battle!.Skills.length);
});

test("two of four: cards can be put back, and equal ones are told apart by their places", async () => {
  await offerFour();
  const text = () => table.game.text("GoldFight/skillChoosePanel/buttons/confirm/layout/num");
  expect([text(), offer.conrimGrey.isGrey]).toEqual(["5/5", true]);
  vi.spyOn(table.manager.battle!, "RandomCards").mockReturnValue([1000000, 1001021, 1000000, 1000000]);
  offer.adSuccess();
  table.game.seconds(0.5);
  for (const position of [1, 3, 4]) tap(position); // the third pick is one too many
  expect([picked(), offer.choosedIndexs, offer.conrimGrey.isGrey]).toEqual([[1, 3], [1, 3], false]);
  expect(locked()).toEqual([2, 4]);
  tap(3);
  expect(locked()).toEqual([]);
  press("confirm");
  tap(4);
  expect([offer.choosedIndexs, offer.choosedCardIds, offer.isEnd]).toEqual([[1, 4], [1000000, 1000000], false]);
  press("confirm");
  tap(2);
  table.game.seconds(0.7);
  expect(offer.cardItems.filter(({ locked }) => locked.live && locked.opacity)).toEqual([]); // gone with their cards
  table.game.seconds(0.3);
  expect(chosen[0]).toEqual([
    [1, 4],
    [0, 0],
    [1000000, 1000000],
  ]);
});

test("the counter goes down, and after the last choice the battle begins", async () => {
  await offerFour();
  const seen = [];
  const places = () => offer.cardItems.map(({ node }) => [node.x, node.y]);
  const lie = places();
  while (offer.node.active) {
    expect(places()).toEqual(lie);
    seen.push(offer.num.text);
    tap(1);
    tap(2);
    press("confirm");
    table.game.seconds(1.4);
  }
  expect([seen, table.manager.battle!.Replay.starts.length]).toEqual([["5/5", "4/5", "3/5", "2/5", "1/5"], 5]);
  expect(table.manager.usedTime).toBeGreaterThan(0);
});

test("the field comes out of the dark with the last card, not between those of two levels", async () => {
  const screen = await table.openStage(1001, 3);
  offer = screen.chooseSkillPanel!;
  const { player, Levels } = table.manager.battle!;
  for (let kills = Levels[0] + Levels[1]; kills > 0; kills--) player.addKillCount();
  const light = [];
  for (table.game.seconds(1); offer.node.active; table.game.seconds(1)) {
    tap(1);
    table.game.seconds(1);
    light.push(screen.node.at("dusk").live);
  }
  expect(light).toEqual([false, true]);
});

test("new draws: the first is paid with an advertisement, and the record counts them all", async () => {
  const ad = vi.spyOn(WxManager.inst, "showRewardedAd");
  await offerFour();
  table.manager.chooseCardRefreshTimes = 2;
  ad.mockImplementationOnce((_, left) => (left as () => void)());
  press("refresh");
  expect([table.shell.texts, table.manager.chooseCardRefreshTimes]).toEqual([["广告失败，无法刷新"], 2]);
  ad.mockImplementation(watched => (watched as () => void)());
  tap(1);
  press("refresh");
  expect([picked(), offer.choosedIndexs, table.manager.chooseCardRefreshTimes]).toEqual([[], [], 1]);
  press("refresh");
  expect([ad.mock.calls.length, table.manager.chooseCardRefreshTimes]).toEqual([2, 0]);
  expect(offer.refreshBtn[0].active).toBe(false);
  table.game.seconds(0.5);
  tap(1);
  tap(2);
  press("confirm");
  table.game.seconds(1);
  expect(table.manager.battle!.Replay.starts[0].times).toBe(3);
});

test("for developers new draws never run out", async () => {
  GameConfig.isDev = true;
  await offerFour();
  offer.adSuccess();
  expect(table.manager.chooseCardRefreshTimes).toBe(1);
  GameConfig.isDev = false;
});

test("the held cards can be looked at during a choice, which is there again afterwards", async () => {
  const screen = await offerThree();
  vi.spyOn(table.manager.battle!, "Cards", "get").mockReturnValue([1001011, 1002011, 1001021, 1001031]);
  vi.spyOn(table.manager.battle!, "Skills", "get").mockReturnValue([1001, 1002]);
  table.game.tap("Fight/skillCdPanel/Node/skillCdItem0");
  const { list, levels, toggles, mask, lineRange } = screen.choosedSkillsDescPanel;
  const held = () => list.content.children.map(card => card.get(ChooseSkillItem).cardId);
  expect([held(), levels.map(({ text }) => text)]).toEqual([
    [1001011, 1001021, 1001031],
    ["2", "", "", "", ""],
  ]);
  const { range } = st_skill[1001];
  expect([mask.height, toggles[2].interactable, offer.node.opacity]).toEqual([range + 420, false, 0]);
  expect(lineRange.y - lineRange.height / 2).toBe(range + 210);
  table.game.tap("Fight/skillDesc/panel/SkillToggle/skill_2");
  expect(held()).toEqual([1002011]);
  table.game.tap("Fight/skillDesc/panel/ScrollView/view/content/#0"); // anywhere leads back
  expect([screen.choosedSkillsDescPanel.node.active, offer.node.opacity, screen.isGamePause]).toEqual([
    false,
    255,
    true,
  ]);
  tap(1);
  table.game.seconds(1);
  expect(screen.isGamePause).toBe(false);
});
