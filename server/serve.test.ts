import { fileURLToPath } from "node:url";
import { isFileServingAllowed, resolveConfig } from "vite";
import { expect, test } from "vitest";

test("gift codes and players stay on the server", async () => {
  const config = await resolveConfig({ logLevel: "silent" }, "serve");
  const root = fileURLToPath(new URL("..", import.meta.url));
  const isServed = (file: string) => isFileServingAllowed(config, `/@fs${root}${file}`);
  expect(["src/main.ts", "server/tables/cdkeys.ts", "data/data.mdb"].filter(isServed)).toEqual(["src/main.ts"]);
});
