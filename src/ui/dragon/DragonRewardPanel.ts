import { Component, type Label, type Node, type Sprite } from "#engine";
import { short } from "../../blocks/index.ts";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { CData } from "../../state/CData.ts";
import { dragonPlace, dragonPrizes, dragonTier } from "../../state/rules/dragon.ts";

/** What the season's end brings to each place of the player's tier. */
export class DragonRewardPanel extends Component {
  emblem!: Sprite;
  tierLabel!: Label;
  current: Node[] = [];
  icons: Sprite[] = [];
  nums: Label[] = [];

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const dan = dragonTier(CData.playerInfo);
    const tier = StaticDragonChampionProxy.getDataById(dan);
    GameAssetManager.setSprite(this.emblem, "GameUI", `raid/rank${dan}_event`);
    this.tierLabel.text = tier.name;
    const place = dragonPlace(CData.dragonRankData, CData.loginInfo!.playerId);
    const mine = place ? dragonPrizes.findIndex(([, last]) => place <= last) : -1;
    dragonPrizes.forEach(([column], i) => {
      this.current[i].active = i === mine;
      for (const k of [0, 1]) {
        const { prop_id, arg1 } = StaticRewardProxy.getRewardByIndex(
          StaticRewardProxy.getRIdsByConfId(tier[column])[k],
        );
        GameAssetManager.setSprite(this.icons[2 * i + k], "GameUI", `item/${prop_id}`);
        this.nums[2 * i + k].text = `x${short(arg1)}`;
      }
    });
  }
}
