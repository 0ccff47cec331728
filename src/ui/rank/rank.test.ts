import { expect, test } from "vitest";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { RankCell } from "./RankCell.ts";

const entry = (score: number, rank: number, icon = 6003) => ({
  playerId: 7,
  name: "bert",
  level: 9,
  icon,
  score,
  rank,
});

test.each([
  ["the first", "updateInfo", entry(1012, 1), ["1", "第12关", "1", "6003"]],
  ["the third", "updateInfo", entry(1012, 3), ["3", "第12关", "2~3", "6003"]],
  ["the hundredth, without a face", "updateInfo", entry(1002, 100, 0), ["100", "第2关", "10+", "6001"]],
  ["one beyond", "updateInfo", entry(1002, 101), ["100+", "第2关", "10+", "6003"]],
  ["a wave fighter", "updateInfinityInfo", entry(12345, 10), ["10", "12.3K", "4~10", "6003"]],
  ["a climber without a place", "updateElmInfo", entry(25, 0), ["100+", "25关", "10+", "6003"]],
  ["somebody who hasn't taken part", "updateElmInfo", undefined, ["-", "-", "10+", "6001"]],
] as const)("a ranking shows %s", async (_, fill, who, said) => {
  const game = await openScreen("stagePanel/Rank", newPlayer(), panel =>
    panel.updateInfo({ rankData: [], selfData: undefined, zoneId: 3 }),
  );
  const row = "Main/top/Rank/bg/own/RankItem_2";
  const cell = game.at(row).get(RankCell);
  cell[fill](who as never);
  const pictures = [cell.bg.picture, cell.heroIcon.picture].map(picture => String(picture).split(/_|\//).at(-1));
  expect([cell.rankLabel.text, cell.stageLabel.text, ...pictures]).toEqual(said);
  await game.press(`${row}/bg/head`);
  expect(game.asked.length).toBe(who ? 1 : 0);
});
