import { afterAll, expect, test, vi } from "vitest";
import { clock } from "../../../server/fixtures.ts";
import { SoloGame } from "../../../tools/solo/SoloGame.ts";
import { constant } from "../../config/accessors/constant.ts";
import { group, whole } from "../../config/accessors/group.ts";
import { StaticPermantPassportTypeProxy } from "../../config/accessors/StaticPermantPassportTypeProxy.ts";
import { st_active_heroXequip_bar } from "../../config/events/st_active_heroXequip_bar.ts";
import { st_active_sevendays } from "../../config/events/st_active_sevendays.ts";
import { st_active_sevendays_bar } from "../../config/events/st_active_sevendays_bar.ts";
import { st_active_skill_learn_bar } from "../../config/events/st_active_skill_learn_bar.ts";
import { st_passport } from "../../config/events/st_passport.ts";
import { st_sign_passport } from "../../config/events/st_sign_passport.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ask } from "../../net/ask.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import * as missions from "../../state/changes/missions.ts";
import * as passports from "../../state/changes/passports.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { PermantPassportData } from "../../state/PermantPassportData.ts";
import { complete, type PlayerRecord } from "../../state/PlayerRecord.ts";
import { Entry, heroEvent, skillLearning } from "../../state/rules/events.ts";
import { isClaimable, MissionStatus } from "../../state/rules/missions.ts";
import { isFreeLeft } from "../../state/rules/shop.ts";
import * as waiting from "../../state/rules/waiting.ts";
import { request } from "../shell/request.ts";
import { buy } from "../shop/buy.ts";

const DAY = 86400;
const FREE_GIFTS = [5201, 5301];
const { method } = Mission;
const { MISSION_UPDATE: told } = GameEvent;
/** A claim that asks for nothing in particular. */
type Way = typeof method.claimSevenDayReward;
afterAll(() => {
  clock.release();
  vi.restoreAllMocks();
});

const eventMissions = ({ activeSkillLearn, activeHeroEquip }: PlayerRecord) => [
  ...Object.values(st_active_sevendays).map(row => row.mission_id),
  ...skillLearning(activeSkillLearn.season, Entry.DAILY_MISSION, Entry.MISSION),
  ...heroEvent(activeHeroEquip.season, Entry.MISSION),
];

/** Does all that events ask for on one day, as the server counts it. */
function toil(record: PlayerRecord, day: number) {
  const { missions, passport, player, stages } = record;
  for (const id of eventMissions(record))
    if (missions[id]?.status === MissionStatus.RUNNING) missions[id].status = MissionStatus.DONE;
  passport.energyCost += 300;
  player.level = 20 + day;
  stages[1030 + day] = { ...stages[1030], stageId: 1030 + day };
}

