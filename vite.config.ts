import { defineConfig } from "vite";

/** Pictures and sounds come from `npm run assets`, which leaves them in .cache/assets. */
export default defineConfig({
  publicDir: ".cache/assets",
  cacheDir: ".cache/vite",
  build: { target: "es2022" },
});
