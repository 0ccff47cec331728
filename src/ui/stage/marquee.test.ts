import { expect, test } from "vitest";
import { Label, RichText } from "#engine";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { MarqueeData } from "../../state/MarqueeData.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { openScreen } from "../openScreen.ts";

const path = "Main/top/stagePanel/content/marquee";
const entry = (configId: number, params: object | string) => ({
  configId,
  params: typeof params === "string" ? params : JSON.stringify(params),
});

async function banner(isOpen = true) {
  MarqueeData.notice = undefined;
  const unlocks: Record<number, object> = isOpen ? { [Feature.MARQUEE]: {} } : {};
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ unlocks }));
  /** What the player reads. */
  const read = () => {
    if (!game.at(path).opacity) return "";
    const shown = ["equip/text", "equip/colorful", "notice"].filter(name => game.at(`${path}/${name}`).live);
    return shown.map(name => game.text(`${path}/${name}`)).join("|");
  };
  return { game, read };
}

test("messages run one after the other, names as typed, and what can't be read is left out", async () => {
  const { game, read } = await banner();
  expect(read()).toBe("");
  MarqueeData.pushMarqueeList([
    entry(99, { PLAYER: "no such text" }),
    entry(6, "{"),
    entry(6, { PLAYER: "no such hero", HERO: 1 }),
    entry(7, { PLAYER: "<color=#f00>A&lt;</color>[#N]$&", HERO: 6001, N: 5 }),
    entry(3, { PLAYER: "b", ITEM: 37, grade: 5 }),
  ]);
  expect(read()).toMatch(/^恭喜<color=#f00>A&lt;<\/color>\[#N\]\$&将英雄.+提升至5星$/);
  expect(game.at(`${path}/equip/text`).get(RichText).text).toContain("<color=#FFB327>5</color>星</outline>");
  game.seconds(5.1);
  expect(read()).toMatch(/^恭喜b成功合成了/);
  game.seconds(5.1);
  expect(read()).toBe("");
});

test.each([true, false])(
  "a notice takes the line for ten seconds; with the feature open (%s) messages run",
  async isOpen => {
    const { game, read } = await banner(isOpen);
    MarqueeData.pushMarqueeList([entry(6, { PLAYER: "a", HERO: 6001 }), entry(6, { PLAYER: "b", HERO: 6001 })]);
    expect(read().startsWith("恭喜a")).toBe(isOpen);
    MarqueeData.notice = "今晚维护";
    FEvent.emit(GameEvent.MARQUEE_REFRESH);
    game.seconds(9);
    expect(read()).toBe("今晚维护");
    game.seconds(1.1);
    expect(read().startsWith("恭喜b")).toBe(isOpen);
    expect([MarqueeData.notice, MarqueeData.marquees.length]).toEqual([undefined, isOpen ? 0 : 2]);
  },
);

test("the name of the very best stands beside the line", async () => {
  const { read } = await banner();
  const best = Object.values(StaticEquipProxy.getAllEquip()).find(({ s_number }) => s_number === 2)!;
  MarqueeData.pushMarqueeList([entry(1, { PLAYER: "a", ITEM: best.config_id, grade: 5 })]);
  expect(read()).toBe(`恭喜a在补给箱中获得了SS级装备|${best.equip_name}`);
});

test("a notice longer than the banner runs through it at its full size", async () => {
  const { game } = await banner();
  MarqueeData.notice = "今晚维护，请提前下线。".repeat(6);
  FEvent.emit(GameEvent.MARQUEE_REFRESH);
  const notice = game.at(`${path}/notice`);
  const edges = () => [-1, 1].map(side => notice.pointTo(game.at(path), (side * notice.width) / 2).x);
  const room = game.at(path).width / 2;
  expect(notice.width).toBeGreaterThanOrEqual(notice.get(Label).written.width);
  expect(edges()[0]).toBeGreaterThan(-room);
  game.seconds(9.5);
  expect(edges()[1]).toBeLessThan(room);
});
