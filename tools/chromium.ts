import { execFileSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

/** Macs and Windows put no browser on the PATH. */
const places = [
  "/Applications/Chromium.app/Contents/MacOS",
  "/Applications/Google Chrome.app/Contents/MacOS",
  "C:/Program Files/Google/Chrome/Application",
  "C:/Program Files (x86)/Microsoft/Edge/Application",
];
const names = [
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "Chromium",
  "Google Chrome",
  "chrome.exe",
  "msedge.exe",
];

/** Chromium: named by the setting QUARNEL_CHROMIUM, or found on the PATH. */
function findChromium() {
  const named = process.env.QUARNEL_CHROMIUM;
  if (named && !existsSync(named)) throw new Error(`There is no Chromium at ${named}, as QUARNEL_CHROMIUM says.`);
  if (named) return named;
  const folders = [...(process.env.PATH ?? "").split(delimiter), ...places];
  return folders.flatMap(folder => names.map(name => join(folder, name))).find(path => existsSync(path));
}

const aptGet = "/usr/bin/apt-get";

function installChromium() {
  console.log("Installing Chromium for the browser tests ...");
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  const run = (...args: string[]) => execFileSync(aptGet, args, { stdio: ["ignore", "ignore", "inherit"], env });
  try {
    run("update", "-qq");
    run("install", "-y", "-qq", "--no-install-recommends", "chromium");
  } catch (error) {
    console.error((error as Error).message);
  }
}

/** Chromium, installed with the system's packages when it is missing and that is possible. */
export function needChromium() {
  if (!findChromium() && process.getuid?.() === 0 && existsSync(aptGet)) installChromium();
  const path = findChromium();
  if (path) return path;
  throw new Error(
    "The browser tests need Chromium. Install it, or name it in the setting QUARNEL_CHROMIUM. `npm run check` does without.",
  );
}
