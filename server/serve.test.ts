import { once } from "node:events";
import fs from "node:fs";
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { PassThrough } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";
import { gzipSync } from "node:zlib";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { RNG } from "../src/battle/sim/Util.ts";
import { fingerprint } from "../tools/fingerprint.ts";
import { speak } from "./fixtures.ts";
import { serve } from "./serve.ts";

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "quarnel-serve-"));
});
afterEach(async () => {
  vi.restoreAllMocks();
  await rm(folder, { recursive: true });
});

/** A page as the build leaves it. */
async function servePage() {
  const page = join(folder, "page");
  for (const place of ["assets", "atlas"]) await mkdir(join(page, place), { recursive: true });
  for (const [file, text] of [
    ["index.html", "<title>game</title>"],
    ["index.html.gz", gzipSync("<title>packed</title>")],
    ["assets/main-5FGf5E4c.js", "plain"],
    ["assets/main-5FGf5E4c.js.gz", gzipSync("packed")],
    ["atlas/icons.webp", "picture"],
    [".made-of", "sources"],
  ] as const)
    await writeFile(join(page, file), text);
  return serve({ port: 0, data: join(folder, "data"), host: "127.0.0.1" }, page);
}

test("what has a fingerprint is kept for good, all else is asked for again, and only what was built is there", async () => {
  const { port, close } = await servePage();
  const ask = async (path: string, headers = {}) => {
    const response = await fetch(`http://127.0.0.1:${port}${path}`, { headers });
    const { status } = response;
    return [
      status,
      response.headers.get("cache-control"),
      await response.text(),
      response.headers.get("etag"),
    ] as const;
  };
  const script = "/assets/main-5FGf5E4c.js";
  const forGood = "public, max-age=31536000, immutable";
  const [status, cache, text, etag] = await ask("/");
  expect([status, cache, text]).toEqual([200, "no-cache", "<title>packed</title>"]);
  expect((await ask("/", { "If-None-Match": etag, "Cache-Control": "max-age=0" }))[0]).toBe(304);
  expect((await ask(script, { "Accept-Encoding": "gzip, br" })).slice(0, 3)).toEqual([200, forGood, "packed"]);
  expect((await ask(script, { "Accept-Encoding": "identity" })).slice(0, 3)).toEqual([200, forGood, "plain"]);
  const mark = fingerprint(join(folder, "page/atlas/icons.webp")).slice(0, 8);
  expect((await ask(`/atlas/icons.webp?${mark}`))[1]).toBe(forGood);
  // with the mark of another edition it would be taken for that one for ever
  for (const path of ["/atlas/icons.webp?0a1b2c3d", "/atlas/icons.webp", "/?20260513"])
    expect([path, (await ask(path))[1]]).toEqual([path, "no-cache"]);
  for (const path of ["/elsewhere", "/assets", "/.made-of", "/../data/data.mdb", "/..%2fdata%2fdata.mdb"])
    expect([path, (await ask(path))[0]]).toEqual([path, expect.toBeOneOf([403, 404])]);
  await close();
});

test("whoever names this machine is told the address at which people can log in", async () => {
  const host = "127.1"; // looked up as a name is
  const { port, addresses, close } = await serve({ port: 0, data: join(folder, "data"), host }, folder);
  await close();
  expect(addresses).toEqual([`http://localhost:${port}`]);
});

test("a file that is gone or breaks off spoils one answer, and nothing after it", async () => {
  const { port, close } = await servePage();
  const ask = (path: string, how?: RequestInit) => fetch(`http://127.0.0.1:${port}${path}`, how);
  const script = "/assets/main-5FGf5E4c.js";
  vi.spyOn(fs, "createReadStream").mockImplementationOnce(() => {
    const disk = new PassThrough();
    disk.write("pla");
    setTimeout(() => disk.destroy(new Error("EIO")), 50);
    return disk as unknown as fs.ReadStream;
  });
  const plainly = { headers: { "Accept-Encoding": "identity" } };
  await expect(ask(script, plainly).then(answer => answer.text())).rejects.toThrow("terminated");
  await rm(join(folder, "page", `${script}.gz`));
  const { status, headers } = await ask(script);
  expect([status, headers.get("content-encoding"), headers.get("cache-control")]).toEqual([404, null, null]);
  expect((await ask("/")).status).toBe(200);
  await close();
});

