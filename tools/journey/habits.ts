import { poolEntries } from "../../server/draws.ts";
import { isOffered } from "../../server/rules/goods.ts";
import { StaticActiveExtractProxy } from "../../src/config/accessors/StaticActiveExtractProxy.ts";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticElementProxy } from "../../src/config/accessors/StaticElementProxy.ts";
import { StaticHeroProxy } from "../../src/config/accessors/StaticHeroProxy.ts";
import { StaticPropProxy } from "../../src/config/accessors/StaticPropProxy.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { st_shop } from "../../src/config/economy/st_shop.ts";
import { st_follower_friendship } from "../../src/config/followers/st_follower_friendship.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { PropFunc } from "../../src/config/general/PropFunc.ts";
import { st_extract } from "../../src/config/shop/st_extract.ts";
import { DateManager } from "../../src/core/DateManager.ts";
import { Artifact } from "../../src/proto/gen/pro_artifact_pb.ts";
import { Dragon } from "../../src/proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import { Equip } from "../../src/proto/gen/pro_equip_pb.ts";
import { Follower } from "../../src/proto/gen/pro_follower_pb.ts";
import { Hero } from "../../src/proto/gen/pro_hero_pb.ts";
import { Mail } from "../../src/proto/gen/pro_mail_pb.ts";
import { Mission } from "../../src/proto/gen/pro_mission_pb.ts";
import { Pet } from "../../src/proto/gen/pro_pet_pb.ts";
import { Account } from "../../src/proto/gen/pro_player_pb.ts";
import { Shop } from "../../src/proto/gen/pro_shop_pb.ts";
import { Skill } from "../../src/proto/gen/pro_skill_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { freeGrid } from "../../src/state/rules/artifacts.ts";
import { boxesOf, MOST_BOXES } from "../../src/state/rules/boxes.ts";
import { betterEquipment, wornEquipment } from "../../src/state/rules/equipment.ts";
import { Entry, hasLoginGift, heroEvent } from "../../src/state/rules/events.ts";
import { betterFollowers, bondBetween, followerStarPrice, followersInUse } from "../../src/state/rules/followers.ts";
import {
  artifactLadder,
  canRise,
  equipmentLadder,
  followerLadder,
  heroLadder,
  type Ladder,
  petLadder,
  skillLadder,
} from "../../src/state/rules/growth.ts";
import { heroStarPrice, heroValue } from "../../src/state/rules/heroes.ts";
import { itemCount, propCount } from "../../src/state/rules/items.ts";
import { MailStatus } from "../../src/state/rules/mails.ts";
import { chooseMerge, quickMerge } from "../../src/state/rules/merging.ts";
import { MissionStatus } from "../../src/state/rules/missions.ts";
import { bestFirst, goodsOfEgg, hasPetPair, LOW_COLOUR } from "../../src/state/rules/pets.ts";
import { isFreeLeft, purchasesLeft } from "../../src/state/rules/shop.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import {
  canDrawFree,
  fundWaits,
  heroEventWaits,
  passportWaits,
  sevenDaysWait,
  signPassportWaits,
  skillLearningWaits,
} from "../../src/state/rules/waiting.ts";
import { favourites } from "./cards.ts";
import type { Traveller } from "./Traveller.ts";

// What a sensible person does between battles, without paying: everything that a red dot leads to.

/** What victories bring: chests and missions. */
export function claimFeats(he: Traveller) {
  for (const [id, { star, rewarded }] of Object.entries(he.record.stages))
    for (let chest = 1; chest <= star; chest++)
      if (!rewarded[chest - 1]) he.ask(Stage.method.claimStageStarReward, { stageId: Number(id), star: chest });
  for (let isNew = true; isNew; ) {
    const done = Object.values(he.record.missions).filter(mission => mission.status === MissionStatus.DONE);
    isNew = done.some(({ configId }) => he.ask(Mission.method.claimMissionReward, { missionId: configId }));
  }
}

