import { beforeEach, expect, test } from "vitest";
import { Component, Node, Player, stage } from "#engine";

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
  log = [];
  game = new Player();
  stage.report = error => {
    throw error;
  };
});

test("a tree loads whole, then is enabled, started and updated; hidden parts load when they are first shown", () => {
  const hidden = probe("hidden");
  hidden.active = false;
  const a = probe("a", probe("b"), hidden);
  expect(took(() => game.root.add(a))).toBe("load a, load b, enable a, enable b");
  expect(took(() => game.frames())).toBe("start a, start b, update a, update b");
  expect(
    took(() => {
      hidden.active = true;
    }),
  ).toBe("load hidden, enable hidden");
  expect(took(() => a.detach())).toBe("disable a, disable b, disable hidden");
  expect(took(() => game.frames())).toBe("");
  expect(took(() => game.root.add(a))).toBe("enable a, enable b, enable hidden");
  expect(took(() => game.frames())).toBe("start hidden, update a, update b, update hidden");
});
