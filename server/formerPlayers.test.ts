import { readFile } from "node:fs/promises";
import { gunzipSync } from "node:zlib";
import { afterEach, expect, test } from "vitest";
import { DateManager } from "../src/core/DateManager.ts";
import type { SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { MissionStatus } from "../src/state/rules/missions.ts";
import { clock, TestClient, TestServer } from "./fixtures.ts";

/**
 * Players as an earlier server left them on 4 June 2026 at two in the afternoon. Anna is new, and stands before the
 * mission that asks for the gold mine with both of today's runs used up. Ben has claimed nothing for most of his first
 * week. Cleo is in her fourth week and has paid once; missions, bars and passports wait for her.
 */
const players = gunzipSync(await readFile(new URL("formerPlayers.mdb.gz", import.meta.url)));

const { TZ } = process.env;
afterEach(() => {
  clock.release();
  process.env.TZ = TZ;
  DateManager.instance.clocks = [];
});

/** What a player owns and has reached. */
const goods = ({ heros, skills, equips, followers, artifacts, pets, items, stages, element }: SPlayerInfo) => ({
  ...{ heros, skills, equips, followers, artifacts, pets, items, stages },
  floor: element?.chapter,
  resonance: element?.elementEffect,
});

test.each(["Asia/Shanghai", "Europe/Berlin", "America/New_York"])(
  "players of an earlier server go on in %s and miss nothing",
  async zone => {
    process.env.TZ = zone;
    clock.set("2026-06-04T14:10:00+08:00");
    const server = await TestServer.open({ players });
    const names = ["anna", "ben", "cleo"];
    const clients = [];
    for (const name of names) {
      const { record } = server.player(server.game.store.account(name)!.playerId);
      const client = await TestClient.enter(server.port, name);
      expect(goods(await client.record())).toEqual(goods(record));
      clients.push(client);
    }
    expect((await clients[0].record()).missions[1015]).toMatchObject({ status: MissionStatus.DONE });
    // players are stored by their fields' numbers: fields that changed places would be read as one another
    expect(await clients[2].record()).toMatchObject({
      player: { level: 50, exp: 146306, gold: 23973832, diamond: 195, ticket: 0, energy: 156 },
      heros: { 6001: { level: 87, star: 2 } },
      equips: { 4: { configId: 4, grade: 8, level: 50 } },
      stageBase: { completeGoldStage: 14, completeDiamondStage: 15, completeTowerLayer: 67 },
    });

    clock.skip(15 * 86400);
    const [anna, ben, cleo] = await Promise.all(
      clients.map(async client => {
        const { mails } = await client.record();
        return mails.filter(({ title }) => title).map(({ title }) => title.replace("结算", ""));
      }),
    );
    expect(anna).toEqual(expect.arrayContaining(["七日任务"]));
    expect(ben).toEqual(expect.arrayContaining(["七日任务", "魔法研习日常任务", "魔法研习", "英雄召唤", "签到战令"]));
    expect(cleo).toEqual(expect.arrayContaining(["魔法研习", "英雄召唤", "战令", "元素任务", "彩钻福利"]));
    await server.close();
  },
);