/** What every day brings. */
export function claimGifts(he: Traveller) {
  const { record } = he;
  he.ask(Stage.method.claimIdleReward, {});
  he.ask(Stage.method.claimPatrolReward, { isFree: true });
  if (record.mails.some(mail => mail.status === MailStatus.NEW)) he.ask(Mail.method.readAllMail, {});
  if (hasLoginGift(he.record)) he.ask(Account.method.claimLoginReward, {});
  for (const goods of Object.values(st_shop).filter(({ cost_num }) => !cost_num))
    if (isFreeLeft(he.record, goods.config_id) && isOffered(he.player, goods))
      he.ask(Shop.method.buyShopItem, { configId: goods.config_id, num: 1 });
  if (passportWaits(he.record)) he.ask(Mission.method.claimPassportReward, {});
  if (signPassportWaits(he.record)) he.ask(Mission.method.claimSignPassportReward, {});
  if (sevenDaysWait(he.record)) he.ask(Mission.method.claimSevenDayReward, {});
  if (skillLearningWaits(he.record)) he.ask(Mission.method.claimSkillLearnReward, {});
  if (heroEventWaits(he.record)) he.ask(Mission.method.claimActiveExtractReward, {});
  if (fundWaits(he.record))
    for (const passportId of Object.keys(he.record.permantPassports).map(Number))
      he.ask(Mission.method.claimPermantPassportReward, { passportId });
  if (Feature.DRAGON in he.record.unlocks) he.ask(Dragon.method.claimDragonDailyReward, {});
}

// ---- Draws

/** Draws as often as the purse allows, ten at a time where it does. */
function drawAll(he: Traveller, item: Prop, price: number, draw: (isTen: boolean) => unknown) {
  while (propCount(he.record, item) >= price) if (!draw(propCount(he.record, item) >= 10 * price)) return;
}

/** Keys, coupons, scrolls, orbs and souls go into draws; diamonds recruit followers. Boxes are opened, eggs hatched. */
export function spend(he: Traveller) {
  for (const box of boxesOf(he.record)) {
    const num = Math.min(itemCount(he.record, box), MOST_BOXES);
    const isChoice = StaticPropProxy.getPropById(box).func === PropFunc.CHOICE;
    he.ask(Account.method.useProp, { propId: box, num, chooseItems: isChoice ? [{ itemId: 1, num }] : [] });
  }
  const isOpen = (feature: Feature) => feature in he.record.unlocks;
  const isNewDay = (time = 0) => !DateManager.instance.isSameDay(time);
  if (isOpen(Feature.SHOP))
    for (const { config_id: configId, ...pool } of Object.values(st_extract)) {
      const { wishEquip, adExtractTime } = he.record.equipExtracts[configId] ?? {};
      if (pool.pool_can_choose1 && !wishEquip)
        he.ask(Equip.method.setWishEquip, { configId, wishEquip: poolEntries(pool.pool1)[0].prop_id });
      if (pool.can_watch_ad && isNewDay(adExtractTime)) he.ask(Equip.method.extractEquip, { configId, isAd: true });
      drawAll(he, pool.price_type, pool.price_num, isTen => he.ask(Equip.method.extractEquip, { configId, isTen }));
    }
  if (isOpen(Feature.FOLLOWERS)) {
    if (isNewDay(he.record.followerExtract.adTime)) he.ask(Follower.method.extractFollower, { isAd: true });
    drawAll(he, Prop.RECRUIT_SCROLL, 1, isTen => he.ask(Follower.method.extractFollower, { isTen }));
    drawAll(he, Prop.DIAMOND, 300, isTen => he.ask(Follower.method.extractFollower, { isTen, useDiamond: true }));
  }
  if (isOpen(Feature.INFINITY))
    for (const { config_id: configId, need_item_id, need_item_num } of Object.values(
      StaticArtifactProxy.getExtarctData(),
    ))
      drawAll(he, need_item_id, need_item_num, isTen => he.ask(Artifact.method.extractArtifact, { isTen, configId }));
  if (isOpen(Feature.HERO_EVENT))
    for (const configId of heroEvent(he.record.activeHeroEquip.season, Entry.DRAW)) {
      const { need_item_id, need_item_num } = StaticActiveExtractProxy.getDataById(configId);
      if (canDrawFree(he.record)) he.ask(Mission.method.activeExtract, { configId, isAd: true });
      drawAll(he, need_item_id, need_item_num, isTen => he.ask(Mission.method.activeExtract, { configId, isTen }));
    }
  if (isOpen(Feature.PETS))
    for (const [egg, configId] of Object.entries(goodsOfEgg)) {
      const num = itemCount(he.record, Number(egg));
      if (num) he.ask(Shop.method.buyShopItem, { configId, num });
    }
}

// ---- Growth

