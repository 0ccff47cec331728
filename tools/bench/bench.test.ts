import { execFile } from "node:child_process";
import { promisify } from "node:util";
import { test } from "vitest";

test("the measurements start in plain Node, where nothing is built", async () => {
  await promisify(execFile)(process.execPath, ["--import", "tsx", "tools/bench.ts", "none of them"]);
});
