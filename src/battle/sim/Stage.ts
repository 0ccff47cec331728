import { st_monster } from "../../config/battle/st_monster.ts";
import type { MonsterGroupRow } from "../../config/battle/st_monster_group.ts";
import type { Battle } from "./Battle.ts";
import { Global } from "./enums.ts";
import type { SpawnRecord } from "./monster/Enemy.ts";
import { StaticData } from "./StaticData.ts";
import { bLog } from "./Util.ts";

interface ScheduledMonster {
  configId: number;
  frame: number;
  boss: boolean;
}

/** One round: who comes when, and how strong. */
interface Round {
  monsters: ScheduledMonster[];
  /** The next one to come. */
  createIdx: number;
  row: MonsterGroupRow;
}

/** Seconds from the end of a round's window to the start of the next. */
const BREAK = 5;

const NOBODY: readonly SpawnRecord[] = [];

/** When the monsters of a group come in. Drawn once, as the battle is built. */
export class Stage {
  readonly _roundMonsters: Round[] = [];
  _round = 0;
  readonly _levels: number[] = [];
  _skipFrame = 0;
  /** The endless mode's round in play. */
  _endlessMonsters: Round | null = null;

  constructor(groupId: number, battle: Battle) {
    let start = 0;
    for (const row of StaticData.Instance.getMonsterData(groupId)!) {
      const end = start + row.next_round * Global.FPS;
      const monsters: ScheduledMonster[] = [];
      const add = (configId: number, count: number, boss: boolean) => {
        for (let i = 0; i < count; i++) monsters.push({ configId, frame: battle.random1(start, end), boss });
      };
      for (const [id, count] of kinds(row)) add(id, count, false);
      this._levels.push(monsters.length);
      if (row.boss > 0) add(row.boss, 1, true);
      monsters.sort(byFrame);
      this._roundMonsters.push({ monsters, createIdx: 0, row });
      start += (row.next_round + BREAK) * Global.FPS;
    }
  }

  /** Ordinary monsters of each round: the kills that the hero's levels need. */
  get levels(): readonly number[] {
    return this._levels;
  }
  get round() {
    return this._round;
  }
  /** Every round has come in. */
  get isFinish() {
    return this._round >= this._roundMonsters.length;
  }
  /** Monsters that have yet to come. */
  get restCount() {
    let count = 0;
    for (const round of this._roundMonsters.slice(this._round)) count += round.monsters.length - round.createIdx;
    return count;
  }

  /** Those due in a frame, of one round at most. */
  getMonsters(frame: number) {
    return this.isFinish ? NOBODY : this.spawn(this._roundMonsters[this._round], frame + this._skipFrame);
  }

  getEndlessMonsters(frame: number) {
    return this._endlessMonsters ? this.spawn(this._endlessMonsters, frame) : NOBODY;
  }

  private spawn(round: Round, frame: number) {
    const { monsters, row } = round;
    if (round.createIdx >= monsters.length || frame < monsters[round.createIdx].frame) return NOBODY;
    const spawns: SpawnRecord[] = [];
    while (round.createIdx < monsters.length && frame >= monsters[round.createIdx].frame) {
      const { configId, boss } = monsters[round.createIdx];
      spawns.push({
        cfg: st_monster[configId],
        hp_multi: row.hp_multi,
        attack_multi: row.attack_multi,
        hp_multi_boss: row.hp_multi_boss,
        attack_multi_boss: row.attack_multi_boss,
        boss,
        hp_base: 0,
      });
      round.createIdx += 1;
    }
    if (round.createIdx === monsters.length) this._round += 1;
    return spawns;
  }

  /** Draws the next round's frames anew, from the present one on. Its boss comes last. */
  readyEndless(battle: Battle) {
    if (this.isFinish) return;
    const round = this._roundMonsters[this._round];
    const frame = battle.Frame;
    const end = frame + round.row.next_round * Global.FPS;
    for (const monster of round.monsters) monster.frame = monster.boss ? end : battle.random1(frame, end);
    round.monsters.sort(byFrame);
    this._endlessMonsters = round;
  }

  /** Brings a round that has not begun forward to now. */
  skipFrame(frame: number) {
    const round = this._roundMonsters[this._round];
    if (!round || round.createIdx > 0 || round.monsters[0].frame <= frame) return;
    this._skipFrame = round.monsters[0].frame - frame;
    bLog("skip round:", this._round, " frames:", this._skipFrame);
  }
}

const byFrame = (a: ScheduledMonster, b: ScheduledMonster) => a.frame - b.frame;

/** The ordinary monsters of a round and how many of each. */
export const kinds = (row: MonsterGroupRow) =>
  [
    [row.monster1, row.monster_num1],
    [row.monster2, row.monster_num2],
    [row.monster3, row.monster_num3],
    [row.monster4, row.monster_num4],
  ].filter(([id, count]) => id > 0 && count > 0);