/** Wears and merges what is better, and takes the best companions. */
export function dress(he: Traveller) {
  const equipUpgrades = quickMerge(he.record);
  if (equipUpgrades.length) he.ask(Equip.method.equipUpgradeQuick, { equipUpgrades });
  for (;;) {
    const wornFirst = Object.values(he.record.equips).sort(
      (a, b) => Number(b.isTake) - Number(a.isTake) || b.grade - a.grade,
    );
    const merge = chooseMerge(wornFirst);
    if (!merge) break;
    const useEquips = [...merge.costs.ofKind, ...merge.costs.ofPart].map(piece => piece.equipId);
    if (!he.ask(Equip.method.equipUpgrade, { equipId: merge.target.equipId, useEquips })) break;
  }
  const better = Object.values(betterEquipment(he.record)).map(piece => piece.equipId);
  if (better.length) he.ask(Equip.method.putonEquip, { equipIds: better });
  // what lies in the bag gives back what its levels have cost
  const spare = Object.values(he.record.equips).filter(piece => !piece.isTake && piece.level > 1);
  if (spare.length) he.ask(Equip.method.recoverEquip, { equipId: spare.map(piece => piece.equipId) });

  chooseHero(he);
  chooseFollowers(he);
  choosePets(he);
  for (const id of Object.keys(StaticArtifactProxy.getArtifacts()).map(Number)) {
    const { artifacts } = he.record;
    const chips = itemCount(he.record, id, RewardType.ARTIFACT_CHIP);
    if (!artifacts[id] && chips >= StaticArtifactProxy.getArtifactById(id).synthesis)
      he.ask(Artifact.method.unlockArtifact, { configId: id });
    const grid = freeGrid(he.record);
    if (he.record.artifacts[id]?.grid === 0 && grid) he.ask(Artifact.method.useArtifact, { configId: id, grid });
  }
  const { elementEffect, elementPoints } = he.record.element;
  if (Feature.ELEMENT_TOWER in he.record.unlocks) {
    let level = elementEffect || 1;
    let points = elementPoints;
    while (level < StaticElementProxy.maxLv && points >= StaticElementProxy.getEff(level).need_point)
      points -= StaticElementProxy.getEff(level++).need_point;
    if (level > (elementEffect || 1)) he.ask(ElementTower.method.upgradeElementEffect, { configId: level });
  }
}

function chooseHero(he: Traveller) {
  if (!(Feature.HEROES in he.record.unlocks)) return;
  const shards = (hero: number) => itemCount(he.record, hero, RewardType.HERO_SHARD);
  for (const heroId of Object.keys(StaticHeroProxy.getAllHero()).map(Number)) {
    const hero = he.record.heros[heroId];
    if (!hero && shards(heroId) >= StaticHeroProxy.getHeroById(heroId).unlock_piece)
      he.ask(Hero.method.unLockHero, { heroId });
    const price = hero && heroStarPrice(heroId, hero.star);
    if (price && shards(heroId) >= price) he.ask(Hero.method.heroAddStar, { heroId });
  }
  const attack = (hero: { heroId: number }) => heroValue(he.record, hero.heroId).atk;
  const [best] = Object.values(he.record.heros).sort((a, b) => attack(b) - attack(a));
  if (best && !best.isUse) he.ask(Hero.method.useHero, { heroId: best.heroId });
}

function chooseFollowers(he: Traveller) {
  if (!(Feature.FOLLOWERS in he.record.unlocks)) return;
  const better = betterFollowers(he.record);
  const former = followersInUse(he.record);
  if (better.length) he.ask(Follower.method.useFollower, { pos: better });
  const resting = former.filter(id => id && !he.record.followers[id]?.isUse && he.record.followers[id].level > 1);
  if (resting.length) he.ask(Follower.method.followerRecover, { followers: resting });
  for (const { followerId, star } of Object.values(he.record.followers)) {
    const price = followerStarPrice(followerId, star);
    if (price && itemCount(he.record, followerId, RewardType.FOLLOWER_SHARD) >= price)
      he.ask(Follower.method.followerAddStar, { followerId });
  }
  for (const { config_id: bond } of st_follower_friendship) {
    const { isReady, level } = bondBetween(he.record, bond);
    if (isReady) he.ask(Follower.method.activeFollowerFriendShip, { configId: bond, level: level + 1 });
  }
}

