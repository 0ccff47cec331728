import { Component, type Label, type Node, type ScrollView, type Sprite, type Toggle, type ToggleGroup } from "#engine";
import { short } from "../../../blocks/index.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PvpOpponent, SkillResult } from "../../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../../state/CData.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { tellNewDay } from "./FightFinishPanel.ts";
import { FinshSkillItem, finishSkillItem } from "./FinshSkillItem.tsx";

const LANES = [0, 1, 2, 3, 4];
/** Width of a lane's bars together. */
const FULL = 180;
const FIRST_HERO = 6001;
enum Tab {
  OWN_SKILLS,
  LANES,
  THEIR_SKILLS,
}

const sumOf = (damages: readonly number[], lane: number) =>
  damages.reduce((sum, damage, i) => (i % LANES.length === lane ? sum + damage : sum), 0);

/** How a duel ended: who holds which lane, and what the skills of both have done. */
export class FightPvpFinishPanel extends Component {
  closeNodes: Node[] = [];
  winNode!: Node;
  failNode!: Node;
  ownHeadSprite!: Sprite;
  otherHeadSprite!: Sprite;
  ownNameLab!: Label;
  otherNameLab!: Label;
  ownWinLab!: Label;
  otherWinLab!: Label;
  tabs!: ToggleGroup;
  tabNodes: Toggle[] = [];
  skillPanel!: Node;
  chessPanel!: Node;
  ownDamageVals: Node[] = [];
  otherDamageVals: Node[] = [];
  ownDamageLabs: Label[] = [];
  otherDamageLabs: Label[] = [];
  chessSprites: Sprite[] = [];
  skillPar!: ScrollView;
  idx = Tab.LANES;
  private skillItems: FinshSkillItem[] = [];

  override onLoad() {
    for (const node of this.closeNodes) node.on("touchEnd", this.close, this);
    this.tabNodes = this.tabs.toggles;
    this.tabNodes.forEach((tab, i) => {
      tab.node.on("touchEnd", () => this.switchClick(i));
    });
    const { name = "", icon = 0 } = CData.playerInfo.player ?? {};
    this.ownNameLab.text = name;
    this.showHead(this.ownHeadSprite, icon);
    this.turnTo(Tab.LANES);
  }

  private showHead(sprite: Sprite, hero: number) {
    GameAssetManager.setSprite(sprite, "GameUI", `hero_icon/${hero || FIRST_HERO}`);
  }

  setData(opponent: PvpOpponent) {
    const { isWin, skillResultOpp } = BattleManager.instance.pvpData;
    this.otherNameLab.text = opponent.name;
    this.showHead(this.otherHeadSprite, opponent.icon);
    this.tabNodes[Tab.THEIR_SKILLS].interactable = skillResultOpp.length > 0;
    this.winNode.active = isWin;
    this.failNode.active = !isWin;
    const held = LANES.filter(lane => this.showLane(lane)).length;
    this.ownWinLab.text = String(held);
    this.otherWinLab.text = String(LANES.length - held);
    tellNewDay();
  }

  /** Returns whether the player holds the lane. */
  private showLane(lane: number) {
    const { posDamagesSelf, posDamagesOpp } = BattleManager.instance.pvpData;
    const [own, other] = [sumOf(posDamagesSelf, lane), sumOf(posDamagesOpp, lane)];
    const width = (damage: number) => (damage ? (damage / (own + other)) * FULL : 0);
    this.ownDamageVals[lane].width = width(own);
    this.otherDamageVals[lane].width = width(other);
    this.ownDamageLabs[lane].text = short(own);
    this.otherDamageLabs[lane].text = short(other);
    const isHeld = own >= other;
    GameAssetManager.setSprite(this.chessSprites[lane], "Battle", `UI/${9001 + lane}_${isHeld ? "blue" : "red"}`);
    return isHeld;
  }

  switchClick(tab: Tab) {
    if (!this.tabNodes[tab].interactable) return;
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (tab !== this.idx) this.turnTo(tab);
  }

  private turnTo(tab: Tab) {
    const { skillResultSelf, skillResultOpp } = BattleManager.instance.pvpData;
    this.idx = tab;
    this.chessPanel.active = tab === Tab.LANES;
    this.skillPanel.active = tab !== Tab.LANES;
    if (tab !== Tab.LANES) this.listSkills(tab === Tab.OWN_SKILLS ? skillResultSelf : skillResultOpp);
  }

  /** Rows are used again; those that are too many are hidden. */
  private listSkills(results: readonly SkillResult[]) {
    const most = Math.max(...results.map(({ damage }) => damage));
    while (this.skillItems.length < results.length)
      this.skillItems.push(this.skillPar.content.add(finishSkillItem.create()).get(FinshSkillItem));
    this.skillItems.forEach((item, i) => {
      const result = results[i];
      item.node.active = !!result;
      if (!result) return;
      // Who fights without cards, as followers may, is shown at level 1 like everywhere.
      item.setData(result.damage, result.skillId, Math.max(1, result.cardNum - 1));
      item.compare(most && result.damage / most);
    });
  }

  private close() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    FEvent.emit(BattleEvent.GAME_EXIT);
    this.node.destroy();
  }

  override onDestroy() {
    CData.isBattle = false;
    FEvent.emit(GameEvent.END_FIGHT);
  }
}
