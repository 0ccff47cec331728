import { beforeEach, expect, test } from "vitest";
import { Component, Label, Node, Player, Skeleton, stage, tween } from "#engine";
import { FEvent } from "../core/FEvent.ts";

let log: string[];
let game: Player;
const took = (step: () => void) => {
  log = [];
  step();
  return log.join(", ");
};

class Probe extends Component {
  override onLoad() {
    log.push(`load ${this.node.name}`);
  }
  override onEnable() {
    log.push(`enable ${this.node.name}`);
  }
  override onStart() {
    log.push(`start ${this.node.name}`);
  }
  override onUpdate() {
    log.push(`update ${this.node.name}`);
  }
  override onDisable() {
    log.push(`disable ${this.node.name}`);
  }
  override onDestroy() {
    log.push(`destroy ${this.node.name}`);
  }
}
const probe = (name: string, ...children: Node[]) => {
  const node = new Node(name);
  node.use(Probe);
  for (const child of children) node.add(child);
  return node;
};

beforeEach(() => {
  game = new Player();
  log = [];
  stage.report = error => {
    throw error;
  };
});

test("a tree loads whole, then is enabled, started and updated; hidden parts load when they are first shown", () => {
  const hidden = probe("hidden");
  hidden.active = false;
  const a = probe("a", probe("b"), hidden);
  const show = () => {
    hidden.active = true;
  };
  expect(took(() => game.root.add(a))).toBe("load a, load b, enable a, enable b");
  expect(took(() => game.frames())).toBe("start a, start b, update a, update b");
  expect(took(show)).toBe("load hidden, enable hidden");
  expect(took(() => a.detach())).toBe("disable a, disable b, disable hidden");
  expect(took(() => game.frames())).toBe("");
  expect(took(() => game.root.add(a))).toBe("enable a, enable b, enable hidden");
  expect(took(() => game.frames())).toBe("start hidden, update a, update b, update hidden");
});

test.each<[string, (self: Component) => void, string]>([
  ["hides itself", c => (c.node.active = false), ""],
  ["hides a child", c => (c.node.at("x").active = false), "load y, enable y"],
  ["adds a child", c => c.node.add(probe("new")), "load new, enable new, load x, load y, enable x, enable y"],
  ["takes a child out", c => c.node.at("x").detach(), "load y, enable y"],
  ["adds a component", c => c.node.use(Probe), "load n, enable n, load x, load y, enable x, enable y"],
  [
    "throws",
    () => {
      throw new Error("broken");
    },
    "load x, load y, enable x, enable y",
  ],
])("a load step that %s", (_, onLoad, expected) => {
  stage.report = () => {};
  class Opener extends Component {
    override onLoad() {
      onLoad(this);
    }
  }
  const node = new Node("n");
  node.use(Opener);
  node.add(probe("x"));
  node.add(probe("y"));
  expect(took(() => game.root.add(node))).toBe(expected);
});

test("the opener's set-up call comes between load and start; what is opened last is started before it is seen", () => {
  class Opener extends Component {
    override onUpdate() {
      if (this.node.find("late")) return;
      this.node.add(probe("late"));
      log.push("set up");
    }
  }
  game.root.use(Opener);
  expect(took(() => game.frames())).toBe("load late, enable late, set up, start late");
});

test("destroy works at the end of the frame; until then the node hears, and a path finds the one that stays", () => {
  const bus = new FEvent();
  const a = game.root.add(probe("a", probe("b")));
  bus.on("end_fight", () => log.push("heard"), a.at("b").get(Probe));
  game.frames();
  const later = a.get(Probe).after(0, () => log.push("never"));
  expect(
    took(() => {
      a.destroy();
      a.destroy();
    }),
  ).toBe("");
  expect([a.isValid, a.at("b").get(Probe).isValid, game.root.find("a")]).toEqual([false, false, a]);
  const second = game.root.add(new Node("a"));
  expect(game.root.find("a")).toBe(second);
  expect(took(() => bus.emit("end_fight"))).toBe("heard");
  expect(took(() => game.frames())).toBe("disable a, disable b, destroy a, destroy b");
  expect(
    took(() => {
      bus.emit("end_fight");
      game.frames();
    }),
  ).toBe("");
  expect([game.root.children, later.over]).toEqual([[second], true]);
});

