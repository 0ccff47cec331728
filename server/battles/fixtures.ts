import type { DescMethodUnary } from "@bufbuild/protobuf";
import { create, type DescMessage, type Message, type MessageInitShape, type MessageShape } from "@bufbuild/protobuf";
import { Battle } from "../../src/battle/sim/Battle.ts";
import { Story } from "../../src/battle/sim/Story.ts";
import { unwatched } from "../../src/battle/sim/trialBattles.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { Dragon } from "../../src/proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import { InfinityMode } from "../../src/proto/gen/pro_infinity_pb.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { VerfiyDataSchema } from "../../src/proto/gen/verify_pb.ts";
import * as made from "../../src/state/battleInput/index.ts";
import { richPlayer } from "../../src/state/fixtures.ts";
import { clock, TestClient, type TestServer } from "../fixtures.ts";
import { elementSeason } from "../rules/calendar.ts";
import { today } from "../time.ts";

/** A battle that the server has begun. */
export interface Begun {
  setup: made.BattleSetup;
  seed: number;
  refreshes: number;
  story?: number;
}

/**
 * For tests: fights a battle as the game does, with random cards and some drawn anew, until it is over or the player
 * leaves it.
 */
export function fight({ setup, seed, refreshes, story }: Begun, picks: RNG, leaveAfter = 60_000) {
  const battle = new Battle(setup.group, structuredClone(setup.input), seed, setup.mode);
  const steps = story === undefined ? null : new Story(battle, story);
  let left = refreshes;
  const choose = () => {
    let offer = battle.RandomCards();
    for (; left > 0 && picks.next() < 0.1; left--) offer = battle.RandomCards();
    const positions = offer.map((_, i) => i + 1);
    const chosen = Array.from({ length: battle.GetChooseCount() }, () =>
      positions.splice(picks.randomInt(0, positions.length - 1), 1),
    );
    battle.ChooseCards(chosen.flat());
  };
  return unwatched(() => {
    while (battle.WaitTimes > 0) choose();
    battle.Start();
    let runs = 0;
    for (; runs < leaveAfter && !battle.IsFinish; runs++) {
      battle.Run();
      steps?.afterRun();
      while (battle.IsWaitChoose) choose();
    }
    return { battle, runs, refreshes: left };
  });
}

type Fought = ReturnType<typeof fight>;

/** For tests: tries other cards until the battle is won, with so many redraws left if it matters. */
export function win(begun: Begun, refreshes?: number): Fought {
  for (let luck = 1; ; luck++) {
    const fought = fight(begun, new RNG(luck));
    if (fought.battle.IsWin && (refreshes ?? fought.refreshes) === fought.refreshes) return fought;
  }
}

/** The record that goes with a finish. */
function verifyDataOf({ battle }: Fought, setup: made.BattleSetup) {
  const { unions, starts, levels } = structuredClone(battle.Replay);
  const cards = battle.Cards.map(card => Math.floor(card / 1000));
  const skills = battle.Skills.map(skill => [skill, cards.filter(of => of === skill).length]);
  const data = {
    ...made.verifySetup(setup),
    replayData: { unions, starts, levels },
    skills: Object.fromEntries(skills),
  };
  return create(VerfiyDataSchema, data as MessageInitShape<typeof VerfiyDataSchema>);
}

type Any = (min: number, max: number) => number;
/** A request, ready to be sent or tampered with. */
export interface Finish {
  method: DescMethodUnary<DescMessage, DescMessage>;
  message: Message;
}

/** One way to fight: `begin` says what the game asks for, and of what it makes the battle. */
function mode<A extends DescMessage, B extends DescMessage, C extends DescMessage, D extends DescMessage>(
  start: DescMethodUnary<A, B>,
  begin: (record: SPlayerInfo, any: Any, client: TestClient) => Promise<[MessageInitShape<A>, made.BattleSetup]>,
  finish: DescMethodUnary<C, D>,
  results: (fought: Fought) => MessageInitShape<C>,
) {
  return {
    async begin(client: TestClient, record: SPlayerInfo, any: Any): Promise<Begun> {
      const [fields, setup] = await begin(record, any, client);
      const { seed } = (await client.ask(start, fields)) as MessageShape<B> & { seed: number };
      return { setup, seed, refreshes: made.cardRefreshes(record) };
    },
    finish(fought: Fought, { seed, setup }: Begun): Finish {
      const data = verifyDataOf(fought, setup);
      const name = finish.name === "FinishDragonBattle" ? "verify" : "verifyData";
      const fields = { ...results(fought), seed, [name]: data } as MessageInitShape<C>;
      return { method: finish, message: create(finish.input, fields) };
    },
  };
}

const counts = ({ battle }: Fought) => ({ gameLevel: battle.Level, monsterCount: battle.KillCount });
const scoreOf = ({ battle }: Fought, percent = 100) => Math.floor((Math.sqrt(battle.TotalDamage) * percent) / 100);
const star = ({ battle }: Fought) => (battle.IsFinish ? battle.GetStar() : 0);

