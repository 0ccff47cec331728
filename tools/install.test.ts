import { spawnSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { expect, onTestFinished, test } from "vitest";

/** A folder for a game that has nothing but what installs its packages. */
function makeFolder() {
  const folder = mkdtempSync(join(tmpdir(), "quarnel-packages-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  cpSync("tools/install.mjs", join(folder, "tools/install.mjs"));
  return folder;
}

/** Installs them from elsewhere, where there is no npm but the folder's own. */
function install(folder: string, ...options: string[]) {
  const code = `import { installPackages } from "${pathToFileURL(join(folder, "tools/install.mjs"))}"; installPackages()`;
  const args = [...options, "--input-type=module", "-e", code];
  return spawnSync(process.execPath, args, { cwd: tmpdir(), env: { PATH: folder }, encoding: "utf8" });
}

const { platform, arch } = process;
const game = { "": { version: "1.0.0" } };
const tool = { "node_modules/tool": { version: "2.0.0" } };
const own = { "node_modules/tool-own": { version: "2.0.0", optional: true, os: [platform], cpu: [arch] } };
const other = { "node_modules/tool-other": { version: "2.0.0", optional: true, os: ["other"], cpu: [arch] } };
const spare = { "node_modules/spare": { version: "1.0.0", optional: true } };

test.each<[string, "stay" | "are installed", object?]>([
  ["all that this machine needs", "stay", { ...tool, ...own }],
  ["an older version", "are installed", { "node_modules/tool": { version: "1.9.0" }, ...own }],
  ["only a part, as without those for development", "are installed", own],
  ["what another kind of machine needs", "are installed", { ...tool, ...other }],
  ["nothing, as after a power cut", "are installed"],
])("where npm has noted %s, packages %s", (_, outcome, noted) => {
  const folder = makeFolder();
  mkdirSync(join(folder, "node_modules"));
  writeFileSync(
    join(folder, "package-lock.json"),
    JSON.stringify({ packages: { ...game, ...tool, ...own, ...other, ...spare } }),
  );
  writeFileSync(join(folder, "node_modules/.package-lock.json"), noted ? JSON.stringify({ packages: noted }) : "");
  expect(install(folder).stdout.includes("Installing packages")).toBe(outcome === "are installed");
});

test("a Node.js that is too old is refused before packages come: it would get too few, for good", () => {
  const { stdout, stderr } = install(makeFolder(), "--no-experimental-require-module");
  expect(stdout + stderr).toMatch(/^Quarnel needs Node.js .*\n$/);
});

test.skipIf(platform === "win32")("where the system ends npm, memory is short, not the network", () => {
  const folder = makeFolder();
  writeFileSync(join(folder, "npm"), "#!/bin/sh\nkill -9 $$\n", { mode: 0o755 });
  expect(install(folder).stderr).toMatch(/^The memory may have run out/);
});
