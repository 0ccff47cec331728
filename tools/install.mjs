// Written so that a Node.js that is too old can read it, and say so.
import { spawnSync } from "node:child_process";
import { readFileSync, unlinkSync } from "node:fs";
import { fileURLToPath } from "node:url";

/** Brings node_modules in line with package-lock.json, when it isn't already. */
export function installPackages() {
  process.chdir(fileURLToPath(new URL("..", import.meta.url))); // a service calls it from anywhere
  if (!process.features.require_module)
    stop(`Quarnel needs Node.js 20.19, 22.12 or newer. This is ${process.version}.`);
  if (/[#?]/.test(process.cwd())) stop(`Quarnel can't run in "${process.cwd()}": its path must not have # or ? in it.`);
  if (areInstalled()) return;
  console.log("Installing packages ...");
  try {
    unlinkSync("node_modules"); // a link, or it stays: npm would empty the folder behind it
  } catch {}
  const stay = () => {}; // npm tidies up after Ctrl+C, and another start would get in its way
  process.on("SIGINT", stay);
  // npm only warns of files that a full disk has no room for, but ends when there is none for its log either
  const log = "--logs-dir=.cache";
  // all of them, whatever NODE_ENV and npm's settings say: those for development build the page
  const npm = spawnSync("npm", ["ci", "--include=dev", "--include=optional", log, "--no-audit", "--no-fund"], {
    stdio: "inherit",
    shell: process.platform === "win32", // there it is a script
  });
  process.off("SIGINT", stay);
  if (npm.signal === "SIGKILL") stop(crashes.SIGKILL);
  if (npm.status !== 0)
    stop("Packages are missing. Start again with a network, 1 GB of free disk, and a folder and HOME of your own.");
}

/** Whether the note that npm leaves in the end has all that this kind of machine needs. */
function areInstalled() {
  try {
    const installed = needed("node_modules/.package-lock.json");
    return needed("package-lock.json").every(name => installed.includes(name));
  } catch {
    return false;
  }
}

function needed(list) {
  const { packages } = JSON.parse(readFileSync(list, "utf8"));
  const libc = process.report.getReport().header.glibcVersionRuntime ? "glibc" : "musl";
  const own = Object.entries({ os: process.platform, cpu: process.arch, libc });
  const isNeeded = one =>
    (one.cpu || !one.optional) && own.every(([key, value]) => !one[key] || one[key].includes(value));
  return Object.keys(packages)
    .filter(path => path && isNeeded(packages[path]))
    .map(path => `${path} ${packages[path].version}`);
}

const isDamaged = "A full disk or damaged data can do that: make room and start again, and the data is checked.";
/** What ends a process and leaves it no time to say why. */
const crashes = {
  SIGBUS: isDamaged,
  SIGSEGV: isDamaged,
  SIGABRT: isDamaged,
  SIGILL: isDamaged,
  SIGKILL: "The memory may have run out: close other programs, then start again.",
};

/** Runs one of the project's own files, in the foreground. When it fails, this process ends as it did. */
export function run(file) {
  const { status, signal } = spawnSync(process.execPath, ["--import", "tsx", file], { stdio: "inherit" });
  if (crashes[signal]) console.error(`${file} has crashed (${signal}). ${crashes[signal]}`);
  if (status !== 0) process.exit(status || 1);
}

function stop(reason) {
  console.error(reason);
  process.exit(1);
}
