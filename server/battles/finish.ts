import {
  create,
  type DescMessage,
  type DescMethodUnary,
  equals,
  type MessageInitShape,
  type MessageShape,
} from "@bufbuild/protobuf";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { commandOf } from "../../src/proto/GameCmd.ts";
import type { StageType } from "../../src/proto/gen/common_pb.ts";
import { type VerfiyData, VerfiyDataSchema } from "../../src/proto/gen/verify_pb.ts";
import { type BattleSetup, verifySetup } from "../../src/state/battleInput/index.ts";
import { decode, encode, refuse } from "../command.ts";
import { playerCommands } from "../commands/tables.ts";
import type { Request } from "../frames.ts";
import type { OpenBattle } from "../Ledger.ts";
import type { Player } from "../Player.ts";
import { now } from "../time.ts";
import { closeBattle, giveUp } from "./leave.ts";
import type { Outcome } from "./outcome.ts";
import { referees } from "./Referees.ts";

/** What a finish request says about how its battle went. */
export interface Claim {
  isWin: boolean;
  stars?: number;
  level?: number;
  kills?: number;
  score?: number;
  bossHpPercent?: number;
  cards?: number[];
}

/** A battle whose end was checked. */
export interface Finished {
  battle: OpenBattle;
  claim: Claim;
  outcome: Outcome;
  /** Offers that may still be drawn anew, when the battle goes on in another. */
  refreshes: number;
}

interface Mode<Asked extends DescMessage> {
  type: StageType;
  /** The battle as it would begin now. Whoever came back to it may have made it of a record that had changed. */
  setups(player: Player, battle: OpenBattle): BattleSetup[];
  /** How often cards may be drawn anew, if not as often as in any battle. */
  refreshes?(player: Player, setup: BattleSetup): number | undefined;
  claim(asked: MessageShape<Asked>): Claim;
  record(asked: MessageShape<Asked>): VerfiyData | undefined;
  /** The score of the damage, for modes that have one. */
  score?(damage: number, battle: OpenBattle): number;
  /** The stage whose story plays along, if it does. */
  story?(player: Player, battle: OpenBattle): number | undefined;
}

/** Two and a half times the pace of twenty runs a second, and a moment for the request to arrive. */
const RUNS_A_SECOND = 50;
const ON_THE_WAY = 3;

/**
 * Answers the finish requests of a mode. The battle is fought again first, from what the server itself knows of the
 * player; what differs is refused, and the battle is lost. A request that comes again, because its answer was lost, gets
 * the same answer.
 */
export function handleFinish<Asked extends DescMessage, Answer extends DescMessage>(
  method: DescMethodUnary<Asked, Answer>,
  mode: Mode<Asked>,
  reward: (player: Player, finished: Finished) => MessageInitShape<Answer>,
) {
  const command = commandOf(method);
  const read = ({ body }: Request) => decode(method.input, body) as MessageShape<Asked> & { seed: number };
  const isRepeated = ({ ledger }: Player, { sequence }: Request, seed: number) =>
    ledger.finished?.command === command && ledger.finished.sequence === sequence && ledger.finished.seed === seed;

  playerCommands.add(method, {
    async prepare(player, request): Promise<Finished | undefined> {
      const finish = read(request);
      if (isRepeated(player, request, finish.seed)) return;
      const { battle } = player.ledger;
      if (battle?.type !== mode.type) return refuse(ErrInfo.ERR_STAGE_NOT_START);
      if (battle.seed !== finish.seed) refuse(ErrInfo.ERR_BATTLE_VERIFY);
      const sent = mode.record(finish) ?? refuse(ErrInfo.ERR_BATTLE_VERIFY);
      const setup =
        [battle.setup, ...mode.setups(player, battle)].find(setup => isMadeOf(sent, setup)) ??
        refuse(ErrInfo.ERR_BATTLE_VERIFY);
      const { unions = [], starts = [], levels = [] } = sent.replayData ?? {};
      const refreshes = mode.refreshes?.(player, setup) ?? battle.refreshes;
      const judgement = await referees.judge(player.id, {
        monsterGroupId: setup.group,
        input: setup.input,
        seed: battle.seed,
        mode: setup.mode,
        record: plain({ unions, starts, levels }),
        refreshes,
        maxRuns: RUNS_A_SECOND * (now() - battle.startTime + ON_THE_WAY),
        storyStage: mode.story?.(player, battle),
      });
      if ("refusal" in judgement) return refuse(ErrInfo.ERR_BATTLE_VERIFY);
      const { outcome } = judgement;
      const claim = mode.claim(finish);
      const score = mode.score?.(outcome.damage, battle);
      if (!isTrue(claim, outcome, score) || !isTrueOfCards(claim.isWin, sent.skills, outcome.skills))
        refuse(ErrInfo.ERR_BATTLE_VERIFY);
      const redrawn = [...unions, ...starts, ...levels].reduce((sum, { times }) => sum + times - 1, 0);
      return { battle, claim, outcome, refreshes: refreshes - redrawn };
    },

    run(player, request, finished) {
      const { ledger } = player;
      if (!finished) return Buffer.from(ledger.finished!.reply, "base64");
      const reply = encode(method.output, reward(player, finished as Finished));
      closeBattle(player);
      const { seed } = (finished as Finished).battle;
      ledger.finished = { seed, command, sequence: request.sequence, reply: Buffer.from(reply).toString("base64") };
      return reply;
    },

    /** Whoever tells a lie has lost, and can't try another one: fighting battles again is dear. */
    refused(player, request) {
      const { battle } = player.ledger;
      if (battle?.type === mode.type && battle.seed === read(request).seed) giveUp(player);
    },
  });
}

/** Messages with everything but the values taken out, as other threads can have them. */
const plain = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));

/** Whether a battle was made of what the server takes it to be made of. */
function isMadeOf(sent: VerfiyData, setup: BattleSetup) {
  const { monsterGroupId, playerData, chooseData, enemyBuffData, followers } = sent;
  const made = create(VerfiyDataSchema, { monsterGroupId, playerData, chooseData, enemyBuffData, followers });
  return equals(VerfiyDataSchema, made, create(VerfiyDataSchema, verifySetup(setup)));
}

/**
 * Whoever says that they won must have won exactly so. Whoever doesn't may have left at any moment before the end, and
 * can't have done more until then than the whole battle shows.
 */
function isTrue(claim: Claim, outcome: Outcome, score: number | undefined) {
  const { isWin, stars, level, kills, bossHpPercent, cards } = claim;
  if (isWin && !(outcome.isFought && outcome.isWin)) return false;
  const agrees = (said: number | undefined, is: number) => said === undefined || (isWin ? said === is : said <= is);
  const agreesOnCards = !cards || !isWin || String(cards) === String(outcome.cards);
  return (
    agrees(stars, isWin ? outcome.stars : 0) &&
    agrees(level, outcome.level) &&
    agrees(kills, outcome.kills) &&
    agrees(claim.score, score ?? 0) &&
    agrees(bossHpPercent, outcome.isBossDead && !isWin ? 100 : outcome.bossHpPercent) &&
    agreesOnCards
  );
}

function isTrueOfCards(isWin: boolean, said: { [skill: number]: number }, are: { [skill: number]: number }) {
  const isWithin = Object.entries(said).every(([skill, count]) => count <= (are[Number(skill)] ?? 0));
  const total = (cards: { [skill: number]: number }) => Object.values(cards).reduce((sum, count) => sum + count, 0);
  return isWithin && (!isWin || total(said) === total(are));
}