test("a hundred days of events: each opens, pays every step once, and comes round again", () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  clock.set("2026-05-13T12:00:00+08:00");
  const game = new SoloGame(
    newPlayer({
      player: { name: "anna", icon: 6001, level: 20, ticket: 1e6, createTime: Math.floor(Date.now() / 1000) },
      stages: Object.fromEntries(
        Array.from({ length: 30 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3, rewarded: [1, 1, 1] }]),
      ),
      missions: { 1022: { configId: 1022, status: 3 }, 1023: { configId: 1023, status: 3 } },
    }),
    { arrives: true },
  );
  /** By event: its seasons as they came, and how many rewards each has paid. */
  const paid: Record<string, [season: number, start: number, rewards: number][]> = {};
  type Event = "sevenDay" | "activeSkillLearn" | "activeHeroEquip" | "passport" | "signPassport";
  const claim = (event: Event, way: Way, change: (record: PlayerRecord) => number[]) =>
    request(
      way,
      {},
      record => {
        const { season = 1, startTime } = record[event] as { season?: number; startTime: number };
        const rewards = change(record).length;
        paid[event] ??= [];
        const last = paid[event].at(-1);
        if (last?.[1] === startTime) last[2] += rewards;
        else paid[event].push([season, startTime, rewards]);
      },
      told,
    );
  const reload = () => {
    ask(Account.method.playerInfo, {}, record => {
      CData.playerInfo = complete(record);
      CData.initData();
    });
    game.frames();
  };

  for (let day = 1; day <= 100; day++) {
    reload();
    toil(game.server.record, day);
    reload();
    const record = CData.playerInfo;
    for (const missionId of eventMissions(record).filter(id => isClaimable(record, id))) {
      request(method.claimMissionReward, { missionId }, missions.claimMission, told);
      game.frames();
    }
    if (!record.passport.isBuyBig) {
      request(method.buySmallPassport, {}, now => passports.buyPassport(now, "isBuySmall"), told);
      request(method.buyBigPassport, {}, now => passports.buyPassport(now, "isBuyBig"), told);
    }
    if (!record.signPassport.isBuy) request(method.buySignPassport, {}, passports.buySignPassport, told);
    game.frames();
    // on Sundays twice: the second time nothing is left
    for (let times = day % 7 ? 1 : 2; times > 0; times--) {
      claim("sevenDay", method.claimSevenDayReward, missions.claimSevenDays);
      claim("activeSkillLearn", method.claimSkillLearnReward as never, missions.claimSkillLearning);
      claim("activeHeroEquip", method.claimActiveExtractReward as never, missions.claimHeroEvent);
      claim("passport", method.claimPassportReward as never, passports.claimPassport);
      claim("signPassport", method.claimSignPassportReward as never, passports.claimSignPassport);
      game.frames();
    }
    const packs = [
      ...FREE_GIFTS,
      ...skillLearning(record.activeSkillLearn.season, Entry.PACK),
      ...heroEvent(record.activeHeroEquip.season, Entry.PACK),
    ];
    for (const pack of packs.filter(pack => isFreeLeft(record, pack))) {
      buy(pack, told);
      game.frames();
    }
    const [configId] = heroEvent(record.activeHeroEquip.season, Entry.DRAW);
    request(method.activeExtract, { configId, isAd: true }, missions.drawInHeroEvent, told);
    game.frames();
    // the next period begins as soon as one is used up
    for (let tries = 0; waiting.fundWaits(CData.playerInfo) && tries < 5; tries++) {
      PermantPassportData.getTypeIds().forEach((place, fund) => {
        if (place < 0) return;
        const { passport_id: passportId } = StaticPermantPassportTypeProxy.getDataByType(fund)[place];
        if (!CData.playerInfo.permantPassports[passportId]?.isBuy) {
          request(method.buyPermantPassport, { passportId }, passports.buyFund, told);
          game.frames();
        }
        request(method.claimPermantPassportReward, { passportId }, passports.claimFund, told);
        game.frames();
      });
    }

    const { canDrawFree: _, ...dots } = waiting;
    const lit = Object.entries(dots).flatMap(([name, waits]) => (waits(CData.playerInfo) ? [name] : []));
    expect([day, lit, game.differences]).toEqual([day, [], []]);
    clock.skip(DAY);
  }
  game.close();

  // all but the last season of each had time to pay everything
  const seasons = (event: Event) => paid[event].slice(0, -1).map(([season, , rewards]) => [season, rewards]);
  /** Seasons of so many days, as the rows of a table have them. The last events open on the fifth day. */
  const turns = (days: number, rows: object, season: string, tracks = 1) => {
    const steps = Object.values(group(Object.values(rows), row => row[season] as number, whole));
    return Array.from({ length: Math.floor(95 / days) }, (_, i) => {
      const turn = i % steps.length;
      return [turn + 1, tracks * steps[turn].length];
    });
  };
  expect(paid.sevenDay).toMatchObject([[1, expect.any(Number), Object.keys(st_active_sevendays_bar).length]]);
  expect(seasons("activeSkillLearn")).toEqual(
    turns(constant("st_active_skill_learn_last"), st_active_skill_learn_bar, "season_id"),
  );
  expect(seasons("activeHeroEquip")).toEqual(
    turns(constant("st_active_heroXequip_last"), st_active_heroXequip_bar, "season_id"),
  );
  expect(seasons("passport")).toEqual(turns(constant("passport_time"), st_passport, "season_id", 3));
  expect(seasons("signPassport")).toEqual(turns(7, st_sign_passport, "type", 2));
});
