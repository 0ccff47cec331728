import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { type Countdown, short } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticBuffProxy } from "../../config/accessors/StaticBuffProxy.ts";
import { StaticDragonBuffProxy } from "../../config/accessors/StaticDragonBuffProxy.ts";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { ErrInfo, errorText } from "../../proto/ErrInfo.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Dragon } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle, isUnfinished } from "../../state/changes/battles.ts";
import { claimDragonGift } from "../../state/changes/raids.ts";
import { dragonOrder, dragonSeasonEnd, dragonTier, isDragonGone } from "../../state/rules/dragon.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { request } from "../shell/request.ts";

const SLOTS = ["buff1", "buff2", "buff3"] as const;

/** The dragon of the season before its gate: the player's tier, what the dragon is strengthened by, and the way into battle. */
export class DragonPanel extends Component {
  downTime!: Countdown;
  rankLabel!: Label;
  rankSprite!: Sprite;
  missionTag!: Node;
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
    this.costLabel.text = `x${constant("st_dragon_cost")}`;
    this.buffNode.forEach((slot, i) => {
      slot.onTap(() => shell.showTopPanel("common/BuffTips", tips => tips.updateInfo(this.buffs[i])));
    });
    for (const event of [GameEvent.DRAGON_MISSION_UPDATE, GameEvent.REFRESH_RAID])
      FEvent.inst.on(event, this.updateInfo, this);
    FEvent.inst.on(GameEvent.STAGE_BASE, this.reloadPanel, this);
    this.updateInfo();
  }

  /** The buffs of the season that the dragon has against players of this tier. */
  private get buffs() {
    const { buff_number } = StaticDragonChampionProxy.getDataById(dragonTier(CData.playerInfo));
    const set = CData.dragonData && StaticDragonBuffProxy.getDataById(CData.dragonData.buffConfigId);
    return set ? SLOTS.slice(0, buff_number).map(slot => set[slot]) : [];
  }

  updateInfo() {
    const { dragon } = CData.playerInfo;
    const tier = dragonTier(CData.playerInfo);
    const { name, reward_everyday } = StaticDragonChampionProxy.getDataById(tier);
    this.rankLabel.text = name;
    GameAssetManager.setSprite(this.rankSprite, "GameUI", `raid/rank${tier}_event`);
    const { buffs } = this;
    this.buffNode.forEach((slot, i) => {
      slot.active = i < buffs.length;
      if (!slot.active) return;
      const { buff_icon, buff_name } = StaticBuffProxy.getBuffById(buffs[i]);
      this.iconSprite[i].picture = `buffIcon/${buff_icon}`;
      this.iconName[i].text = buff_name;
    });
    if (CData.dragonData) this.downTime.show(dragonSeasonEnd(CData.dragonData));
    const missions = StaticMissionProxy.getDragonMissions();
    this.missionTag.active = missions.some(({ config_id }) => isClaimable(CData.playerInfo, config_id));

    const { instance: date } = DateManager;
    this.costIcon.active = this.costLabel.node.active = !this.isFree;
    this.dailyReward.active = !date.isSameDay(dragon.rewardTime);
    this.dailyGet.active = date.isSameDay(dragon.battleTime);
    const { prop_id, arg1 } = StaticRewardProxy.getRewardById(reward_everyday)!;
    GameAssetManager.setSprite(this.dailyIcon, "GameUI", `item/${prop_id}`);
    this.dailyNum.text = `x${short(arg1)}`;
  }

  /** After a battle, or when the season is over. */
  reloadPanel() {
    CData.dragonRankData = [];
    ask(Dragon.method.dragonInfo, {}, season => {
      CData.dragonData = season;
      if (this.isValid) this.updateInfo();
    });
  }

  // ---- Battle

  /** The first battle of a day costs nothing, nor does the way back to one that was left. */
  private get isFree() {
    const battle = { battleType: StageType.DragonStage, stageId: CData.dragonData?.battleId ?? 0 };
    const hasFought = DateManager.instance.isSameDay(CData.playerInfo.dragon.battleTime);
    return !hasFought || isUnfinished(CData.playerInfo, battle);
  }

  battleClick() {
    if (this.isFree) return this.intoBattle();
    const question = Text_ch.Cost_Battle_Tip.join(String(constant("st_dragon_cost")));
    shell.showConfirmPanel(question, () => this.intoBattle());
  }

  private intoBattle() {
    const season = CData.dragonData;
    if (!season || isDragonGone(season)) return this.meetNextDragon();
    ask(Dragon.method.startDragonBattle, {}, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.DragonStage, stageId: season.battleId }, { seed });
      // it left while the request was on its way: the battle that has begun is one against the next dragon
      if (isDragonGone(season)) return this.meetNextDragon();
      BattleManager.instance.initDragonFight(seed, season);
      shell.showDragonFightPanel();
    });
  }

  private meetNextDragon() {
    shell.showMsgLabel(errorText(ErrInfo.ERR_DRAGON_BATTLE_OVER));
    this.reloadPanel();
  }

  // ---- Prizes

  rankClick() {
    this.withGroup(() => shell.showTopPanel("raidPanel/DragonRank"));
  }
  rewardClick() {
    this.withGroup(() => shell.showTopPanel("raidPanel/DragonReward"));
  }
  missionClick() {
    shell.showTopPanel("raidPanel/DragonMission");
  }

  /** Asks for the player's group once, and keeps it until the next battle. */
  private withGroup(open: () => void) {
    if (CData.dragonRankData.length) return open();
    ask(Dragon.method.dragonRank, {}, ({ datas }) => {
      CData.dragonRankData = datas.sort(dragonOrder);
      if (this.isValid) open();
    });
  }

  dailyClick() {
    request(Dragon.method.claimDragonDailyReward, {}, claimDragonGift, GameEvent.REFRESH_RAID);
  }
}
