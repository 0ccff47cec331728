import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import { spawnServer, TestClient } from "../../server/fixtures.ts";
import { newLedger } from "../../server/Ledger.ts";
import { Player } from "../../server/Player.ts";
import { Store } from "../../server/Store.ts";
import { GameCmd } from "../../src/net/GameCmd.ts";
import * as hero from "../../src/proto/gen/pro_hero_pb.ts";
import * as player from "../../src/proto/gen/pro_player_pb.ts";
import * as skill from "../../src/proto/gen/pro_skill_pb.ts";
import * as stage from "../../src/proto/gen/pro_stage_pb.ts";
import { richPlayer } from "../../src/state/fixtures.ts";

const CLIENTS = 200;
const ROUNDS = 40;
/** Milliseconds within which ninety-nine of a hundred requests are answered. */
const LIMIT = 50;

/** What players do all the time: each changes something, or asks for much. */
const requests: [GameCmd, DescMessage, (round: number) => object][] = [
  [GameCmd.UseHeroCmd, hero.CUseHeroSchema, round => ({ heroId: 6001 + (round % 8) })],
  [GameCmd.SkillLevelUpCmd, skill.CSkillLevelUpSchema, round => ({ skillId: 1001 + (round % 15) })],
  [GameCmd.StartStageCmd, stage.CStartStageSchema, round => ({ stageId: 1001 + round })],
  [GameCmd.GuideCmd, player.CGuideSchema, round => ({ guideId: 1 + round })],
  [GameCmd.PlayerInfoCmd, player.CPlayerInfoSchema, () => ({})],
];

/** Two hundred players who have come far tap at the same moment, again and again. */
async function crowd() {
  const folder = await mkdtemp(join(tmpdir(), "quarnel-bench-"));
  const store = new Store(folder);
  const names = Array.from({ length: CLIENTS }, (_, i) => `player ${i}`);
  for (const name of names)
    await store.createPlayer(name, { passcode: "" }, new Player(0, richPlayer(), newLedger()).write());
  await store.close();
  const server = await spawnServer(folder);
  const clients = await Promise.all(names.map(name => TestClient.enter(server.port, name)));

  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    await Promise.all(
      clients.map(async (client, i) => {
        const [command, asked, fields] = requests[(round + i) % requests.length]!;
        const begun = performance.now();
        const reply = await client.send(command, asked, fields(round) as MessageInitShape<DescMessage>);
        times.push(performance.now() - begun);
        if (!reply.isSuccess) throw new Error(`${GameCmd[command]} is refused: ${reply.error}`);
      }),
    );
  }
  await server.kill();
  await rm(folder, { recursive: true });
  times.sort((a, b) => a - b);
  const at = (part: number) => times[Math.floor(times.length * part)]!.toFixed(0);
  console.log(`${CLIENTS} players at once: answered in ${at(0.5)} ms (median), ${at(0.99)} ms at worst of 100`);
  if (times[Math.floor(times.length * 0.99)]! > LIMIT) throw new Error(`more than ${LIMIT} ms at worst of 100`);
}

export async function server() {
  await crowd();
}
