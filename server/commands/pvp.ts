import { randomInt } from "node:crypto";
import { create } from "@bufbuild/protobuf";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import * as messages from "../../src/proto/gen/pro_pvp_pb.ts";
import { Pvp } from "../../src/proto/gen/pro_pvp_pb.ts";
import { DUEL, pvpBattle } from "../../src/state/battleInput/index.ts";
import { heroRecord } from "../../src/state/rules/heroRecord.ts";
import type { Outcome } from "../battles/outcome.ts";
import { referees } from "../battles/Referees.ts";
import { decode, encode, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { settings } from "../settings.ts";
import { playerCommands } from "./tables.ts";

/*
 * Duels: both heroes strike at the same five pieces for two minutes, and in each lane the one leads who did more harm.
 * Only developers can get at them so far.
 */

const OPPONENTS = 5;
const DUEL_RUNS = 2400;
const HIGHEST_SEED = 2 ** 31 - 1;

function demandDevelopment() {
  if (!settings.development) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
}

/** The players nearest by their numbers. Whoever is alone fights against themselves. */
function opponentsOf({ id, shared }: Player) {
  const near = Array.from({ length: OPPONENTS * 2 }, (_, i) => (i % 2 ? id + (i + 1) / 2 : id - i / 2 - 1));
  const others = near.filter(playerId => playerId > 0 && shared.record(playerId)).slice(0, OPPONENTS);
  return others.length ? others : [id];
}

playerCommands.handle(Pvp.method.matchPvpBattle, player => {
  demandDevelopment();
  const opponents = opponentsOf(player).map(playerId => {
    const { name, icon } = (player.shared.record(playerId) ?? player.record).player;
    return { playerId, name, icon };
  });
  return { opponents };
});

async function strike(playerId: number, record: SPlayerInfo, seed: number) {
  const { pet, ...battleDataSelf } = heroRecord(record);
  const start = create(messages.SStartPvpBattleSchema, { taticId: DUEL, battleDataSelf });
  const { group, mode, input } = pvpBattle(record, start);
  const judgement = await referees.judge(playerId, {
    monsterGroupId: group,
    input,
    seed,
    mode,
    record: { unions: [], starts: [], levels: [] },
    refreshes: 0,
    maxRuns: DUEL_RUNS + 1,
  });
  if ("refusal" in judgement) throw new Error(judgement.refusal);
  return { battleDataSelf, outcome: judgement.outcome };
}

const resultsOf = ({ damages, skills }: Outcome) =>
  damages.map(([skillId, damage]) => ({ skillId, damage, cardNum: skills[skillId] ?? 0 }));

function leads({ lanes: own }: Outcome, { lanes: other }: Outcome, lane: number) {
  const total = (lanes: number[][]) => lanes.reduce((sum, second) => sum + second[lane], 0);
  return total(own) >= total(other);
}

playerCommands.add(Pvp.method.startPvpBattle, {
  async prepare({ id, record, shared }, { body }) {
    demandDevelopment();
    const { opponentId } = decode(Pvp.method.startPvpBattle.input, body);
    const opponent = shared.record(opponentId) ?? refuse(ErrInfo.ERR_INVALID_ARG);
    const seed = randomInt(1, HIGHEST_SEED);
    const [self, other] = await Promise.all([strike(id, record, seed), strike(id, opponent, seed)]);
    const lanes = [0, 1, 2, 3, 4].filter(lane => leads(self.outcome, other.outcome, lane));
    return encode(messages.SStartPvpBattleSchema, {
      seed,
      taticId: DUEL,
      battleDataSelf: self.battleDataSelf,
      posDamagesSelf: self.outcome.lanes.flat(),
      posDamagesOpp: other.outcome.lanes.flat(),
      skillResultSelf: resultsOf(self.outcome),
      skillResultOpp: resultsOf(other.outcome),
      isWin: lanes.length > 2,
    });
  },
  run: (_, __, reply) => reply as Uint8Array,
});
