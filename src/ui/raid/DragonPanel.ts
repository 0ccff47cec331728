import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { StaticBuffProxy } from "../../config/accessors/StaticBuffProxy.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticDragonBuffProxy } from "../../config/accessors/StaticDragonBuffProxy.ts";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Dragon } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";
import { type Countdown, short } from "../blocks/index.ts";
import { openTop } from "../shell/dialog.ts";

const SLOTS = ["buff1", "buff2", "buff3"] as const;

/** The dragon of the season before its gate: the player's tier, what the dragon is strengthened by, and the way into battle. */
export class DragonPanel extends Component {
  downTime!: Countdown;
  rankLabel!: Label;
  rankSprite!: Sprite;
  rankNode!: Node;
  rewardNode!: Node;
  missionNode!: Node;
  missionTag!: Node;
  battleNode!: Node;
  costIcon!: Node;
  costLabel!: Label;
  buffNode: Node[] = [];
  iconSprite: Sprite[] = [];
  iconName: Label[] = [];
  dailyReward!: Node;
  dailyIcon!: Sprite;
  dailyNum!: Label;
  dailyGet!: Node;
  dragon!: Skeleton;

  override onLoad() {
    this.dragon.play("idle1", true);
    UITool.SetButton(this.rankNode, "", () => openTop("raidPanel/DragonRank"));
    UITool.SetButton(this.rewardNode, "", () => openTop("raidPanel/DragonReward"));
    UITool.SetButton(this.missionNode, "", () => openTop("raidPanel/DragonMission"));
    this.costLabel.text = `x${StaticConstDataProxy.getValueByKey("st_dragon_cost")}`;
    this.updateInfo();
  }

  /** The first battle of a day is free. */
  battleClick() {
    const shell = GameMainManager.instance;
    if (!DateManager.instance.isSameDay(CData.playerInfo.dragon.battleTime)) return this.fight();
    const cost = StaticConstDataProxy.getValueByKey("st_dragon_cost");
    shell.showConfirmPanel(Text_ch.Cost_Battle_Tip.join(String(cost)), () => this.fight());
  }

  private fight() {
    const season = CData.dragonData;
    if (!season) return;
    ask(Dragon.method.startDragonBattle, {}, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.DragonStage, stageId: season.battleId }, { seed });
      this.node.destroy();
      BattleManager.instance.initDragonFight(seed, season);
      GameMainManager.instance.showDragonFightPanel();
    });
  }

  updateInfo() {
    const { dan = 1, battleTime = 0, rewardTime = 0 } = CData.playerInfo.dragon ?? {};
    const tier = StaticDragonChampionProxy.getDataById(dan || 1)!;
    this.rankLabel.text = tier.name;
    GameAssetManager.setSprite(this.rankSprite, "GameUI", `raid/rank${dan || 1}_event`);
    const season = StaticDragonBuffProxy.getDataById(CData.dragonData?.buffConfigId ?? 3)!;
    this.buffNode.forEach((slot, i) => {
      slot.active = i < tier.buff_number;
      const buff = StaticBuffProxy.getBuffById(season[SLOTS[i]!])!;
      this.iconSprite[i]!.picture = `buffIcon/${buff.buff_icon}`;
      this.iconName[i]!.text = buff.buff_name;
    });
    this.downTime.show(DateManager.instance.nowTimestamp + 61 * 3600);
    this.missionTag.active = true;

    const { instance: date } = DateManager;
    const [hasFought, hasClaimed] = [date.isSameDay(battleTime), date.isSameDay(rewardTime)];
    this.costIcon.active = this.costLabel.node.active = hasFought;
    this.dailyReward.active = !hasClaimed;
    this.dailyGet.active = hasFought;
    const { prop_id, arg1 } = StaticRewardProxy.getRewardById(tier.reward_everyday)!;
    GameAssetManager.setSprite(this.dailyIcon, "GameUI", `item/${prop_id}`);
    this.dailyNum.text = `x${short(arg1)}`;
  }
}
