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
 * Added before a power is rounded down. Browsers disagree about its last digit: where one made 79 of 80, the server would
 * refuse all battles of that stage.
 */
const TRIFLE = 1e-6;

/** Values by stage or floor, from those of a few: between two of them they grow evenly. */
function grown(...places: [place: number, value: number][]) {
  const values: number[] = [];
  for (const [i, [place, value]] of places.entries()) {
    const [next, reached] = places[i + 1] ?? [place + 1, value];
    for (let at = place; at < next; at++)
      values[at] = floor(value * (reached / value) ** ((at - place) / (next - place)) + TRIFLE);
  }
  return values;
}

/** Hit points in the tower and the diamond mine, in per cent of the monsters' own, for those who have come to main stage n. */
// biome-ignore format: a table
const hp = grown(
  [  9,    310],
  [ 10,    430],
  [ 15,    590],
  [ 20,   1080],
  [ 30,   2750],
  [ 40,   6400],
  [ 50,  13000],
  [ 70,  22500],
  [100,  49500],
  [130,  76000],
  [200, 127000],
  [300, 208000],
);

/**
 * Hit points of the crowd in the first forty main stages. They were found one by one: each has kinds of its own, which
 * some spells beat sooner than others. Later, when heroes know more spells, they grow evenly.
 */
// biome-ignore format: a table
const firstCrowds = [0,
   100,  105,  100,  175,  200,  185,  360,  380,  420,  395,
   420,  590,  635,  650,  560,  880,  790,  800, 1280, 1380,
  2100, 1920, 1740, 2270, 2180, 2040, 2200, 2700, 2960, 2400,
  2850, 3250, 3800, 3030, 3250, 4380, 4250, 3500, 4000, 4100,
];
const crowds = grown([40, 4700], [50, 8600], [70, 17000], [100, 44000], [130, 74000], [200, 123000], [300, 200000]);

/**
 * Monsters and bosses who keep players waiting: the first main stage to which they come by themselves, and who stands in for
 * them until then. With the great bosses, about every fifth stage brings somebody new: that is one a day for nearly three weeks.
 */
// biome-ignore format: a table
const late: Record<number, [stage: number, standIn: number]> = {
  2013: [25, 2011], 2008: [35, 2015], 2003: [45, 2001],
  1007: [49, 1005], 1008: [60, 1006], 1013: [70, 1012], 1019: [81, 1020], 1017: [92, 1018], 1011: [102, 1009], 1016: [108, 1015],
  1022: [55, 1005], 1023: [65, 1005], 1024: [75, 1005], 1025: [85, 1005], 1026: [95, 1005],
};
const inTime = (id: number, stage: number) => (late[id]?.[0] > stage ? late[id][1] : id);

/** The kinds of ordinary monsters that come together, the most frequent one first, for those who have come to a main stage. */
const kinds = (mix: number, stage: number) =>
  [1001 + (mix % 4), 1005 + ((5 * mix) % 9), 1014 + ((3 * mix) % 7), 1021 + (mix % 6)].map(id => inTime(id, stage));

/** The crowd of a main stage. From the 55th on every tenth is that of one of the five elements. */
function crowd(n: number) {
  const crowd = kinds(n, n);
  if (n >= 55 && n % 10 === 5) crowd[2] = 1022 + (((n - 55) / 10) % 5);
  return crowd;
}

/** Crowds with rats, bats or harpies in them are beaten sooner than others, those with spiders, zombies, treants or elements later. */
// biome-ignore format: a table
const match: Record<number, number> = {
  1001: 1.07, 1002: 1.13, 1003: 0.89, 1004: 0.91, 1005: 0.97, 1011: 1.08, 1012: 0.96, 1013: 0.94, 1014: 1.04, 1016: 1.04,
  1019: 0.97, 1020: 0.95, 1023: 0.9, 1024: 0.93, 1025: 0.97, 1026: 0.94,
};

const crowdHp = (n: number) =>
  firstCrowds[n] ?? crowd(n).slice(0, 3).reduce((hp, kind) => hp * (match[kind] ?? 1), crowds[n] * (isGreat(n) ? 0.9 : 1));

/**
 * Hit points of the golden dragons in main stages. One player in five beats all of them before they strike, and more do in
 * the first stages: missions soon ask for an untouched wall there, and every try costs energy.
 */