test("phones may ask for the next files before the first one is there", async () => {
  const { port, close } = await servePage();
  const question = (path: string, how = "") => `GET ${path} HTTP/1.1\r\nHost: localhost\r\n${how}\r\n`;
  const paths = ["/", "/payclient/gate", "/nowhere", "/atlas/icons.webp"];
  const answers = await speak(
    port,
    paths.map(path => question(path)).join("") + question("/", "Connection: close\r\n"),
  );
  expect(answers.match(/(?<=HTTP\/1.1 )\d+/g)).toEqual(["200", "200", "404", "200", "200"]);
  await close();
});

test("large files arrive whole, and leave none open when they are broken off, however much was asked for at once", async () => {
  const song = "/sound/song.mp3";
  await mkdir(join(folder, "page/sound"), { recursive: true });
  for (const file of [song, `${song}.gz`]) await writeFile(join(folder, "page", file), Buffer.alloc(2 ** 24));
  const { port, close } = await servePage();
  const headers = [
    "Accept-Encoding: gzip",
    "Upgrade: h2c\r\nConnection: Upgrade",
    "Range: bytes=5000-",
    "Range: bytes=-9999999",
  ];
  const question = (i: number) => `GET ${song} HTTP/1.1\r\nHost: localhost\r\n${headers[i % 4]}\r\n\r\n`;
  expect((await speak(port, question(1))).length).toBeGreaterThan(2 ** 24);
  const opened = vi.spyOn(fs, "createReadStream");
  for (let i = 0; i < 200; i++) {
    const socket = connect({ port, host: "127.0.0.1" });
    const isHasty = i % 3 === 0;
    socket.write(question(i).repeat(isHasty ? 1 + (i % 50) : 1));
    await (isHasty ? wait(i % 10) : once(socket, "data"));
    socket.resetAndDestroy();
  }
  const files = opened.mock.results.map(({ value }) => value as fs.ReadStream);
  expect(files.length).toBeLessThanOrEqual(200);
  await vi.waitFor(() => expect(files.filter(file => !file.closed).length).toBe(0), 20_000);
  await close();
});

test("no address and no request line ends the server", async () => {
  const { port, close } = await servePage();
  const random = new RNG(1);
  const pick = <T>(choice: readonly T[]) => choice[random.randomInt(0, choice.length - 1)];
  const scraps = [
    ..."/%[]@?#:.*\\ é\t-",
    "%.html",
    "%00",
    "%c0%af",
    "%2e%2e",
    "//",
    "http://",
    "x://",
    "index.html",
    "assets",
    "game",
  ];
  const headers = [
    "Range: bytes=5-2",
    "Range: bytes=-9",
    "Upgrade: websocket\r\nConnection: Upgrade",
    "If-None-Match: *",
  ];
  const ask = (line: string, header = "Accept-Encoding: br, gzip") =>
    speak(port, `${line} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n${header}\r\n\r\n`).catch(() => "hung up");
  for (let i = 0; i < 100; i++) {
    const some = Array.from({ length: 50 }, () => {
      const address = Array.from({ length: random.randomInt(1, 5) }, () => pick(scraps)).join("");
      return ask(
        `${pick(["GET", "GET", "HEAD", "POST", "OPTIONS", "CONNECT"])} ${pick(["", "/"])}${address}`,
        pick(headers),
      );
    });
    await Promise.all(some);
  }
  const answers = await Promise.all(
    ["GET /%.html", "GET http://[", "GET x://a?b", "GET //a@[#", "GET /nowhere", "GET /"].map(line => ask(line)),
  );
  expect(answers.map(answer => answer.slice(9, 12))).toEqual(["400", "400", "400", "404", "404", "200"]);
  await close();
});
