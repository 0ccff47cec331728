import { grid, type Keyed, series } from "../table.ts";

/** One round of a group of waves. The rounds of a group stand together, in order. */
export interface MonsterGroupRow {
  /** The group. */
  config_id: number;
  round: number;
  /** Up to four kinds of monsters, 0 for none, and how many of each. */
  monster1: number;
  monster_num1: number;
  monster2: number;
  monster_num2: number;
  monster3: number;
  monster_num3: number;
  monster4: number;
  monster_num4: number;
  boss: number;
  /** Seconds in which they appear. The next round begins five seconds later. */
  next_round: number;
  /** Per cent of the monsters' own hit points and attack, and of the boss's. */
  hp_multi: number;
  attack_multi: number;
  hp_multi_boss: number;
  attack_multi_boss: number;
}

const { floor, max, min } = Math;

/**
 * Hit points and attack of the monsters of main stage n, in per cent. Every other mode is measured by them. They grow
 * as fast as a hero does who gets there without paying.
 */
const hp = [0, 100, 90, 105, 150, 180, 200, 220, 240, 260, 280];
/** Up to a stage, and in per mille from one stage to the next. */
const growth = [[20, 1100], [26, 1050], [40, 1088], [50, 1050], [60, 1062], [100, 1022], [200, 1005], [600, 1012]];
for (const [last, rate] of growth) while (hp.length <= last) hp.push(floor((hp[hp.length - 1] * rate) / 1000));
const attack = (n: number) => (n < 4 ? [0, 10, 14, 28][n] : 7 * n + 14);

/** The common bosses in turn. */
const boss = (turn: number) => 2001 + (turn % 15);

interface Round {
  group: number;
  round: number;
  /** Ordinary monsters. */
  count: number;
  /** Chooses their kinds. */
  mix: number;
  /** How many kinds there are grows with it: two from 2, three from 3, four from 15. Else the round itself. */
  variety?: number;
  boss?: number;
  seconds: number;
  hp: number;
  attack: number;
  bossHp?: number;
}

function round(r: Round): MonsterGroupRow {
  const { group, round, count, mix, variety = round } = r;
  const tough = variety < 2 ? 0 : floor((count * 3) / 10);
  const gifted = variety < 3 ? 0 : floor(count / 5);
  const rare = variety < 15 ? 0 : floor(count / 20);
  return {
    config_id: group,
    round,
    monster1: 1001 + (mix % 4),
    monster_num1: count - tough - gifted - rare,
    monster2: 1005 + ((5 * mix) % 9),
    monster_num2: tough,
    monster3: 1014 + ((3 * mix) % 7),
    monster_num3: gifted,
    monster4: 1021 + (mix % 6),
    monster_num4: rare,
    boss: r.boss ?? 0,
    next_round: r.seconds,
    hp_multi: r.hp,
    attack_multi: r.attack,
    hp_multi_boss: r.bossHp ?? floor((r.hp * 7) / 10),
    attack_multi_boss: max(1, floor((r.attack * 7) / 10)),
  };
}

/** Stage 1001 teaches the game: ten rounds of rats, then zombies among them. */
const firstStage = () => ([
  [2, 0, 3, 100], [4, 0, 5, 100], [7, 0, 8, 100], [6, 5, 10, 100], [9, 7, 12, 110],
  [14, 11, 15, 120], [22, 18, 20, 130], [38, 32, 28, 140], [75, 65, 40, 200], [81, 69, 40, 190],
] as const).map(([rats, zombies, seconds, hp], i): MonsterGroupRow => ({
  ...round({ group: 1001, round: i + 1, count: rats, mix: 0, variety: 1, seconds, hp, attack: 10 }),
  monster2: zombies && 1004,
  monster_num2: zombies,
  monster3: 0,
  monster4: 0,
  hp_multi_boss: floor((hp * 62) / 100),
  attack_multi_boss: 6,
}));

/** Rounds of main stages that were set by hand, in place of what the rule says. */
const byHand = grid<MonsterGroupRow>()(
  ["config_id", "round", "monster1", "monster_num1", "monster2", "monster_num2", "monster3", "monster_num3", "monster4", "monster_num4",
   "boss", "next_round", "hp_multi", "attack_multi", "hp_multi_boss", "attack_multi_boss"], [
  [1004, 14, 1001, 20, 1005, 17, 1018,  8, 0, 0, 2004, 10, 400, 43, 400, 29],
  [1005, 19, 1002, 27, 1006, 27, 1015, 41, 0, 0, 2001, 33, 638, 48, 446, 33],
  [1007, 15, 1001, 10, 1012, 10, 1009, 12, 0, 0,    0, 10, 604, 62, 446, 45],
]);

