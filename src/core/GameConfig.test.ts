import { afterEach, expect, test, vi } from "vitest";
import { CData } from "../state/CData.ts";
import { GameConfig } from "./GameConfig.ts";
import { settings } from "./settings.ts";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  GameConfig.type = settings.buildType;
  GameConfig.init();
  Object.assign(CData, { user_id: -1, sign: undefined, email: undefined });
});

test("the aggregator's page says who plays; neither the signature nor the mail address gets into the log", () => {
  const log = vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.stubGlobal("location", { search: "?user_id=12&sign=s3cret&email=anna@mail.example" });
  GameConfig.type = 4;
  GameConfig.init();
  expect([CData.user_id, CData.sign, CData.email]).toEqual([12, "s3cret", "anna@mail.example"]);
  expect(JSON.stringify(log.mock.calls)).toMatch(/12/);
  expect(JSON.stringify(log.mock.calls)).not.toMatch(/s3cret|mail\.example/);
  vi.stubGlobal("location", { search: "" });
  GameConfig.init();
  expect([CData.user_id, CData.sign]).toEqual([-1, undefined]);
});
