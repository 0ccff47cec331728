import { expect, test } from "vitest";
import { EditBox } from "#engine";
import { constant } from "../../config/accessors/constant.ts";
import { st_unlock } from "../../config/general/st_unlock.ts";
import { AudioManager, storedVolume } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { openScreen } from "../openScreen.ts";

const profile = "Main/top/Player/bg";
const dialog = "Main/top/chang_name/bg";
const says = "Main/popup/Tips";

test("a face is chosen, the music is turned down, and gift codes wait for their stage", async () => {
  const heros = { 6001: { heroId: 6001, isUse: true, level: 1 }, 6003: { heroId: 6003, level: 1 } };
  const game = await openScreen("common/Player", newPlayer({ heros, player: { level: 3, icon: 6001 } }));
  let redrawn = 0;
  FEvent.inst.on(GameEvent.HEAD_UPDATE, () => redrawn++, game);
  const face = (i: number) => `${profile}/faces/well/heads/view/content/#${i}`;
  await game.press(face(0));
  await game.press(face(1));
  expect([game.asked, game.server.record.player.icon, redrawn]).toEqual([["ChangeIconCmd"], 6003, 1]);
  expect([0, 1].map(i => game.at(`${face(i)}/status_chosen`).active)).toEqual([false, true]);
  FEvent.inst.offAll(game);

  game.drag(`${profile}/volumes/music/slider`, -400, 0);
  expect([AudioManager.inst.musicVolume, storedVolume("music")]).toEqual([0, 0]);
  await game.press(`${profile}/btn/btn_code`);
  expect(game.text(says)).toBe(st_unlock[Feature.GIFT_CODES].func);
});

test.each([
  ["星星点灯", "after the pause", [], "修改成功", "星星点灯"],
  ["星星点灯", "within it", [], /^每\d+天最多修改1次昵称$/, "旧名"],
  ["一二三四五六七八九十一", "for the first time", [], "长度不得超过8个字", "旧名"],
  ["旧名", "for the first time", [], "", "旧名"],
  ["<b>", "for the first time", ["ChangeNameCmd"], "名字有特殊符号", "旧名"],
])("a new name: %s, %s", async (name, when, asked, message, shown) => {
  const days = constant("rename_time") + (when === "after the pause" ? 1 : 0);
  const renameTime = when === "for the first time" ? 0 : now() - days * 86400;
  const game = await openScreen("common/Player", newPlayer({ player: { level: 3, name: "旧名", renameTime } }));
  await game.press(`${profile}/card/lines/name/btn_name`);
  game.at(`${dialog}/name/name`).get(EditBox).enter(name);
  await game.press(`${dialog}/btn_send`);
  expect(game.asked).toEqual(shown === name && name !== "旧名" ? ["ChangeNameCmd"] : asked);
  expect(game.root.find(says) ? game.text(says) : "").toEqual(
    typeof message === "string" ? message : expect.stringMatching(message),
  );
  expect(game.text(`${profile}/card/lines/name/name`)).toBe(shown);
});

test("an answer that comes when the dialogs are closed still counts", async () => {
  const heros = { 6001: { heroId: 6001, isUse: true, level: 1 }, 6003: { heroId: 6003, level: 1 } };
  const game = await openScreen("common/Player", newPlayer({ heros, player: { level: 3, icon: 6001, name: "旧名" } }));
  await game.press(`${profile}/card/lines/name/btn_name`);
  game.at(`${dialog}/name/name`).get(EditBox).enter("新名");
  /** Taps twice, and is gone before the answer comes. */
  const hurry = async (button: string, panel: string) => {
    game.hold();
    for (const _ of [1, 2]) await game.press(button);
    game.at(panel).destroy();
    game.frames();
    game.release();
    await game.rest();
  };
  await hurry(`${dialog}/btn_send`, "Main/top/chang_name");
  await hurry(`${profile}/faces/well/heads/view/content/#1`, "Main/top/Player");
  expect(game.asked).toEqual(["ChangeNameCmd", "ChangeIconCmd"]);
  expect(CData.playerInfo.player).toMatchObject({ name: "新名", icon: 6003 });
});
