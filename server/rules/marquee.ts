import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { now } from "../time.ts";

/** Rows of `st_marquee`. */
export enum Marquee {
  SUPPLY_BOX = 1,
  EVENT = 2,
  MERGE = 3,
  RECRUIT = 5,
  HERO = 6,
  HERO_STAR = 7,
  ARTIFACT = 8,
  PET = 9,
}

interface Entry {
  time: number;
  configId: Marquee;
  params: string;
}

const key: SharedKey = ["marquee"];
/** As many as a banner shows between two questions. */
const KEPT = 60;

/** Tells everybody what somebody has achieved. The words fill the text of the row. */
export function announce({ shared, record }: Player, configId: Marquee, words: { [token: string]: number }) {
  const params = JSON.stringify({ PLAYER: record.player.name, ...words });
  shared.set(key, [...(shared.get<Entry[]>(key) ?? []), { time: now(), configId, params }].slice(-KEPT));
}

/** What others have achieved since the player asked last. Who asks for the first time hears of the last ten minutes. */
export function readMarquee({ shared, ledger }: Player) {
  const since = ledger.marqueeTime || now() - 600;
  ledger.marqueeTime = now();
  return (shared.get<Entry[]>(key) ?? []).filter(({ time }) => time >= since && time < ledger.marqueeTime);
}
