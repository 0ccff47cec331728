import type { CdkeyRow } from "../../src/config/shop/st_cdkey.ts";
import { grid } from "../../src/config/table.ts";

/**
 * Every gift code that players can redeem. What they have redeemed is kept by its number: a new code takes a new one,
 * wherever it stands.
 */
const codes = grid<Omit<CdkeyRow, "timestamp">>()(
  ["config_id", "cdkey", "reward"],
  [
    // announced to everyone: launch, festivals, thanks
    [1, "QUARNEL666", 101],
    [2, "QUARNEL888", 102],
    [3, "MAGE2WALL", 103],
    [4, "KAIFU6688", 104],
    [5, "XIAOFANG77", 105],
    [6, "HAPPY520", 106],
    [7, "SUMMER618", 107],
    [8, "MOFAJIE99", 108],
    [9, "GUOQING101", 109],
    [10, "SHUANG11", 110],
    [11, "XINNIAN88", 111],
    [12, "YUANXIAO15", 112],
    [13, "DUANWU55", 113],
    [14, "ZHONGQIU", 114],
    [15, "WEIHU2H", 115],
    [16, "BAOZHU999", 116],
    // handed out by partners, one each
    [17, "T7KQ4M9XWD", 117],
    [18, "H3VZ8RPA2N", 118],
    [19, "Y6CJ5WEFB4", 119],
    [20, "Q9XM2TGKS7", 120],
    [21, "D4PR7ZNHV3", 121],
    [22, "W8FA6YJCU5", 122],
    [23, "K2BT9QXME6", 123],
    [24, "N5GS3DVRP8", 124],
    [25, "Z7HW4KCFA9", 125],
    [26, "R6EY8MJTQ2", 126],
    [27, "J3UX5PBGN7", 127],
    [28, "V9DK2SZWH4", 128],
    [29, "A8MC7FRYE3", 129],
    [30, "P4TQ6VNXJ5", 130],
    [31, "G2ZB9HKUD8", 131],
    // prizes of contests
    [32, "C8XN5KWT2J", 132],
    [33, "F3QV7HDZ9M", 132],
    [34, "U6BR4YGPA8", 132],
    [35, "E9TK2SMWX5", 132],
    [36, "L7CZ8JFNV4", 132],
    [37, "X2HP6QRBD9", 132],
    [38, "B5WG3UKYT7", 132],
    [39, "M4ZA9VCHE2", 132],
    [40, "S8JF5NXQK6", 132],
    [41, "H6RD7PTWG3", 132],
    [42, "N3YM8EBZU4", 132],
    [43, "K9VS2CGJA7", 132],
  ],
);

export const cdkeys: readonly CdkeyRow[] = codes.map(code => Object.assign(code, { timestamp: 1859241600 }));
