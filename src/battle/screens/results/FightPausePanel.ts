import { Component, type Node, type ScrollView, type Slider, storage, type Toggle } from "#engine";
import { AudioManager, storedVolume, storeVolume } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { FightType } from "../../view/FightType.ts";
import { expectedRewards } from "./expectedRewards.ts";
import { FinishRewardItem, finishRewardItem } from "./FinishRewardItem.tsx";

const paysByLevel = [FightType.MAIN, FightType.ENDLESS];

/** The pause screen: volumes, damage numbers, go on or retreat. */
export class FightPausePanel extends Component {
  musicTool!: Slider;
  soundTool!: Slider;
  isShowDamage!: Toggle;
  notShowTip!: Node;
  shownTip!: Node;
  /** Hidden in modes whose rewards don't depend on the level reached. */
  reward!: Node;
  rewards!: ScrollView;
  noRewards!: Node;
  exitBtn!: Node;
  fightBtn!: Node;

  override onLoad() {
    const { musicTool, soundTool } = this;
    musicTool.position = storedVolume("music");
    soundTool.position = storedVolume("sound");
    musicTool.onSlide = position => {
      storeVolume("music", position);
      AudioManager.inst.updateMusicVolume(position);
    };
    soundTool.onSlide = position => {
      storeVolume("sound", position);
      AudioManager.inst.updateSoundVolume(position);
    };
    this.isShowDamage.isChecked = BattleManager.instance.isShowDamage;
    this.isShowDamage.onToggle = () => this.switchDamage();
    this.showSwitch();
    const expected = expectedRewards(BattleManager.instance);
    for (const line of expected)
      this.rewards.content.add(finishRewardItem.create()).get(FinishRewardItem).setData(line);
    this.noRewards.active = !expected.length;
    this.reward.active = paysByLevel.includes(BattleManager.instance.fightType);
    // The session may take the battle away meanwhile.
    for (const exit of [BattleEvent.GAME_EXIT, BattleEvent.TOWER_GAME_EXIT])
      FEvent.inst.on(exit, () => this.node.destroy(), this);
    this.exitBtn.on("touchEnd", () => this.close(BattleEvent.GAME_FINISH));
    this.fightBtn.on("touchEnd", () => this.close(BattleEvent.GAME_CONTINUE));
  }

  private switchDamage() {
    const manager = BattleManager.instance;
    manager.isShowDamage = !manager.isShowDamage;
    storage.set("isShowDamage", manager.isShowDamage ? "null" : "1");
    this.showSwitch();
  }
  private showSwitch() {
    this.shownTip.active = BattleManager.instance.isShowDamage;
    this.notShowTip.active = !BattleManager.instance.isShowDamage;
  }

  private close(event: typeof BattleEvent.GAME_FINISH | typeof BattleEvent.GAME_CONTINUE) {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    FEvent.emit(event);
    this.node.destroy();
  }
}
