import { expect, test } from "vitest";
import type { MailData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { textOf } from "./mail.ts";

const diamonds = [{ rewardType: 1, rewardId: 2, rewardNum: 300 }];
const mail = (mailId: number, status: number, createTime: number, rewards = diamonds) => ({
  mailId,
  status,
  createTime: 1.7e9 + createTime,
  configId: 7,
  rewards,
});
const row = (i: number) => `Main/top/Email/bg/ScrollView/view/content/#${i}/bg`;

test("new mails come first, the newest before others; one is claimed, then all", async () => {
  const mails = [mail(1, 2, 100), mail(2, 1, 200), mail(3, 1, 100), mail(4, 3, 300)];
  const game = await openScreen("mailPanel/Email", newPlayer({ mails }));
  expect([0, 1, 2, 3].map(i => game.root.find(row(i))?.live ?? false)).toEqual([true, true, true, false]);
  game.tap(row(0));
  await game.loads();
  game.seconds(0.5);
  game.tap("Main/top/Email_detail/bg/btn/btn_get");
  await game.loads();
  expect([game.asked, game.server.record.mails.map(({ status }) => status)]).toEqual([["ReadMailCmd"], [2, 2, 1, 3]]);
  expect(CData.playerInfo.player?.diamond).toBe(300);
  expect(game.text("Main/top/Email_detail/bg/btn/btn_get")).toBe("已领取");
  game.seconds(0.5);
  game.tap("Main/top/LootPanel/back");
  game.tap("Main/top/Email_detail/bg/btn_back");
  game.tap("Main/top/Email/bg/btn_getall");
  await game.loads();
  game.seconds(0.5);
  game.tap("Main/top/LootPanel/back");
  game.tap("Main/top/Email/bg/btn_getall");
  await game.loads();
  expect(game.asked).toEqual(["ReadMailCmd", "ReadAllMailCmd"]);
  expect(game.text("Main/popup/Tips")).toBe("没有可以领取的邮件");
});

test("a mail that is open while the record is loaded anew is claimed once, and says so", async () => {
  const game = await openScreen("mailPanel/Email", newPlayer({ mails: [mail(1, 1, 100)] }));
  await game.press(row(0));
  CData.playerInfo.mails = CData.playerInfo.mails.map(mail => ({ ...mail }));
  const claim = "Main/top/Email_detail/bg/btn/btn_get";
  await game.press(claim);
  await game.press("Main/top/LootPanel/back");
  expect(game.text(claim)).toBe("已领取");
  await game.press(claim);
  expect([game.asked, game.root.find("Main/top/Email_detail")]).toEqual([["ReadMailCmd"], null]);
});

test.each([
  ["350,4", "挑战至[350]层，获得[4]枚勋章"],
  ["350", "挑战至[350]层，获得[#]枚勋章"],
])("numbers %s", (params, text) => {
  expect(textOf({ configId: 14, params } as MailData)).toContain(text);
});
