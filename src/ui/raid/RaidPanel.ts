import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { Dragon } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";

const entrances = [
  "raidPanel/EliteStagePanel",
  "raidPanel/GoldStageDesc",
  "raidPanel/EndlessStageDesc",
  "raidPanel/DiamondStageDesc",
] as const;
const DRAGON = 5;
const INFINITY = 6;

/** The places that are fought for outside the main stages. */
export class RaidPanel extends Component {
  unLockId = [6, 8, 9, 12, 17];
  timesKey = ["", "goldTimes", "towerTimes", "diamondTimes"] as const;
  constKeys = ["", "gold_dungeon_times", "tower_dungeon_times", "diamond_dungeon_times"];
  unLockNode: Node[] = [];
  lockNode: Node[] = [];
  conditions: Label[] = [];
  btns: Node[] = [];
  tips: Node[] = [];
  tags: Node[] = [];
  textLab: Label[] = [];
  endLessNode!: Node;
  /** The landscapes of slots 1 to 5, and who lives in them. A locked place lies in the dark. */
  places: Sprite[] = [];
  inhabitants: Skeleton[] = [];
  dragon!: Skeleton;

  override onLoad() {
    this.btns.forEach((button, i) => {
      UITool.SetButton(button, "", () => this.btnClick(i + 1));
    });
    this.tips.forEach((button, i) => {
      UITool.SetButton(button, "", () => GameMainManager.instance.showHelp(i + 1));
    });
    this.dragon.play("idle1", true);
    FEvent.inst.on(GameEvent.STAGE_BASE, this.updateInfo, this);
    FEvent.inst.on(GameEvent.REFRESH_RAID, this.updateInfo, this);
  }

  override onEnable() {
    this.updateInfo();
  }

  /** Enters a place, by its number from 1. */
  btnClick(place: number) {
    const shell = GameMainManager.instance;
    if (place === DRAGON) this.enterDragon();
    else if (place !== INFINITY) shell.showCenterPanel(entrances[place - 1]!);
    else if (ModuleUnLockHelper.isUnLock(Feature.INFINITY)) shell.showTopPanel("stagePanel/fire/Fire");
    else shell.showMsgLabel(StaticUnlockProxy.getUnlockById(Feature.INFINITY).func);
  }

  private enterDragon() {
    CData.dragonRankData = [];
    ask(Dragon.method.dragonInfo, {}, season => {
      CData.dragonData = season;
      GameMainManager.instance.showCenterPanel("raidPanel/DragonStagePanel");
    });
  }

  updateInfo() {
    const base = CData.playerInfo.stageBase;
    this.unLockId.forEach((feature, i) => {
      const isOpen = ModuleUnLockHelper.isUnLock(feature);
      this.unLockNode[i]!.active = isOpen;
      this.lockNode[i]!.active = !isOpen;
      this.conditions[i]!.text = StaticUnlockProxy.getUnlockById(feature).func;
      this.places[i]!.color = isOpen ? "#ffffff" : "#77709c";
      const figure = this.inhabitants[i] ?? this.dragon;
      figure.color = isOpen ? "#ffffff" : "#2c2456";
      const key = this.timesKey[i];
      if (!key) return;
      const limit = Number(StaticConstDataProxy.getValueByKey(this.constKeys[i]!));
      const left = Math.max(limit - (base?.[key] ?? 0), 0);
      this.textLab[i]!.text = `${Text_ch.Today_Battle_Count}${left}/${limit}`;
      this.tags[i]!.active = left > 0;
    });
    this.textLab[4]!.text = `2${Text_ch.Day_Text}13${Text_ch.Hour_Text}`;
    this.tags[4]!.active = true;
    this.endLessNode.active = ModuleUnLockHelper.isUnLock(Feature.INFINITY);
  }
}
