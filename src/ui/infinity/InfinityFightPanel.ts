import {
  Component,
  type Label,
  type Node,
  type ScrollView,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { type Countdown, changeStage, promise, showFigure } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { fitName } from "../../cells/fitName.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { InfinityMode } from "../../proto/gen/pro_infinity_pb.ts";
import { Rank, RankType, type SGetRankData } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { beginBattle, isUnfinished } from "../../state/changes/battles.ts";
import { tryInfinity } from "../../state/changes/raids.ts";
import { infinityTries, waveReward } from "../../state/rules/infinity.ts";
import { request } from "../shell/request.ts";

const HELP = 6;

/** The fight tab: the week's best three, the choice of the fight, and what a patrol brings. */
export class InfinityFightPanel extends Component {
  ground!: Sprite;
  titleSprite!: Sprite;
  /** Who waits at the end of the waves; shown where there is room. */
  ruler!: Skeleton;
  nameLabs!: Label[];
  playIcons!: Skeleton[];
  scoreLabs!: Label[];
  ownRankLab!: Label;
  ownScoreLab!: Label;
  downLab!: Countdown;
  modes!: ToggleGroup;
  switchNode!: Node;
  battleNode!: Node;
  partolNode!: Node;
  rewards!: ScrollView;
  fightNode!: Node;
  adNode!: Node;
  costNode!: Node;
  costLab!: Label;
  tipLabNode!: Node;
  tipLab!: Label;
  isBattle = true;
  private ranking: Pick<SGetRankData, "rankData" | "selfData"> = { rankData: [] };

  override onLoad() {
    showFigure(this.ruler, "assets/spine/2016/2016", "move1");
    this.modes.onCheck = () => this.updateInfo();
    FEvent.inst.on(GameEvent.INFINITY_BATTLE_OVER, this.refreshData, this);
    FEvent.inst.on(GameEvent.INFINITY_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }
  override onEnable() {
    this.updateInfo();
  }

  setData(ranking: typeof this.ranking) {
    this.ranking = ranking;
    this.updateInfo();
  }

  /** A battle may have changed the ranking. */
  private refreshData() {
    this.updateInfo();
    ask(Rank.method.getRankData, { rankType: RankType.INFINITY }, ranking => this.isValid && this.setData(ranking));
  }

  private get isHard() {
    return this.modes.index === 1;
  }
  /** Today's tries that are used up. A battle that was left begins again without one, like the first of the day. */
  private get times() {
    const battle = { battleType: StageType.InfinityStage, stageId: this.stageId };
    return !this.isPatrol && isUnfinished(CData.playerInfo, battle) ? 0 : CData.playerInfo.infinity.times;
  }
  /** There are only normal patrols. */
  private get isPatrol() {
    return !this.isBattle && !this.isHard;
  }
  private get stageId() {
    return this.isHard ? 2 : 1;
  }

  updateInfo() {
    const { isHard, isBattle, times } = this;
    const { maxLayer } = CData.playerInfo.infinity;
    this.showRanking();
    this.downLab.show(DateManager.instance.getNextMonday());
    changeStage(this.ground, isHard ? "infinity/BG_hard" : "infinity/BG");
    this.titleSprite.picture = isHard ? "infinity/title_hard" : "infinity/title";
    const lines = StaticRewardProxy.getRIdsByConfId(waveReward(maxLayer));
    UITool.RefreshScrollView(
      this.rewards.content,
      (cell, i) => cell.get(RewardItem).setLootData(StaticRewardProxy.getRewardByIndex(lines[i])),
      lines.length,
    );
    this.modes.toggles[1].node.active = maxLayer >= constant("st_infinite_battle_hard_need_wave");
    this.switchNode.active = !isHard && maxLayer > 0;
    this.battleNode.active = isBattle;
    this.partolNode.active = !isBattle;
    promise(this.switchNode, isBattle ? "quiet" : "claim", true);
    this.adNode.active = times === 1;
    this.fightNode.active = times !== 1;
    this.costNode.active = this.tipLabNode.active = times > 1;
    this.costLab.text = `x${constant("st_infinite_buy_diamond")}`;
    this.tipLab.text = `巡逻不计入排名积分，今日付费战斗次数 ${infinityTries() - times}次`;
  }

  private showRanking() {
    const { rankData, selfData } = this.ranking;
    this.playIcons.forEach((hero, i) => {
      const best = rankData[i];
      fitName(this.nameLabs[i], best?.name ?? "虚位以待");
      this.scoreLabs[i].text = String(best?.score ?? "-");
      showHero(hero, best?.icon || 6001);
      hero.color = best ? "#ffffff" : "#3a2f74"; // a place that is still free
    });
    this.ownRankLab.text = String(selfData?.rank || "-");
    this.ownScoreLab.text = String(selfData?.score || "-");
  }

  swtichClick() {
    this.isBattle = !this.isBattle;
    this.updateInfo();
  }

  /** The first try of a day is free, the second one is for an advertisement, the others cost diamonds. */
  fightClick() {
    const { times } = this;
    if (!times) return this.intoBattle();
    if (times >= infinityTries()) return shell.showMsgLabel("挑战次数不足");
    const price = constant("st_infinite_buy_diamond");
    if (CommonUtils.instance.canPay(Prop.DIAMOND, price))
      shell.showConfirmPanel(`是否花费${price}钻石购买挑战次数?`, () => this.intoBattle());
  }
  adClick() {
    WxManager.inst.showRewardedAd(() => this.intoBattle());
  }

  private intoBattle() {
    if (this.isPatrol) request(InfinityMode.method.sweepOutInfinityBattle, {}, tryInfinity, GameEvent.INFINITY_REFRESH);
    else this.startBattle();
  }

  private startBattle() {
    const { isHard, stageId } = this;
    const battle = { battleType: StageType.InfinityStage, stageId };
    ask(InfinityMode.method.startInfinityBattle, { hardLevel: isHard ? 1 : 0 }, ({ seed }) => {
      if (!isUnfinished(CData.playerInfo, battle)) tryInfinity(CData.playerInfo);
      beginBattle(CData.playerInfo, battle, { seed });
      CData.selectStageConfigId = constant(isHard ? "st_infinite_battle_hard_monster_group" : "st_infinite_battle");
      BattleManager.instance.curStageInfo = { seed };
      shell.showEndlessFightPanel(isHard);
      FEvent.emit(GameEvent.INFINITY_REFRESH);
    });
  }

  rankClick() {
    const { rankData, selfData } = this.ranking;
    shell.showTopPanel("stagePanel/fire/FireRank", panel => panel.updateInfo(selfData, rankData));
  }
  tipClick() {
    shell.showHelp(HELP);
  }
}