/** Main stages: the crowd comes in the last two rounds. */
function mainStage(n: number): MonsterGroupRow[] {
  const short = n < 5;
  const last = short ? 15 : 20;
  return series(1, last, r => {
    const wave: Round = {
      group: 1000 + n, round: r, count: 2 * r + 2, mix: n, seconds: 10, hp: floor((hp[n] * (7 + r)) / 8), attack: attack(n),
    };
    if (r === 10 && n > 5) wave.boss = boss(3 * n);
    if (r === last - 1) {
      wave.count = short ? 45 : 95;
      wave.seconds = short ? 15 : 33;
      // every tenth stage ends with one of the three great bosses
      if (n > 3) wave.boss = n >= 20 && n % 10 === 0 ? 2016 + ((n / 10) % 3) : boss(3 * n + r);
    }
    if (r === last) {
      wave.count = short ? 60 : 110;
      wave.seconds = short ? 20 : 35;
    }
    return byHand.find(row => row.config_id === wave.group && row.round === r) ?? round(wave);
  });
}

/** Gold mine: fifty monsters and one boss, for each of which gold is paid. */
const goldMine = (level: number) => {
  const n = [7, 8, 9, 12, 15, 20, 25, 30, 35, 40, 50, 60, 70, 80][level - 1];
  return series(1, 5, r => round({
    group: 3000 + level, round: r, count: 10, mix: level, boss: r === 5 ? 2001 + (level % 8) : 0, seconds: 8,
    hp: hp[n] * (7 + r), attack: 2 * attack(n), bossHp: 20 * hp[n],
  }));
};

/** Tower: four rounds a floor, a boss on every fifth. Tougher with every floor, for cards are chosen on the way up. */
const towerFloor = (floorNumber: number) => {
  const n = 8 + floor((3 * floorNumber) / 5);
  const tough = min(210, 40 + 3 * floorNumber);
  return series(1, 4, r => round({
    group: 4000 + floorNumber, round: r, count: 10 + 4 * r, mix: floorNumber, variety: r + 1,
    boss: r === 4 && floorNumber % 5 === 0 ? boss(floorNumber) : 0, seconds: 8,
    hp: floor((hp[n] * (9 + r) * tough) / 80), attack: attack(n),
  }));
};

const diamondMine = (level: number) => {
  const n = 18 + 2 * level;
  return series(1, 12, r => round({
    group: 5000 + level, round: r, count: r === 12 ? 40 : 2 * r + 4, mix: level,
    boss: r % 6 === 0 ? boss(2 * level + r) : 0, seconds: r === 12 ? 15 : 8,
    hp: floor((hp[n] * (9 + r)) / 8), attack: attack(n),
  }));
};

/** Endless battles: the next wave waits for the boss, so every wave has one. Steep enough to end within the hour. */
const endless = (hardness: number) => {
  let hp = hardness === 1 ? 1500 : 4500;
  return series(1, 200, w => {
    const row = round({
      group: 6000 + hardness, round: w, count: 8 + floor(w / 4), mix: w, boss: boss(4 * w), seconds: 4, hp, attack: 150 + 40 * w, bossHp: hp,
    });
    hp = min(9e11, floor((hp * (w < 40 ? 1100 : 1250)) / 1000));
    return row;
  });
};

/** Element tower: six rounds a floor with the boss in the last, which the floor's page shows. */
const elementFloor = (floorNumber: number) => {
  const n = 40 + floor(floorNumber / 4);
  return series(1, 6, r => round({
    group: 7000 + floorNumber, round: r, count: 10 + 5 * r, mix: floorNumber, variety: r + 1,
    boss: r === 6 ? boss(floorNumber) : 0, seconds: 8, hp: hp[n] * (9 + r), attack: attack(n),
  }));
};

/** Short battles of the developer tools. */
const trial = (group: number) => {
  const n = 25 + 5 * group;
  return series(1, 3, r => round({
    group, round: r, count: 15 * r, mix: group, boss: r === 3 ? boss(group) : 0, seconds: 10, hp: hp[n], attack: attack(n),
  }));
};

/** The rounds of each group, by the group's id. */
export const st_monster_group: Keyed<MonsterGroupRow[]> = {};

/** There are twenty thousand rounds: those of a group are made when they are first asked for. */
function groups(zero: number, first: number, last: number, rounds: (n: number) => MonsterGroupRow[]) {
  for (let n = first; n <= last; n++) {
    let made: MonsterGroupRow[] | undefined;
    Object.defineProperty(st_monster_group, zero + n, {
      enumerable: true,
      get() {
        made ??= rounds(n);
        return made;
      },
    });
  }
}
groups(0, 1, 10, trial);
groups(1000, 1, 1, firstStage);
groups(1000, 2, 300, mainStage);
groups(3000, 1, 14, goldMine);
groups(4000, 1, 300, towerFloor);
groups(5000, 1, 50, diamondMine);
groups(6000, 1, 2, endless);
groups(7000, 1, 2000, elementFloor);
