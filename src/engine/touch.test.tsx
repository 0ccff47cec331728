import { beforeEach, describe, expect, test, vi } from "vitest";
import {
  Button,
  Component,
  Node,
  Player,
  ProgressBar,
  part,
  RecyclingList,
  ScrollView,
  Slider,
  stage,
  Toggle,
  ToggleGroup,
} from "#engine";
import { List, Row, Scroll } from "../blocks/index.ts";
import { Finger } from "./input.ts";
import { build } from "./prefab.ts";
import { arriving } from "./sheet.ts";
import { pass } from "./still.ts";

let game: Player;
let log: string[];
beforeEach(() => {
  game = new Player();
  log = [];
});

const area = (name: string, parent = game.root, x = 0, size = 100) => {
  const node = parent.add(new Node(name)).place(x, 0);
  node.width = node.height = size;
  for (const kind of ["touchStart", "touchEnd", "touchCancel"] as const)
    node.on(kind, () => log.push(`${kind} ${name}`));
  return node;
};

test("only the topmost node under the finger is touched, and blockers swallow what lies beneath", () => {
  const below = area("below");
  const above = area("above");
  game.tap("below");
  expect(log).toEqual(["touchStart above", "touchEnd above"]);
  above.destroy();
  game.seconds(1);
  log = [];
  game.tap("below");
  expect(log).toEqual(["touchStart below", "touchEnd below"]);
  const blocker = game.root.add(new Node("mask"));
  blocker.width = blocker.height = 500;
  blocker.touchable = true;
  log = [];
  game.tap("below");
  expect(log).toEqual([]);
  blocker.active = false;
  below.opacity = 0;
  game.seconds(1);
  game.tap("below");
  expect(log.length).toBe(2);
});

describe("a finger means what was seen when it came down", () => {
  /** Taps at once, as hasty hands do, and says what that has touched. */
  const tapAt = (x: number) => {
    log = [];
    new Finger(game.root, { x, y: 0 }).end();
    return log.filter(entry => entry.startsWith("touchEnd")).join();
  };
  const after = (seconds: number, x: number) => {
    game.seconds(seconds);
    return tapAt(x);
  };

  test("what has only just come up takes no touch, and lets none through to what it covers", () => {
    area("below", game.root, 0, 700);
    game.seconds(1);
    const above = area("above").layout({ pin: { left: 0, right: 0, top: 0, bottom: 0 } });
    expect([tapAt(300), after(0.2, -300), after(0.2, 300)]).toEqual(["", "", "touchEnd above"]);
    above.active = false;
    game.frames(1, 0.1);
    above.active = true;
    game.frames(1, 0.1);
    game.frames(1, 0.5); // it takes as long to draw: nobody has seen it before
    expect([tapAt(-300), after(0.4, -300)]).toEqual(["", "touchEnd above"]);
  });

  test("quick taps at one place are for what the first of them has hit, wherever that is now", () => {
    const [button, beside, beneath] = [area("button"), area("beside", game.root, 100), area("beneath")];
    beneath.siblingIndex = 0;
    game.seconds(1);
    const taps = [40, 60, 40].map(x => after(0.1, x));
    expect(taps).toEqual(["touchEnd button", "touchEnd beside", "touchEnd button"]);
    button.on("touchEnd", () => {
      button.active = false;
      beside.x = 0;
    });
    const more = [0.1, 0.2, 0.2, 0.2, 0.4].map((seconds, i) => after(seconds, i % 2 ? -20 : 40));
    expect(more).toEqual(["touchEnd button", "", "", "", "touchEnd beside"]);
  });

  test("whoever goes on tapping gets through: a reward would stay for as long as somebody taps to close it", () => {
    const button = area("button");
    area("beneath").siblingIndex = 0;
    game.seconds(1);
    button.on("touchEnd", () => {
      button.active = false;
    });
    const taps = Array.from({ length: 5 }, () => after(0.22, 0));
    expect(taps).toEqual(["touchEnd button", "", "", "", "touchEnd beneath"]);
  });

  test("quick taps go on counting after something has covered the button for a moment, as the wait for an answer does", () => {
    area("button");
    const cover = area("cover");
    cover.active = false;
    game.seconds(1);
    const taps = [false, true, false, false].map(isCovered => {
      cover.active = isCovered;
      return after(0.1, 0);
    });
    expect(taps).toEqual(["touchEnd button", "", "touchEnd button", "touchEnd button"]);
  });
});

