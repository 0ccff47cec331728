import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Label, Node, Player, Sprite } from "#engine";
import { DateManager } from "./DateManager.ts";
import { FEvent } from "./FEvent.ts";
import { GameEvent } from "./GameEvent.ts";
import { above } from "./Shell.ts";
import { ShowGrey } from "./ShowGrey.ts";
import { Tips } from "./Tips.ts";
import { UITool } from "./UITool.ts";
import { UiOpenAnim } from "./UiOpenAnim.ts";

let game: Player;
beforeEach(() => {
  game = new Player();
});
afterEach(() => vi.restoreAllMocks());

const box = (name: string, ...children: Node[]) => {
  const node = new Node(name);
  node.resize(100, 100);
  for (const child of children) node.add(child);
  return node;
};

test("a button bound twice does the second thing, then clicks", () => {
  const did: string[] = [];
  const click = () => did.push("click");
  FEvent.on(GameEvent.BUTTON_CLICK_SOUND, click);
  const panel = game.root.add(box("Panel", box("ok")));
  UITool.SetButton(panel, "ok", () => did.push("first"));
  UITool.SetButton(panel, "ok", () => did.push("second"));
  game.tap("Panel/ok");
  FEvent.off(GameEvent.BUTTON_CLICK_SOUND, click);
  expect(did).toEqual(["second", "click"]);

  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  expect(UITool.SetButton(panel, "Button_ok", () => {})).toBe(undefined);
  expect(log).toHaveBeenCalledWith("Panel没有Button_okbutton");
});

test("a list clones only what it lacks and hides what it has too much", () => {
  const pattern = box("item");
  pattern.use(Label);
  const content = game.root.add(box("content", pattern));
  const show = (count: number) => {
    UITool.RefreshScrollView(content, (item, i) => UITool.SetLable(item, "", i), count);
    return content.children.filter(item => item.active).map(item => [item.name, item.get(Label).text]);
  };
  expect(show(2)).toEqual([
    ["0", "0"],
    ["1", "1"],
  ]);
  const [, first] = content.children;
  expect(show(3).length).toBe(3);
  expect(content.children[1]).toBe(first);
  expect(show(0)).toEqual([]);
});

test("purchases count for today, and what is left follows the kind of limit", () => {
  const now = DateManager.instance.nowTimestamp;
  const shops = {
    1: { buyTimes: 2, buyTime: now - 86400 },
    2: { buyTimes: 3, buyTime: now - 86400 },
    3: { buyTimes: 1, buyTime: now },
  };
  const limits = [0, 2, 1, 2, 0].map(limit => ({ limit, limit_arg: 3 }));
  const { CData, StaticShopProxy } = above;
  Object.assign(above, {
    CData: { playerInfo: { shops } },
    StaticShopProxy: { getDataById: (id: number) => limits[id] },
  });
  expect([1, 3, 4].map(id => UITool.todayShopBuyTime(id))).toEqual([0, 1, 0]);
  expect([1, 2, 3, 4].map(id => UITool.GetExitBuyTime(id))).toEqual([3, 0, 2, -1]);
  Object.assign(above, { CData, StaticShopProxy });
});

test("what can't be had is grey, and coloured again later", () => {
  const button = box("buy");
  const [label, icon] = [button.use(Label), button.use(Sprite)];
  const grey = button.use(ShowGrey, {
    outlines: [label],
    labels: [label],
    sprites: [icon],
    changeSprs: [icon],
    outlineColor: ["#111111", "#222222"],
    labelColor: ["#333333", "#444444"],
    spriteFrames: ["buy/grey", "buy/normal"],
  });
  const look = () => [label.outlineColor, label.color, icon.grey, icon.picture];
  const before = look();
  grey.setStatus(false);
  expect(look()).toEqual(before);
  grey.setStatus(true);
  expect(look()).toEqual(["#111111", "#333333", true, "buy/grey"]);
  grey.setStatus(false);
  expect(look()).toEqual(["#222222", "#444444", false, "buy/normal"]);
});

test("a message rises 80 units in 2.4 seconds and goes", () => {
  const text = box("text");
  text.use(Label);
  const line = box("Tips", box("bg", text));
  line.use(Tips);
  game.root.add(line).get(Tips).showMsg("材料不足");
  game.seconds(2.35);
  expect([line.isValid, line.y]).toEqual([true, 78]);
  game.seconds(0.1);
  expect([line.parent, line.y]).toEqual([null, 80]);
});

test("a dialog pops up before its backdrop, which stays unscaled and goes with it", () => {
  const open = () => {
    const back = box("back");
    const dialog = box("Dialog", back, box("bg"));
    dialog.use(UiOpenAnim, { back });
    const layer = game.root.add(box("layer"));
    layer.add(dialog);
    return { layer, dialog, back };
  };
  const { layer, dialog, back } = open();
  expect([layer.children, dialog.at("bg").scale, back.scale]).toEqual([[back, dialog], 0.5, 1]);
  game.seconds(0.35);
  expect([layer.children, dialog.children[0], dialog.at("bg").scale]).toEqual([[dialog], back, 1]);

  const closed = open();
  closed.dialog.destroy();
  game.frames(2);
  expect(closed.layer.children).toEqual([]);
});
