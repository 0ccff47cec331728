import { create } from "@bufbuild/protobuf";
import { after, stage } from "#engine";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import { type RewardInfo, RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { Cheat } from "../../proto/gen/pro_cheat_pb.ts";
import { Pet } from "../../proto/gen/pro_pet_pb.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { levelPets, mergePets, mergePetsQuick, resetPets, usePet } from "../../state/changes/pets.ts";
import { buyGoods } from "../../state/changes/shop.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { canRise, levelInReach, petLadder, purse } from "../../state/rules/growth.ts";
import {
  arePetsWaiting,
  eggsForSale,
  goodsOfEgg,
  hasPetPair,
  LOW_COLOUR,
  petCards,
  petColour,
  petPassiveLevels,
  petValue,
  TOP_COLOUR,
} from "../../state/rules/pets.ts";
import { Period, purchases } from "../../state/rules/shop.ts";
import { request } from "../shell/request.ts";

/** The player's pets: what they bring, and everything that is asked of the server for them. */
export class petModel {
  // ---- What a pet is

  static GetPetInfo = petValue;

  static GetPetData(uniId: number) {
    const currPet = CData.playerInfo.pets[uniId];
    if (!currPet) return null;
    return { ...petValue(currPet.petId, currPet.level), currPet, conf: StaticPetProxy.getPet(currPet.petId) };
  }

  static GetSkillLevel(uniId: number, skill: number) {
    return petCards(CData.playerInfo.pets[uniId], skill).at(-1)?.sort_id ?? 1;
  }

  static GetPassiveLevel(uniId: number, passive: number) {
    return petPassiveLevels(CData.playerInfo.pets[uniId], passive).at(-1)?.level ?? 0;
  }

  // ---- Merging

  /**
   * Two pets of one colour for one of the next. When it fails the second one is gone all the same. Nothing tells how it
   * ends before so many seconds are over.
   */
  static mergePet(mainUniId: number, secondaryUniId: number, seconds = 0) {
    const [main, second] = [mainUniId, secondaryUniId].map(id => petModel.GetPetData(id)?.conf);
    if (!main) return log("左边的宠物为空");
    if (!second) return log("右边的宠物为空");
    if (main.pet_color !== second.pet_color) return log("相同颜色宠物才可以融合");
    if (main.pet_color >= TOP_COLOUR) return log("满级了能否融合？");
    const fields = { mainUniId, secondaryUniId };
    const end = stage.now + seconds;
    ask(Pet.method.petCombine, fields, reply => {
      const survivor = mergePets(CData.playerInfo, fields, reply);
      const tell = () => {
        if (reply.success) AudioManager.inst.playOneShot("sound/merge_success");
        FEvent.emit(GameEvent.PET_UPDATE);
        if (reply.success) {
          if (reply.items.length) shell.inTurn("reward", () => shell.showLoopPanel(reply.items));
          shell.showTopPanel("skillPanel/PetMergeSuccess", panel => panel.refresh(survivor));
        } else shell.showTopPanel("skillPanel/PetMergeFailed", panel => panel.refresh(reply.items));
      };
      if (stage.now >= end) return tell();
      shell.setMask(true); // until the result is there
      after(end - stage.now, tell);
    });
  }

  /** Merges whatever the bag has in pairs, up to a colour. */
  static autoMerge(petColor = LOW_COLOUR) {
    if (!petModel.enableMerge()) {
      return shell.showMsgLabel("没有可以合成的宠物，只可以一键合成蓝色品质及以下的宠物");
    }
    ask(Pet.method.petCombineQuick, { petColor }, reply => {
      mergePetsQuick(CData.playerInfo, reply);
      const kinds = reply.petUpdated.toSorted((a, b) => petColour(b) - petColour(a)).map(pet => pet.petId);
      // hundreds may have been merged: each kind is shown once, with its number
      const risen = [...new Set(kinds)].map(rewardId => {
        const rewardNum = kinds.filter(kind => kind === rewardId).length;
        return create(RewardInfoSchema, { rewardType: RewardType.PET, rewardId, rewardNum });
      });
      shell.showLoopPanel([...risen, ...reply.items]);
      FEvent.emit(GameEvent.PET_UPDATE);
    });
  }

  static enableMerge() {
    return hasPetPair(CData.playerInfo);
  }

  /** Whether vouchers reach for a pet. All pets of one voucher cost the same, so the first one tells. */
  static canExchange() {
    let unaffordable = 0;
    for (const goods of StaticShopProxy.getShopTypeById(ShopList.PET_EXCHANGE) ?? []) {
      const { cost_item_id, cost_num } = StaticShopProxy.getDataById(goods);
      if (cost_item_id === unaffordable) continue;
      if (CommonUtils.instance.getHasNum(cost_item_id) >= cost_num) return true;
      unaffordable = cost_item_id;
    }
    return false;
  }

  // ---- Eggs

  static todayShopBuyTime(goods: number) {
    return purchases(CData.playerInfo, goods, Period.DAY);
  }

  /** False when the egg can't be had. A free one comes after its advertisement, a bought one after the screen's question. */
  static BuyPetEgg(goods: number) {
    if (!eggsForSale.includes(goods)) return true;
    const { limit_arg, cost_item_id, cost_num } = StaticShopProxy.getDataById(goods);
    const isFree = !cost_item_id;
    if (limit_arg > 0 && petModel.todayShopBuyTime(goods) >= limit_arg) {
      shell.showMsgLabel(isFree ? Text_ch.AD_Limit : Text_ch.Buy_Max_Text);
      return false;
    }
    if (isFree) WxManager.inst.showRewardedAd(() => petModel.GetEgg(goods));
    return isFree || CommonUtils.instance.canPay(cost_item_id, cost_num);
  }

  static GetEgg(goods: number) {
    petModel.buy(goods, () => {
      host.bytedance?.reportAnalytics("shop", { config_id: goods, number: petModel.todayShopBuyTime(goods) });
      FEvent.emit("refresh_egg");
    });
  }

  /** Hatches an egg. The pet comes by push, and is shown to the player. */
  static UseEgg(egg: number) {
    const goods = StaticShopProxy.getDataById(goodsOfEgg[egg]);
    if (!goods) return;
    petModel.buy(goods.config_id, rewards => {
      FEvent.emit("refresh_egg");
      FEvent.emit("refresh_petPanel");
      if (rewards.length) shell.showLoopPanel(rewards);
    });
  }

  /** A pet for vouchers. It comes by push, and steps out of the circle. */
  static exchange(goods: number) {
    petModel.buy(goods, ([prize]) => {
      FEvent.emit(GameEvent.PET_UPDATE);
      if (!prize) return;
      AudioManager.inst.playOneShot("sound/merge_success");
      shell.showTopPanel("skillPanel/PetMergeSuccess", panel => panel.refreshSimple(prize.rewardId, 1));
    });
  }

  private static buy(configId: number, bought: (rewards: readonly RewardInfo[]) => void) {
    ask(Shop.method.buyShopItem, { configId, num: 1 }, reply => {
      buyGoods(CData.playerInfo, { configId }, reply);
      bought(reply.rewards);
    });
  }

  // ---- Levels

  static enableLevelUp(uniId: number) {
    const pet = CData.playerInfo.pets[uniId];
    return pet !== undefined && canRise(CData.playerInfo, petLadder(pet.petId), pet.level);
  }

  /** One level, or as many as the player can pay. */
  static levelUpPet(uniId: number, toMaximum = false) {
    const pet = CData.playerInfo.pets[uniId];
    if (!pet) return;
    const ladder = petLadder(pet.petId);
    if (pet.level >= ladder.top) return;
    const money = purse(CData.playerInfo, ladder);
    const price = ladder.price(pet.level);
    if (money.gold < price.gold) return shell.showMsgLabel("金币不足");
    if (money.items < price.items) return shell.showMsgLabel("宠物经验不足");
    const level = toMaximum ? levelInReach(ladder, pet.level, money) : pet.level + 1;
    const asked = { petLevels: [{ uniId, level }] };
    request(Pet.method.petLevelUp, asked, levelPets, petModel.levelled);
  }

  /** Back to level 1; what the levels have cost comes back by push. */
  static ClearPet(uniId: number) {
    request(Pet.method.recoverPet, { uniId: [uniId] }, resetPets, petModel.levelled);
  }

  private static levelled() {
    FEvent.emit("refresh_pet_preview");
    petModel.RefreshPower();
  }

  // ---- The team

  /** Puts a pet into the team, in place of who is there, or back into the bag: grid 0. */
  static equipPet(uniId: number, grid = 0) {
    request(Pet.method.usePet, { uniId, grid }, usePet, () => {
      CData.splitPets();
      petModel.RefreshPower();
      FEvent.emit("refresh_pet_equip");
    });
  }

  /** Where a new assistant goes: into the first free grid, else in place of the first assistant. */
  static getCurrGrid() {
    return CData.petTwo && !CData.petThree ? 3 : 2;
  }

  static RefreshPower = refreshPower;

  static enableRedpoint() {
    return arePetsWaiting(CData.playerInfo);
  }

  static CheatGetPet(configId: number, level = 1) {
    if (!GameConfig.isDev) return;
    ask(Cheat.method.cheatAddPet, { configId, level });
  }
}
