import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import type { Countdown } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { Dragon } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { dragonSeasonEnd } from "../../state/rules/dragon.ts";
import { infinityDots } from "../../state/rules/infinity.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { triesLeft } from "../../state/rules/raids.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { openInfinity } from "../infinity/openInfinity.ts";

const uiPaths = [
  "raidPanel/EliteStagePanel",
  "raidPanel/GoldStageDesc",
  "raidPanel/EndlessStageDesc",
  "raidPanel/DiamondStageDesc",
] as const;
const DRAGON = 5;
const INFINITY = 6;
/** Those that count their tries, by their place. */
const raids = [undefined, "gold", "tower", "diamond"] as const;

/** The places that are fought for outside the main stages. */
export class RaidPanel extends Component {
  unLockId = [Feature.ELITE, Feature.GOLD_MINE, Feature.TOWER, Feature.DIAMOND_MINE, Feature.DRAGON];
  unLockNode: Node[] = [];
  lockNode: Node[] = [];
  conditions: Label[] = [];
  btns: Node[] = [];
  tips: Node[] = [];
  tags: Node[] = [];
  textLab: Label[] = [];
  endLessNode!: Node;
  dragonNode!: Node;
  /** How long the dragon stays. */
  season!: Countdown;
  /** The landscapes of slots 1 to 5, and who lives in them. A locked place lies in the dark. */
  places: Sprite[] = [];
  inhabitants: Skeleton[] = [];
  dragon!: Skeleton;

  override onLoad() {
    this.btns.forEach((button, i) => {
      button.onTap(() => this.btnClick(i + 1));
    });
    this.tips.forEach((button, i) => {
      button.onTap(() => shell.showHelp(i + 1));
    });
    this.unLockId.forEach((feature, i) => {
      this.conditions[i].text = StaticUnlockProxy.getUnlockById(feature).func;
    });
    this.dragon.play("idle1", true);
    this.dragonNode.active = ModuleUnLockHelper.isShow(Feature.DRAGON);
    for (const event of [GameEvent.STAGE_BASE, GameEvent.REFRESH_RAID, GameEvent.INFINITY_REFRESH])
      FEvent.inst.on(event, this.updateInfo, this);
  }

  override onEnable() {
    this.updateInfo();
    if (!CData.dragonData && ModuleUnLockHelper.isUnLock(Feature.DRAGON)) this.askForDragon(() => this.updateInfo());
  }

  /** Enters a place, by its number from 1. */
  btnClick(place: number) {
    if (place === DRAGON) this.enterDragon();
    else if (place === INFINITY) openInfinity();
    else shell.showCenterPanel(uiPaths[place - 1]);
  }

  private enterDragon() {
    CData.dragonRankData = [];
    this.askForDragon(() => shell.showCenterPanel("raidPanel/DragonStagePanel"));
  }

  private askForDragon(known: () => void) {
    ask(Dragon.method.dragonInfo, {}, season => {
      CData.dragonData = season;
      known();
    });
  }

  updateInfo() {
    this.unLockId.forEach((feature, i) => {
      const isOpen = ModuleUnLockHelper.isUnLock(feature);
      this.unLockNode[i].active = isOpen;
      this.lockNode[i].active = !isOpen;
      this.places[i].color = isOpen ? "#ffffff" : "#77709c";
      const figure = this.inhabitants[i] ?? this.dragon;
      figure.color = isOpen ? "#ffffff" : "#2c2456";
      const raid = raids[i];
      if (!raid) return;
      const limit = constant(`${raid}_dungeon_times`);
      const left = triesLeft(CData.playerInfo, raid);
      this.textLab[i].text = `${Text_ch.Today_Battle_Count}${left}/${limit}`;
      this.tags[i].active = raid === "tower" ? left === limit : left > 0;
    });
    this.tags[DRAGON - 1].active = this.isDragonWaiting();
    const { dragonData } = CData;
    this.season.node.active = !!dragonData;
    if (dragonData) this.season.show(dragonSeasonEnd(dragonData));
    this.endLessNode.active = ModuleUnLockHelper.isUnLock(Feature.INFINITY);
    this.tags[INFINITY - 1].active = infinityDots(CData.playerInfo).some(Boolean);
  }

  /** The day's free battle or gift, or a mission. */
  private isDragonWaiting() {
    const { battleTime, rewardTime } = CData.playerInfo.dragon;
    const isOfToday = (time: number) => DateManager.instance.isSameDay(time);
    return (
      (CData.dragonData !== null && !(isOfToday(battleTime) && isOfToday(rewardTime))) ||
      StaticMissionProxy.getDragonMissions().some(({ config_id }) => isClaimable(CData.playerInfo, config_id))
    );
  }
}
