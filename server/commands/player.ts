import { constant } from "../../src/config/accessors/constant.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Account } from "../../src/proto/gen/pro_player_pb.ts";
import {
  buyEnergy,
  changeIcon,
  changeName,
  claimLoginGift,
  claimSideGift,
  watchForEnergy,
} from "../../src/state/changes/player.ts";
import { energyLeft, nextEnergyAd } from "../../src/state/rules/energy.ts";
import { hasLoginGift } from "../../src/state/rules/events.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { refuse } from "../command.ts";
import { openBoxes } from "../rules/boxes.ts";
import { signDragonGroup } from "../rules/dragon.ts";
import { readMarquee } from "../rules/marquee.ts";
import { isName } from "../rules/names.ts";
import { pay } from "../rules/payment.ts";
import { signRankings } from "../rules/rankings.ts";
import { grant, grantRewards, prop } from "../rules/rewards.ts";
import { settle } from "../rules/settle.ts";
import { demand } from "../rules/unlocks.ts";
import { cdkeys } from "../tables/cdkeys.ts";
import { dayOf, isToday, now, today } from "../time.ts";
import { playerCommands } from "./tables.ts";

/** Always the asker's own record, whoever is asked for. */
playerCommands.handle(Account.method.playerInfo, player => {
  settle(player); // nothing is told beside it
  return player.record;
});

/** What was bought while the line was down. */
playerCommands.handle(Account.method.payInfo, ({ record }) => ({
  pays: record.pays,
  ticket: record.player.ticket,
  recharge: record.recharge,
}));

/** Notes that the player has seen a step of the tutorial. */
playerCommands.handle(Account.method.guide, ({ ledger }, { guideId }) => {
  if (!guideId || ledger.guides.length >= 1000) refuse(ErrInfo.ERR_INVALID_ARG);
  if (!ledger.guides.includes(guideId)) ledger.guides.push(guideId);
  return {};
});

playerCommands.handle(Account.method.querySystemMarquee, player => ({
  marquees: readMarquee(player).map(({ configId, params }) => ({ configId, params })),
}));

// ---- Energy

playerCommands.handle(Account.method.buyEnergy, player => {
  if (!energyLeft(player.record, "buy")) refuse(ErrInfo.ERR_TIMES_EXCEED);
  pay(player, Prop.DIAMOND, constant("energy_buy_price"));
  grant(player, [prop(Prop.ENERGY, constant("energy_buy_give"))]);
  buyEnergy(player.record);
  return {};
});

/** For an advertisement, which can't be proved: only the pause between two of them can. */
playerCommands.handle(Account.method.adAddEnergy, player => {
  if (!energyLeft(player.record, "ad")) refuse(ErrInfo.ERR_TIMES_EXCEED);
  if (now() < nextEnergyAd(player.record)) refuse(ErrInfo.ERR_INTERVAL_SHORT);
  grant(player, [prop(Prop.ENERGY, constant("energy_ad_give"))]);
  watchForEnergy(player.record);
  return {};
});

// ---- Who the player is

playerCommands.handle(Account.method.changeName, (player, asked) => {
  const { renameTime } = player.record.player;
  if (!isName(asked.newName)) refuse(ErrInfo.ERR_NAME_ERROR);
  if (renameTime && today() - dayOf(renameTime) <= constant("rename_time")) refuse(ErrInfo.ERR_NAME_TIME_LIMIT);
  changeName(player.record, asked);
  signRankings(player);
  signDragonGroup(player);
  return {};
});

playerCommands.handle(Account.method.changeIcon, (player, asked) => {
  if (!player.record.heros[asked.icon]) refuse(ErrInfo.ERR_HERO_ID);
  changeIcon(player.record, asked);
  signRankings(player);
  return {};
});

// ---- Gifts

/** Whoever guesses gets few guesses. */
const GUESSES_A_MINUTE = 5;
const guesses = new Map<number, number[]>();

function guess(playerId: number) {
  const latest = (guesses.get(playerId) ?? []).filter(time => now() - time < 60);
  if (latest.length >= GUESSES_A_MINUTE) refuse(ErrInfo.ERR_INTERVAL_SHORT);
  guesses.set(playerId, [...latest, now()]);
}

playerCommands.handle(Account.method.claimCDKeyReward, (player, { cdkey }) => {
  demand(player, Feature.GIFT_CODES);
  guess(player.id);
  const code = cdkeys.find(row => row.cdkey === cdkey.trim().toUpperCase() && row.timestamp > now());
  if (!code || player.ledger.codes.includes(code.config_id)) return refuse(ErrInfo.ERR_CDKEY_ERROR);
  guesses.delete(player.id);
  player.ledger.codes.push(code.config_id);
  return { rewards: grantRewards(player, code.reward) };
});

/** A gift for every day on which the player comes, a hundred in all. */
playerCommands.handle(Account.method.claimLoginReward, player => {
  demand(player, Feature.LOGIN_GIFT);
  if (!hasLoginGift(player.record))
    refuse(
      isToday(player.record.playerExt.lastLoginRewardTime) ? ErrInfo.ERR_REWARD_CLAIMED : ErrInfo.ERR_REWARD_LIMITED,
    );
  claimLoginGift(player.record);
  return { rewards: grantRewards(player, constant("st_login_present_reward")) };
});

/** For whoever has come by the side bar of another app, once. */
playerCommands.handle(Account.method.claimSideReward, player => {
  if (player.record.playerExt.claimSideReward) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  claimSideGift(player.record);
  return { rewards: grantRewards(player, constant("douyin_cebian_reward")) };
});

/** Opens boxes of the bag. */
playerCommands.handle(Account.method.useProp, (player, { propId, num, chooseItems }) => {
  const rewards = openBoxes(propId, num, chooseItems);
  pay(player, propId, num);
  return { rewards: grant(player, rewards) };
});
