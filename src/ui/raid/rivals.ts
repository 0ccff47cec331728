import { CData } from "../../state/CData.ts";

/** What a row of the dragon's ranking needs to know of a player. */
export interface Rival {
  playerId: number;
  name: string;
  score: number;
  battleInfo?: { heroId: number; level: number; skillCards: Record<number, number> };
}

const names = [
  "星河旅人",
  "月下独酌",
  "阿狸",
  "风之翼",
  "糖果小巫师",
  "Merlin",
  "夜雨声烦",
  "橘子汽水",
  "龙息",
  "小火柴",
];

/** Until the server is asked. The player is the third. */
const group: Rival[] = names.map((name, i) => ({
  playerId: i + 1,
  name,
  score: Math.round(486200 * 0.81 ** i),
  battleInfo: {
    heroId: 6001 + ((i * 3 + 1) % 8),
    level: 88 - i * 3,
    skillCards: Object.fromEntries([0, 1, 2, 3, 4].map(k => [1001 + ((i * 2 + k * 3) % 15), 6 - k])),
  },
}));
const OWN = 3;

/** The player's group in the order of its scores, and who of them the player is. */
export const rivals = () => ({
  entries: CData.dragonRankData.length ? (CData.dragonRankData as Rival[]) : group,
  own: CData.dragonRankData.length ? (CData.loginInfo?.playerId ?? 0) : OWN,
});
