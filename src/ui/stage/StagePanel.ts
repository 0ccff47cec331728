import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import type { MainChapterRow } from "../../config/stages/st_main_chapter.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import type { StageData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { bossOf, monstersOf } from "../../state/rules/waves.ts";
import { showMonster } from "../cells/figures.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { StageRewardItem } from "./StageRewardItem.ts";
import { startStage } from "./startStage.ts";

const STAR_BAR = 340;
/** How much larger than in a fight the boss stands on its island. */
export const BOSS_SCALE = 2.1;
/** From the feet to the title's ribbon, in the scene's pixels. Taller figures are drawn smaller. */
const HEADROOM = 322;

/** The battle tab: one main stage at a time, floating in its sky. */
export class StagePanel extends Component {
  sky!: Sprite;
  stageName!: Label;
  left!: Node;
  right!: Node;
  island!: Sprite;
  sp!: Skeleton;
  /** The boss's company. */
  company: Skeleton[] = [];
  ruler!: Label;
  exp!: Node;
  chests: StageRewardItem[] = [];
  fight!: Node;
  cost!: Label;
  patrol!: Node;
  tips!: Node;
  getRewardNode!: Node;
  jumpNode!: Node;
  endlessFireNode!: Node;
  elementNode!: Node;
  chapterGiftNode!: Node;
  currentStages: { stage?: StageData; stageCfg: MainChapterRow }[] = [];
  currentStageIndex = 0;

  override onLoad() {
    const shell = GameMainManager.instance;
    UITool.SetButton(this.left, "", () => this.turn(-1));
    UITool.SetButton(this.right, "", () => this.turn(1));
    UITool.SetButton(this.patrol, "", () => shell.showStagePatrolGetPanel());
    UITool.SetButton(this.tips, "", () => shell.showTopPanel("stagePanel/StageDesc"));
    FEvent.inst.on(BattleEvent.GAME_EXIT, this.onStageUpdate, this);
    FEvent.inst.on(GameEvent.UPDATE_STAGE_INFO, this.updateView, this);
  }

  override onEnable() {
    this.onStageUpdate();
  }

  /** After a fight the next stage stands ready. */
  onStageUpdate() {
    this.calocStages();
    this.updateView();
  }

  /** Starts a battle on the stage that is shown. */
  onStage() {
    startStage(this.currentStages[this.currentStageIndex]!.stageCfg.config_id);
  }

  /** To a stage with a chest to claim. */
  getRewardClick() {
    this.show(this.claimable());
  }

  /** To a stage that still lacks stars. */
  jumpClick() {
    this.show(this.imperfect());
  }

  private show(index: number) {
    if (index >= 0) this.currentStageIndex = index;
    this.updateView();
  }

  private claimable() {
    return this.other(({ star, rewarded }) => rewarded.some((claimed, i) => i < star && !claimed));
  }

  private imperfect() {
    return this.other(({ star }) => star < 3);
  }

  /** The first other stage of that kind, or -1. */
  private other(fits: (stage: StageData) => boolean) {
    return this.currentStages.findIndex(({ stage }, i) => i !== this.currentStageIndex && !!stage && fits(stage));
  }

  calocStages() {
    const { stages } = CData.playerInfo;
    const rows = StaticMainChapterProxy.getAllStages();
    const next = rows.findIndex(row => !(row.config_id in stages));
    this.currentStages = rows
      .slice(0, next < 0 ? rows.length : next + 1)
      .map(stageCfg => ({ stage: stages[stageCfg.config_id], stageCfg }));
    this.currentStageIndex = this.currentStages.length - 1;
    CData.lastPassStage = this.currentStages.findLast(({ stage }) => stage);
  }

  /** How tall the boss is, is only known once its pictures are here. */
  override onUpdate() {
    const { node, top } = this.sp;
    const place = node.parent!;
    const reach = top * node.scale * place.scale;
    if (reach > HEADROOM) place.scale *= HEADROOM / reach;
  }

  private turn(by: number) {
    this.currentStageIndex += by;
    this.updateView();
  }

  updateView() {
    const { currentStages: list, currentStageIndex: index } = this;
    const { stage, stageCfg } = list[index]!;
    this.sky.picture = `main/sky_${stageCfg.island}`;
    this.island.picture = `main/stage_${stageCfg.island}`;
    this.stageName.text = stageCfg.chapter_name;
    this.left.active = index > 0;
    this.right.active = index < list.length - 1;
    this.tips.active = index > 0;
    this.patrol.active = !!CData.lastPassStage;

    const [ruler, ...company] = monstersOf(stageCfg.monster_group) as [number, ...number[]];
    showMonster(this.sp, ruler);
    this.sp.node.parent!.scale = bossOf(stageCfg.monster_group) ? BOSS_SCALE : BOSS_SCALE * 0.66;
    this.ruler.text = StaticMonsterProxy.getMonsterById(ruler).monster_name;
    this.company.forEach((view, i) => {
      view.node.active = i < company.length;
      if (company[i]) showMonster(view, company[i]);
    });

    this.exp.width = stage ? (STAR_BAR * (stage.star - 1)) / 2 : 0;
    const { star_reward1, star_reward2, star_reward3 } = stageCfg;
    this.chests.forEach((chest, i) => {
      chest.setData(i, stage, [star_reward1, star_reward2, star_reward3][i]!);
    });
    this.elementNode.active = ModuleUnLockHelper.isUnLock(Feature.ELEMENT_TOWER);
    this.chapterGiftNode.active = ModuleUnLockHelper.isUnLock(Feature.SHOP);
    this.cost.text = String(constant("main_chapter_energy_cost"));

    const isOpen = ModuleUnLockHelper.isUnLock(Feature.SHOP);
    this.getRewardNode.active = isOpen && this.claimable() >= 0;
    this.jumpNode.active = isOpen && !this.getRewardNode.active && this.imperfect() >= 0;
  }
}