const dragonHp = grown(
  [2, 500], [3, 850], [5, 1650], [10, 2600],
  [20, 6400], [30, 11500], [60, 59500], [100, 170000], [200, 434000], [300, 707000],
);

/** Attack of the golden dragons in main stages: one blow takes about a twentieth of the wall, later a twenty-fifth. */
const dragonAttack = grown(
  [2, 140], [10, 170],
  [30, 780], [50, 1800], [70, 3200], [100, 5500], [130, 7700], [200, 10600], [300, 12500],
);

/**
 * Attack in main stages: the last boss has all of it, the crowd much less, for its hit points. So many reach the wall in
 * most battles, and it holds out for a while.
 */
const attack = grown([2, 16], [20, 32], [60, 200], [300, 1050]);

/** The least attack with which rats, bats, spiders and zombies take a hit point from the wall. */
const sting = [5, 7, 15, 5];

/** Attack in the other modes, whose battles are short, measured by main stage n. */
const fierce = (n: number) => 7 * n + 14;

/** How much tougher monsters are in a later round: slowly at first, and four times as tough in the last one. */
const tougher = (round: number) => 1 + (round - 1) ** 2 / 112;

/** The common bosses in turn, for those who have come to a main stage. */
const boss = (turn: number, stage: number) => inTime(2001 + (turn % 15), stage);

/**
 * The boss at the end of a main stage: fifteen stages have fifteen of them, once all have come. Some have changed places: the
 * second's is weak to the spell that is taught there, and the fifth's was set by hand.
 */
const ruler = (n: number) => boss(4 * ({ 2: 3, 3: 2, 5: 7, 7: 5 }[n] ?? n) + 2, n);

/** Hit points of the bosses in main stages, beside those of the crowd: some are beaten by few spells, others by most. */
// biome-ignore format: a table
const bossHp: Record<number, number> = {
  2001: 1.15, 2002: 0.9, 2003: 0.9, 2004: 0.77, 2005: 0.77, 2006: 1.15, 2007: 0.9, 2008: 0.95, 2009: 0.8, 2010: 0.36,
  2011: 1, 2012: 0.9, 2013: 0.7, 2014: 0.9, 2015: 0.9, 2016: 0.38, 2017: 0.42, 2018: 0.32,
};

/** Every tenth stage from the twentieth ends with one of the three great bosses. */
const isGreat = (n: number) => n >= 20 && n % 10 === 0;

/** They take turns in the order in which none of them meets the crowds that help it most. */
const greatBoss = (n: number) => 2016 + ((n / 10 - 1) % 3);

interface Round {
  group: number;
  round: number;
  /** Ordinary monsters. */
  count: number;
  /** Their kinds, the most frequent one first. */
  kinds: readonly number[];
  /** How many kinds there are grows with it: two from 2, three from 3, four from 15. Else the round itself. */
  variety?: number;
  boss?: number;
  seconds: number;
  hp: number;
  attack: number;
  bossHp?: number;
  bossAttack?: number;
}

function round(r: Round): MonsterGroupRow {
  const { group, round, count, variety = round } = r;
  const tough = variety < 2 ? 0 : floor((count * 3) / 10);
  const gifted = variety < 3 ? 0 : floor(count / 5);
  const rare = variety < 15 ? 0 : floor(count / 20);
  const [monster1, monster2, monster3, monster4] = r.kinds;
  return {
    config_id: group,
    round,
    monster1,
    monster_num1: count - tough - gifted - rare,
    monster2: tough && monster2,
    monster_num2: tough,
    monster3: gifted && monster3,
    monster_num3: gifted,
    monster4: rare && monster4,
    monster_num4: rare,
    boss: r.boss ?? 0,
    next_round: r.seconds,
    hp_multi: r.hp,
    attack_multi: r.attack,
    hp_multi_boss: r.bossHp ?? floor((r.hp * 7) / 10),
    attack_multi_boss: r.bossAttack ?? max(1, floor((r.attack * 7) / 10)),
  };
}

