import { expect, test, vi } from "vitest";
import { GameEvent } from "../../src/core/GameEvent.ts";
import { CNet } from "../../src/net/CNet.ts";
import { PackageOut } from "../../src/net/PackageOut.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Mail } from "../../src/proto/gen/pro_mail_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { CData } from "../../src/state/CData.ts";
import { readAllMails } from "../../src/state/changes/mails.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { openScreen } from "../../src/ui/openScreen.ts";
import { request } from "../../src/ui/shell/request.ts";

const mails = [
  { mailId: 1, status: 1, configId: 7, createTime: 1.7e9, rewards: [{ rewardType: 1, rewardId: 2, rewardNum: 300 }] },
];
const claim = "Main/top/Email/bg/btn_getall";
const diamonds = () => CData.playerInfo.player?.diamond;

test("a reply is refused, comes late, or is lost with the line: what was claimed arrives once", async () => {
  const game = await openScreen("mailPanel/Email", newPlayer({ mails }));
  game.refuse(ErrInfo.ERR_MAIL_READ);
  await game.press(claim);
  expect([game.text("Main/popup/Tips"), diamonds()]).toEqual(["邮件已经阅读", 0]);

  game.hold();
  await game.press(claim);
  expect([game.shell.loading.active, diamonds(), game.server.record.player.diamond]).toEqual([true, 0, 300]);
  expect(game.differences).toContain("player.diamond: nothing on the page, 300 on the server");
  await game.drop();
  expect([game.shell.loading.active, diamonds()]).toEqual([false, 300]);
});

test("the end of a battle is refused as by the real server", async () => {
  const game = await openScreen("mailPanel/Email", newPlayer());
  CNet.call(PackageOut.pack(Stage.method.finishStage, { seed: 1 }), () => {});
  await vi.waitFor(() => {
    game.frames();
    expect(game.text("Main/popup/Tips")).toBe("关卡未开始");
  }, 20_000);
});

test("what is asked for while the line is down is done as soon as it is back, and once", async () => {
  const game = await openScreen("mailPanel/Email", newPlayer({ mails }));
  const read = () => request(Mail.method.readAllMail, {}, readAllMails, GameEvent.MAIL_UPDATE);
  game.shell.showConfirmPanel("?", read);
  await game.rest();
  await game.drop(() => {
    game.tap("Main/popup/Confirm/bg/btn/Button_confirm");
    read();
  });
  await game.rest();
  expect([game.root.find("Main/popup/Confirm"), diamonds()]).toEqual([null, 300]);
  expect(game.asked.filter(name => name === "ReadAllMailCmd")).toHaveLength(1);
});