test("a finger lifted elsewhere cancels; a node hears those inside it first; one callback may close the dialog", () => {
  const tab = area("tab");
  const inner = area("inner", tab);
  tab.on("touchWithin", () => log.push("within tab"));
  inner.use(Button).interactable = false;
  inner.on("touchEnd", () => tab.destroy());
  inner.on("touchEnd", () => log.push("click"));
  game.touch("tab/inner").end({ x: 200, y: 0 });
  game.tap("tab/inner");
  expect(log).toEqual([
    "within tab",
    "touchStart inner",
    "touchCancel inner",
    "within tab",
    "touchStart inner",
    "touchEnd inner",
    "click",
  ]);
});

test("binding anew replaces the listeners and keeps the button's own press", () => {
  const button = area("button");
  button.use(Button);
  button.off("touchEnd");
  button.on("touchEnd", () => log.push("second"));
  const finger = game.touch("button");
  expect(button.view.scale.x).toBeLessThan(1);
  finger.end({ x: 49, y: 0 }); // at its very edge, which has given way under the finger
  expect([button.view.scale.x, log]).toEqual([1, ["touchStart button", "second"]]);
  game.touch("button");
  button.active = false;
  expect(button.view.scale.x).toBe(1);
});

test("two fingers press two buttons; a second one on the same button does nothing", () => {
  area("left", game.root, -100);
  area("right", game.root, 100);
  const [first, second, third] = [game.touch("left"), game.touch("right"), game.touch("left")];
  third.end({ x: -100, y: 0 });
  second.end({ x: 100, y: 0 });
  first.end({ x: -100, y: 0 });
  expect(log).toEqual(["touchStart left", "touchStart right", "touchEnd right", "touchEnd left"]);
});

test("a list shows 500 rows with a few nodes; a tap presses, a drag scrolls and presses nothing", () => {
  class Cell extends Component {
    override onLoad() {
      log.push("load");
    }
  }
  const cell = (
    <Row use={part(Cell)}>
      <node name="btn" layout={{ width: 100, height: 60 }} touchable />
    </Row>
  );
  const box = game.root.add(new Node("box")).layout({ width: 600, height: 500 }, true);
  box.active = false;
  const list = box.add(build(<List row={100} cell={cell} />)).get(RecyclingList);
  list.show(500, (row, i) => {
    log.push(`bind ${i}`);
    row.name = `row${i}`;
    row.at("bg/btn").off("touchEnd");
    row.at("bg/btn").on("touchEnd", () => log.push(`tap ${i}`));
  });
  expect(log).toEqual([]); // hidden: nothing has loaded, so nothing is bound
  box.active = true;
  expect(log).toEqual([...Array(6).fill("load"), ..."012345".split("").map(i => `bind ${i}`)]);
  const view = "box/ScrollView/view/content";
  log = [];
  game.tap(`${view}/row1/bg/btn`);
  game.drag(`${view}/row3/bg/btn`, 0, 220);
  expect(log.filter(entry => entry.startsWith("tap"))).toEqual(["tap 1"]);
  expect(list.scroll.offset).toBeGreaterThanOrEqual(220);
  const { offset } = list.scroll;
  game.frames(3);
  expect(list.scroll.offset).toBeGreaterThan(offset);
  log = [];
  const row = list.scroll.content.children.find(({ name }) => name === "row5")!;
  for (const taps of [[], ["tap 5"]]) {
    game.tap(`${row.path.replace("stage/", "")}/bg/btn`); // the first one halts the list
    expect(log.filter(entry => entry.startsWith("tap"))).toEqual(taps);
  }
  list.scroll.position = 0;
  expect(list.scroll.content.children.some(row => row.name === "row499")).toBe(true);
  log = [];
  list.count = 500;
  expect(log.length).toBe(5);
  list.count = 2;
  const shown = ({ scroll }: RecyclingList) => scroll.content.children.filter(row => row.active).length;
  expect([list.scroll.position, shown(list)]).toEqual([1, 2]);
  const twin = box.add(list.node.clone()).get(RecyclingList);
  twin.count = 1;
  expect(shown(twin)).toBe(1);
});

