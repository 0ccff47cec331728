import { toBinary } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { richPlayer } from "../src/state/fixtures.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";
import { readFormer } from "./readFormer.ts";

test("plain numbers beside a record's parts don't disturb it", () => {
  const record = richPlayer() as PlayerRecord;
  // what a later edition of the server has written stays in the record
  record.$unknown = [2, 1].map((value, i) => ({ no: 1001 + i, wireType: 0, data: new Uint8Array([value]) }));
  const write = () => toBinary(SPlayerInfoSchema, record);
  const before = write();
  const { gold } = record.player;
  record.player.gold += 5;
  expect(readFormer(before, write(), record).player.gold).toBe(gold);
});
