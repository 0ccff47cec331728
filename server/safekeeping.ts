import { execFile, spawnSync } from "node:child_process";
import { existsSync, mkdirSync, rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import type { RootDatabase } from "lmdb";
import { complain } from "./complain.ts";
import { isToday } from "./time.ts";

/** The players can't be read or written. The message is for whoever runs the server: what is wrong, and what helps. */
export class StoreProblem extends Error {
  override name = "StoreProblem";
}

const dataOf = (folder: string) => join(folder, "data.mdb");
/** A copy of the players as they were when the day began, beside them. */
const copyOf = (folder: string) => join(folder, "day-before");

function isCopied(folder: string) {
  const copy = dataOf(copyOf(folder));
  return existsSync(copy) && isToday(statSync(copy).mtimeMs / 1000);
}

/** What a process runs that reads everything, and makes the day's copy if there is none. */
const inspection = (folder: string, players = folder) => [
  fileURLToPath(new URL("./inspect.mjs", import.meta.url)),
  players,
  copyOf(folder),
  ...(isCopied(folder) ? ["copied"] : []),
];

/** What has come of it: nothing, when all is well. Whoever reads damaged data may be ended by it. */
function problemOf(folder: string, end: number | string | null, output: string) {
  const [reason] = output.trim().split(/[\n{]/);
  if (end === 0) return;
  if (end === "SIGKILL")
    return new StoreProblem(`The players in "${folder}" can't be read: the machine has too little memory left.`);
  if (end !== 2) return damage(folder, `is damaged${reason && ` (${reason})`}`);
  complain(`The players in "${folder}" can't be copied (${reason}): ${help}, and the copy comes by itself.`);
}

/** What helps when the system refuses to write into a folder. */
const help = "make room there, and whoever runs the server the owner of all in it";

function damage(folder: string, what: string) {
  const copy = dataOf(copyOf(folder));
  const cure = existsSync(copy)
    ? `put ${copy} in its place, which is the copy of ${statSync(copy).mtime.toLocaleString("sv")}`
    : "put a copy of your own in its place, for the server has made none yet";
  return new StoreProblem(`${dataOf(folder)}, which holds the players, ${what}: ${cure}.`);
}

/** Whether a folder has players. Where they were copied from one, it must have them still. */
export function hasPlayers(folder: string) {
  const size = statSync(dataOf(folder), { throwIfNoEntry: false })?.size;
  if (!size && existsSync(dataOf(copyOf(folder)))) throw damage(folder, size === 0 ? "is empty" : "is missing");
  return !!size; // an empty file is what a full disk leaves of a first start
}

/** Makes sure that all who are in a folder can be read, before anybody plays. */
export function demandWhole(folder: string) {
  const { status, signal, stdout, error } = spawnSync(process.execPath, inspection(folder), {
    stdio: ["ignore", "pipe", "ignore"],
  });
  const problem = error ?? problemOf(folder, status ?? signal, String(stdout));
  if (problem) throw problem;
}

/** Why a folder can't be opened. */
export function refusal(folder: string, problem: Error) {
  if (problem instanceof StoreProblem) return problem;
  // a damaged file may also ask for more memory than any machine has
  if (/^MDB_|allocate memory/.test(problem.message)) return damage(folder, `is damaged (${problem.message})`);
  return new StoreProblem(
    `No players can be kept in "${folder}" (${problem.message}): ${help}, or move it and let QUARNEL_DATA say where.`,
  );
}

/** Copies the players whenever a day has begun. Returns what ends it. */
export function copyDaily(folder: string, players: RootDatabase) {
  const now = `${copyOf(folder)}.now`;
  async function copy() {
    try {
      rmSync(now, { recursive: true, force: true });
      mkdirSync(now, { recursive: true });
      // by the server itself: another process that opens them can set it back, and what was saved last would be lost
      await players.backup(now, true);
    } catch (problem) {
      return problemOf(folder, 2, (problem as Error).message);
    }
    await new Promise<void>(resolve => {
      const child = execFile(process.execPath, inspection(folder, now), (error, output) => {
        resolve();
        if (!child.pid) return complain(`The players in "${folder}" can't be copied now: ${error!.message}.`);
        const problem = problemOf(folder, child.exitCode ?? child.signalCode, output);
        if (problem) complain(problem.message);
      });
    });
  }
  let copying: Promise<unknown> | undefined;
  const look = () => {
    if (copying || isCopied(folder)) return;
    copying = copy().finally(() => {
      rmSync(now, { recursive: true, force: true });
      copying = undefined;
    });
  };
  const timer = setInterval(look, 60_000).unref();
  return async () => {
    clearInterval(timer);
    await copying;
  };
}
