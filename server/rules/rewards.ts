import { create } from "@bufbuild/protobuf";
import { constant } from "../../src/config/accessors/constant.ts";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticFollowerProxy } from "../../src/config/accessors/StaticFollowerProxy.ts";
import { StaticPropProxy } from "../../src/config/accessors/StaticPropProxy.ts";
import { StaticRewardProxy } from "../../src/config/accessors/StaticRewardProxy.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { PropFunc } from "../../src/config/general/PropFunc.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import {
  ArtifactDataSchema,
  EquipDataSchema,
  FollowerDataSchema,
  PetDataSchema,
} from "../../src/proto/gen/pro_player_pb.ts";
import { addItem } from "../../src/state/changes/items.ts";
import { refuse } from "../command.ts";
import { drawFrom, happens } from "../draws.ts";
import type { Player } from "../Player.ts";
import { addExperience } from "./experience.ts";
import { hourlyGold } from "./patrol.ts";

/** One line of a reward as the protocol has it: what, which, and how much of it (the grade of equipment). */
export interface RewardLine {
  rewardType: RewardType;
  rewardId: number;
  rewardNum: number;
}

export const line = (rewardType: RewardType, rewardId: number, rewardNum: number): RewardLine => ({
  rewardType,
  rewardId,
  rewardNum,
});
export const prop = (id: Prop, amount: number) => line(RewardType.PROP, id, amount);

const ALWAYS = 10000;

/** The lines of a reward of `st_reward`, some number of times. Lines left to chance are drawn anew each time. */
export function rewardLines(reward: number, times = 1): RewardLine[] {
  const lines = StaticRewardProxy.getRIdsByConfId(reward);
  if (reward && !lines) throw new Error(`there is no reward ${reward}`);
  return (lines ?? []).flatMap(i => {
    const { type, prop_id, arg1, prob } = StaticRewardProxy.getRewardByIndex(i);
    let count = times;
    if (prob < ALWAYS) count = Array.from({ length: times }, () => happens(prob, ALWAYS)).filter(Boolean).length;
    return repeat(line(type, prop_id, arg1), count);
  });
}

/** Some number of times the same. Every piece of equipment and every pet is a line of its own. */
export function repeat(reward: RewardLine, times: number): RewardLine[] {
  if (isThing(reward.rewardType)) return Array.from({ length: times }, () => reward);
  return times ? [{ ...reward, rewardNum: reward.rewardNum * times }] : [];
}

/** What comes one by one, whatever the amount says. */
const isThing = (type: RewardType) =>
  [RewardType.EQUIP, RewardType.PET, RewardType.FOLLOWER, RewardType.ARTIFACT].includes(type);

/**
 * Hands rewards out. Returns them as the player is shown them: boxes by what was in them, whoever is there already by his
 * shards, equal things together.
 */
export function grant(player: Player, rewards: readonly RewardLine[]): RewardLine[] {
  const shown = rewards.flatMap(reward => open(player, reward)).filter(reward => reward.rewardNum > 0);
  return gather(shown.map(reward => give(player, reward)));
}

/** Hands out rewards of `st_reward`. */
export const grantRewards = (player: Player, ...rewards: readonly number[]) =>
  grant(
    player,
    rewards.flatMap(reward => rewardLines(reward)),
  );

/** Hands out what a claim pays. One that pays nothing is refused. */
export function grantClaim(player: Player, rewards: readonly number[]) {
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  return grantRewards(player, ...rewards);
}

function open(player: Player, reward: RewardLine): RewardLine[] {
  const { rewardType, rewardId, rewardNum } = reward;
  const { func, arg1 } = (rewardType === RewardType.PROP && StaticPropProxy.getPropById(rewardId)) || {};
  if (func === PropFunc.PATROL) return [prop(Prop.GOLD, rewardNum * hourlyGold(player))];
  if (func !== undefined && rewardId === Prop.ENERGY_POTION) return [prop(Prop.ENERGY, rewardNum * arg1!)];
  if (func !== PropFunc.SURPRISE) return [reward];
  return Array.from({ length: rewardNum }, () => drawFrom(arg1!)).flatMap(found => open(player, found));
}

/** Puts equal things together. */
export function gather(rewards: readonly RewardLine[]) {
  const gathered = new Map<string, RewardLine>();
  for (const [i, reward] of rewards.entries()) {
    const { rewardType, rewardId, rewardNum } = reward;
    const name = isThing(rewardType) ? `thing ${i}` : `${rewardType} ${rewardId}`;
    gathered.set(name, line(rewardType, rewardId, rewardNum + (gathered.get(name)?.rewardNum ?? 0)));
  }
  return [...gathered.values()];
}

/** Returns what has come: of somebody or something that the player has already it is shards. */
function give(player: Player, reward: RewardLine): RewardLine {
  const { rewardType, rewardId, rewardNum } = reward;
  const { record } = player;
  switch (rewardType) {
    case RewardType.PROP:
      addProp(player, rewardId, rewardNum);
      break;
    case RewardType.EQUIP:
      addEquipment(player, rewardId, rewardNum);
      break;
    case RewardType.PET:
      addPet(player, rewardId);
      break;
    case RewardType.FOLLOWER:
      if (record.followers[rewardId])
        return give(player, line(RewardType.FOLLOWER_SHARD, rewardId, StaticFollowerProxy.getDataById(rewardId).chip));
      record.followers[rewardId] = create(FollowerDataSchema, { followerId: rewardId, level: 1 });
      break;
    case RewardType.ARTIFACT:
      if (record.artifacts[rewardId]) {
        const { same_chip } = StaticArtifactProxy.getArtifactById(rewardId);
        return give(player, line(RewardType.ARTIFACT_CHIP, rewardId, same_chip));
      }
      record.artifacts[rewardId] = create(ArtifactDataSchema, { configId: rewardId, level: 1 });
      break;
    default:
      addItem(record, rewardType, rewardId, rewardNum);
  }
  return reward;
}

/** Adds to a currency or an item, and opens nothing. */
export function addProp(player: Player, id: Prop, amount: number) {
  const { player: base, element } = player.record;
  if (id === Prop.GOLD) base.gold += amount;
  else if (id === Prop.DIAMOND) base.diamond += amount;
  else if (id === Prop.TICKET) base.ticket += amount;
  else if (id === Prop.EXP) addExperience(player, amount);
  // whoever has more than can be stored by now keeps it
  else if (id === Prop.ENERGY)
    base.energy = Math.max(base.energy, Math.min(base.energy + amount, constant("energy_max")));
  else if (id === Prop.ELEMENT_ENERGY) element.elementEnergy += amount;
  else if (id === Prop.RESONANCE_POINT) element.elementPoints += amount;
  else addItem(player.record, RewardType.PROP, id, amount);
}

export function addEquipment({ record, ledger }: Player, configId: number, grade: number) {
  const equipId = ++ledger.lastId;
  const piece = create(EquipDataSchema, { equipId, configId, grade, level: 1 });
  record.equips[equipId] = piece;
  return piece;
}

export function addPet({ record, ledger }: Player, petId: number, level = 1) {
  const uniId = ++ledger.lastId;
  const pet = create(PetDataSchema, { uniId, petId, level });
  record.pets[uniId] = pet;
  return pet;
}
