import { readdirSync } from "node:fs";
import type { DescService } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { playerCommands, visitorCommands } from "../../server/commands/index.ts";
import { commandOf, GameCmd } from "./GameCmd.ts";

test("every request has a number of its own, and a handler", async () => {
  const names = readdirSync("src/proto/gen").map(file => file.replace(".ts", ""));
  const files: object[] = await Promise.all(names.map(name => import(`./gen/${name}.ts`)));
  const services = files.flatMap(file => Object.values(file)).filter(part => part.kind === "service") as DescService[];
  const numbers = services.flatMap(({ methods }) => methods.map(commandOf));
  expect(numbers.length).toBeGreaterThan(100);
  expect(new Set(numbers).size).toBe(numbers.length);
  const unheard = numbers.filter(number => !playerCommands.find(number) && !visitorCommands.find(number));
  expect(
    unheard.map(number => GameCmd[number]),
    "handled by no file that server/commands/index.ts names",
  ).toEqual([]);
});
