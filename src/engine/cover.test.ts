import { expect, test } from "vitest";
import { Cover, Node, Player } from "#engine";
import { arriving } from "./sheet.ts";
import { pass } from "./still.ts";

test("what lies behind a cover is drawn again when nothing covers it any more", () => {
  const game = new Player();
  const add = (layer: Node, name: string) => layer.add(new Node(name));
  const [back, front] = [add(game.root, "back"), add(game.root, "front")];
  const beside = add(front, "beside");
  const open = (width: number, height: number) => {
    const screen = add(front, "screen");
    screen.width = width;
    screen.height = height;
    screen.use(Cover);
    game.frames(2);
    return screen;
  };
  const drawn = () => [back, beside, front].filter(({ view }) => view.renderable).map(({ name }) => name);

  open(720, 600);
  expect(drawn()).toEqual(["back", "beside", "front"]);
  const first = open(720, 1280);
  expect(drawn()).toEqual(["front"]);
  const second = open(720, 1280);
  expect([first, second].map(({ view }) => view.renderable)).toEqual([false, true]);
  for (const opacity of [254, 255]) {
    second.opacity = opacity;
    game.frames();
    expect(first.view.renderable).toBe(opacity < 255);
  }
  second.destroy();
  game.frames();
  expect(first.view.renderable).toBe(true);
  expect(drawn()).toEqual(["front"]);
  first.active = false;
  expect(drawn()).toEqual(["back", "beside", "front"]);
});

test("a screen covers in the first frame that shows it, though its size is only known at the end of that", () => {
  const game = new Player();
  const behind = game.root.add(new Node("behind"));
  const screen = game.root.add(new Node("screen")).layout({ pin: { left: 0, right: 0, top: 0, bottom: 0 } });
  screen.use(Cover);
  game.frames();
  expect(behind.view.renderable).toBe(false);

  // whoever closes it sees what lies behind as soon as all of that is there again
  screen.destroy();
  arriving.add(Promise.resolve());
  expect(pass(1 / 60)).toBe(false);
  arriving.clear();
  expect(pass(1 / 60)).toBe(true);
  expect(behind.view.renderable).toBe(true);
});
