import { create, type MessageShape } from "@bufbuild/protobuf";
import { RewardType } from "../config/economy/RewardType.ts";
import { FEvent } from "../core/FEvent.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { host } from "../core/host.ts";
import { shell } from "../core/Shell.ts";
import { after } from "../engine/timer.ts"; // not the whole engine: tools speak to servers without one
import { GameCmd } from "../proto/GameCmd.ts";
import { ElementDataSchema, ItemDataSchema, PermantPassportDataSchema } from "../proto/gen/pro_player_pb.ts";
import { type PushMessages, pushMessages } from "../proto/pushMessages.ts";
import { CData } from "../state/CData.ts";
import { openFeature } from "../state/changes/features.ts";
import { claimMission } from "../state/changes/missions.ts";
import { MarqueeData } from "../state/MarqueeData.ts";
import type { PlayerRecord } from "../state/PlayerRecord.ts";
import { PushFaceHelper } from "../state/PushFaceHelper.ts";
import { refreshPower } from "../state/refreshPower.ts";
import { MissionStatus } from "../state/rules/missions.ts";
import type { PackageIn } from "./PackageIn.ts";
import { renewPage } from "./renewal.ts";

/**
 * What each push does to the player's record, and whom it tells. One that ends in false changed nothing and ends the
 * frame there.
 */
export const pushes = new Map<GameCmd, (frame: PackageIn) => unknown>();

function on<Name extends keyof PushMessages>(
  command: Name,
  apply: (push: MessageShape<PushMessages[Name]>, info: PlayerRecord) => unknown,
) {
  const message: PushMessages[Name] = pushMessages[command];
  pushes.set(command, frame => {
    // Before the record is here there is nothing to patch: when it comes, it has everything in it.
    if (CData.playerInfo) return apply(frame.getProtoFormatData(message), CData.playerInfo);
  });
}

function setItem(info: PlayerRecord, itemType: RewardType, itemId: number, itemNum: number) {
  const item = info.items.find(item => item.itemId === itemId && item.itemType === itemType);
  if (item) item.itemNum = itemNum;
  else info.items.push(create(ItemDataSchema, { itemId, itemNum, itemType }));
  CData.splitItemData();
}

// ---- Level and currencies

on(GameCmd.LvExpChangeNotifyCmd, ({ level, exp }, info) => {
  const isNewLevel = level !== info.player.level;
  Object.assign(info.player, { level, exp });
  if (isNewLevel) host.aggregator?.juheUploadInfo(3);
  FEvent.emit(GameEvent.PLAYER_LEVEL_UP);
});
on(GameCmd.EnergyChangeNotifyCmd, ({ energy }, info) => {
  info.player.energy = energy;
  FEvent.emit(GameEvent.ENERGY_CHANGE);
});
on(GameCmd.GoldChangeNotifyCmd, ({ gold }, info) => {
  info.player.gold = gold;
  FEvent.emit(GameEvent.GOLO_CHANGE);
});
on(GameCmd.DiamondChangeNotifyCmd, ({ diamond }, info) => {
  info.player.diamond = diamond;
  FEvent.emit(GameEvent.DIAMOND_CHANGE);
});
on(GameCmd.TicketChangeNotifyCmd, ({ ticket }, info) => {
  const gain = ticket - info.player.ticket;
  if (gain > 0) shell.showMsgLabel(`充值成功，获得彩钻${gain}`, "news");
  info.player.ticket = ticket;
  FEvent.emit(GameEvent.TICKET_CHANGE);
});

// ---- Items

on(GameCmd.PropChangeNotifyCmd, ({ propId, num }, info) => {
  setItem(info, RewardType.PROP, propId, num);
  FEvent.emit(GameEvent.PROP_UPDATE);
});
on(GameCmd.RoleChipChangeNotifyCmd, ({ chipId, num }, info) => {
  setItem(info, RewardType.HERO_SHARD, chipId, num);
  refreshPower(); // those of a hero with ten stars make him stronger
});
on(GameCmd.FollowerChipChangeNotifyCmd, ({ chipId, num }, info) =>
  setItem(info, RewardType.FOLLOWER_SHARD, chipId, num),
);
on(GameCmd.ArtifactChipChangeNotifyCmd, ({ chipId, num }, info) => {
  setItem(info, RewardType.ARTIFACT_CHIP, chipId, num);
  FEvent.emit(GameEvent.ARTIFACT_REFRESH);
});

// ---- What the player owns

/** Pieces and pets come by the dozen, to some who have thousands: what follows from them is reckoned once, a frame later. */
function soon(follow: () => void) {
  let next: ReturnType<typeof after> | undefined;
  return () => {
    next?.stop();
    next = after(0, follow);
  };
}
const piecesCame = soon(() => {
  CData.splitEquipData();
  FEvent.emit(GameEvent.EQUIP_UPDATE);
});
const petsCame = soon(() => FEvent.emit(GameEvent.PET_UPDATE));

