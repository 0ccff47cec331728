import { execFile, spawn, spawnSync } from "node:child_process";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { expect, onTestFinished, test } from "vitest";
import { Prop } from "../src/config/general/Prop.ts";
import { Cheat } from "../src/proto/gen/pro_cheat_pb.ts";
import { spawnServer, TestClient } from "./fixtures.ts";

test("a fault that nobody has foreseen is logged whole, if anybody reads the log, and ends nothing", async () => {
  const server = `
    import { launch } from "${new URL("launch.ts", import.meta.url)}";
    let faults = 0;
    process.on("uncaughtException", () => faults++);
    await launch(async () => ({ game: { notify() {} }, ready: "ready" }));
    setTimeout(() => { throw new Error("in a callback"); });
    Promise.reject(new Error("in a promise"));
    setTimeout(() => console.log("goes on after", faults), 500);`;
  const args = ["--import", "tsx", "--input-type=module", "-e", server];
  const [heard, unheard] = [1, 2].map(() => promisify(execFile)(process.execPath, args));
  unheard.child.stderr!.destroy();
  for (const { stdout } of [await heard, await unheard]) expect(stdout).toContain("goes on after 2\n");
  const { stderr } = await heard;
  for (const where of ["callback", "promise"]) expect(stderr).toMatch(new RegExp(`Error: in a ${where}\\n +at `));
});

test("a server in the background goes on when somebody types into its terminal", async context => {
  context.skip(spawnSync("script", ["--version"]).status !== 0, "there is no terminal to be had");
  const server = `
    import { launch } from "${new URL("launch.ts", import.meta.url)}";
    await launch(async () => ({ game: { notify() {} }, ready: "ready" }));
    setTimeout(() => console.log("goes on"), 1000);`;
  const command = `set -m; "${process.execPath}" --import tsx --input-type=module -e '${server}' & wait`;
  const terminal = spawn("script", ["-qec", command, "/dev/null"], { env: { ...process.env, SHELL: "/bin/sh" } });
  onTestFinished(() => void terminal.kill());
  let shown = "";
  terminal.stdout.on("data", text => {
    shown += text;
    if (String(text).includes("ready")) terminal.stdin.write("ls\n");
  });
  await expect.poll(() => shown).toContain("goes on");
});

test("a server that is killed while it writes keeps all that it answered, and every record whole", async () => {
  const folder = await mkdtemp(join(tmpdir(), "quarnel-crash-"));
  /** What each player was promised, and what they asked for at most. */
  const players = Array.from({ length: 12 }, (_, i) => ({
    userId: `player ${i}`,
    passcode: "",
    granted: 0,
    asked: 0,
  }));
  const props = [Prop.GOLD, Prop.DIAMOND].map(propId => ({ propId, num: 1 }));
  for (let round = 0; round < 4; round++) {
    const server = await spawnServer(folder);
    onTestFinished(server.kill); // also when something is found wrong before
    const clients = await Promise.all(
      players.map(async player => {
        const client = await TestClient.connect(server.port, player.userId);
        // sessions outlive the server
        if (round) expect(await client.asks("ReconnectCmd", player)).toBeInstanceOf(Object);
        else await client.logIn();
        player.passcode ||= client.passcode;
        return client;
      }),
    );
    for (const [i, player] of players.entries()) {
      const { gold, diamond } = (await clients[i].record()).player!;
      expect(diamond).toBe(gold);
      expect(gold).toBeGreaterThanOrEqual(player.granted);
      expect(gold).toBeLessThanOrEqual(player.asked);
      Object.assign(player, { granted: gold, asked: gold });
    }
    const lives = players.map(async (player, i) => {
      for (;;) {
        player.asked++;
        try {
          await clients[i].ask(Cheat.method.cheatAddProp, { props });
        } catch {
          return; // the line is dead
        }
        player.granted++;
      }
    });
    await new Promise(resolve => setTimeout(resolve, 200 + 100 * round));
    await server.kill();
    await Promise.all(lives);
  }
  expect(Math.min(...players.map(({ granted }) => granted))).toBeGreaterThan(5);
  await rm(folder, { recursive: true });
});
