import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { create, fromBinary } from "@bufbuild/protobuf";
import { TestBrowser } from "../../e2e/browser.ts";
import { buildPage, Phone } from "../../e2e/game.ts";
import { Relay } from "../../e2e/relay.ts";
import { methodOf, spawnServer } from "../../server/fixtures.ts";
import { newLedger } from "../../server/Ledger.ts";
import { Player } from "../../server/Player.ts";
import { firstPlayer, Store } from "../../server/Store.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import type { Player as Hand } from "../../src/engine/player.ts";
import { PackageIn } from "../../src/net/PackageIn.ts";
import type { SocketClient } from "../../src/net/SocketClient.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import type { RewardInfo } from "../../src/proto/gen/common_pb.ts";
import { SPlayerInfoSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { differences } from "../solo/differences.ts";
import { fighter, type Mode, roads } from "../solo/roads.ts";

declare const game: Hand;
declare const inside: typeof import("../../src/devtools/inside.ts");

/** Seconds that a storm lasts at most. After a longer one the game asks whether to start anew. */
const longest = 25;
/** Seconds after it within which the game must go on by itself, also where a line has died while it was opened. */
const patience = 40;
/** Seconds after which somebody leaves a battle: against dragons it takes long. */
const longestBattle = 200;
/** Seconds without a step of a battle, or on the way into one, after which somebody is stuck. */
const stuck = 120;
/** Seconds that somebody looks around between two battles. */
const stroll = 40;

/** What the browser and the page say about lines that fail. */
const expected = /Failed to (load resource|fetch)|WebSocket connection/;
/** What uses up a try of the day: those are for the fights, and walks leave them alone. */
const tries = /StageDesc\/.*\/ways\/|DragonStagePanel\/.*btn_battle$|EndlessStageDesc\/.*Button_fight$/;
/** From here every road begins. */
const home = "Main/center/MainPanel/fade/btn/battle";
const wayBack = /back|close|exit|later|cancel|confirm|mask|Button$/i;

/**
 * `npm run bench storm SEED MINUTES`: players fight and look around on the built page while its lines and its server
 * fail. Ends with 1 when one can't go on, has another record than the server, or was paid twice.
 */
export async function storm(seed = "1", minutes = "5") {
  const page = buildPage();
  const end = Date.now() + 60_000 * Number(minutes);
  for (let player = Number(seed); Date.now() < end; player++) if (!(await play(player, page, end))) process.exit(1);
  process.exit();
}

/** One player: a battle of each mode, and a walk after each. False when something went wrong. */
async function play(seed: number, folder: string, end: number) {
  const rng = new RNG(7919 * seed);
  const below = (count: number) => Math.floor(rng.next() * count);
  const one = <Thing>(things: readonly Thing[]) => things[below(things.length)];
  let isFine = true;
  const last: string[] = [];
  const note = (text: string) => last.push(`${new Date().toISOString().slice(11, 21)} ${text}`);
  const tell = (fault: string) => {
    isFine = false;
    console.error([`Seed ${seed}: ${fault}`, ...last.slice(-20)].join("\n  "));
  };

  const data = await mkdtemp(join(tmpdir(), "quarnel-storm-"));
  const store = new Store(data);
  await store.createPlayer("anna", { passcode: "" }, new Player(0, fighter(), newLedger()).write());
  await store.close();
  let server = await spawnServer(data, folder);
  process.once("exit", () => void server.kill());
  const relay = await Relay.before(`http://localhost:${server.port}`);
  const crash = async () => {
    await server.kill();
    return async () => {
      server = await spawnServer(data, folder);
      relay.port = server.port;
    };
  };

  /** What happens on the way. Each returns what ends it. */
  const storms = {
    crash,
    "broken lines": () => relay.break(),
    silence: () => relay.hold("up", "down"),
    deafness: () => relay.hold("down"),
    muteness: () => relay.hold("up"),
    "forgotten lines"() {
      relay.hush();
      return () => {};
    },
    "refused lines": () => relay.refuse(),
  };

  const browser = await TestBrowser.open(relay.address);
  const { page, errors } = await browser.page("/", { width: 360, height: 640 });
  page.on("load", () => tell("The page was loaded anew"));
  const phone = new Phone(page, errors);

  /** Gold that battles have paid. */
  let paid = 0;
  page.on("websocket", socket =>
    socket.on("framereceived", ({ payload }) => {
      const reply = PackageIn.parse(new Uint8Array(payload as Buffer));
      if (!reply?.isSuccess || !GameCmd[reply.rpcName]?.startsWith("Finish")) return;
      note(`${GameCmd[reply.rpcName]} is granted`);
      const { rewards = [] } = fromBinary(methodOf(reply.rpcName).output, reply.content) as { rewards?: RewardInfo[] };
      for (const { rewardType, rewardId, rewardNum } of rewards)
        if (rewardType === 1 && rewardId === Prop.GOLD) paid += rewardNum;
    }),
  );

  await phone.sees("Main/start/LoginPanel");
  await page.evaluate(() => {
    inside.CData.showActiveBanner = true;
    inside.PushFaceHelper.instance.getData = () => [];
  });
  await phone.logIn("anna");
  await phone.sees("Main/background/stagePanel/content/chapter");
  await page.evaluate(() => {
    const { stage } = inside;
    const frame = stage.frame.bind(stage);
    stage.frame = () => {};
    setInterval(() => frame(1 / 20), 1000 / 46); // as fast as the server lets battles go
    // drawing takes most of the time where there is no graphics card
    globalThis.requestAnimationFrame = draw => Number(setTimeout(() => draw(performance.now()), 2000));
  });

  /** What can be tapped, how far somebody is on a road, and what the game shows and waits for. */
  const look = (road: readonly string[] = []) =>
    page.evaluate(road => {
      const overlays = ["Main/popup/waiting", "Main/popup/mask"];
      const paths = game.reachable().filter(path => !overlays.includes(path));
      const nodes = new Set(paths.map(path => game.root.find(path)));
      const { _socketClient: line, pending } = inside.CNet as never as {
        _socketClient?: SocketClient;
        pending: Map<GameCmd, object>;
      };
      return {
        paths,
        next: road.findLast(path => nodes.has(game.root.find(path))),
        fights: game.root.at("Main/top").children.flatMap(({ name }) => (name.includes("Fight") ? name : [])),
        isAtRest: !overlays.some(path => game.root.find(path)?.live) && !!line?.isOpen && !pending.size,
        gold: inside.CData.playerInfo.player.gold,
        step: (inside.above.BattleManager as never as { usedTime: number }).usedTime,
      };
    }, road);
  const tap = (path: string) => {
    note(path);
    // it may have gone; what isn't seen yet would be awaited for ever, as no frames come meanwhile
    return page.evaluate(path => game.isSeen(path) && game.tap(path), path).catch(() => {});
  };
  const rest = async (seconds: number) => {
    for (const late = Date.now() + 1000 * seconds; Date.now() < late; await wait(100))
      if ((await look()).isAtRest) return true;
    return false;
  };

  /** Walks into a battle, fights it or leaves it, and confirms its result. */
  async function fight(mode: Mode) {
    const road = [home, ...roads[mode].filter(step => !step.startsWith("drag "))];
    /** Further down in a list that it leads to stands the rest of it. */
    const list = roads[mode].find(step => step.startsWith("drag "))?.slice(5);
    const isShort = mode === "ActivityFight" || mode === "TowerFight" || !below(3);
    const exit = Date.now() + 1000 * (isShort ? 10 + below(40) : longestBattle);
    paid = 0;
    let { gold: before, step: latest } = await look();
    let isFought = false;
    for (let late = Date.now() + 1000 * stuck; ; await wait(100)) {
      const { paths, next, fights, gold, step } = await look(road);
      if (step !== latest) [latest, late] = [step, Date.now() + 1000 * stuck];
      if (Date.now() > late) return void tell(`There is no way into a ${mode}, or back: ${paths}`);
      const goes = Date.now() > exit;
      if (!fights.length && !isFought) [before, paid] = [gold, 0];
      isFought ||= fights.includes("FightFinish") || fights.includes("FightDragon");
      const ways = [
        /popup\/Confirm\/.*_confirm$/,
        /(FightFinish|FightDragon)\/layout\/Button$/,
        goes ? /FightPause\/.*_exit$/ : /FightPause\/.*_fight$/,
        /(FightBuff\/bg\/Button|story\/bg|skill_get\/btn_confirm|skillDesc\/panel\/ScrollView.*)$/,
        /skillChoosePanel\/(skills\/.*|buttons\/confirm)$/,
        ...(goes ? [/bottom_top_battle\/backBtn$/] : []),
      ].map(way => paths.filter(path => way.test(path)));
      const choice = ways.find(({ length }) => length);
      if (choice) await tap(one(choice));
      else if (fights.length) continue;
      else if (isFought) break;
      else if (list && next === road[1] && paths.some(path => path.startsWith(list)))
        await page.evaluate(path => game.isSeen(path) && game.drag(path, 0, 250), list);
      else if (next && (next !== home || below(4))) await tap(next);
      else if (paths.length) {
        const back = paths.filter(path => wayBack.test(path));
        await tap(one(back.length && below(4) ? back : paths));
      }
    }
    await rest(patience);
    const { gold } = await look();
    if (gold !== before + paid) tell(`Gold was ${before}, a ${mode} has paid ${paid}, now it is ${gold}`);
  }

  async function walk() {
    for (const late = Date.now() + 1000 * stroll; Date.now() < late; await wait(300)) {
      const paths = (await look()).paths.filter(path => !tries.test(path));
      if (paths.length) await tap(one(paths));
    }
  }

  let count = 0;
  /** Storms come and go until somebody is through. */
  async function endure(way: Promise<void>) {
    let isThrough = false;
    way.finally(() => {
      isThrough = true;
    });
    while (!isThrough && isFine) {
      await wait(1000 * below(10));
      const name = one(Object.keys(storms) as (keyof typeof storms)[]);
      const seconds = 1 + below(1 + below(longest)); // most are short
      note(`(${name} for ${seconds} s)`);
      const calm = await storms[name]();
      await wait(1000 * seconds);
      await calm();
      note("(calm)");
      count++;
      if (!(await rest(patience))) tell("The game doesn't go on after a storm");
    }
    await way;
  }

  const modes = Object.keys(roads) as Mode[];
  while (modes.length && Date.now() < end && isFine) {
    const [mode] = modes.splice(below(modes.length), 1) as [Mode];
    await endure(fight(mode));
    await endure(walk());

    await rest(patience);
    const restart = await crash();
    const store = new Store(data);
    const kept = Player.read(firstPlayer, store.player(firstPlayer)!).record;
    await store.close();
    const shown = JSON.parse(await page.evaluate(() => JSON.stringify(inside.CData.playerInfo)));
    for (const difference of differences(create(SPlayerInfoSchema, shown), kept)) tell(difference);
    await restart();
    console.log(`Seed ${seed}: a ${mode} and a walk, ${count} storms so far`);
  }
  for (const error of errors) if (!expected.test(error)) tell(error);

  await browser.close();
  relay.close();
  await server.kill();
  await rm(data, { recursive: true, force: true });
  return isFine;
}
