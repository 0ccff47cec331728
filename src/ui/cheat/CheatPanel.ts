import { Component, EditBox, each, type Node } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { StaticMonsterGroupProxy } from "../../config/accessors/StaticMonsterGroupProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Cheat } from "../../proto/gen/pro_cheat_pb.ts";
import { Pvp } from "../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../state/CData.ts";
import { endBattle } from "../../state/changes/battles.ts";
import { clearStages, goToFloor } from "../../state/changes/cheats.ts";
import { addItem } from "../../state/changes/items.ts";
import { currencies } from "../../state/rules/items.ts";
import { petModel } from "../pet/petModel.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import { request } from "../shell/request.ts";

const INFINITY = 6001;

/** For developers: changes the player's record on the server, and opens battles that nobody has to earn. */
export class CheatPanel extends Component {
  /** Each row has boxes for numbers, and a button. */
  rows!: Node;

  /** However it was opened: whoever isn't a developer has nothing to tap here. */
  override onLoad() {
    if (!GameConfig.isDev) this.node.destroy();
  }

  /** The numbers in a row's boxes; 0 where none is, or one below it. */
  private typed(row: string) {
    const numbers: number[] = [];
    each(this.rows.at(`view/content/${row}`), node => {
      const box = node.seek(EditBox);
      if (box) numbers.push(Math.max(Number.parseInt(box.text, 10) || 0, 0));
    });
    return numbers as [number, number, number];
  }

  // ---- What a player has

  sendItemClick() {
    const [propId, num] = this.typed("item");
    request(Cheat.method.cheatAddProp, { props: [{ propId, num }] }, record => {
      if (!currencies.includes(propId)) addItem(record, RewardType.PROP, propId, num);
      CData.splitItemData();
    });
  }
  sendHeroClick() {
    const [configId, num] = this.typed("hero");
    request(Cheat.method.cheatAddChip, { chips: [{ configId, num }] }, record => {
      addItem(record, RewardType.HERO_SHARD, configId, num);
      CData.splitItemData();
    });
  }
  sendArtsfactClick() {
    const [configId, num] = this.typed("artifacat");
    ask(Cheat.method.cheatAddArtifactChip, { chips: [{ configId, num }] });
  }
  sendEquipClick() {
    const [configId, grade, num] = this.typed("equip");
    ask(Cheat.method.cheatAddEquip, { configId, grade, num: num || 1 });
  }
  sendPetClick() {
    const [configId, level] = this.typed("pet");
    petModel.CheatGetPet(configId, level || 1);
  }

  // ---- How far a player is

  sendLevelClick() {
    const [level] = this.typed("level");
    request(Cheat.method.cheatSetLevel, { level, exp: 0 }, ({ player }) => Object.assign(player, { level, exp: 0 }));
  }
  sendStageClick() {
    const [stageId] = this.typed("stage");
    request(Cheat.method.cheatSetStage, { stageId }, record => {
      clearStages(record, { stageId });
      endBattle(record);
      if (CData.isBattle) shell.clearFightPanels();
      else FEvent.emit(BattleEvent.GAME_EXIT);
    });
  }

  // ---- The element tower

  sendChapterClick() {
    const [chapterId] = this.typed("element/chapter");
    request(Cheat.method.cheatSetElementStage, { chapterId }, goToFloor);
  }
  sendEffectClick() {
    const [elementEffect] = this.typed("element/lv");
    request(Cheat.method.cheatSetElementEffect, { elementEffect }, ({ element }) => {
      element.elementEffect = elementEffect;
    });
  }
  sendPointsClick() {
    const [elementPoints] = this.typed("element/point");
    ask(Cheat.method.cheatAddElementPoints, { elementPoints });
  }
  sendBadgeClick() {
    const [badge] = this.typed("element/badge");
    request(Cheat.method.cheatSetElementBadge, { badge }, ({ element }) => {
      element.badge = badge;
    });
  }

  // ---- Battles that nobody has to earn

  /** The battle takes the panel's place, and that of a battle that still goes on. */
  private fight(begin: () => void) {
    this.node.destroy();
    if (CData.isBattle) shell.clearFightPanels();
    begin();
  }

  intoMainStageClick() {
    const [group] = this.typed("mainStage");
    if (!group) return;
    if (!StaticMonsterGroupProxy.getMonsterGroupByConfigId(group)) return shell.showMsgLabel("mosnter group 不存在");
    this.fight(() => {
      CData.selectStageConfigId = group;
      BattleManager.instance.curStageInfo = { seed: DateManager.instance.nowTimestamp };
      GameMainManager.instance.showCheatFightPanel();
    });
  }
  intoEpicClick() {
    const [stage] = this.typed("epicStage");
    if (!StaticEpicChapterProxy.getEpicById(stage)) return shell.showMsgLabel("关卡不存在");
    this.fight(() => {
      BattleManager.instance.initEliteFight(1, stage);
      shell.showEpicFightPanel();
    });
  }
  openEndless() {
    this.fight(() => {
      CData.selectStageConfigId = INFINITY;
      BattleManager.instance.curStageInfo = { seed: DateManager.instance.nowTimestamp };
      shell.showEndlessFightPanel(false);
    });
  }
  openTestClick() {
    ask(Pvp.method.matchPvpBattle, {}, ({ opponents: [opponent] }) => {
      if (!opponent) return;
      ask(Pvp.method.startPvpBattle, { opponentId: opponent.playerId }, battle => {
        if (!this.isValid) return; // closed meanwhile, or tapped twice
        this.fight(() => {
          BattleManager.instance.initPvpFightPanel(battle);
          shell.showPvpFightPanel(opponent);
        });
      });
    });
  }

  // ---- Screens that players have no way into

  openCave() {
    shell.showTopPanel("GoldDragon");
    this.node.destroy();
  }
  openPatrol() {
    shell.showTopPanel("stagePanel/StagePatrolFight");
    this.node.destroy();
  }

  shakeClick() {
    FEvent.emit("CameraShake");
  }
}
