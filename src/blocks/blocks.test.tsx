import { afterEach, expect, test, vi } from "vitest";
import { build, Component, Label, type Node, Player, prefab, type ScrollView, stage } from "#engine";
import { AudioManager } from "../core/AudioManager.ts";
import { DateManager } from "../core/DateManager.ts";
import {
  Cell,
  CellIcon,
  type Countdown,
  colours,
  hasRisen,
  Price,
  type PriceTag,
  Scroll,
  TimeLeft,
  Window,
} from "./index.ts";

class Panel extends Component {
  days!: Countdown;
  clock!: Countdown;
  price!: PriceTag;
  scroll!: ScrollView;
  rows: Node[] = [];
}

const screen = prefab("Test", "blocks/Panel", Panel, panel => (
  <Window close="btn_back" backdrop="back" height={600}>
    <TimeLeft ref={panel.days} />
    <TimeLeft isClock ref={panel.clock} />
    <Price picture="item/1" ref={panel.price} />
    <Scroll layout={{ height: 200 }} ref={panel.scroll}>
      {Array.from({ length: 20 }, (_, i) => (
        <node layout={{ height: 50 }} node={panel.rows[i]} />
      ))}
    </Scroll>
  </Window>
));
const open = () => new Player().root.add(screen.create()).get(Panel);

afterEach(() => {
  vi.useRealTimers();
});

test("a count-down follows the server's clock, stops at zero and calls back once", () => {
  vi.useFakeTimers({ now: 1e12 });
  DateManager.instance.init(1e9 + 500); // the device is slow
  const { days, clock } = open();
  const ended = vi.fn();
  days.show(1e9 + 500 + 2 * 86400 + 5 * 3600);
  clock.show(1e9 + 500 + 3661, ended);
  expect([days.label.text, clock.label.text]).toEqual(["2天5小时", "01:01:01"]);
  vi.setSystemTime(1e12 + 3660e3);
  stage.frame(0.1);
  expect([clock.label.text, ended.mock.calls.length]).toEqual(["00:00:01", 0]);
  vi.setSystemTime(1e12 + 9e8);
  stage.frame(0.1);
  stage.frame(0.1);
  expect([days.label.text, clock.label.text, ended.mock.calls.length]).toEqual(["0天0小时", "00:00:00", 1]);
  clock.show(1, ended);
  stage.frame(0.1);
  expect([clock.label.text, ended.mock.calls.length]).toEqual(["00:00:00", 1]);
  DateManager.instance.delta = 0;
});

test("a price is red when it is short", () => {
  const { price } = open();
  expect([price.show(12400, 500), price.amount.text, price.amount.color]).toEqual([true, "12.4K/500", colours.white]);
  expect([price.show(3, 4), price.amount.text, price.amount.color]).toEqual([false, "3/4", colours.lack]);
});

test("a level has risen, and is heard, only when a lower one of the same thing was seen before", () => {
  const heard = vi.spyOn(AudioManager.inst, "playOneShot").mockImplementation(() => {});
  const place = {};
  const seen = [3, 3, 4, 2].map(level => hasRisen(place, level, 1));
  expect([...seen, hasRisen(place, 9, 2), hasRisen({}, 9, 2)]).toEqual([false, false, true, false, false, false]);
  expect(heard.mock.calls).toEqual([["sound/rise"]]);
  heard.mockRestore();
});

test("a row is brought into the middle in the frame that made it, or as near as the ends allow", () => {
  const { scroll, rows } = open();
  const middleOf = (row: Node) => {
    scroll.reveal(row);
    stage.frame(0.1);
    return scroll.offset;
  };
  const room = scroll.content.parent!.height;
  expect(middleOf(rows[10])).toBeCloseTo(525 - room / 2);
  expect(middleOf(rows[8])).toBeCloseTo(425 - room / 2);
  expect([middleOf(rows[0]), middleOf(rows[19])]).toEqual([0, 1000 - room]);
});

test.each(["back", "bg/btn_back"])("a window is closed by its %s", exit => {
  const { node } = open();
  node.at(exit).tell("touchEnd", { x: 0, y: 0 } as never);
  expect(node.isValid).toBe(false);
});

test("a cell's marks are made once, also where it is drawn before it is seen, and copied", () => {
  const draw = (cell: Node) => cell.get(Cell).draw({ quality: 1, icon: null, stars: 3, pieces: [5, 20] });
  const { root } = new Player();
  const first = build(<CellIcon />);
  draw(first);
  for (const cell of [root.add(first), root.add(first.clone())]) {
    draw(cell);
    expect([cell.at("mask").children.length, cell.at("late").children.length]).toEqual([1, 1]);
    expect(cell.at("mask/track/num").get(Label).text).toBe("5/20");
  }
});