test.each<[string, (parent: Node, child: Node) => void]>([
  [
    "the child, then the parent",
    (parent, child) => {
      child.destroy();
      parent.destroy();
    },
  ],
  [
    "the parent, then takes the child out",
    (parent, child) => {
      parent.destroy();
      child.detach();
    },
  ],
  [
    "the parent, then moves the child elsewhere",
    (parent, child) => {
      parent.destroy();
      game.root.add(child);
    },
  ],
  [
    "the parent, whose last step takes the child out",
    (parent, child) => {
      class Cleaner extends Component {
        override onDestroy() {
          child.detach();
        }
      }
      parent.add(new Node("first"), 0).use(Cleaner);
      parent.destroy();
    },
  ],
  [
    "the parent while it is detached",
    parent => {
      parent.detach();
      parent.destroy();
    },
  ],
])("every component ends once when somebody destroys %s", (_, end) => {
  const child = probe("child");
  const parent = game.root.add(probe("parent", child));
  game.frames();
  end(parent, child);
  game.frames(2);
  expect(log.filter(step => step.startsWith("destroy")).sort()).toEqual(["destroy child", "destroy parent"]);
  expect(game.root.children).toEqual([]);
});

test("a loop over children may take them out; an emptied parent is empty at once", () => {
  const list = game.root.add(new Node("list"));
  for (const name of ["a", "b", "c"]) list.add(probe(name));
  const [a] = list.children;
  for (const child of list.children) child.detach();
  expect(list.children).toEqual([]);
  list.add(a);
  list.empty();
  list.add(probe("new"));
  expect(list.children.map(c => c.name)).toEqual(["new"]);
  expect(took(() => game.frames())).toContain("destroy a");
});

test("code that runs on after its screen has gone does no harm", () => {
  const screen = new Node("screen").layout({ width: 300 });
  const label = screen.add(new Node("label")).layout({}).use(Label, { text: "soon" });
  const figure = screen.add(new Node("figure")).use(Skeleton);
  game.root.add(screen);
  game.frames();
  screen.destroy();
  game.frames();
  label.text = "late";
  label.node.x = 5;
  label.node.width = 70;
  label.node.active = false;
  figure.play("idle1", true);
  figure.onComplete = null;
  screen.add(probe("late"));
  game.root.add(screen);
  screen.destroy();
  label.after(0, () => log.push("never"));
  tween(screen)
    .to(0.1, { opacity: 0 })
    .call(() => log.push("never"));
  game.frames(20);
  expect([log, game.root.children]).toEqual([[], []]);
});

test("a clone looks the same and hears nothing", () => {
  class Panel extends Component {
    title!: Label;
    rows: Node[] = [];
    opened = 0;
  }
  const original = game.root.add(new Node("panel"));
  const label = original.add(new Node("title")).use(Label, { text: "before" });
  original.use(Panel, { title: label, rows: [label.node] }).opened = 3;
  original.on("touchEnd", () => log.push("tapped"));
  label.text = "after";
  label.node.active = false;
  const moved = original.layout({ width: 300, height: 90 }).add(new Node("moved")).layout({ height: 10 });
  moved.y += 5;
  const twin = original.clone().get(Panel);
  expect([twin.title.text, twin.title.node.active, twin.opened]).toEqual(["after", false, 0]);
  expect([twin.node.at("moved").y, moved.y]).toEqual([45, 45]);
  expect([twin.title, twin.rows[0]]).toEqual([twin.node.at("title").get(Label), twin.node.at("title")]);
  twin.node.name = "twin";
  game.root.add(twin.node);
  game.tap("twin");
  expect(log).toEqual([]);
});