on(GameCmd.NewEquipNotifyCmd, ({ equip }, info) => {
  if (!equip) return;
  info.equips[equip.equipId] = equip;
  piecesCame();
});
on(GameCmd.NewSkillNotifyCmd, ({ skill }, info) => {
  if (!skill) return;
  info.skills[skill.skillId] = skill;
  CData.splitSkill();
  FEvent.emit(GameEvent.SKILL_UPDATE);
  shell.showNewSkill(skill.skillId);
});
on(GameCmd.NewFollowerNotifyCmd, ({ follower }, info) => {
  if (!follower) return;
  info.followers[follower.followerId] = follower;
  CData.splitFollower();
  FEvent.emit(GameEvent.FOLLOW_REFRESH);
});
on(GameCmd.NewArtifactNotifyCmd, ({ artifact }, info) => {
  if (!artifact) return;
  info.artifacts[artifact.configId] = artifact;
  CData.splitArtifacts();
  refreshPower();
  FEvent.emit(GameEvent.ARTIFACT_REFRESH);
});
on(GameCmd.NewPetNotifyCmd, ({ pet }, info) => {
  if (!pet) return;
  if (info.pets[pet.uniId]) {
    console.error("出现的重复的uid", pet.uniId);
    return false;
  }
  info.pets[pet.uniId] = pet;
  petsCame();
});

// ---- Progress

on(GameCmd.NewMissionNotifyCmd, ({ mission }, info) => {
  if (mission) info.missions[mission.configId] = mission;
  FEvent.emit(GameEvent.MISSION_UPDATE);
});
on(GameCmd.MissionChangeNotifyCmd, ({ missions }, info) => {
  // In place: screens may hold the record that they show.
  for (const mission of missions) {
    const known = info.missions[mission.configId];
    // The reply will find it claimed: its event gets the score here.
    if (known && mission.status === MissionStatus.CLAIMED) claimMission(info, { missionId: mission.configId });
    if (known) Object.assign(known, { progress: mission.progress, status: mission.status });
    else info.missions[mission.configId] = mission;
  }
  FEvent.emit(GameEvent.MISSION_UPDATE);
});
on(GameCmd.NewUnlockNotifyCmd, ({ unlock }, info) => {
  if (unlock) openFeature(info, unlock);
  PushFaceHelper.instance.refreshData(); // offers come with features: who hears of it looks at them
  FEvent.emit(GameEvent.UNLOCK_UPDATE);
});
on(GameCmd.NewPassportSeasonNotifyCmd, ({ passport }, info) => {
  if (passport) info.passport = passport;
  FEvent.emit(GameEvent.PASSPORT_UPDATE);
});
on(GameCmd.PermantPassportChangeNotifyCmd, (push, info) => {
  const { passportId, progress, finish } = push;
  info.permantPassports[passportId] ??= create(PermantPassportDataSchema);
  Object.assign(info.permantPassports[passportId], { progress, finish });
  FEvent.emit(GameEvent.PERMANT_PASSPORT_REFRESH);
});
on(GameCmd.NewActiveSeasonNotifyCmd, push => {
  CData.activityData[push.activeType] = push;
  FEvent.emit(GameEvent.ACTIVITY_UPDATE);
});
on(GameCmd.WxInviteNotifyCmd, ({ inviteNum }, info) => {
  info.wxInvite.inviteNum = inviteNum;
  FEvent.emit(GameEvent.WX_INVITE_REFRESH);
});

// ---- The element tower

on(GameCmd.ElementEnergyNotifyCmd, ({ elementEnergy }, info) => {
  info.element.elementEnergy = elementEnergy;
  FEvent.emit(GameEvent.ELM_ENERGY_CHANGE);
});
on(GameCmd.ElementPointsNotifyCmd, ({ elementPoints }, info) => {
  info.element.elementPoints = elementPoints;
});
on(GameCmd.ElementResetCmd, (push, info) => {
  info.element = push.element ?? create(ElementDataSchema);
  FEvent.emit(GameEvent.ELEMENT_REFRESH);
});

// ---- Payments and spending

on(GameCmd.PaySuccessNotifyCmd, ({ pay, recharge }, info) => {
  if (pay) info.pays[pay.configId] = pay;
  if (recharge) info.recharge = recharge;
  FEvent.emit(GameEvent.TOTAL_PAY_REFRESH);
});
on(GameCmd.TicketCostNotifyCmd, ({ ticket }, info) => {
  info.costBonus.costTicket = ticket;
  FEvent.emit(GameEvent.TOTAL_PAY_REFRESH);
});
on(GameCmd.DiamondCostNotifyCmd, ({ diamond }, info) => {
  info.costBonus.costDiamond = diamond;
  FEvent.emit(GameEvent.TOTAL_PAY_REFRESH);
});

// ---- Mail and notices

on(GameCmd.NewMailNotifyCmd, ({ mail }, info) => {
  if (!mail) return;
  const known = info.mails.findIndex(({ mailId }) => mailId === mail.mailId);
  if (known < 0) info.mails.push(mail);
  else info.mails[known] = mail;
  FEvent.emit(GameEvent.MAIL_UPDATE);
});
pushes.set(GameCmd.OldPageNotifyCmd, renewPage);
pushes.set(GameCmd.BackMarqueeNotifyCmd, frame => {
  const { content } = frame.getProtoFormatData(pushMessages[GameCmd.BackMarqueeNotifyCmd]);
  MarqueeData.notice = content;
  FEvent.emit(GameEvent.MARQUEE_REFRESH);
});
