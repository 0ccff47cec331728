import { configDefaults, defineConfig } from "vitest/config";

/** Whole battles, months of events, lines that break, servers that are killed: `npm test` has the time for them, `npm run check` hasn't. */
const long = [
  "server/{crash,live,nonsense,reconnection}.test.ts",
  "server/battles/*.test.ts",
  "tools/{journey/weeks,solo/wander}.test.ts",
  "src/ui/{renewal,events/seasons}.test.ts",
  "src/battle/{sim/replay,view/battles,screens/modes/modes}.test.ts",
];

export default defineConfig(({ mode }) => ({
  test: {
    silent: "passed-only",
    setupFiles: ["tools/noon.ts"],
    // a busy machine may take its time
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 20_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: "unit",
          include: ["{src,server,assets,tools}/**/*.test.{ts,tsx}"],
          exclude: mode === "quick" ? [...configDefaults.exclude, ...long] : configDefaults.exclude,
          setupFiles: "tools/headless.ts",
          isolate: mode !== "quick", // files that share their modules are done in half the time
          env: { TZ: "Asia/Shanghai" },
        },
      },
      {
        extends: true,
        test: {
          name: "browser",
          include: ["e2e/**/*.test.ts"],
          fileParallelism: false,
          env: { TZ: "Asia/Shanghai" },
        },
      },
    ],
  },
}));
