import { beforeEach, expect, test } from "vitest";
import { Label, Node, Player, RichText } from "#engine";

let game: Player;
beforeEach(() => {
  game = new Player();
});

const column = () => {
  const col = game.root.add(new Node("col")).layout({ width: 300, height: 600, gap: 10 }, true);
  const [a, b, c] = ["a", "b", "c"].map(name => col.add(new Node(name)).layout({ width: 100, height: 50 }));
  return { col, a, b, c };
};

test("children stand in their order, hidden ones take no room, and reading a place is always right", () => {
  const { col, a, b, c } = column();
  const places = () => [a, b, c].map(n => n.y);
  expect([a.x, ...places()]).toEqual([-100, 275, 215, 155]);
  b.active = false;
  expect([c.y, b.width, b.height]).toEqual([215, 100, 50]);
  b.active = true;
  b.detach();
  expect(c.y).toBe(215);
  col.add(b, 0);
  expect(places()).toEqual([215, 275, 155]);
  c.siblingIndex = 0;
  expect(places()).toEqual([155, 215, 275]);
  c.siblingIndex = 999;
  expect([col.children.map(n => n.name), c.siblingIndex]).toEqual([["b", "a", "c"], 2]);
  expect(col.view.children).toEqual([b, a, c].map(n => n.view));
});

test("what code adds to a laid-out place stays added; a written size is a rule; the anchor moves nothing", () => {
  const { col, a, b, c } = column();
  b.y += 20;
  expect(b.y).toBe(235);
  a.height = 80;
  expect([a.height, b.y, c.y]).toEqual([80, 205, 125]);
  b.detach();
  col.add(b, 1);
  expect(b.y).toBe(205);
  const left = () => b.pointTo(col, -b.width * b.anchorX).x;
  const before = left();
  b.setAnchor(0, 0.5);
  expect([left(), b.x]).toEqual([before, -150]);
  col.setAnchor(0, 0);
  expect([b.x, b.y]).toEqual([0, 505]);
});

test("a row of one list serves in another, and a node placed by hand lays out its own children", () => {
  const { a } = column();
  const other = game.root.add(new Node("other")).layout({ width: 100, height: 100, justify: "end" }, true);
  expect(other.add(a).y).toBe(-25);
  a.detach();
  a.place(7, 9);
  const free = game.root.add(new Node("free")).place(30, 40);
  free.add(a);
  expect([a.x, a.y]).toEqual([7, 9]);
  const box = free.add(new Node("box")).layout({ padding: 10 }, true).place(5, 5);
  box.add(new Node("in")).layout({ width: 20, height: 30 });
  expect([box.x, box.width, box.height]).toEqual([5, 40, 50]);
  box.layout({ padding: { left: 50, top: 20 } });
  expect([box.width, box.height]).toEqual([80, 60]);
  box.layout({ padding: 0 });
  expect([box.width, box.height]).toEqual([20, 30]);
});

test.each([
  ["beside", 10, 0, { x: -20, y: 0 }],
  ["turned and mirrored", 0, 10, { x: 10, y: 0 }],
])("a point %s lies where it is seen, in any other node", (_, x, y, expected) => {
  const a = game.root.add(new Node("a")).place(100, 50);
  const b = game.root.add(new Node("b")).place(100, 50);
  a.scaleX = -2;
  b.angle = x ? 0 : 90;
  const found = a.add(new Node("in")).pointTo(b, x, y);
  expect([found.x, found.y].map(Math.round)).toEqual([expected.x, expected.y]);
});

test("pinned to a parent that is placed by hand, a node fills it", () => {
  const layer = game.root.add(new Node("layer"));
  layer.width = 720;
  layer.height = 1400;
  const screen = layer.add(new Node("screen")).layout({ pin: { left: 0, right: 0, top: 0, bottom: 0 } });
  expect([screen.width, screen.height, screen.x, screen.y]).toEqual([720, 1400, 0, 0]);
  layer.height = 1500;
  expect(screen.height).toBe(1500);
});

test("a Chinese line goes on after a space, breaks where it is full, and leaves no sign alone", () => {
  const box = game.root.add(new Node("box")).layout({ width: 300 }, true);
  const text = box.add(new Node("text")).layout({}).use(Label, { wrap: true });
  const heightOf = (words: string) => {
    text.text = words;
    return text.node.height;
  };
  const long = "亲爱的魔法师我们为您准备了一份小小的礼物"; // just under two lines
  expect(heightOf(`1. ${long.slice(0, 17)}`)).toBe(heightOf(long));
  text.text = `${long.slice(0, 10)}10级`;
  expect(text.lines.at(-1)).toBe("10级");
});

test.each(["กำ", "👩‍👧", "🇨🇳"])("a line never ends inside a sign of several parts: %s", sign => {
  const text = game.root.add(new Node("text")).use(Label, { wrap: true });
  text.node.width = 300;
  text.text = `字${sign.repeat(40)}`;
  expect(text.lines.length).toBeGreaterThan(1);
  for (const line of text.lines) expect(line.replace("字", "").length % sign.length).toBe(0);
});

test("a wrapped text takes the height it needs, and a long word is drawn smaller in its box", () => {
  const box = game.root.add(new Node("box")).layout({ width: 200 }, true);
  const text = box.add(new Node("text")).layout({}).use(Label, { wrap: true, text: "短" });
  const one = box.height;
  text.text = "很长的一句话，".repeat(8);
  expect(box.height).toBeGreaterThan(3 * one);
  text.wrap = false;
  expect([box.height, text.node.width]).toEqual([one, 200]);
  const free = game.root.add(new Node("free")).use(Label, { text: "自由" });
  expect(free.node.width).toBeGreaterThan(40);
});

test("words that take the place of painted numbers lie as any others", () => {
  const font = { name: "painted", size: 40, fill: ["#fff", "#fff"], outline: 4, outlineColor: "#000" } as const;
  const [changed, other] = [font, null].map(first => {
    const label = game.root.add(new Node()).use(Label, { wrap: true, text: "12", font: first });
    label.node.width = 200;
    Object.assign(label, { font: null, text: "十二" });
    return label.node.view.children.at(-1)!.position;
  });
  expect([changed.x, changed.y]).toEqual([other.x, other.y]);
});

test.each([
  ["<outline color=000000 width=2>还有<color=#ffd801>3</color>次</outline>", "还有3次"],
  ["<color=#f00>never closed", "never closed"],
  ["<color=#ffd23e>&lt;b>&amp;lt;</color><b>x</b>", "<b>&lt;<b>x</b>"],
  ["a<br/>b\nc", "a\nb\nc"],
])("rich text %s reads %s", (markup, plain) => {
  const text = game.root.add(new Node()).use(RichText, { text: markup });
  expect(text.plain).toBe(plain);
});
