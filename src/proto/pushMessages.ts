import { GameCmd } from "./GameCmd.ts";
import * as element from "./gen/pro_element_pb.ts";
import * as player from "./gen/pro_player_pb.ts";

/** What the server tells the game without being asked, each with the message that says it. */
export const pushMessages = {
  [GameCmd.LvExpChangeNotifyCmd]: player.SLvExpChangeNotifySchema,
  [GameCmd.EnergyChangeNotifyCmd]: player.SEnergyChangeNotifySchema,
  [GameCmd.GoldChangeNotifyCmd]: player.SGoldChangeNotifySchema,
  [GameCmd.DiamondChangeNotifyCmd]: player.SDiamondChangeNotifySchema,
  [GameCmd.TicketChangeNotifyCmd]: player.STicketChangeNotifySchema,
  [GameCmd.PropChangeNotifyCmd]: player.SPropChangeNotifySchema,
  [GameCmd.RoleChipChangeNotifyCmd]: player.SRoleChipChangeNotifySchema,
  [GameCmd.FollowerChipChangeNotifyCmd]: player.SFollowerChipChangeNotifySchema,
  [GameCmd.ArtifactChipChangeNotifyCmd]: player.SArtifactChipChangeNotifySchema,
  [GameCmd.NewEquipNotifyCmd]: player.SNewEquipNotifySchema,
  [GameCmd.NewSkillNotifyCmd]: player.SNewSkillNotifySchema,
  [GameCmd.NewFollowerNotifyCmd]: player.SNewFollowerNotifySchema,
  [GameCmd.NewArtifactNotifyCmd]: player.SNewArtifactNotifySchema,
  [GameCmd.NewPetNotifyCmd]: player.SNewPetNotifySchema,
  [GameCmd.NewMissionNotifyCmd]: player.SNewMissionNotifySchema,
  [GameCmd.MissionChangeNotifyCmd]: player.SMissionChangeNotifySchema,
  [GameCmd.NewUnlockNotifyCmd]: player.SNewUnlockNotifySchema,
  [GameCmd.NewPassportSeasonNotifyCmd]: player.SNewPassportSeasonNotifySchema,
  [GameCmd.PermantPassportChangeNotifyCmd]: player.SPermantPassportChangeNotifySchema,
  [GameCmd.NewActiveSeasonNotifyCmd]: player.SNewActiveSeasonNotifySchema,
  [GameCmd.WxInviteNotifyCmd]: player.SWxInviteNotifySchema,
  [GameCmd.ElementEnergyNotifyCmd]: element.SElementEnergyChangeNotifySchema,
  [GameCmd.ElementPointsNotifyCmd]: element.SElementPointsChangeNotifySchema,
  [GameCmd.ElementResetCmd]: element.SElementResetNotifySchema,
  [GameCmd.PaySuccessNotifyCmd]: player.SPaySuccessNotifySchema,
  [GameCmd.TicketCostNotifyCmd]: player.STicketCostNotifySchema,
  [GameCmd.DiamondCostNotifyCmd]: player.SDiamondCostNotifySchema,
  [GameCmd.NewMailNotifyCmd]: player.SNewMailNotifySchema,
  [GameCmd.BackMarqueeNotifyCmd]: player.SBackMarqueeNotifySchema,
} as const;

export type PushMessages = typeof pushMessages;
