import { readdirSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { expect, test } from "vitest";
import { st_reward } from "../../src/config/economy/st_reward.ts";
import { cdkeys } from "./cdkeys.ts";

test("every code is one that players can type, and gives something", () => {
  const rewards = new Set(st_reward.map(line => line.reward_id));
  expect(cdkeys.filter(row => !/^[A-Z0-9]{6,10}$/.test(row.cdkey) || !rewards.has(row.reward))).toEqual([]);
  for (const column of ["config_id", "cdkey"] as const)
    expect(new Set(cdkeys.map(row => row[column])).size, `one ${column} for each code`).toBe(cdkeys.length);
});

test("the client ships no code and nothing else of the server", () => {
  const client = fileURLToPath(new URL("../../src", import.meta.url));
  const files = readdirSync(client, { recursive: true, encoding: "utf8" }).filter(
    file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file),
  );
  const telling = files.filter(file => {
    const text = readFileSync(`${client}/${file}`, "utf8");
    return /from "[./]*\/server\//.test(text) || cdkeys.some(row => text.includes(row.cdkey));
  });
  expect(files.length).toBeGreaterThan(100);
  expect(telling).toEqual([]);
});
