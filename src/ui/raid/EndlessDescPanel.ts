import { Component, type Label, type Node, type Skeleton } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { promise } from "../../blocks/index.ts";
import { showHero, showMonster } from "../../cells/figures.ts";
import type { MonstersView } from "../../cells/Monsters.tsx";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { StaticTowerDungeonProxy } from "../../config/accessors/StaticTowerDungeonProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";
import { sweepTower, sweptFloors } from "../../state/changes/raids.ts";
import { triesLeft } from "../../state/rules/raids.ts";
import { monstersOf } from "../../state/rules/waves.ts";
import { request } from "../shell/request.ts";

/** How tall those look who wait on the floors above. */
const AHEAD = 90;
const floorName = (floor: number) => `第${floor}层`;

/** The tower of the abyss: the player comes up the stairs, and behind the next door wait the monsters of a floor. */
export class EndlessDescPanel extends Component {
  title!: Label;
  monsters!: MonstersView;
  fristRewards: RewardItem[] = [];
  normalRewards: RewardItem[] = [];
  fristGet!: Node;
  fightBtn!: Node;
  fightText!: Label;
  fastNode!: Node;
  sweepTip!: Node;
  tipLab!: Label;
  /** The floors above, from the next one up, and who can be made out there. */
  floors: Label[] = [];
  shades: Skeleton[] = [];
  /** Stands on the highest floor ever reached. */
  flags: Node[] = [];
  /** The floor that the player comes from, and himself. */
  below!: Node;
  belowName!: Label;
  heroSp!: Skeleton;

  override onLoad() {
    FEvent.inst.on(GameEvent.STAGE_BASE, this.updateInfo, this);
    this.updateInfo();
  }

  /** The day's climb begins with a walk through the floors that are too easy. */
  private get isQuick() {
    return sweptFloors(CData.playerInfo) > 0 && CData.playerInfo.stageBase.towerLayer === 0;
  }
  private get hasTry() {
    return triesLeft(CData.playerInfo, "tower") > 0;
  }

  updateInfo() {
    const { completeTowerLayer: best, towerLayer: today } = CData.playerInfo.stageBase;
    const { isQuick } = this;
    const floor = Math.min(today + 1, StaticTowerDungeonProxy.getMaxTower());
    const row = StaticTowerDungeonProxy.getDataByConfigId(floor);
    this.title.text = floorName(floor);
    this.fristGet.active = floor <= best;
    this.fastNode.active = this.sweepTip.active = isQuick;
    this.fightBtn.active = !isQuick;
    this.fightText.text = Text_ch.Battle_Desc_Text[1];
    this.tipLab.text = `快速挑战至${floorName(sweptFloors(CData.playerInfo) + 1)}`;
    promise(this.fightBtn, "go", isQuick || this.hasTry);
    showRewards(this.fristRewards, row.first_reward);
    showRewards(this.normalRewards, row.normal_reward);
    this.monsters.createMonster(row.monster_group);
    this.showTower(floor, best);
  }

  fightClick() {
    const { towerLayer: today } = CData.playerInfo.stageBase;
    if (!this.hasTry) return shell.showMsgLabel(Text_ch.Battle_Count_Lack);
    if (today >= StaticTowerDungeonProxy.getMaxTower()) return shell.showMsgLabel("打通了");
    if (this.isQuick) return this.sweep();
    const towerLayer = today + 1;
    ask(Stage.method.startTowerStage, { towerLayer }, ({ seed }) => {
      beginBattle(CData.playerInfo, { battleType: StageType.TowerStage, stageId: towerLayer }, { seed });
      this.node.destroy();
      BattleManager.instance.initTowerFight(seed, towerLayer);
      shell.showTowerFightPanel();
    });
  }

  private sweep() {
    request(Stage.method.sweepOutTowerStage, {}, sweepTower, GameEvent.STAGE_BASE);
  }

  private showTower(floor: number, best: number) {
    this.floors.forEach((label, i) => {
      const above = StaticTowerDungeonProxy.getDataByConfigId(floor + 1 + i);
      label.node.parent!.active = above !== undefined;
      if (!above) return;
      label.text = floorName(above.config_id);
      const row = StaticMonsterProxy.getMonsterById(monstersOf(above.monster_group)[0]);
      const shade = this.shades[i];
      showMonster(shade, row.config_id, Math.min(1.6, AHEAD / row.model_size_h));
      shade.color = "#2a2158";
      this.flags[i].active = above.config_id === best;
    });
    this.belowName.text = floor > 1 ? floorName(floor - 1) : "";
    this.below.active = floor > 1;
    showHero(this.heroSp, CData.useHero);
  }
}
