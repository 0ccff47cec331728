import { StaticHeroProxy } from "../../src/config/accessors/StaticHeroProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Hero } from "../../src/proto/gen/pro_hero_pb.ts";
import { addHeroStar, levelHero, unlockHero, useHero } from "../../src/state/changes/heroes.ts";
import { heroLadder } from "../../src/state/rules/growth.ts";
import { heroStarPrice, TOP_STAR } from "../../src/state/rules/heroes.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { happened } from "../rules/missions.ts";
import { payLevels, payShards } from "../rules/payment.ts";
import { playerCommands } from "./tables.ts";

const heroOf = ({ record }: Player, id: number) => known(record.heros[id], ErrInfo.ERR_HERO_ID);

playerCommands.handle(Hero.method.unLockHero, (player, asked) => {
  const { heroId } = asked;
  const { unlock_piece } = known(StaticHeroProxy.getHeroById(heroId), ErrInfo.ERR_HERO_ID);
  if (player.record.heros[heroId]) refuse(ErrInfo.ERR_HERO_UNLOCK);
  payShards(player, RewardType.HERO_SHARD, heroId, unlock_piece);
  unlockHero(player.record, asked);
  announce(player, Marquee.HERO, { HERO: heroId });
  return {};
});

playerCommands.handle(Hero.method.useHero, (player, asked) => {
  heroOf(player, asked.heroId);
  useHero(player.record, asked);
  return {};
});

playerCommands.handle(Hero.method.heroLevelUp, (player, asked) => {
  const hero = heroOf(player, asked.heroId);
  const levels = payLevels(player, hero, heroLadder(), asked.level, ErrInfo.ERR_HERO_LEVEL_MAX);
  levelHero(player.record, asked);
  happened(player, MissionType.HERO_LEVEL, levels);
  return {};
});

/** From this star on others hear of it. */
const ANNOUNCED = 5;

playerCommands.handle(Hero.method.heroAddStar, (player, asked) => {
  const { heroId } = asked;
  const hero = heroOf(player, heroId);
  if (hero.star >= TOP_STAR) refuse(ErrInfo.ERR_HERO_STAR_MAX);
  payShards(player, RewardType.HERO_SHARD, heroId, heroStarPrice(heroId, hero.star));
  addHeroStar(player.record, asked);
  if (hero.star >= ANNOUNCED) announce(player, Marquee.HERO_STAR, { HERO: heroId, N: hero.star });
  return {};
});
