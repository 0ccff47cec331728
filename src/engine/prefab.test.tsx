import { expect, test, vi } from "vitest";
import {
  Component,
  type Label,
  Node,
  Player,
  part,
  prefab,
  type RecyclingList,
  type Sprite,
  type Toggle,
} from "#engine";
import { Button, Icon, List, Text, Toggle as ToggleBlock } from "../blocks/index.ts";

class Tabs extends Component {
  tabs: Toggle[] = [];
  list!: RecyclingList;
  title!: Label;
  icon: Sprite | null = null;
  box!: Node;
  speed = 1;
  taps = 0;
  tapped() {
    this.taps++;
  }
  buy(_id: number) {}
}

test("fields are bound where the tree names them, lists in their order", () => {
  const tabs = part(Tabs, { speed: 3 });
  const made = prefab("Test", "tabs/Tabs", Tabs, panel => (
    <node>
      <ToggleBlock text="b" name="b" ref={panel.tabs[1]} />
      <ToggleBlock text="a" name="a" ref={panel.tabs[0]} node={panel.box} />
      <Text text="title" ref={panel.title} />
    </node>
  ));
  const root = new Player().root.add(made.create());
  const { tabs: found, title, icon, box } = root.get(Tabs);
  expect([root.name, found.map(t => t.node.name), title.text, icon, box.name]).toEqual([
    "Tabs",
    ["a", "b"],
    "title",
    null,
    "a",
  ]);
  expect(() => prefab("Test", "x", Tabs, () => <Text ref={tabs.title} />).create()).toThrow('"title"');

  // What doesn't fit is refused by the compiler.
  // @ts-expect-error a label's field takes no list
  <List row={1} cell={<node />} ref={tabs.title} />;
  // @ts-expect-error there is no such field
  <Text ref={tabs.nothing} />;
  // @ts-expect-error the field wants the component, not the node
  <Button node={tabs.title} />;
  // @ts-expect-error a number is wanted
  part(Tabs, { speed: "3" });
  <Icon ref={tabs.icon} />;
  // @ts-expect-error there is no such method
  <Button tap={tabs.sell} />;
  // @ts-expect-error a tap doesn't know what to buy
  <Button tap={tabs.buy} />;
  // @ts-expect-error a field is nothing to call
  <Button tap={tabs.title} />;
});

test("a tap calls the method that the tree names and clicks, in a clone that of its own", () => {
  const game = new Player();
  const silent = Node.click;
  Node.click = vi.fn();
  const made = prefab("Test", "taps", Tabs, panel => <Button name="taps" text="b" tap={panel.tapped} />);
  const first = game.root.add(made.create());
  const second = game.root.add(first.clone()).place(0, 300);
  second.name = "second";
  game.tap("taps");
  game.tap("second");
  game.tap("second");
  expect([first.get(Tabs).taps, second.get(Tabs).taps, vi.mocked(Node.click).mock.calls.length]).toEqual([1, 2, 3]);
  second.onTap(() => {});
  game.tap("second");
  expect(second.get(Tabs).taps).toBe(2);
  Node.click = silent;
});
