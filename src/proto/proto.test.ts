import { readdirSync } from "node:fs";
import type { DescService } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { commandOf, GameCmd } from "./GameCmd.ts";

test("every request has a number, and every number is a request, a push or the head of a package", async () => {
  const files: object[] = await Promise.all(readdirSync("src/proto/gen").map(file => import(`./gen/${file}`)));
  const services = files.flatMap(file => Object.values(file)).filter(part => part.kind === "service") as DescService[];
  const requests = services.flatMap(({ methods }) => methods.map(commandOf));
  expect(new Set(requests).size).toBe(requests.length);
  const others = Object.values(GameCmd)
    .filter(number => typeof number === "number")
    .filter(number => !requests.includes(number))
    .map(number => GameCmd[number]);
  expect(others.filter(name => !/Notify|^pro_|^Unused$/.test(name))).toEqual(["DisconnectCmd", "ElementResetCmd"]);
});