/** The monsters of the hard endless battle. */
const HARD = 6002;

export const modes = {
  main: mode(
    Stage.method.startStage,
    async (record, any) => {
      const stageId = any(1001, 1121);
      return [{ stageId }, made.mainBattle(record, stageId)];
    },
    Stage.method.finishStage,
    fought => ({ ...counts(fought), star: star(fought) }),
  ),
  elite: mode(
    Stage.method.startEpicStage,
    async record => [{ stageId: 2003 }, made.eliteBattle(record, 2003)],
    Stage.method.finishEpicStage,
    fought => ({ ...counts(fought), star: star(fought) }),
  ),
  gold: mode(
    Stage.method.startGoldStage,
    async (record, any) => {
      const stageId = any(1, 14);
      return [{ stageId }, made.goldBattle(record, stageId)];
    },
    Stage.method.finishGoldStage,
    fought => ({
      ...counts(fought),
      isFinish: fought.battle.IsWin,
      bossHpPercent: fought.battle.DamageBossHpPercent,
    }),
  ),
  diamond: mode(
    Stage.method.startDiamondStage,
    async (record, any) => {
      const stageId = any(1, 21);
      return [{ stageId }, made.diamondBattle(record, stageId)];
    },
    Stage.method.finishDiamondStage,
    fought => ({ ...counts(fought), isFinish: fought.battle.IsWin }),
  ),
  tower: mode(
    Stage.method.startTowerStage,
    async record => {
      const towerLayer = record.stageBase!.towerLayer + 1;
      return [{ towerLayer }, made.towerBattle(record, towerLayer)];
    },
    Stage.method.finishTowerStage,
    fought => ({ ...counts(fought), isWin: fought.battle.IsWin, cards: fought.battle.Cards }),
  ),
  dragon: mode(
    Dragon.method.startDragonBattle,
    async (record, _, client) => {
      const info = await client.ask(Dragon.method.dragonInfo, {});
      return [{}, made.dragonBattle(record, info)];
    },
    Dragon.method.finishDragonBattle,
    fought => ({ score: scoreOf(fought) }),
  ),
  element: mode(
    ElementTower.method.startElementStage,
    async record => {
      const chapterId = record.element!.chapter + 1;
      return [{ chapterId }, made.elementBattle(record, chapterId)];
    },
    ElementTower.method.finishElementStage,
    fought => ({ ...counts(fought), isFinish: fought.battle.IsWin }),
  ),
  endless: mode(
    InfinityMode.method.startInfinityBattle,
    async (record, any) => {
      const hardLevel = any(0, 1);
      return [{ hardLevel }, made.endlessBattle(record, hardLevel === 1)];
    },
    InfinityMode.method.finishInfinityBattle,
    fought => ({ ...counts(fought), score: scoreOf(fought, fought.battle._monsterGroupId === HARD ? 300 : 100) }),
  ),
};
export type ModeName = keyof typeof modes;

/** For tests: somebody who has come far, with gear and luck of their own. */
export function somebody(picks: RNG) {
  const any = (min: number, max: number) => picks.randomInt(min, max);
  const record = richPlayer({
    element: {
      endTime: elementSeason(today()).end,
      chapter: any(0, 100),
      elementEffect: any(1, 130),
      elementEnergy: 10,
    },
  });
  const heroes = Object.values(record.heros);
  const inUse = any(0, heroes.length - 1);
  for (const [i, hero] of heroes.entries()) Object.assign(hero, { isUse: i === inUse, star: any(1, 9) });
  for (const piece of Object.values(record.equips)) Object.assign(piece, { isTake: any(1, 5) > 1, level: any(1, 100) });
  for (const skill of Object.values(record.skills)) skill.level = any(1, 50);
  for (const follower of Object.values(record.followers)) follower.isUse = any(0, 1) === 1;
  for (const pet of Object.values(record.pets)) if (any(1, 4) === 1) pet.grid = 0;
  if (any(0, 1)) record.monthCard!.unlimitCardTime = 0;
  record.stageBase!.towerLayer = any(0, 80);
  return record;
}

/** Longer ones are left, as players would. */
const LONGEST = 12_000;

/**
 * For tests: a new account with a long past fights one battle. Each number stands for one; battles of the same mode are
 * as many numbers apart as there are modes.
 */
export async function fightTrial(server: TestServer, number: number) {
  const picks = new RNG(number);
  for (let i = 0; i < 5; i++) picks.next();
  const names = Object.keys(modes) as ModeName[];
  const name = names[number % names.length];
  const mode = modes[name];
  await server.settle(`trial ${number}`, somebody(picks));
  const client = await TestClient.enter(server.port, `trial ${number}`);
  const begun = await mode.begin(client, await client.record(), (min, max) => picks.randomInt(min, max));
  const fought = fight(begun, picks, picks.randomInt(1, 5) === 1 ? picks.randomInt(1, 3000) : LONGEST);
  clock.skip(fought.runs / 50);
  return { name, client, begun, fought, finish: mode.finish(fought, begun) };
}
