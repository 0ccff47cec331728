import { Component, type Label, type RecyclingList, type Skeleton, type Sprite } from "#engine";
import { showHero } from "../../cells/figures.ts";
import type { LootRow, RewardItem } from "../../cells/RewardItem.ts";
import { StaticActiveExtractProxy } from "../../config/accessors/StaticActiveExtractProxy.ts";
import { StaticActiveHeroXEquipProxy } from "../../config/accessors/StaticActiveHeroXEquipProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { GREAT_PRIZE } from "../../state/rules/events.ts";

/** What one prize is and how often it is drawn. */
export class RateCell extends Component {
  item!: RewardItem;
  text!: Label;
  rate!: Label;

  draw(prize: LootRow, rate: number) {
    const { name = "" } = CommonUtils.instance.getLootData(prize.type, prize.prop_id);
    this.item.setLootData(prize);
    this.text.text = prize.type === RewardType.EQUIP ? name : `${name}x${prize.arg1}`;
    this.rate.text = `${rate}%`;
  }
}

/** The rates of the season's draw. */
export class ActivityPoolRatePanel extends Component {
  hero!: Skeleton;
  weapon!: Sprite;
  itemNode!: RateCell;
  parNode!: RecyclingList;

  override onLoad() {
    this.updateInfo();
  }

  private updateInfo() {
    const season = CData.playerInfo.activeHeroEquip?.season || 1;
    const pool = StaticActiveExtractProxy.getDataById(StaticActiveHeroXEquipProxy.getPoolIdx(season));
    const { guarantee_item_type: type, guarantee_item_id: id, guarantee_item_num: amount } = pool;
    const isHero = type === RewardType.HERO_SHARD;
    this.hero.node.active = isHero;
    this.weapon.node.active = !isHero;
    if (isHero) {
      showHero(this.hero, id);
    } else this.weapon.picture = `event/weapon/${id}`;

    this.itemNode.draw({ type, prop_id: id, arg1: amount }, GREAT_PRIZE);
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(pool.reward_pool).map(place =>
      StaticRewardPoolProxy.getRewardByIndex(place),
    );
    const total = entries.reduce((sum, entry) => sum + entry.weight, 0);
    this.parNode.show(entries.length, (row, i) =>
      row.get(RateCell).draw(entries[i], Math.floor((entries[i].weight / total) * 9500) / 100),
    );
  }
}
