import { spawnSync } from "node:child_process";
import { existsSync, statSync } from "node:fs";

/** Brings node_modules in line with package-lock.json, when it isn't already. */
export function installPackages() {
  const done = "node_modules/.package-lock.json";
  if (existsSync(done) && statSync(done).mtimeMs >= statSync("package-lock.json").mtimeMs) return;
  console.log("Installing packages ...");
  run("npm", ["ci", "--no-audit", "--no-fund"]);
}

/** Damaged data ends a process like this, and leaves it no time to say so. */
const crashes = ["SIGBUS", "SIGSEGV", "SIGABRT", "SIGILL"];

/** Runs a command in the foreground and ends this process with its exit code when it fails. */
export function run(command, args) {
  const { status, signal, error } = spawnSync(command, args, { stdio: "inherit", shell: process.platform === "win32" });
  if (error) throw error;
  if (crashes.includes(signal))
    console.error(`${args.at(-1)} has crashed (${signal}). Damaged data can do that: start again, and it is checked.`);
  if (status !== 0) process.exit(status ?? 1);
}
