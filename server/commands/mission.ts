import { constant } from "../../src/config/accessors/constant.ts";
import { StaticActiveExtractProxy } from "../../src/config/accessors/StaticActiveExtractProxy.ts";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { StaticPermantPassportTypeProxy } from "../../src/config/accessors/StaticPermantPassportTypeProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Mission } from "../../src/proto/gen/pro_mission_pb.ts";
import {
  claimHeroEvent,
  claimMission,
  claimSevenDays,
  claimSkillLearning,
  drawInHeroEvent,
} from "../../src/state/changes/missions.ts";
import {
  buyArtifactPassport,
  buyFund,
  buyPassport,
  buySignPassport,
  claimArtifactPassport,
  claimFund,
  claimPassport,
  claimSignPassport,
} from "../../src/state/changes/passports.ts";
import { Entry, heroEvent, isSevenDaysOpen } from "../../src/state/rules/events.ts";
import { MissionStatus } from "../../src/state/rules/missions.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { drawInEvent } from "../rules/eventDraws.ts";
import { runningPeriod } from "../rules/funds.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { happened, isOpen } from "../rules/missions.ts";
import { pay } from "../rules/payment.ts";
import { grant, grantClaim, grantRewards } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { isToday } from "../time.ts";
import { playerCommands } from "./tables.ts";

playerCommands.handle(Mission.method.claimMissionReward, (player, asked) => {
  const { missionId } = asked;
  const mission = known(player.record.missions[missionId], ErrInfo.ERR_MISSION_NOT_ACCEPT);
  // those of events end with them
  if (!isOpen(player, missionId)) refuse(ErrInfo.ERR_MISSION_NOT_ACCEPT);
  if (mission.status === MissionStatus.RUNNING) refuse(ErrInfo.ERR_MISSION_NOT_FINISH);
  if (mission.status === MissionStatus.CLAIMED) refuse(ErrInfo.ERR_MISSION_CLAIMED);
  claimMission(player.record, asked);
  return { rewards: grantRewards(player, StaticMissionProxy.getMissionById(missionId).reward) };
});

// ---- Score bars of events

playerCommands.handle(Mission.method.claimSevenDayReward, player => {
  if (!isSevenDaysOpen(player.record)) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  return { rewards: grantClaim(player, claimSevenDays(player.record)) };
});

playerCommands.handle(Mission.method.claimSkillLearnReward, player => {
  demand(player, Feature.SKILL_LEARNING);
  return { rewards: grantClaim(player, claimSkillLearning(player.record)) };
});

playerCommands.handle(Mission.method.claimActiveExtractReward, player => {
  demand(player, Feature.HERO_EVENT);
  return { rewards: grantClaim(player, claimHeroEvent(player.record)) };
});

playerCommands.handle(Mission.method.activeExtract, (player, asked) => {
  const { configId, isTen, isAd } = asked;
  demand(player, Feature.HERO_EVENT);
  const { activeHeroEquip, activeExtact } = player.record;
  if (!heroEvent(activeHeroEquip.season, Entry.DRAW).includes(configId)) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  const row = StaticActiveExtractProxy.getDataById(configId);
  const count = isTen ? 10 : 1;
  if (isAd) {
    if (isTen || isToday(activeExtact.adTime)) refuse(ErrInfo.ERR_TIMES_EXCEED);
  } else pay(player, row.need_item_id, count * row.need_item_num);
  happened(player, MissionType.EVENT_DRAW, count);
  const drawn = { times: activeExtact.times };
  const rewards = Array.from({ length: count }, () => {
    const { prize, isGreat } = drawInEvent(row, drawn);
    if (isGreat && prize.rewardType === RewardType.EQUIP)
      announce(player, Marquee.EVENT, { ITEM: prize.rewardId, grade: prize.rewardNum });
    return prize;
  });
  grant(player, rewards);
  drawInHeroEvent(player.record, asked, drawn);
  return { rewards, ...drawn };
});

/** Takes the price of a track of rewards. It is paid once. */
function payTrack(player: Player, isBought: boolean, price: number) {
  if (isBought) refuse(ErrInfo.ERR_ACTIVATE_REPEAT);
  pay(player, Prop.TICKET, price);
}

// ---- The season's passport

playerCommands.handle(Mission.method.buySmallPassport, player => {
  demand(player, Feature.PASSPORT);
  payTrack(player, player.record.passport.isBuySmall, constant("passport_small_price"));
  buyPassport(player.record, "isBuySmall");
  return {};
});

playerCommands.handle(Mission.method.buyBigPassport, player => {
  demand(player, Feature.PASSPORT);
  payTrack(player, player.record.passport.isBuyBig, constant("passport_big_price"));
  buyPassport(player.record, "isBuyBig");
  return {};
});

playerCommands.handle(Mission.method.claimPassportReward, player => {
  demand(player, Feature.PASSPORT);
  return { rewards: grantClaim(player, claimPassport(player.record)) };
});

// ---- Passports with a reward for every day

playerCommands.handle(Mission.method.buySignPassport, player => {
  demand(player, Feature.SIGN_PASSPORT);
  payTrack(player, player.record.signPassport.isBuy, constant("sign_passport_price"));
  buySignPassport(player.record);
  return {};
});

playerCommands.handle(Mission.method.claimSignPassportReward, player => {
  demand(player, Feature.SIGN_PASSPORT);
  return { rewards: grantClaim(player, claimSignPassport(player.record)) };
});

playerCommands.handle(Mission.method.buyArtifactPassport, player => {
  demand(player, Feature.INFINITY);
  payTrack(player, player.record.artifactPassport.isBuy, constant("st_artifact_passport_price"));
  buyArtifactPassport(player.record);
  return {};
});

playerCommands.handle(Mission.method.claimArtifactPassportReward, player => {
  demand(player, Feature.INFINITY);
  return { rewards: grantClaim(player, claimArtifactPassport(player.record)) };
});

// ---- Funds

playerCommands.handle(Mission.method.buyPermantPassport, (player, asked) => {
  const { isBuy } = known(runningPeriod(player, asked.passportId), ErrInfo.ERR_SYSTEM_NOT_OPEN);
  payTrack(player, isBuy, StaticPermantPassportTypeProxy.getDataById(asked.passportId).price);
  buyFund(player.record, asked);
  return {};
});

playerCommands.handle(Mission.method.claimPermantPassportReward, (player, asked) => {
  known(runningPeriod(player, asked.passportId), ErrInfo.ERR_SYSTEM_NOT_OPEN);
  return { rewards: grantClaim(player, claimFund(player.record, asked)) };
});
