import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import type { MainChapterRow } from "../../config/stages/st_main_chapter.ts";
import { UITool } from "../../core/UITool.ts";
import type { StageData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { showMonster } from "../cells/figures.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { StageRewardItem } from "./StageRewardItem.ts";
import { comersOf } from "./waves.ts";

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
  }

  override onEnable() {
    this.calocStages();
    this.updateView();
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

    const { boss, others } = comersOf(stageCfg.monster_group);
    const ruler = boss || others[0]!;
    showMonster(this.sp, ruler);
    this.sp.node.parent!.scale = boss ? BOSS_SCALE : BOSS_SCALE * 0.66;
    this.ruler.text = StaticMonsterProxy.getMonsterById(ruler).monster_name;
    const company = others.filter(id => id !== ruler);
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
    this.cost.text = StaticConstDataProxy.getValueByKey("main_chapter_energy_cost");

    const canClaim = (other: typeof stage) =>
      other?.rewarded.some((claimed, i) => i < other.star && !claimed) && other !== stage;
    this.getRewardNode.active = list.some(entry => canClaim(entry.stage));
    this.jumpNode.active =
      !this.getRewardNode.active && list.some(entry => entry.stage && entry.stage !== stage && entry.stage.star < 3);
  }
}
