import { defineConfig } from "vite";
import { letters } from "./assets/letters.ts";
import { editions, fingerprints } from "./tools/fingerprint.ts";

const { tables, battle } = editions();

/** Pictures and sounds come from `npm run assets`, which leaves them there. */
const publicDir = ".cache/assets";

export default defineConfig(({ command }) => ({
  publicDir,
  cacheDir: ".cache/vite",
  server: {
    warmup: { clientFiles: ["src/main.ts", "src/ui/prefabs.ts", "src/battle/prefabs.ts"] },
    // whoever plays may read the game's own files, but neither gift codes nor players
    fs: { deny: ["**/server/tables/**", "*.mdb", ".env*", "*.{crt,pem,key}", "**/.git/**"] },
  },
  plugins: [
    {
      name: "marks", // the page's first pictures are the game's, too, which asks for them by this address
      apply: "build",
      transformIndexHtml: {
        order: "pre",
        handler(html) {
          const marks = fingerprints(publicDir);
          return html.replace(/\/(atlas\/[\w-]+\.webp)/g, (address, file) => `${address}?${marks[file]}`);
        },
      },
    },
    {
      // any web page could ask for it, for any file
      name: "no-editor",
      configureServer({ middlewares }) {
        middlewares.use("/__open-in-editor", (_, response) => void response.writeHead(403).end());
      },
    },
  ],
  build: { target: "es2022", license: { fileName: "licenses.txt" } },
  // a live page follows its sources and has no edition
  define:
    command === "build"
      ? {
          __TABLES_MD5__: JSON.stringify(tables),
          __BATTLE_MD5__: JSON.stringify(battle),
          __LETTERS__: JSON.stringify(letters()),
          __MARKS__: JSON.stringify(fingerprints(publicDir)),
        }
      : {},
}));
