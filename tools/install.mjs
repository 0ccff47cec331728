import { spawnSync } from "node:child_process";
import { existsSync, statSync } from "node:fs";

/** Brings node_modules in line with package-lock.json, when it isn't already. */
export function installPackages() {
  const done = "node_modules/.package-lock.json";
  if (existsSync(done) && statSync(done).mtimeMs >= statSync("package-lock.json").mtimeMs) return;
  console.log("Installing packages ...");
  run("npm", ["ci", "--no-audit", "--no-fund"]);
}

/** Runs a command in the foreground and ends this process with its exit code when it fails. */
export function run(command, args) {
  const { status, error } = spawnSync(command, args, { stdio: "inherit", shell: process.platform === "win32" });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}
