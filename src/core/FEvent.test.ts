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
  bus.on("mail", a.hear, a);
  bus.on("mail", a.hear, a);
  bus.on("mail", b.hear, b);
  bus.emit("mail", 1, 2, 3, 4);
  bus.off("mail", a.hear, a);
  bus.off("mail", a.hear, a);
  bus.emit("mail");
  bus.emit("nobody listens");
  expect(heard).toEqual(["a 1 2 3 4", "b 1 2 3 4", "b"]);
});

test("listeners may post, leave and fail while an event is delivered", () => {
  const errors: unknown[] = [];
  FEvent.report = error => errors.push(error);
  const [a, b, c] = ["a", "b", "c"].map(name => new Screen(name));
  bus.once("open", () => {
    bus.emit("inner");
    bus.off("open", b.hear, b);
    throw new Error("a broken screen");
  });
  bus.on("inner", a.hear, a);
  bus.on("open", b.hear, b);
  bus.on("open", c.hear, c);
  bus.emit("open");
  bus.emit("open");
  expect(heard).toEqual(["a", "c", "c"]);
  expect(errors).toEqual([new Error("a broken screen")]);
});
