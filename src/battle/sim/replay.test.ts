import { execFileSync } from "node:child_process";
import { expect, test, vi } from "vitest";
import { Battle } from "./Battle.ts";
import type { ReplayRecord } from "./BattleInput.ts";
import { BattleMode } from "./enums.ts";
import { newHero } from "./fixtures.ts";
import { cardEffectCodes } from "./hero/cardEffects.ts";
import { ReplayEnd, ReplayRefused, type ReplayRequest, replay } from "./replay.ts";
import { Story } from "./Story.ts";
import {
  heldEffects,
  heroOfStage,
  outcome,
  playOn,
  proveTrial,
  type TrialBattle,
  trialBattle,
  unwatched,
} from "./trialBattles.ts";
import { RNG } from "./Util.ts";

test("battles of all kinds: fought twice alike, replayed alike, every card effect among them", () => {
  const reached = new Set<number>();
  // `npm run bench` goes through a thousand
  for (let number = 0; number < 40; number++)
    for (const code of heldEffects(proveTrial(number, 600))) reached.add(code);
  expect(cardEffectCodes.filter(code => !reached.has(code))).toEqual([]);
});

const stage6 = (): TrialBattle => ({
  group: 1006,
  input: { player: heroOfStage(6) },
  seed: 99,
  mode: BattleMode.NORMAL,
});

/** A battle that was played, and what a server gets of it. */
function played(trial = stage6): { battle: Battle; request: ReplayRequest } {
  const { group: monsterGroupId, input, seed, mode } = trial();
  const battle = new Battle(monsterGroupId, input, seed, mode);
  unwatched(() => playOn(battle, new RNG(seed)));
  const record = structuredClone(battle.Replay);
  return {
    battle,
    request: { monsterGroupId, input: trial().input, seed, mode, record, refreshes: 99, maxRuns: 99999 },
  };
}

test("another process comes to the same end", () => {
  const battles = [1, 2, 3, 5, 6, 8].map(number => played(() => trialBattle(number)));
  const script = `
    import { outcome } from "./src/battle/sim/trialBattles.ts";
    import { replay } from "./src/battle/sim/replay.ts";
    let text = "";
    for await (const part of process.stdin) text += part;
    console.log(JSON.stringify(JSON.parse(text).map(request => outcome(replay(request).battle))));`;
  const answer = execFileSync(process.execPath, ["--import", "tsx", "--input-type=module", "-e", script], {
    input: JSON.stringify(battles.map(({ request }) => request)),
    encoding: "utf8",
  });
  expect(JSON.parse(answer)).toEqual(battles.map(({ battle }) => outcome(battle)));
});

test("a record that nobody can have made is refused", () => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  const { request } = played();
  const { levels } = request.record;
  expect(levels.length).toBeGreaterThan(3);
  const refused = (change: (record: ReplayRecord) => void, limits: Partial<ReplayRequest> = {}) => {
    const record = structuredClone(request.record);
    change(record);
    expect(() => replay({ ...request, ...limits, record })).toThrow(ReplayRefused);
  };
  refused(({ levels }) => (levels[1].times = 0));
  refused(({ levels }) => (levels[1].times = 1e9));
  refused(({ levels }) => (levels[1].chooses[0].cid += 10));
  refused(({ levels }) => (levels[1].chooses[0].idx = 99));
  refused(({ levels }) => levels[1].chooses.push(levels[1].chooses[0]));
  refused(({ levels }) => levels.push(levels[0]));
  refused(({ starts }) => starts.push(levels[0]));
  refused(({ levels }) => (levels[1].times += 1), { refreshes: 0 });
  expect(Battle.IsNeedCmd).toBe(true);
  vi.restoreAllMocks();
});

test("a player who left is followed to the first choice that is missing, or as far as time allows", () => {
  const { battle, request } = played();
  expect(replay(request).end).toBe(ReplayEnd.FOUGHT);
  const short = { ...request.record, levels: request.record.levels.slice(0, 2) };
  const left = replay({ ...request, record: short });
  expect([left.end, left.battle.Replay.levels.length, left.battle.IsFinish]).toEqual([ReplayEnd.LEFT, 2, false]);
  expect(left.battle.KillCount).toBeLessThan(battle.KillCount);
  const late = replay({ ...request, record: { unions: [], starts: [], levels: [] }, maxRuns: 10 });
  expect([late.end, late.battle.Frame]).toEqual([ReplayEnd.TIME_OUT, 10]);
});

test("the story of a first play gives its cards in step with the monsters, to the server as well", () => {
  const wins = { 1001: 0, 1002: 0 };
  for (const stage of [1001, 1002] as const) {
    for (let seed = 1; seed <= 8; seed++) {
      const battle = new Battle(stage, { player: newHero() }, seed * 7919);
      const story = new Story(battle, stage);
      const steps: string[] = [];
      unwatched(() =>
        playOn(battle, new RNG(seed), 25000, () => {
          const step = story.afterRun();
          if (step) steps.push(`${step.row.round}.${step.row.story_order} ${step.cards.length > 0}`);
          return false;
        }),
      );
      if (battle.IsWin) wins[stage] += 1;
      const last = stage === 1001 ? ["1.1 false", "10.1 false", "10.2 false", "10.3 true"] : ["1.1 false", "1.2 true"];
      expect(steps.slice(0, last.length), `${stage}, ${seed}`).toEqual(last.slice(0, steps.length));

      const request = {
        monsterGroupId: stage,
        input: { player: newHero() },
        seed: seed * 7919,
        mode: BattleMode.NORMAL,
      };
      const limits = { record: battle.Replay, refreshes: 99, maxRuns: 99999 };
      expect(outcome(replay({ ...request, ...limits, storyStage: stage }).battle)).toEqual(outcome(battle));
    }
  }
  // a new player wins the first two stages with whatever cards
  expect(wins[1001]).toBeGreaterThanOrEqual(7);
  expect(wins[1002]).toBeGreaterThanOrEqual(7);
});

test("later stages are won by the hero they are made for, and not by a quarter of one", () => {
  const wins = (stage: number, strength: number) =>
    [1, 2, 3, 4, 5].filter(seed => {
      const battle = new Battle(1000 + stage, { player: heroOfStage(stage, strength) }, seed * 104729);
      unwatched(() => playOn(battle, new RNG(seed)));
      return battle.IsWin;
    }).length;
  // at the hundredth followers and pets do their part, whom this hero has to replace
  for (const [stage, strength] of [
    [3, 1],
    [15, 1],
    [100, 1.4],
  ] as const) {
    expect(wins(stage, strength), `stage ${stage}`).toBeGreaterThanOrEqual(4);
    expect(wins(stage, 0.25), `stage ${stage}`).toBeLessThanOrEqual(1);
  }
});
