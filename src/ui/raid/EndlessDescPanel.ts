import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticMonsterGroupProxy } from "../../config/accessors/StaticMonsterGroupProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { StaticTowerDungeonProxy } from "../../config/accessors/StaticTowerDungeonProxy.ts";
import type { ShowGrey } from "../../core/ShowGrey.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { showHero, showMonster } from "../cells/figures.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { showRewards } from "../cells/showRewards.ts";
import { bossOf } from "./bossOf.ts";

/** How tall those look who wait on the floors above. */
const AHEAD = 90;
const firstPaid = 5;
const floorName = (floor: number) => `第${floor}层`;
const monsterOf = (id: number) => StaticMonsterProxy.getMonsterById(id);

/** The tower of the abyss: the player comes up the stairs, and behind the next door wait the monsters of a floor. */
export class EndlessDescPanel extends Component {
  title!: Label;
  monster: Skeleton[] = [];
  monsterIds: number[] = [];
  fristRewards: RewardItem[] = [];
  normalRewards: RewardItem[] = [];
  fristGet!: Node;
  fightBtn!: Node;
  fightText!: Label;
  fightGrey!: ShowGrey;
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
    this.updateInfo();
  }

  updateInfo() {
    const {
      completeTowerLayer: best = 0,
      towerLayer: today = 0,
      towerTimes: lost = 0,
    } = CData.playerInfo.stageBase ?? {};
    const floor = Math.min(today + 1, StaticTowerDungeonProxy.getMaxTower());
    const row = StaticTowerDungeonProxy.getDataByConfigId(floor)!;
    const isQuick = best >= firstPaid && today === 0;
    this.title.text = floorName(floor);
    this.fristGet.active = today < best;
    this.fastNode.active = this.sweepTip.active = isQuick;
    this.fightBtn.active = !isQuick;
    this.fightText.text = Text_ch.Battle_Desc_Text[1]!;
    this.tipLab.text = `快速挑战至${floorName(best - 3)}`;
    this.fightGrey.setStatus(!isQuick && lost >= Number(StaticConstDataProxy.getValueByKey("tower_dungeon_times")));
    this.refreshRewards(row.first_reward, this.fristRewards);
    this.refreshRewards(row.normal_reward, this.normalRewards);
    this.createMonster(row.monster_group);
    this.showTower(floor, best);
  }

  private refreshRewards(reward: number, icons: RewardItem[]) {
    showRewards(icons, reward);
  }

  /** The boss in the middle, the others at his sides. */
  private createMonster(group: number) {
    this.monsterIds = monstersOf(group).slice(0, this.monster.length);
    const count = this.monsterIds.length;
    this.monster.forEach((view, i) => {
      const row = monsterOf(this.monsterIds[i]!);
      view.node.active = row !== undefined;
      if (!row) return;
      showMonster(view, this.monsterIds[i]!);
      const side = i % 2 ? 1 : -1;
      view.node.place(count % 2 ? side * 100 * Math.ceil(i / 2) : -side * (50 + 100 * Math.floor(i / 2)), -45);
    });
  }

  private showTower(floor: number, best: number) {
    this.floors.forEach((label, i) => {
      const above = StaticTowerDungeonProxy.getDataByConfigId(floor + 1 + i);
      label.node.parent!.active = above !== undefined;
      if (!above) return;
      label.text = floorName(above.config_id);
      const row = monsterOf(monstersOf(above.monster_group)[0]!)!;
      const shade = this.shades[i]!;
      showMonster(shade, row.config_id, Math.min(1.6, AHEAD / row.model_size_h));
      shade.color = "#2a2158";
      this.flags[i]!.active = above.config_id === best;
    });
    this.belowName.text = floor > 1 ? floorName(floor - 1) : "";
    UITool.SetNodeActive(this.below, "done", floor > 1);
    const hero = CData.useHero;
    showHero(this.heroSp, hero);
  }
}

/** The boss of a group, if it has one, and then everybody else, in the order in which they come. */
function monstersOf(group: number) {
  const rounds = StaticMonsterGroupProxy.getMonsterGroupByConfigId(group) ?? [];
  const others = rounds.flatMap(({ monster1, monster2, monster3, monster4 }) => [
    monster1,
    monster2,
    monster3,
    monster4,
  ]);
  return [...new Set([bossOf(group), ...others])].filter(id => id > 0);
}
