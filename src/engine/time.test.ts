import { beforeEach, expect, test } from "vitest";
import { after, Component, every, Node, Player, stage, stopTweens, tween } from "#engine";

class Plain extends Component {}
let game: Player;
let node: Node;
let owner: Plain;
beforeEach(() => {
  game = new Player();
  node = game.root.add(new Node());
  owner = node.use(Plain);
});

test.each([
  ["shorter than a frame: several ticks in one", 0.01, [0.035, 0.005], 4],
  ["as long as a frame", 0.1, [0.1, 0.1, 0.1], 3],
  ["longer: the rest counts", 0.03, Array(60).fill(1 / 60), 33],
  ["none: once a frame", 0, [0.5, 0.5], 2],
])("a repeating timer with a period %s", (_, period, frames, ticks) => {
  let counted = 0;
  owner.every(period, () => counted++);
  for (const dt of frames) game.frames(1, dt);
  expect(counted).toBe(ticks);
});

test("timers and tweens rest with their node and end with it; free ones go on, also behind a hidden page", () => {
  const ticks = { owned: 0, free: 0 };
  const tick = () => ticks.owned++;
  owner.every(0.1, tick);
  owner.every(0.1, tick); // runs already
  const free = every(0.1, () => ticks.free++);
  tween(node).to(1, { x: 100 });
  game.frames(5, 0.1);
  node.detach();
  game.frames(5, 0.1);
  stage.idle(0.5);
  expect([ticks, node.x]).toEqual([{ owned: 5, free: 15 }, 50]);
  game.root.add(node);
  game.frames(2, 0.1);
  expect([ticks.owned, node.x]).toEqual([7, 70]);
  node.destroy();
  free.stop();
  game.frames(5, 0.1);
  expect([ticks, node.x]).toEqual([{ owned: 7, free: 17 }, 70]);
});

test("what is asked for the next frame comes in the next one, after the start step; stopping ends all of a component", () => {
  const log: string[] = [];
  class Opened extends Component {
    override onLoad() {
      this.nextFrame(() => log.push("next"));
    }
    override onStart() {
      log.push("start");
      this.nextFrame(() => log.push("second"));
    }
  }
  game.root.use(Opened);
  game.frames();
  expect(log).toEqual(["start", "next"]);
  game.frames();
  expect(log).toEqual(["start", "next", "second"]);

  owner.after(0.1, () => log.push("never"));
  tween(node)
    .wait(0.1)
    .call(() => log.push("never"));
  owner.stopAll();
  after(0.1, () => log.push("free"));
  game.seconds(0.2);
  expect(log.slice(3)).toEqual(["free"]);
});

test("a chain runs step after step without losing time, and several run at once", () => {
  const log: string[] = [];
  tween(node)
    .to(0.1, { x: 10, y: 20 })
    .wait(0.05)
    .call(() => log.push(`call at ${stage.now.toFixed(2)}`))
    .to(0.1, { scale: 2, angle: 90 }, "quartOut")
    .together(
      t => t.to(0.1, { opacity: 0 }),
      t => t.wait(0.1).to(0.1, { width: 50 }),
    )
    .call(() => log.push(`end at ${stage.now.toFixed(2)}`));
  tween(node).to(0.2, { height: 30 });
  game.frames(1, 0.05);
  expect([node.x, node.y, node.height]).toEqual([5, 10, 7.5]);
  game.frames(1, 0.15);
  expect([node.x, node.scale.toFixed(4)]).toEqual([10, (1 + 1 - 0.5 ** 4).toFixed(4)]);
  game.frames(6, 0.05);
  expect([node.scaleY, node.angle, node.opacity, node.width, node.height]).toEqual([2, 90, 0, 50, 30]);
  expect(log).toEqual(["call at 0.20", "end at 0.45"]);
});

test("nothing ticks on in the frame in which its own call destroys the node", () => {
  const log: string[] = [];
  tween(node).call(() => log.push("tween"));
  owner.every(0.01, () => {
    log.push("tick");
    node.destroy();
  });
  tween(node)
    .wait(0.01)
    .call(() => log.push("never"));
  game.frames(1, 0.05);
  expect(log).toEqual(["tween", "tick"]);
});

test("a tween that is stopped, or whose call takes the node away, goes no further", () => {
  const log: string[] = [];
  const plain = { value: 0 };
  tween(plain)
    .to(1, { value: 10 })
    .call(() => log.push("never"));
  tween(node)
    .call(() => node.detach())
    .to(0.1, { x: 9 })
    .call(() => log.push("back"));
  game.frames(5, 0.1);
  stopTweens(plain);
  game.frames(10, 0.1);
  expect([plain.value, node.x, log]).toEqual([5, 0, []]);
  game.root.add(node);
  game.frames(2, 0.1);
  expect([node.x, log]).toEqual([9, ["back"]]);
});

test("a repeated tween begins each round where the last one ended", () => {
  let rounds = 0;
  tween(node)
    .to(0.1, { x: 10 })
    .to(0.1, { x: 0 })
    .call(() => rounds++)
    .repeat(3);
  game.frames(5, 0.05);
  expect([rounds, node.x]).toEqual([1, 5]);
  game.frames(20, 0.05);
  expect([rounds, node.x]).toEqual([3, 0]);
});
