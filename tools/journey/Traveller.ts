import type { DescMessage, DescMethodUnary, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { fromBinary } from "@bufbuild/protobuf";
import { outcomeOf } from "../../server/battles/outcome.ts";
import { encode, Refusal } from "../../server/command.ts";
import { playerCommands } from "../../server/commands/index.ts";
import { Player } from "../../server/Player.ts";
import { keepUp } from "../../server/rules/days.ts";
import { settle } from "../../server/rules/settle.ts";
import { Battle, ReplayEnd, Story } from "../../src/battle/sim/index.ts";
import { unwatched } from "../../src/battle/sim/trialBattles.ts";
import { commandOf } from "../../src/proto/GameCmd.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import type { Choose } from "./cards.ts";
import { amongRivals } from "./rivals.ts";

/** How a battle went. */
export interface Fought {
  won: boolean;
  /** Something has struck the wall. */
  wasHit: boolean;
  /** The part of its hit points that the wall had left, and the wave or level that the hero reached. */
  hp: number;
  level: number;
  seconds: number;
}

/** Battles run so much faster than by the clock: most players switch to that. */
const SPEED = 1.5;

/** Somebody who plays: asks the server's own commands, and fights real battles. The server isn't asked to fight them again. */
export class Traveller {
  player = amongRivals();
  private sequence = 0;

  constructor(private readonly choose: Choose) {}

  get record() {
    return this.player.record;
  }

  /** Sends a request. Returns the reply, or nothing when it was refused. */
  ask<Asked extends DescMessage, Answer extends DescMessage>(
    method: DescMethodUnary<Asked, Answer>,
    fields: MessageInitShape<Asked>,
    prepared?: unknown,
  ): MessageShape<Answer> | undefined {
    const { player } = this;
    const before = player.write();
    const command = commandOf(method);
    try {
      keepUp(player);
      const request = { command, sequence: ++this.sequence, body: encode(method.input, fields), broken: false };
      const reply = playerCommands.find(command)!.run(player, request, prepared);
      settle(player);
      return fromBinary(method.output, reply);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.player = Player.read(player.id, before, player.shared);
    }
  }

  /** Fights a battle to its end, if the server lets it begin. */
  fight<Asked extends DescMessage, Ended extends DescMessage>(
    start: DescMethodUnary<Asked>,
    fields: MessageInitShape<Asked>,
    finish: DescMethodUnary<Ended>,
  ): Fought | undefined {
    if (!this.ask(start, fields)) return;
    const open = this.player.ledger.battle!;
    const { setup, seed, stageId, type } = open;
    const battle = new Battle(setup.group, structuredClone(setup.input), seed, setup.mode);
    const isNew = type === StageType.MainStage && !(stageId in this.record.stages);
    const story = isNew ? new Story(battle, stageId) : undefined;
    const { refreshes, wasHit } = unwatched(() => this.play(battle, open.refreshes, story));
    const seconds = battle.Frame / 20;
    clock.pass(seconds / SPEED);
    const outcome = outcomeOf(battle, ReplayEnd.FOUGHT);
    const { isWin, stars, level, kills, bossHpPercent, cards } = outcome;
    const score = Math.floor(Math.sqrt(outcome.damage));
    const claim = { isWin, stars, level, kills, bossHpPercent, cards, score };
    this.ask(finish, { seed } as unknown as MessageInitShape<Ended>, { battle: open, claim, outcome, refreshes });
    return { won: isWin, wasHit, hp: battle.player.hp / battle.MaxHp, level, seconds };
  }

  private play(battle: Battle, refreshes: number, story?: Story) {
    let left = refreshes;
    let wasHit = false;
    const choose = () => {
      const count = battle.GetChooseCount();
      let picks = this.choose(battle, battle.RandomCards(), count, left > 0);
      if (!picks) {
        left--;
        picks = this.choose(battle, battle.RandomCards(), count, false)!;
      }
      battle.ChooseCards(picks);
    };
    while (battle.WaitTimes > 0) choose();
    battle.Start();
    while (!battle.IsFinish) {
      battle.Run();
      story?.afterRun();
      wasHit ||= battle.player.hp < battle.MaxHp;
      while (battle.IsWaitChoose) choose();
    }
    return { refreshes: left, wasHit };
  }
}

const { now } = Date;
let time = now();

/** The clock that travellers and their server live by. */
export const clock = {
  set(ms: number) {
    time = ms;
    Date.now = () => time;
  },
  pass: (seconds: number) => clock.set(time + 1000 * seconds),
  release() {
    Date.now = now;
  },
};
