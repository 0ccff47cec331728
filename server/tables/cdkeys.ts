import type { CdkeyRow } from "../../src/config/shop/st_cdkey.ts";

const CODES = [
  // announced to everyone: launch, festivals, thanks
  "QUARNEL666",
  "QUARNEL888",
  "MAGE2WALL",
  "KAIFU6688",
  "XIAOFANG77",
  "HAPPY520",
  "SUMMER618",
  "MOFAJIE99",
  "GUOQING101",
  "SHUANG11",
  "XINNIAN88",
  "YUANXIAO15",
  "DUANWU55",
  "ZHONGQIU",
  "WEIHU2H",
  "BAOZHU999",
  // handed out by partners, one each
  "T7KQ4M9XWD",
  "H3VZ8RPA2N",
  "Y6CJ5WEFB4",
  "Q9XM2TGKS7",
  "D4PR7ZNHV3",
  "W8FA6YJCU5",
  "K2BT9QXME6",
  "N5GS3DVRP8",
  "Z7HW4KCFA9",
  "R6EY8MJTQ2",
  "J3UX5PBGN7",
  "V9DK2SZWH4",
  "A8MC7FRYE3",
  "P4TQ6VNXJ5",
  "G2ZB9HKUD8",
  // prizes of contests
  "C8XN5KWT2J",
  "F3QV7HDZ9M",
  "U6BR4YGPA8",
  "E9TK2SMWX5",
  "L7CZ8JFNV4",
  "X2HP6QRBD9",
  "B5WG3UKYT7",
  "M4ZA9VCHE2",
  "S8JF5NXQK6",
  "H6RD7PTWG3",
  "N3YM8EBZU4",
  "K9VS2CGJA7",
];

/** Every gift code that players can redeem. The contests share one prize. */
export const cdkeys: readonly CdkeyRow[] = CODES.map((cdkey, i) => ({
  config_id: i + 1,
  cdkey,
  reward: Math.min(101 + i, 132),
  timestamp: 1859241600,
}));
