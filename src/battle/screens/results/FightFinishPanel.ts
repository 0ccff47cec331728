import { Component, type Label, type Node, type ScrollView } from "#engine";
import { constant } from "../../../config/accessors/constant.ts";
import { StaticTowerDungeonProxy } from "../../../config/accessors/StaticTowerDungeonProxy.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import { ask } from "../../../net/ask.ts";
import { CNet } from "../../../net/CNet.ts";
import { HeartBeatManger } from "../../../net/HeartBeatManger.ts";
import { WxManager } from "../../../net/WxManager.ts";
import { GameCmd } from "../../../proto/GameCmd.ts";
import type { RewardInfo } from "../../../proto/gen/common_pb.ts";
import { StageType } from "../../../proto/gen/common_pb.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { beginBattle } from "../../../state/changes/battles.ts";
import { doubleStageReward } from "../../../state/changes/stages.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { FightType } from "../../view/FightType.ts";
import { FinishRewardItem, finishRewardItem } from "./FinishRewardItem.tsx";
import { FinshSkillItem, finishSkillItem, GAP, ROW } from "./FinshSkillItem.tsx";
import type { Podium } from "./Podium.tsx";

/** Seconds until the next floor of the tower begins by itself. */
const COUNT = 5;

/** A new day that began during the battle: the player hears of it now, and the record is renewed. */
export function tellNewDay() {
  if (!CData.isNewDay) return false;
  CData.isNewDay = CData.isBattle = false;
  HeartBeatManger.instance.reOpenGameTip();
  return true;
}

/** Fills a list with what each skill has done, in the order in which they first did damage. False: none has. */
export function listSkills(list: ScrollView) {
  const { battle, finishPanelSkillLvs } = BattleManager.instance;
  const { SkillDamages } = battle!;
  const most = Math.max(...SkillDamages.values());
  for (const [skill, damage] of SkillDamages) {
    const item = list.content.add(finishSkillItem.create()).get(FinshSkillItem);
    item.setData(damage, skill, finishPanelSkillLvs[skill] || 1);
    item.compare(most && damage / most);
  }
  list.node.layout({ height: SkillDamages.size * (ROW + GAP) });
  return SkillDamages.size > 0;
}

/** How a battle ended, what each skill has done and what it all brings. Up the tower it leads to the next floor. */
export class FightFinishPanel extends Component {
  win!: Node;
  lose!: Node;
  /** In place of both when an endless battle is over. */
  end!: Node;
  podium!: Podium;
  /** The empty places, then the first star to the third. */
  stars: Node[] = [];
  /** Not there when no skill has done anything. */
  skill!: Node;
  skillList!: ScrollView;
  rewardList!: ScrollView;
  /** Only of endless battles: how far the player came. */
  reach!: Node;
  wave!: Label;
  score!: Label;
  /** Not there when the battle brought nothing. */
  reward!: Node;
  confirmBtn!: Node;
  adBtn!: Node;
  adText!: Label;
  autoNextLabel!: Label;
  iswin = false;
  downTime = 0;
  /** The next floor takes over: the fight is not at its end. */
  private goesOn = false;

  override onLoad() {
    const { fightType, curStageCfg } = BattleManager.instance;
    const left = constant("st_double_battle_reward") - CData.playerInfo.stageBase.adRewardTimes;
    this.adBtn.active = left > 0 && fightType === FightType.MAIN && curStageCfg.config_id !== constant("first_chapter");
    this.adText.text = `双倍(${left})`;
    this.confirmBtn.on("touchEnd", () => {
      FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
      this.confirm();
    });
    this.adBtn.on("touchEnd", this.watchAd, this);
  }

  setData(isWin: boolean) {
    const { curStageResult, star, battle, endlessScore } = BattleManager.instance;
    this.iswin = isWin;
    this.skill.active = listSkills(this.skillList);
    const { rewards } = curStageResult as { rewards: RewardInfo[] };
    for (const [i, line] of rewards.entries()) {
      const item = this.rewardList.content.add(finishRewardItem.create());
      item.get(FinishRewardItem).setData(line);
      this.pop(item, 0.8 + 0.08 * i);
    }
    this.reward.active = rewards.length > 0;
    if (!rewards.length) this.adBtn.active = false;
    this.reach.active = endlessScore > 0;
    this.wave.text = `第${battle!.Level}波`;
    this.score.text = String(endlessScore);
    this.podium.show(isWin);
    const isEnd = endlessScore > 0 && !star;
    const verdict = isEnd ? this.end : isWin ? this.win : this.lose;
    for (const node of [this.win, this.lose, this.end]) node.active = node === verdict;
    this.pop(verdict, 0);
    this.stars.forEach((node, i) => {
      node.active = star >= i && !isEnd;
      if (i && node.active) this.podium.drop(node, 0.2 + 0.25 * i);
    });
    this.autoNextLabel.node.active = !tellNewDay() && this.leadsOn;
    if (this.autoNextLabel.node.active) this.countDown();
  }

  private pop(node: Node, delay: number) {
    node.scale = 0;
    this.tween(node).wait(delay).to(0.25, { scale: 1 }, "backOut");
  }

  // ---- The next floor

  private get leadsOn() {
    const { fightType } = BattleManager.instance;
    return (
      fightType === FightType.TOWER &&
      this.iswin &&
      CData.playerInfo.stageBase.towerLayer < StaticTowerDungeonProxy.getMaxTower()
    );
  }

  private countDown() {
    const show = () => {
      this.autoNextLabel.text = `(${this.downTime})自动进入下一层`;
    };
    this.downTime = COUNT;
    show();
    this.every(1, () => {
      this.downTime -= 1;
      show();
      if (this.downTime <= 0) this.confirm();
    });
  }

  private climb() {
    const towerLayer = CData.playerInfo.stageBase.towerLayer + 1;
    ask(Stage.method.startTowerStage, { towerLayer }, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.TowerStage, stageId: towerLayer }, { seed });
      if (!this.isValid) return;
      const manager = BattleManager.instance;
      this.goesOn = true;
      FEvent.emit(BattleEvent.TOWER_GAME_EXIT, true);
      manager.createTowerNextFight(seed, towerLayer, manager.battle!.player.hp, manager.battle!.Cards);
      // until then the main screens would be seen
      FEvent.inst.once(GameEvent.START_FIGHT, () => this.node.destroy(), this);
      shell.showTowerFightPanel();
    });
  }

  // ---- The way out

  confirm() {
    this.stopTimers(); // no count goes on beneath what follows
    // a run up the tower that has rested over midnight is over: the next floor would be refused for ever
    if (this.goesOn || tellNewDay()) return;
    if (this.leadsOn) this.climb();
    else this.leave();
  }

  private leave() {
    const isTower = BattleManager.instance.fightType === FightType.TOWER;
    FEvent.emit(isTower ? BattleEvent.TOWER_GAME_EXIT : BattleEvent.GAME_EXIT);
    this.node.destroy();
  }

  private watchAd() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (CNet.isAwaited(GameCmd.ClaimAdStageRewardCmd)) return;
    WxManager.inst.showRewardedAd(
      () => this.claimAgain(),
      () => {
        shell.showMsgLabel("看广告失败");
        if (this.isValid) this.leave();
      },
    );
  }

  private claimAgain() {
    ask(Stage.method.claimAdStageReward, {}, ({ rewards }) => {
      doubleStageReward(CData.playerInfo);
      shell.showLoopPanel(rewards);
      if (this.isValid) this.leave();
    });
  }

  override onDestroy() {
    if (this.goesOn) return;
    CData.isBattle = false;
    FEvent.emit(GameEvent.END_FIGHT);
  }
}
