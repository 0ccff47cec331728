import { expect, test } from "vitest";
import { Node, Player, puppet, Tatters } from "./index.ts";

test("a figure is torn to scraps that fly apart and are gone in time, sooner at a higher speed", () => {
  const game = new Player();
  const figure = puppet({
    pieces: [{ name: "shadow", picture: "shadow", ground: true }, { name: "body", picture: "body" }, { name: "joint" }],
    animations: {},
  });
  const tatters = game.root.add(new Node("tatters")).use(Tatters);
  const width = () => tatters.node.view.getLocalBounds().width;
  tatters.tear(figure, 0.5);
  expect(width()).toBeCloseTo(100); // a picture of 100 pixels, and no shadow
  game.seconds(0.2);
  expect(width()).toBeGreaterThan(130);
  game.seconds(0.35);
  expect(tatters.over).toBe(true);
  tatters.timeScale = 2;
  tatters.tear(figure, 0.5);
  game.seconds(0.3);
  expect([tatters.over, width()]).toEqual([true, 0]);
});
