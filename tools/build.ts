import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { readdir, readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, gzip } from "node:zlib";
import { build, loadEnv } from "vite";
import { fingerprint } from "./fingerprint.ts";
import { note, recall } from "./notes.ts";
import "../assets/build.ts"; // its pictures and sounds are a part of the page

/**
 * `tsx tools/build.ts`: builds the page for players into dist/, unless nothing that it is made of has changed since then.
 * Given another folder it builds it there for browser tests: with `game` in the console, and the developers' pages.
 */
const [folder = "dist"] = process.argv.slice(2);
const mode = folder === "dist" ? "production" : "test";
const developersPages = readdirSync("src/devtools", { recursive: true, encoding: "utf8" })
  .filter(file => file.endsWith("index.html"))
  .map(file => join("src/devtools", file));

const mark = join(folder, ".made-of");
const sources = fingerprint(
  "src",
  "index.html",
  "vite.config.ts",
  "tools/build.ts",
  "tools/fingerprint.ts",
  "package-lock.json",
  ".cache/assets.json",
);
const madeOf = JSON.stringify([sources, loadEnv(mode, ".")]);
if (recall(mark, folder).sources !== madeOf) {
  const started = performance.now();
  process.env.NODE_ENV = "production"; // whatever calls this: a development build would show what players shouldn't have
  const make = (isFirst: boolean, input: string[]) => {
    const output = { outDir: folder, emptyOutDir: isFirst, copyPublicDir: isFirst };
    return build({ mode, logLevel: "error", build: { ...output, rollupOptions: { input } } });
  };
  await make(true, ["index.html"]);
  if (mode === "test") await make(false, developersPages); // by themselves, so that the game's own files are as players get them
  completeLicenses(join(folder, "licenses.txt"));
  await compress();
  note(mark, folder, madeOf);
  console.log(`The page is built after ${((performance.now() - started) / 1000).toFixed(1)} s`);
}

/** Vite knows only of the code, and of licences only those that packages have as a file. */
function completeLicenses(list: string) {
  const read = (file: string) => readFileSync(join("node_modules", file), "utf8");
  /** The comment that a source begins with. */
  const head = (file: string) => read(file).match(/^(\/\/.*\n)+/)![0];
  const notices: Record<string, string[]> = {
    "@bufbuild/protobuf": [
      head("@bufbuild/protobuf/dist/esm/index.js"),
      read("typescript/LICENSE"), // the same words
      head("@bufbuild/protobuf/dist/esm/wire/varint.js"),
    ],
    "yoga-layout": ["Copyright (c) Meta Platforms, Inc. and affiliates. The licence reads as that of pixi.js.\n"],
  };
  const ofCode = readFileSync(list, "utf8").replace(/^## (\S+) .*\n/gm, (title, name) =>
    [title, ...(notices[name] ?? [])].join("\n"),
  );
  writeFileSync(
    list,
    `${ofCode}
## Icons from game-icons.net (CC BY 3.0)

By Lorc, Delapouite and contributors, coloured and combined: https://creativecommons.org/licenses/by/3.0/

## ZCOOL KuaiLe (OFL 1.1)

${read("@fontsource/zcool-kuaile/LICENSE")}`,
  );
}

/** Leaves each text beside itself as it is sent. */
async function compress() {
  const files = await readdir(folder, { recursive: true });
  const texts = files.filter(file => /\.(js|css|html|json)$/.test(file)).map(file => join(folder, file));
  const leave = async (file: string) => {
    const text = await readFile(file);
    await Promise.all([
      promisify(brotliCompress)(text).then(packed => writeFile(`${file}.br`, packed)),
      promisify(gzip)(text).then(packed => writeFile(`${file}.gz`, packed)),
    ]);
  };
  await Promise.all(texts.map(leave));
}