function choosePets(he: Traveller) {
  if (!(Feature.PETS in he.record.unlocks)) return;
  if (hasPetPair(he.record)) he.ask(Pet.method.petCombineQuick, { petColor: LOW_COLOUR });
  const best = Object.values(he.record.pets).sort(bestFirst).slice(0, 3);
  for (const [i, { uniId, grid }] of best.entries())
    if (grid !== i + 1) he.ask(Pet.method.usePet, { uniId, grid: i + 1 });
}

/** Something whose levels make the hero stronger. */
interface Growing {
  ladder: Ladder;
  level: number;
  raise(level: number): unknown;
}

function growing(he: Traveller): Growing[] {
  const { record } = he;
  const { heros, followers, pets, artifacts } = record;
  return [
    ...Object.values(wornEquipment(record)).map(({ equipId, configId, grade, level }) => ({
      ladder: equipmentLadder(configId, grade),
      level,
      raise: (level: number) => he.ask(Equip.method.equipLevelUp, { equipLevels: [{ equipId, level }] }),
    })),
    ...Object.values(heros)
      .filter(hero => hero.isUse && Feature.HEROES in record.unlocks)
      .map(({ heroId, level }) => ({
        ladder: heroLadder(),
        level,
        raise: (level: number) => he.ask(Hero.method.heroLevelUp, { heroId, level }),
      })),
    ...Object.values(followers)
      .filter(follower => follower.isUse)
      .map(({ followerId, star, level }) => ({
        ladder: followerLadder(followerId, star),
        level,
        raise: (level: number) => he.ask(Follower.method.followerAddLevel, { levels: [{ followerId, level }] }),
      })),
    ...Object.values(pets)
      .filter(pet => pet.grid)
      .map(({ uniId, petId, level }) => ({
        ladder: petLadder(petId),
        level,
        raise: (level: number) => he.ask(Pet.method.petLevelUp, { petLevels: [{ uniId, level }] }),
      })),
    ...Object.values(artifacts).map(({ configId, level }) => ({
      ladder: artifactLadder(configId),
      level,
      raise: (level: number) => he.ask(Artifact.method.upgradeArtifact, { configId, level }),
    })),
  ];
}

/** Levels, and with the gold that is left more of what they ask for. */
export function grow(he: Traveller) {
  do raise(he);
  while (trade(he));
}

/** Buys a pack for gold, each day another one first, and keeps as much gold as it costs. */
function trade(he: Traveller) {
  const { record } = he;
  const packs = Object.values(st_shop).filter(
    goods =>
      goods.cost_item_id === Prop.GOLD &&
      record.player.gold >= 2 * goods.cost_num &&
      isOffered(he.player, goods) &&
      purchasesLeft(record, goods.config_id),
  );
  const pack = packs[new Date().getDate() % packs.length];
  return pack && he.ask(Shop.method.buyShopItem, { configId: pack.config_id, num: 1 });
}

/** Raises whatever is cheapest, level by level, until gold or items are out. */
function raise(he: Traveller) {
  raiseSkills(he);
  for (;;) {
    const [next] = growing(he)
      .filter(({ ladder, level }) => level < ladder.top && canRise(he.record, ladder, level))
      .sort((a, b) => a.ladder.price(a.level).gold - b.ladder.price(b.level).gold);
    if (!next?.raise(next.level + 1)) return;
  }
}

/** Every skill takes its own books. Those for any skill go to the favourites. */
function raiseSkills(he: Traveller) {
  for (let isAny = false; ; ) {
    const next = Object.values(he.record.skills)
      .sort((a, b) => a.level - b.level)
      .find(({ skillId, level }) => {
        const ladder = skillLadder(skillId);
        if (level >= ladder.top || (isAny && !favourites.includes(skillId))) return false;
        const { gold, items } = ladder.price(level);
        const books = itemCount(he.record, ladder.item) + (isAny ? itemCount(he.record, Prop.ANY_BOOK) : 0);
        return he.record.player.gold >= gold && books >= items;
      });
    if (next) {
      const { skillId, level } = next;
      const ladder = skillLadder(skillId);
      const universalBookNum = Math.max(0, ladder.price(level).items - itemCount(he.record, ladder.item));
      if (!he.ask(Skill.method.skillLevelUp, { skillId, universalBookNum })) return;
    } else if (isAny) return;
    isAny = !next;
  }
}
