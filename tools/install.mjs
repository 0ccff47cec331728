import { execFileSync } from "node:child_process";
import { existsSync, statSync } from "node:fs";

/** Brings node_modules in line with package-lock.json, when it isn't already. */
export function installPackages() {
  const done = "node_modules/.package-lock.json";
  if (existsSync(done) && statSync(done).mtimeMs >= statSync("package-lock.json").mtimeMs) return;
  console.log("Installing packages ...");
  execFileSync("npm", ["ci", "--no-audit", "--no-fund"], { stdio: "inherit", shell: process.platform === "win32" });
}

/** Runs a command in the foreground and ends this process with its exit code when it fails. */
export function run(command, args) {
  try {
    execFileSync(command, args, {
      stdio: "inherit",
      env: { ...process.env, ...env },
      shell: process.platform === "win32",
    });
  } catch (error) {
    process.exit(error.status || 1);
  }
}