test("rows that a grown list has to add are started before they are seen", () => {
  class Cell extends Component {
    override onStart() {
      log.push("start");
    }
  }
  const box = game.root.add(new Node("box")).layout({ width: 600, height: 216 }, true);
  box.add(build(<List row={100} cell={<node use={part(Cell)} />} />)).get(RecyclingList).count = 9;
  game.frames();
  expect(log.length).toBe(3);
  box.height = 416;
  game.frames();
  expect(log.length).toBe(5);
});

test("a list that is filled anew while it has no room shows the new rows as soon as it has some", () => {
  const box = game.root.add(new Node("box")).layout({ width: 600, height: 416 }, true);
  const list = box.add(build(<List row={100} cell={<node />} />)).get(RecyclingList);
  const fill = (kind: string) =>
    list.show(2, (row, i) => {
      row.name = `${kind} ${i}`;
    });
  fill("old");
  box.height = 0;
  fill("new");
  box.height = 416;
  game.frames();
  expect(list.scroll.content.children.map(({ name }) => name)).toEqual(["new 0", "new 1"]);
});

test("a grid has several columns; a list may run sideways", () => {
  const box = game.root.add(new Node("box")).layout({ width: 616, height: 416 }, true);
  const places = (list: RecyclingList) =>
    list.scroll.content.children.slice(0, 4).map(n => [n.x, n.y, n.width, n.height]);
  const grid = box.add(build(<List name="grid" row={100} columns={3} cell={<node />} />)).get(RecyclingList);
  grid.count = 7;
  expect(places(grid)).toEqual([
    [-200, -50, 200, 100],
    [0, -50, 200, 100],
    [200, -50, 200, 100],
    [-200, -150, 200, 100],
  ]);
  grid.node.destroy();
  game.frames();
  const line = box.add(build(<List name="line" horizontal row={150} cell={<node />} />)).get(RecyclingList);
  line.count = 20;
  expect(places(line).slice(0, 2)).toEqual([
    [75, 0, 150, 400],
    [225, 0, 150, 400],
  ]);
  line.scrollTo(99);
  expect([line.scroll.position, line.scroll.offset]).toEqual([1, 20 * 150 - 600]);
});

test("a scroll view is as long as its rows, stops at its ends, and leaves sideways drags to others", () => {
  const box = game.root.add(new Node("box")).layout({ width: 300, height: 200 }, true);
  const scroll = box
    .add(
      build(
        <Scroll>
          {[1, 2, 3, 4].map(i => (
            <node name={`n${i}`} layout={{ height: 100 }} touchable />
          ))}
        </Scroll>,
      ),
    )
    .get(ScrollView);
  expect([scroll.reach, scroll.position]).toEqual([200, 1]);
  scroll.position = 0;
  expect(scroll.offset).toBe(200);
  scroll.content.at("n4").active = false;
  game.seconds(1);
  expect(scroll.offset).toBe(100); // glides back from beyond its end
  game.drag("box/ScrollView", 100, 20);
  expect(scroll.offset).toBe(100);
  scroll.enabledByTouch = false;
  game.drag("box/ScrollView", 0, -90);
  expect(scroll.offset).toBe(100);
  const other = scroll.content.parent!.add(new Node("other"));
  scroll.content = other.layout({ pin: { left: 0, right: 0, top: 0 }, height: 500 });
  expect([scroll.position, scroll.reach]).toEqual([1, 300]);
});

