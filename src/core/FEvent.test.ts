import { afterEach, beforeEach, expect, test } from "vitest";
import { FEvent } from "./FEvent.ts";

let heard: string[];
let bus: FEvent;
const report = FEvent.report;
class Screen {
  constructor(readonly name: string) {}
  hear(...values: unknown[]) {
    heard.push([this.name, ...values].join(" "));
  }
}
beforeEach(() => {
  heard = [];
  bus = new FEvent();
});
afterEach(() => {
  FEvent.report = report;
});

test("a subscription is found again by name, callback and target", () => {
  const [a, b] = [new Screen("a"), new Screen("b")];
  bus.on("choose_skill", a.hear, a);
  bus.on("choose_skill", a.hear, a);
  bus.on("choose_skill", b.hear, b);
  bus.emit("choose_skill", 1, 2, 3, true);
  bus.off("choose_skill", a.hear, a);
  bus.off("choose_skill", a.hear, a);
  bus.emit("choose_skill", 4, 5, 6, false);
  bus.emit("guide_close");
  expect(heard).toEqual(["a 1 2 3 true", "b 1 2 3 true", "b 4 5 6 false"]);
});

test("listeners may post, leave and fail while an event is delivered", () => {
  const errors: unknown[] = [];
  FEvent.report = error => errors.push(error);
  const [a, b, c] = ["a", "b", "c"].map(name => new Screen(name));
  bus.once("start_fight", () => {
    bus.emit("end_fight");
    bus.off("start_fight", b.hear, b);
    throw new Error("a broken screen");
  });
  bus.on("end_fight", a.hear, a);
  bus.on("start_fight", b.hear, b);
  bus.on("start_fight", c.hear, c);
  bus.emit("start_fight");
  bus.emit("start_fight");
  expect(heard).toEqual(["a", "c", "c"]);
  expect(errors).toEqual([new Error("a broken screen")]);
});
