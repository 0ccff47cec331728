import { defineConfig } from "vite";
import { editions } from "./tools/fingerprint.ts";

const { tables, battle } = editions();

/** Pictures and sounds come from `npm run assets`, which leaves them in .cache/assets. */
export default defineConfig(({ command }) => ({
  publicDir: ".cache/assets",
  cacheDir: ".cache/vite",
  server: {
    warmup: { clientFiles: ["src/main.ts", "src/ui/prefabs.ts", "src/battle/prefabs.ts"] },
    // whoever plays may read the game's own files, but neither gift codes nor players
    fs: { deny: ["**/server/tables/**", "*.mdb", ".env*", "*.{crt,pem,key}", "**/.git/**"] },
  },
  plugins: [
    {
      // any web page could ask for it, for any file
      name: "no-editor",
      configureServer({ middlewares }) {
        middlewares.use("/__open-in-editor", (_, response) => void response.writeHead(403).end());
      },
    },
  ],
  build: { target: "es2022" },
  // a live page follows its sources and has no edition
  define: command === "build" ? { __TABLES_MD5__: JSON.stringify(tables), __BATTLE_MD5__: JSON.stringify(battle) } : {},
}));