test("toggles, groups and sliders speak for the player's finger only", () => {
  const group = game.root.add(new Node("group")).use(ToggleGroup);
  const toggles = [-100, 0, 100].map((x, i) => area(`t${i}`, group.node, x, 60).use(Toggle));
  group.onCheck = (_, i) => log.push(`check ${i}`);
  toggles[1].onToggle = on => log.push(`toggle ${on}`);
  const clicks = vi.spyOn(Node, "click");
  group.index = 0;
  toggles[1].isChecked = true;
  expect([group.index, log]).toEqual([1, []]);
  game.tap("group/t0");
  game.tap("group/t1");
  game.tap("group/t1");
  expect(log.filter(entry => !entry.startsWith("touch"))).toEqual(["check 0", "toggle true", "check 1"]);
  expect(clicks).toHaveBeenCalledTimes(3);
  const twin = group.node.add(toggles[1].node.clone());
  expect([toggles[1].isChecked, twin.get(Toggle).isChecked]).toEqual([true, false]);
  twin.place(200, 0).name = "twin";
  game.tap("group/twin");
  expect([group.index, log.at(-1)]).toEqual([3, "check 3"]);
  group.node.destroy();

  const slider = area("slider", game.root, 0, 200).use(Slider);
  slider.onSlide = at => log.push(`slide ${at}`);
  log = [];
  const finger = game.touch("slider");
  finger.move({ x: 10, y: 0 });
  slider.node.active = false;
  log = [];
  finger.move({ x: 20, y: 0 });
  finger.end({ x: 20, y: 0 });
  slider.node.active = true;
  slider.position = 3;
  expect([slider.position, log]).toEqual([1, []]);
  game.drag("slider", 50, 0, 1);
  expect(log.filter(entry => !entry.startsWith("touch"))).toEqual(["slide 0.5", "slide 0.75"]);
});

test("a bar stays between nothing and all", () => {
  const bar = build(
    <node name="bar" layout={{ width: 200, height: 20 }}>
      <node name="fill" layout={{ height: 20 }} />
    </node>,
  );
  const progress = bar.use(ProgressBar, { bar: bar.at("fill") });
  game.root.add(bar);
  const widths = [0.25, 630 / 600, -1, Number.NaN].map(value => {
    progress.value = value;
    return progress.bar.active ? progress.bar.width : 0;
  });
  expect(widths).toEqual([50, 200, 0, 0]);
});

test("the page keeps its last picture, and the game rests, until all that a tab has brought can be seen", () => {
  const group = game.root.add(new Node("group")).use(ToggleGroup);
  for (const [i, name] of ["tab", "other"].entries()) area(name, group.node, -200 * i).use(Toggle);
  const page = area("page", game.root, 200);
  page.active = false;
  group.onCheck = () => {
    page.active = true;
    arriving.add(Promise.resolve());
  };
  const draws = (seconds: number) => Array.from({ length: seconds * 60 }, () => pass(1 / 60)).filter(Boolean).length;
  game.touch("group/tab").end();
  const { now } = stage;
  expect([draws(0.4), stage.now - now, game.isSeen("page")]).toEqual([0, expect.closeTo(1 / 60), false]);
  arriving.clear();
  expect([draws(0.4), game.isSeen("page")]).toEqual([24, true]);
  game.touch("group/other").end();
  expect(draws(1)).toBeGreaterThan(20); // a picture that never comes doesn't end the game
  area("button", game.root, -400).onTap(() => {});
  game.touch("button").end();
  expect(draws(0.1)).toBe(6); // nor does it hold up every tap
  arriving.clear();
});

test("what a tap brings is shown whole, too, also when a phone takes half a second to make it", () => {
  area("arrow").onTap(() => arriving.add(Promise.resolve()));
  game.touch("arrow").end();
  expect([0.02, 0.5, 0.1].map(pass)).toEqual([false, false, false]);
  arriving.clear();
  expect(pass(0.02)).toBe(true);
});

test("while the page keeps its last picture, nobody touches what lies behind a dialog that is still seen there", () => {
  const late = () => arriving.add(Promise.resolve());
  area("behind", game.root, 0, 400).onTap(() => log.push("behind"));
  area("tab", game.root, -300).onTap(late);
  const dialog = area("dialog", game.root, 0, 400);
  area("close", dialog, 150).onTap(() => {
    dialog.destroy();
    late();
  });
  const tapBehind = () => {
    for (let i = 0; i < 6; i++) pass(1 / 60);
    log = [];
    new Finger(game.root, { x: 0, y: 0 }).end();
    return log.includes("behind");
  };
  game.touch("dialog/close").end();
  expect(tapBehind()).toBe(false);
  arriving.clear();
  expect(tapBehind()).toBe(true);
  game.touch("tab").end();
  expect(tapBehind()).toBe(true); // nothing has gone: another tab, say, may be tapped at once
  arriving.clear();
});
