import { spawn } from "node:child_process";
import { once } from "node:events";
import { availableParallelism } from "node:os";
import { createInterface } from "node:readline";
import { fileURLToPath } from "node:url";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { StaticPropProxy } from "../../src/config/accessors/StaticPropProxy.ts";
import { st_monster_group } from "../../src/config/battle/st_monster_group.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { st_main_chapter } from "../../src/config/stages/st_main_chapter.ts";
import type { Entry, Life } from "../journey/life.ts";

const worker = fileURLToPath(new URL("../journey/worker.ts", import.meta.url));

/** Players live for some weeks. Each process is given the next one as soon as it is done with one. */
async function live(players: number, days: number) {
  const lives: Life[] = [];
  const numbers = Array.from({ length: players }, (_, i) => i + 1);
  const work = async () => {
    const args = ["--import", "tsx", worker, String(days)];
    const child = spawn(process.execPath, args, { stdio: ["pipe", "pipe", "inherit"] });
    const ended = once(child, "exit");
    const next = () => (numbers.length ? child.stdin.write(`${numbers.shift()}\n`) : child.stdin.end());
    next();
    for await (const line of createInterface(child.stdout)) {
      lives.push(JSON.parse(line));
      if (process.stderr.isTTY) process.stderr.write(`\r${lives.length} of ${players} players are done`);
      next();
    }
    const [code] = await ended;
    if (code !== 0) throw new Error("a player's life came to an early end");
  };
  await Promise.all(Array.from({ length: Math.min(players, availableParallelism()) }, work));
  return lives;
}

const sum = (numbers: readonly number[]) => numbers.reduce((a, b) => a + b, 0);
const mean = (numbers: readonly number[]) => (numbers.length ? sum(numbers) / numbers.length : Number.NaN);
const median = (numbers: readonly number[]) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];
const count = (n: number) => (Number.isNaN(n) ? "-" : Math.round(n).toLocaleString("en"));
const share = <Thing>(things: readonly Thing[], is: (thing: Thing) => boolean) =>
  things.length ? `${Math.round((100 * things.filter(is).length) / things.length)} %` : "-";

const isWon = (battle: Entry) => battle.won;
const wasHit = (battle: Entry) => battle.wasHit;

/** A table for the terminal, whose first row has the titles. */
function print(title: string, rows: readonly (readonly (string | number)[])[]) {
  const texts = rows.map(row => row.map(String));
  const widths = texts[0].map((_, i) => Math.max(...texts.map(row => row[i].length)));
  console.log(`\n${title}\n`);
  for (const row of texts) console.log(row.map((text, i) => text.padStart(widths[i])).join("   "));
}

/** Days in a row, up to one, on which a player has won no new stage. */
function wall({ evenings }: Life, day: number) {
  let days = 0;
  while (day - days > 1 && evenings[day - days - 1].stage === evenings[day - days - 2].stage) days++;
  return days;
}

/** The days on which a player sees a monster or a boss for the first time in main stages. */
function encounters({ battles }: Life) {
  const days = new Map<number, number>();
  for (const { mode, stage, day } of battles)
    if (mode === "main")
      for (const { monster1, monster2, monster3, monster4, boss } of st_monster_group[1000 + stage])
        for (const kind of [monster1, monster2, monster3, monster4, boss]) if (!days.has(kind)) days.set(kind, day);
  return new Set(days.values());
}

/** After the last main stage there is nothing new to win. */
const LAST = Object.keys(st_main_chapter).length;

function printDays(lives: readonly Life[], days: number) {
  const titles = [
    "day",
    "stage",
    "from",
    "to",
    "first tries won",
    "wall hit",
    "left of it",
    "stuck",
    "days at most",
    "meet somebody new",
  ];
  const newDays = lives.map(encounters);
  const rows = Array.from({ length: days }, (_, i) => {
    const day = i + 1;
    const stages = lives.map(life => life.evenings[i].stage);
    const battles = lives.flatMap(life => life.battles.filter(battle => battle.day === day && battle.mode === "main"));
    const walls = lives.filter(life => life.evenings[i].stage < LAST).map(life => wall(life, day));
    return [
      day,
      median(stages),
      Math.min(...stages),
      Math.max(...stages),
      share(
        battles.filter(battle => battle.isFirst),
        isWon,
      ),
      share(battles, wasHit),
      `${count(100 * mean(battles.filter(isWon).map(battle => battle.hp)))} %`,
      share(walls, length => length > 0),
      Math.max(0, ...walls),
      share(newDays, days => days.has(day)),
    ];
  });
  print("Main stages, day by day", [titles, ...rows]);
}

