import { spawnSync } from "node:child_process";
import { existsSync, statSync } from "node:fs";

/** Brings node_modules in line with package-lock.json, when it isn't already. */
export function installPackages() {
  const done = "node_modules/.package-lock.json";
  if (existsSync(done) && statSync(done).mtimeMs >= statSync("package-lock.json").mtimeMs) return;
  console.log("Installing packages ...");
  runCommand("npm", ["ci", "--no-audit", "--no-fund"]);
}

/** Damaged data ends a process like this, and leaves it no time to say so. */
const crashes = ["SIGBUS", "SIGSEGV", "SIGABRT", "SIGILL"];

/** Runs one of the project's own files, in the foreground. When it fails, this process ends as it did. */
export const run = file => runCommand(process.execPath, ["--import", "tsx", file]);

function runCommand(command, args) {
  const shell = command === "npm" && process.platform === "win32"; // there it is a script
  const { status, signal, error } = spawnSync(command, args, { stdio: "inherit", shell });
  if (error) throw error;
  if (crashes.includes(signal))
    console.error(`${args.at(-1)} has crashed (${signal}). Damaged data can do that: start again, and it is checked.`);
  if (status !== 0) process.exit(status ?? 1);
}
