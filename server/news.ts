import type { MessageInitShape } from "@bufbuild/protobuf";
import { RewardType } from "../src/config/economy/RewardType.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { ActiveType } from "../src/proto/gen/pro_player_pb.ts";
import type { PushMessages } from "../src/proto/pushMessages.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";
import { type Push, pushOf } from "./Player.ts";

const itemPushes = {
  [RewardType.HERO_SHARD]: GameCmd.RoleChipChangeNotifyCmd,
  [RewardType.FOLLOWER_SHARD]: GameCmd.FollowerChipChangeNotifyCmd,
  [RewardType.ARTIFACT_CHIP]: GameCmd.ArtifactChipChangeNotifyCmd,
} as const;

type Things<Thing> = { readonly [id: number]: Thing };

/** The pushes that a change of a player's record needs: new totals and new things, in the order that the game needs. */
export function news(before: PlayerRecord, after: PlayerRecord, { countsItems = false } = {}): Push[] {
  const pushes: Push[] = [];
  const push = <Name extends keyof PushMessages>(command: Name, content: MessageInitShape<PushMessages[Name]>) => {
    pushes.push(pushOf(command, content));
  };
  const [was, is] = [before.player, after.player];

  /** Things that weren't there. */
  const added = <Thing>(old: Things<Thing>, current: Things<Thing>) =>
    old === current ? [] : Object.keys(current).flatMap(id => (old[Number(id)] ? [] : [current[Number(id)]]));

  if (was.level !== is.level || was.exp !== is.exp) {
    push(GameCmd.LvExpChangeNotifyCmd, { level: is.level, exp: is.exp });
  }
  for (const skill of added(before.skills, after.skills)) push(GameCmd.NewSkillNotifyCmd, { skill });
  // the purchase first: who hears of new tickets looks where they come from
  for (const [id, pay] of Object.entries(after.pays)) {
    if (before.pays[Number(id)]?.payTimes !== pay.payTimes) {
      push(GameCmd.PaySuccessNotifyCmd, { pay, recharge: after.recharge });
    }
  }
  if (was.gold !== is.gold) push(GameCmd.GoldChangeNotifyCmd, { gold: is.gold });
  if (was.diamond !== is.diamond) push(GameCmd.DiamondChangeNotifyCmd, { diamond: is.diamond });
  if (was.ticket !== is.ticket) push(GameCmd.TicketChangeNotifyCmd, { ticket: is.ticket });
  if (was.energy !== is.energy) push(GameCmd.EnergyChangeNotifyCmd, { energy: is.energy });
  const { costTicket, costDiamond } = after.costBonus;
  if (before.costBonus.costTicket !== costTicket) push(GameCmd.TicketCostNotifyCmd, { ticket: costTicket });
  if (before.costBonus.costDiamond !== costDiamond) push(GameCmd.DiamondCostNotifyCmd, { diamond: costDiamond });

  if (!countsItems && before.items !== after.items) {
    const counts = new Map(before.items.map(item => [`${item.itemType} ${item.itemId}`, item.itemNum]));
    for (const { itemType, itemId, itemNum: num } of after.items) {
      if ((counts.get(`${itemType} ${itemId}`) ?? 0) === num) continue;
      if (itemType === RewardType.PROP) push(GameCmd.PropChangeNotifyCmd, { propId: itemId, num });
      else {
        push(itemPushes[itemType as keyof typeof itemPushes], { chipId: itemId, num });
      }
    }
  }
  for (const equip of added(before.equips, after.equips)) push(GameCmd.NewEquipNotifyCmd, { equip });
  for (const follower of added(before.followers, after.followers)) push(GameCmd.NewFollowerNotifyCmd, { follower });
  for (const artifact of added(before.artifacts, after.artifacts)) push(GameCmd.NewArtifactNotifyCmd, { artifact });
  for (const pet of added(before.pets, after.pets)) push(GameCmd.NewPetNotifyCmd, { pet });

  const missions = Object.values(after.missions).filter(({ configId, progress, status }) => {
    const known = before.missions[configId];
    return known && (known.progress !== progress || known.status !== status);
  });
  if (missions.length) push(GameCmd.MissionChangeNotifyCmd, { missions });
  for (const mission of added(before.missions, after.missions)) push(GameCmd.NewMissionNotifyCmd, { mission });
  for (const unlock of added(before.unlocks, after.unlocks)) push(GameCmd.NewUnlockNotifyCmd, { unlock });

  const { passport } = after;
  if (before.passport.season !== passport.season) push(GameCmd.NewPassportSeasonNotifyCmd, { passport });
  for (const [id, { progress, finish }] of Object.entries(after.permantPassports)) {
    const known = before.permantPassports[Number(id)];
    if (known?.finish === finish && known.progress === progress) continue;
    const fund = { passportId: Number(id), progress, finish };
    push(GameCmd.PermantPassportChangeNotifyCmd, fund);
  }
  for (const [activeType, was, is] of [
    [ActiveType.SIGN_PASSPORT, before.signPassport, after.signPassport],
    [ActiveType.SKILL_LEARN, before.activeSkillLearn, after.activeSkillLearn],
    [ActiveType.HERO_EQUIP, before.activeHeroEquip, after.activeHeroEquip],
  ] as const) {
    if (was.season !== is.season) push(GameCmd.NewActiveSeasonNotifyCmd, { activeType });
  }

  const [element, current] = [before.element, after.element];
  if (element.endTime !== current.endTime) push(GameCmd.ElementResetCmd, { element: current });
  else {
    const { elementEnergy, elementPoints } = current;
    if (element.elementEnergy !== elementEnergy) push(GameCmd.ElementEnergyNotifyCmd, { elementEnergy });
    if (element.elementPoints !== elementPoints) push(GameCmd.ElementPointsNotifyCmd, { elementPoints });
  }
  const known = new Set(before.mails.map(mail => mail.mailId));
  for (const mail of after.mails) if (!known.has(mail.mailId)) push(GameCmd.NewMailNotifyCmd, { mail });
  const { inviteNum } = after.wxInvite;
  if (before.wxInvite.inviteNum !== inviteNum) push(GameCmd.WxInviteNotifyCmd, { inviteNum });
  return pushes;
}
