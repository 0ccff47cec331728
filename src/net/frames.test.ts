import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { ErrInfo, errorText } from "../proto/ErrInfo.ts";
import { GameCmd } from "../proto/GameCmd.ts";
import { Auth } from "../proto/gen/pro_auth_pb.ts";
import { Login } from "../proto/gen/pro_login_pb.ts";
import { Account, SGoldChangeNotifySchema } from "../proto/gen/pro_player_pb.ts";
import { frame } from "./fakeServer.ts";
import { PackageIn } from "./PackageIn.ts";
import { PackageOut } from "./PackageOut.ts";

const packHeart = (sequence?: number) => PackageOut.pack(Account.method.heart, {}, sequence).buffer;

describe("a request", () => {
  const before = PackageOut.packNo;
  beforeEach(() => {
    PackageOut.packNo = 0;
  });
  afterEach(() => {
    PackageOut.packNo = before;
    vi.restoreAllMocks();
  });

  test("has command, length and sequence number before its body", () => {
    expect([...packHeart()]).toEqual([0xeb, 3, 0, 0, 1, 0]);
    expect([...PackageOut.pack(Account.method.guide, { guideId: 5 }).buffer]).toEqual([0x6a, 4, 2, 0, 2, 0, 8, 5]);
  });

  test("may bring its own sequence number, which leaves the counter alone", () => {
    expect(packHeart(7)[4]).toBe(7);
    expect(packHeart()[4]).toBe(1);
    PackageOut.packNo = 65536;
    expect([...packHeart().subarray(4)]).toEqual([1, 0]);
  });

  test("never shows credentials in the log", () => {
    const log = vi.spyOn(console, "debug").mockImplementation(() => {});
    const secret = "s3cret";
    PackageOut.pack(Auth.method.authVerify, {
      userId: "me",
      token: secret,
      ext: secret,
      magic: secret,
    });
    PackageOut.pack(Login.method.login, { userId: "me", passcode: secret });
    expect(JSON.stringify(log.mock.calls)).toContain("me");
    expect(JSON.stringify(log.mock.calls)).not.toContain(secret);
  });
});

describe("a received frame", () => {
  test("may end after its first 8 bytes", () => {
    const reply = PackageIn.parse(frame(GameCmd.FinishStageCmd, undefined, { error: 25 }).subarray(0, 8));
    expect(reply).toMatchObject({ cmd: 1202, error: ErrInfo.ERR_BATTLE_VERIFY, ext: 0 });
    expect(reply?.getProtoFormatData(SGoldChangeNotifySchema).gold).toBe(0);
  });

  test("brings nothing that only a newer server knows", () => {
    const newer = PackageIn.parse(frame(GameCmd.GoldChangeNotifyCmd, new Uint8Array([0x7a, 1, 5])));
    expect(newer?.getProtoFormatData(SGoldChangeNotifySchema).$unknown).toBeUndefined();
  });

  test("is read up to its stated length, and not at all when it is shorter", () => {
    const whole = frame(GameCmd.GoldChangeNotifyCmd, new Uint8Array([1, 2, 3]));
    expect(PackageIn.parse(new Uint8Array([...whole, 9, 9]))?.content).toEqual(new Uint8Array([1, 2, 3]));
    for (const length of [0, 7, 9, 10, 12]) expect(PackageIn.parse(whole.subarray(0, length))).toBeNull();
  });
});

test.each([
  [14, "金币不足"],
  [57, "改名过于频繁，每隔7天才能改一次"],
  [1001, "服务器维护中"],
  [63, ""],
  [200, ""],
])("error %i reads %j", (code, text) => expect(errorText(code)).toBe(text));
