import { spawnSync } from "node:child_process";
import { createInterface } from "node:readline";
import type { GameServer } from "./GameServer.ts";
import { settings } from "./settings.ts";

/**
 * Starts a server as the settings say, and tells what came of it: where it is, or why it can't run and what helps.
 * Each line that is typed into its terminal from then on is a notice for all who play.
 */
export async function launch(start: () => Promise<{ game: Pick<GameServer, "notify">; ready: string }>) {
  const { timeZone } = settings;
  if (timeZone) process.env.TZ = timeZone;
  try {
    Intl.DateTimeFormat("en", { timeZone }); // an unknown time zone would pass for UTC
    const { game, ready } = await start();
    console.log(ready);
    // whatever one request has broken, all others play on
    process.on("uncaughtException", fault => console.error("The server has a fault, and goes on:", fault));
    // where nobody reads the log any more, to say so would fail again, without end
    for (const log of [process.stdout, process.stderr]) log.on("error", () => {});
    if (process.stdin.isTTY) {
      createInterface({ input: process.stdin }).on("line", line => line.trim() && game.notify(line.trim()));
      const listen = () => (isInBackground() ? process.stdin.pause() : process.stdin.resume());
      listen();
      process.on("SIGCONT", listen); // after Ctrl+Z
    }
  } catch (error) {
    console.error(explain(error as NodeJS.ErrnoException));
    process.exit(1);
  }
}

/** Whether what is typed is for another program. The system stops whoever reads it all the same, here with all who play. */
function isInBackground() {
  const { stdout } = spawnSync("ps", ["-o", "stat=", "-p", `${process.pid}`], { encoding: "utf8" });
  return Boolean(stdout) && !stdout.includes("+");
}

function explain(error: NodeJS.ErrnoException) {
  const { port, host } = settings;
  if (error.name === "StoreProblem") return error.message; // the live server has loaded a class of its own
  if (error.code === "EADDRINUSE")
    return `Port ${port} is in use by something else. Another one can be set: PORT=${port + 1}`;
  if (error.code === "EACCES" && error.syscall === "listen")
    return `Port ${port} is reserved. Another one can be set: PORT=9000`;
  if (error.code === "ERR_SOCKET_BAD_PORT") return "PORT must be a number from 0 to 65535.";
  if (["EADDRNOTAVAIL", "ENOTFOUND", "EAI_AGAIN"].includes(error.code ?? ""))
    return `HOST must be an address of this machine, which "${host}" isn't. 0.0.0.0 stands for all of them.`;
  if (error instanceof RangeError) return `QUARNEL_TIME_ZONE: ${error.message}`;
  return error;
}
