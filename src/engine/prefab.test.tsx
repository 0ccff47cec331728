import { expect, test } from "vitest";
import {
  Component,
  type Label,
  type Node,
  Player,
  part,
  prefab,
  type RecyclingList,
  type Sprite,
  type Toggle,
} from "#engine";
import { Button, Icon, List, Text, Toggle as ToggleBlock } from "../ui/blocks/index.ts";

class Tabs extends Component {
  tabs: Toggle[] = [];
  list!: RecyclingList;
  title!: Label;
  icon: Sprite | null = null;
  box!: Node;
  speed = 1;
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
});
