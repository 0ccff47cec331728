import { equals } from "@bufbuild/protobuf";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { type PlayerRecord, readRecord } from "../src/state/PlayerRecord.ts";
import { news } from "./news.ts";
import type { Push } from "./Player.ts";
import type { PlayerEntry } from "./Store.ts";

/** Parts that pushes bring up to date, and counters that may be out of date: the server checks them in any case. */
const harmless = [
  "player",
  "playerExt",
  "items",
  "followers",
  "followerExtract",
  "artifacts",
  "artifactExtract",
  "stages",
  "stageBase",
  "stagePatrol",
  "unlocks",
  "missions",
  "mails",
  "shops",
  "pays",
  "recharge",
  "costBonus",
  "passport",
  "sevenDay",
  "activeSkillLearn",
  "activeHeroEquip",
  "activeExtact",
  "diamondGet",
  "dragon",
  "infinity",
  "element",
  "equipExtracts",
  "wxInvite",
  "wxYxq",
] as const satisfies (keyof PlayerRecord)[];

/** Whether something was claimed on an event's score bar, or bought in a shop. No push tells of it. */
function hasTaken(before: PlayerRecord, after: PlayerRecord) {
  const steps = ({ sevenDay, activeSkillLearn, activeHeroEquip, wxYxq }: PlayerRecord) => [
    sevenDay?.reward ?? 0,
    activeSkillLearn.reward,
    activeHeroEquip.reward,
    wxYxq.barReward,
  ];
  const known = steps(before);
  return (
    steps(after).some((step, i) => step > known[i]!) ||
    Object.values(after.shops).some(({ configId, buyTime }) => buyTime !== before.shops[configId]?.buyTime)
  );
}

/**
 * Returns the pushes for a game that was disconnected and may have missed changes; nothing when pushes can't tell all of
 * them. A game with another hero, other levels or pieces than the server knows would fight battles that are refused.
 */
export function catchUp({ record, known }: PlayerEntry): { pushes: Push[]; unconfirmedSeed: number } | undefined {
  if (!known) return { pushes: [], unconfirmedSeed: 0 };
  const [before, after] = [readRecord(known), readRecord(record)];
  if (hasTaken(before, after)) return;
  const isKnown = (["seed", "battleType", "stageId"] as const).every(
    part => before.stageBase[part] === after.stageBase[part],
  );
  const unconfirmedSeed = isKnown ? 0 : after.stageBase.seed;
  const pushes = news(before, after, { isCatchingUp: true });
  for (const part of harmless) Object.assign(before, { [part]: after[part] });
  // these come by pushes as long as nothing was taken away or made into something else
  for (const [id, piece] of Object.entries(after.equips)) before.equips[Number(id)] = piece;
  for (const [id, pet] of Object.entries(after.pets)) before.pets[Number(id)] ??= pet;
  for (const [id, skill] of Object.entries(after.skills)) before.skills[Number(id)] ??= skill;
  for (const [id, fund] of Object.entries(after.permantPassports)) {
    const { isBuy = false } = before.permantPassports[Number(id)] ?? {};
    before.permantPassports[Number(id)] = { ...fund, isBuy };
  }
  return equals(SPlayerInfoSchema, before, after) ? { pushes, unconfirmedSeed } : undefined;
}