/** Stage 1001 teaches the game: ten rounds of rats, then zombies among them. */
const firstStage = () => ([
  [2, 0, 3, 100, 10], [4, 0, 5, 100, 5], [7, 0, 8, 100, 5], [6, 5, 10, 100, 5], [9, 7, 12, 110, 5],
  [14, 11, 15, 120, 5], [22, 18, 20, 130, 5], [38, 32, 28, 140, 5], [75, 65, 40, 200, 10], [81, 69, 40, 190, 5],
] as const).map(([rats, zombies, seconds, hp, attack], i): MonsterGroupRow => ({
  ...round({ group: 1001, round: i + 1, count: rats, kinds: [1001], variety: 1, seconds, hp, attack }),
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

/** Golden dragons, each of which is gone after its first blow. */
const DRAGON = 1021;
const dragons = (wave: Round) => ({ ...round({ ...wave, variety: 1 }), monster1: DRAGON });

/**
 * How a main stage goes: so many ordinary monsters appear in so many seconds. After a quiet start golden dragons are the
 * first to reach the wall. Then there is a breath, until more dragons lead the crowd and its boss. Dragons come alone:
 * they get through to most players, strike once and are gone, so that everybody feels danger and nobody loses by them.
 * Every round but the last brings a card once as many monsters are dead: a large one at the end would leave no choices.
 * The short course has three crowds, each larger than the one before, and a breath after the first two.
 */
// biome-ignore format: a table
const short: Course = [
  [4, 3], [6, 8], [8, 8], [10, 9], [20, 8],
  [5, 10], [2, 6, DRAGON], [10, 9], [24, 9],
  [5, 10], [12, 9], [4, 6, DRAGON], [36, 10], [45, 12], [40, 15],
];
// biome-ignore format: a table
const long: Course = [
  [4, 3], [6, 8], [8, 8], [10, 8], [12, 9], [14, 9], [18, 9], [3, 6, DRAGON], [24, 9], [12, 8],
  [8, 10], [14, 10], [22, 9], [28, 9], [34, 9], [4, 6, DRAGON], [44, 10], [50, 10], [80, 22], [50, 14],
];
type Course = [count: number, seconds: number, only?: typeof DRAGON][];

/** The storm: it breaks in the second minute, and a long breath follows. */
// biome-ignore format: a table
const storm: Course = [
  [4, 3], [6, 8], [8, 8], [10, 8], [14, 9], [20, 9], [32, 9], [4, 6, DRAGON], [44, 10], [12, 12],
  [8, 12], [10, 10], [16, 9], [22, 9], [30, 9], [3, 6, DRAGON], [40, 10], [48, 10], [78, 21], [48, 14],
];
/** The tide: more than elsewhere in the third minute, and fewer at the end. */
// biome-ignore format: a table
const tide: Course = [
  [4, 3], [6, 8], [8, 8], [10, 8], [14, 9], [18, 9], [22, 9], [3, 6, DRAGON], [26, 9], [18, 9],
  [22, 9], [24, 9], [26, 9], [28, 9], [30, 9], [4, 6, DRAGON], [36, 9], [40, 9], [44, 15], [38, 14],
];

/** From stage 41 on courses take turns that are equally hard. */
const courses = [long, storm, tide];
const courseOf = (n: number) => (n < 5 ? short : n <= 40 ? long : courses[floor(n / 2) % 3]);

const mainStage = (n: number) => courseOf(n).map(([count, seconds, only], i): MonsterGroupRow => {
  const r = i + 1;
  const wave: Round = {
    group: 1000 + n, round: r, count, kinds: crowd(n), seconds,
    hp: floor(crowdHp(n) * tougher(r)), attack: max(sting[n % 4], floor(attack[n] * (r <= 10 ? 0.35 : 0.7))),
  };
  if (r === 10 && n > 3) {
    // half way the boss of another stage tries how much the wall can bear
    wave.boss = ruler(n - 3);
    wave.bossHp = floor(wave.hp * bossHp[wave.boss] * 1.5);
    wave.bossAttack = floor(attack[n] / 2);
  }
  if (r === (n < 5 ? 14 : 17) && n !== 5) {
    // early enough to stand at the wall when the crowd does; in the fifth stage it comes two rounds later, set by hand
    wave.boss = isGreat(n) ? greatBoss(n) : ruler(n);
    wave.bossHp = floor(wave.hp * bossHp[wave.boss]);
    wave.bossAttack = attack[n];
  }
  const given = byHand.find(({ config_id, round }) => config_id === wave.group && round === r);
  if (given) return given;
  if (!only) return round(wave);
  return dragons({ ...wave, hp: floor(dragonHp[n] * tougher(r)), attack: dragonAttack[n] });
});

/** Hit points in the gold mine, found level by level: each has kinds of its own, too. */
const goldHp = [320, 380, 800, 930, 1450, 1130, 1230, 1950, 2250, 3300, 5100, 9300, 13000, 9800];

/**
 * Gold mine: fifty monsters and one boss, for each of which gold is paid. Two of the fifty are golden dragons, which most
 * often get through to the wall and carry off what they would have paid.
 */
const goldMine = (level: number) => {
  const n = [7, 8, 9, 12, 15, 19, 22, 28, 34, 40, 50, 60, 70, 80][level - 1];
  const hp = goldHp[level - 1];
  return [12, 12, 2, 12, 12].map((count, i) => {
    const r = i + 1;
    const wave: Round = {
      group: 3000 + level, round: r, count, kinds: kinds(level, n), boss: r === 5 ? boss(level % 8, n) : 0, seconds: 8,
      hp: hp * (7 + r), attack: 2 * fierce(n), bossHp: 20 * hp,
    };
    return r === 3 ? dragons({ ...wave, hp: 50 * hp }) : round(wave);
  });
};

/** Tower: four rounds a floor, a boss on every fifth. All cards come before the fight, and more of them higher up. */
const towerFloor = (floorNumber: number) => {
  const n = min(300, floor(8 + 1.05 * floorNumber));
  const tough = min(24, 1.5 + floorNumber / 6);
  return series(1, 4, r => round({
    group: 4000 + floorNumber, round: r, count: 10 + 4 * r, kinds: kinds(floorNumber, n), variety: r + 1,
    boss: r === 4 && floorNumber % 5 === 0 ? boss(floorNumber, n) : 0, seconds: 8,
    hp: floor((hp[n] * (9 + r) * tough) / 4), attack: fierce(n),
  }));
};

/** Diamond mine: three levels in half a week lead a player through it as he goes through the main stages. */
const diamondMine = (level: number) => {
  const n = floor(15 + 5.5 * level);
  return series(1, 12, r => round({
    group: 5000 + level, round: r, count: r === 12 ? 40 : 2 * r + 4, kinds: kinds(level, n),
    boss: r % 6 === 0 ? boss(2 * level + r, n) : 0, seconds: r === 12 ? 15 : 8,
    hp: floor((hp[n] * (9 + r)) / 9), attack: fierce(n),
  }));
};

/**
 * Endless battles: the next wave waits for the boss, so every wave has one. In the first three weeks they end before wave
 * 70. From there on blows are a tenth harder with every wave, and from wave 90 on monsters get tougher faster: even the
 * strongest are beaten soon after wave 100, where the reward stops growing.
 */
const endless = (hardness: number) => {
  let hp = hardness === 1 ? 1500 : 4500;
  return series(1, 200, w => {
    const row = round({
      group: 6000 + hardness, round: w, count: 8 + floor(w / 4), kinds: kinds(w, w), boss: boss(4 * w, w), seconds: 4, hp,
      attack: floor((150 + 40 * w) * 1.1 ** max(0, w - 65)), bossHp: hp,
    });
    hp = min(9e11, floor((hp * (w < 40 ? 1100 : w < 90 ? 1150 : 1300)) / 1000));
    return row;
  });
};

/** Element tower: the resonance makes heroes many times as strong within a season, and so grow its monsters. */
const elementHp = grown([1, 18_000], [15, 105_000], [50, 1.2e6], [200, 3e7], [2000, 1e11]);
const elementAttack = grown([1, 300], [200, 6000], [2000, 1e6]);

/** Six rounds a floor with the boss in the last, which the floor's page shows. */
const elementFloor = (floorNumber: number) => series(1, 6, r => round({
  group: 7000 + floorNumber, round: r, count: 10 + 5 * r, kinds: kinds(floorNumber, 50 + floorNumber), variety: r + 1,
  boss: r === 6 ? boss(floorNumber, 50 + floorNumber) : 0, seconds: 8, hp: elementHp[floorNumber] * (9 + r), attack: elementAttack[floorNumber],
}));

/** Short battles of the developer tools. */
const trial = (group: number) => {
  const n = 25 + 5 * group;
  return series(1, 3, r => round({
    group, round: r, count: 15 * r, kinds: kinds(group, n), boss: r === 3 ? boss(group, n) : 0, seconds: 10, hp: hp[n], attack: fierce(n),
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