/** A designer finds here which stages are too hard or too easy. */
function printStages(lives: readonly Life[]) {
  const names = [...new Set(lives.map(life => life.way))].sort();
  const first = lives.flatMap(({ way, battles }) =>
    battles.filter(({ mode, isFirst }) => mode === "main" && isFirst).map(battle => ({ way, ...battle })),
  );
  const row = (title: string, some: typeof first) => [
    title,
    ...names.map(name =>
      share(
        some.filter(({ way }) => way === name),
        isWon,
      ),
    ),
    share(some, wasHit),
    count(mean(some.map(battle => battle.attack))),
  ];
  const rows = [];
  const last = Math.max(...first.map(({ stage }) => stage));
  for (let from = 1, to = 0; from <= last; from = to + 1) {
    to = from <= 5 ? from : from + (from < 20 ? 4 : 19);
    const here = first.filter(({ stage }) => stage >= from && stage <= to);
    const isGreat = ({ stage }: Entry) => stage >= 20 && stage % 10 === 0;
    rows.push(
      row(
        from === to ? `${from}` : `${from} to ${to}`,
        here.filter(battle => !isGreat(battle)),
      ),
    );
    if (here.some(isGreat)) rows.push(row("great bosses", here.filter(isGreat)));
  }
  const titles = ["stages", ...names.map(name => `cards ${name}`), "wall hit", "attack"];
  print("First tries, by the way in which players choose their cards", [titles, ...rows]);
}

function printModes(lives: readonly Life[]) {
  const modes = [...new Set(lives.flatMap(life => life.battles.map(battle => battle.mode)))];
  const rows = modes.map(mode => {
    const battles = lives.flatMap(life => life.battles.filter(battle => battle.mode === mode));
    const furthest = lives.map(life =>
      Math.max(0, ...life.battles.filter(b => b.mode === mode && b.won).map(b => b.stage)),
    );
    return [
      mode,
      count(battles.length / lives.length),
      share(
        battles.filter(battle => battle.isFirst),
        isWon,
      ),
      share(battles, isWon),
      share(battles, wasHit),
      median(furthest),
      count(median(battles.map(battle => battle.level))),
      count(median(battles.map(battle => battle.seconds))),
    ];
  });
  const titles = ["mode", "battles", "first tries won", "won", "wall hit", "furthest", "hero's level", "seconds"];
  print("All modes", [titles, ...rows]);
}

/** The heaps that nobody finds a use for. */
function printBags(lives: readonly Life[], days: number) {
  const weeks = Array.from({ length: Math.ceil(days / 7) }, (_, i) => Math.min(days, 7 * (i + 1)));
  const evenings = (day: number) => lives.map(life => life.evenings[day - 1]);
  const ids = new Set(evenings(days).flatMap(({ bag }) => Object.keys(bag).map(Number)));
  const heap = (id: number, day: number) => mean(evenings(day).map(({ bag }) => bag[id] ?? 0));
  const items = [...ids].filter(id => id % 10 === RewardType.PROP).sort((a, b) => heap(b, days) - heap(a, days));
  const rows = items
    .slice(0, 20)
    .filter(id => heap(id, days) >= 1)
    .map(id => [...weeks.map(day => count(heap(id, day))), StaticPropProxy.getPropById(Math.floor(id / 10)).name]);
  const own = (name: string, of: (evening: Life["evenings"][number]) => number) => [
    ...weeks.map(day => count(mean(evenings(day).map(of)))),
    name,
  ];
  print("What lies unused in the evening", [
    [...weeks.map(day => `day ${day}`), ""],
    own("gold", evening => evening.gold),
    own("gold, in hours of patrol", ({ gold, stage }) => gold / st_main_chapter[1000 + stage].minute_gold / 60),
    own("diamonds", evening => evening.diamonds),
    own("energy", evening => evening.energy),
    ...rows,
  ]);
}

/** `npm run bench journey PLAYERS DAYS`: players live for some weeks, without paying, and their diaries are put together. */
export async function journey(players = "100", days = "60") {
  const begun = performance.now();
  loadTables();
  const lives = await live(Number(players), Number(days));
  printDays(lives, Number(days));
  printStages(lives);
  printModes(lives);
  printBags(lives, Number(days));
  console.log(`\n${players} players, ${days} days, in ${count((performance.now() - begun) / 1000)} s`);
}
