import { StaticArtifactProxy } from "../config/accessors/StaticArtifactProxy.ts";
import { StaticEquipProxy } from "../config/accessors/StaticEquipProxy.ts";
import { StaticFollowerProxy } from "../config/accessors/StaticFollowerProxy.ts";
import { StaticHeroProxy } from "../config/accessors/StaticHeroProxy.ts";
import { StaticPetProxy } from "../config/accessors/StaticPetProxy.ts";
import { StaticPropProxy } from "../config/accessors/StaticPropProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { Prop } from "../config/general/Prop.ts";
import { GameConfig } from "../core/GameConfig.ts";
import type { Action } from "../core/Handler.ts";
import { host } from "../core/host.ts";
import { shell } from "../core/Shell.ts";
import { StringUtil } from "../core/StringUtil.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { CData } from "./CData.ts";
import { currencies, currencyFields, propCount } from "./rules/items.ts";

/** What any reward is called and how much of it the player has; and the question before tickets are spent. */
export class CommonUtils {
  static readonly instance = new CommonUtils();

  readonly specialKey = currencyFields;
  readonly specialId = currencies;

  getLootData(type: RewardType, id: number): { name?: string; has: string; desc: string } {
    const has = "0";
    switch (type) {
      case RewardType.PROP: {
        const { name, desc } = StaticPropProxy.getPropById(id);
        return { name, has: StringUtil.numStringState(this.getHasNum(id)), desc };
      }
      case RewardType.FOLLOWER:
      case RewardType.FOLLOWER_SHARD:
        return { name: StaticFollowerProxy.getDataById(id).name, has, desc: "" };
      case RewardType.EQUIP: {
        const { equip_name, equip_desc } = StaticEquipProxy.getEquipById(id);
        return { name: equip_name, has, desc: equip_desc };
      }
      case RewardType.HERO_SHARD: {
        const { name, desc } = StaticHeroProxy.getHeroById(id);
        return { name, has, desc };
      }
      case RewardType.ARTIFACT:
      case RewardType.ARTIFACT_CHIP:
        return { name: StaticArtifactProxy.getArtifactById(id).name, has, desc: "" };
      case RewardType.PET: {
        const { pet_name, pet_desc } = StaticPetProxy.getPet(id);
        return { name: pet_name, has, desc: pet_desc };
      }
      default:
        return { has, desc: "" };
    }
  }

  getHasNum(prop: number) {
    return propCount(CData.playerInfo, prop);
  }

  specialNum(prop: number) {
    return this.specialId.includes(prop) ? this.getHasNum(prop) : 0;
  }

  /** Whether the player has enough of something; if not, says so. */
  canPay(prop: number, cost: number) {
    if (this.getHasNum(prop) >= cost) return true;
    shell.showMsgLabel(StaticPropProxy.getPropById(prop).name + Text_ch.Lack_Text);
    return false;
  }

  /** Asks before tickets are spent, or says that they are too few and offers more. Takes none: the server does. */
  costTicket(cost: number, confirmed: Action, question = `是否花费${cost}彩钻`, isSilent = false) {
    const shortfall = cost - this.getHasNum(Prop.TICKET);
    if (shortfall <= 0) return shell.showConfirmPanel(question, confirmed);
    if (!isSilent) shell.showMsgLabel("彩钻不足");
    if (!host.bytedance && !GameConfig.isIosWxForCheck) shell.showPayPanel(shortfall);
  }
}
