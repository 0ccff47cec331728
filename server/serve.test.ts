import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { isFileServingAllowed, resolveConfig } from "vite";
import { expect, test } from "vitest";
import { serve } from "./serve.ts";

test("gift codes and players stay on the server", async () => {
  const config = await resolveConfig({ logLevel: "silent" }, "serve");
  const root = fileURLToPath(new URL("..", import.meta.url));
  const isServed = (file: string) => isFileServingAllowed(config, `/@fs${root}${file}`);
  expect(["src/main.ts", "server/tables/cdkeys.ts", "data/data.mdb"].filter(isServed)).toEqual(["src/main.ts"]);
});

test("the page's server opens no file in an editor, and listens on this machine alone", async () => {
  const data = await mkdtemp(join(tmpdir(), "quarnel-serve-"));
  const server = await serve({ port: 0, data }, { logLevel: "silent", cacheDir: join(data, "vite") });
  const { port } = new URL(server.address);
  const ask = (path: string) => fetch(`http://127.0.0.1:${port}${path}`);
  expect((await ask("/__open-in-editor?file=package.json")).status).toBe(403);
  expect((await ask("/")).status).toBe(200);
  await expect(fetch(`http://127.0.0.2:${port}/`)).rejects.toThrow("fetch failed");
  await server.close();
  await rm(data, { recursive: true });
});
