import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RecyclingList,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { StaticActiveExtractProxy } from "../../config/accessors/StaticActiveExtractProxy.ts";
import { StaticActiveHeroXEquipBarProxy } from "../../config/accessors/StaticActiveHeroXEquipBarProxy.ts";
import { StaticActiveHeroXEquipProxy } from "../../config/accessors/StaticActiveHeroXEquipProxy.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { propCount } from "../../state/rules/items.ts";
import { type Countdown, promise, short } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { inOrder, MissionCell } from "../cells/MissionCell.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { SkillGiftCell } from "../cells/SkillGiftCell.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";

const HERO_SHARD = 4;
const MISSION = 2;
const PACK = 3;

/** The hero and equipment event: its missions, its packs, and the draw of the season's great prize. */
export class ActivityThunderPanel extends Component {
  hero!: Skeleton;
  /** In a season of equipment, it floats where the hero would stand. */
  weapon!: Sprite;
  title!: Sprite;
  downTimeLab!: Countdown;
  heroDescNode!: Node;
  scoreLaB!: Label;
  progress!: ProgressBar;
  itemCells!: SevenItemCell[];
  tabs!: ToggleGroup;
  switchTagNodes!: Node[];
  panels!: Node[];
  missions!: RecyclingList;
  gifts!: RecyclingList;

  rewards!: RewardItem[];
  bigReward!: RewardItem;
  floorTipLab!: Label;
  floorLab!: Label;
  floorProgress!: ProgressBar;
  drawTimesLab!: Label;
  rateNode!: Node;
  advNode!: Node;
  drawOne!: Node;
  drawTen!: Node;
  oneLabel!: Label;
  tenLabel!: Label;
  costIcon!: Sprite[];

  override onLoad() {
    this.tabs.onCheck = (_, i) => this.turn(i);
    this.turn(0);
    this.updateInfo();
  }

  private turn(page: number) {
    this.panels.forEach((panel, i) => {
      panel.active = i === page;
    });
  }

  updateInfo() {
    const { season: current, score = 0, reward = 0 } = CData.playerInfo.activeHeroEquip ?? {};
    const season = current || 1; // 0 before the first one
    const rows = StaticActiveHeroXEquipProxy.getSeasonData(season)!.map(
      id => StaticActiveHeroXEquipProxy.getDataById(id)!,
    );
    const steps = StaticActiveHeroXEquipBarProxy.getSeasonData(season)!.map(
      id => StaticActiveHeroXEquipBarProxy.getDataById(id)!,
    );
    this.title.picture = `shop/img_activity_title_${season}_ch`;
    this.downTimeLab.show(DateManager.instance.nowTimestamp + 136 * 3600);
    this.scoreLaB.text = `积分${score}`;
    this.progress.value = score / steps.at(-1)!.score;
    this.itemCells.forEach((cell, i) => {
      cell.draw(steps[i]!.score, score, reward > i, steps[i]!.reward);
    });

    const tasks = rows.filter(row => row.type === MISSION).sort((a, b) => inOrder(a.arg, b.arg));
    this.missions.show(tasks.length, (row, i) => row.get(MissionCell).updateInfo(tasks[i]!.arg, tasks[i]!.score));
    const packs = rows.filter(row => row.type === PACK);
    this.gifts.show(packs.length, (row, i) => row.get(SkillGiftCell).updateInfo(packs[i]!.arg));
    this.switchTagNodes[0]!.active = true;
    this.refreshExtact(StaticActiveHeroXEquipProxy.getPoolIdx(season)!);
  }

  private refreshExtact(poolId: number) {
    const pool = StaticActiveExtractProxy.getDataById(poolId)!;
    const { times = 0, adTime = 0 } = CData.playerInfo.activeExtact ?? {};
    const { guarantee_item_type: type, guarantee_item_id: id, guarantee_times: most } = pool;
    const isHero = type === HERO_SHARD;
    const name = isHero ? StaticHeroProxy.getHeroById(id)!.name : StaticEquipProxy.getEquipById(id)!.equip_name;

    this.hero.node.active = isHero;
    this.weapon.node.active = !isHero;
    this.heroDescNode.active = isHero;
    if (isHero) {
      showHero(this.hero, id);
    } else this.weapon.picture = `event/weapon/${id}`;

    this.advNode.active = !adTime;
    this.drawOne.active = !!adTime;
    this.drawTimesLab.text = `累计召唤${times}次`;
    this.floorTipLab.text = `${most - times}次内必出${name}`;
    this.floorLab.text = `${times}/${most}`;
    this.floorProgress.value = times / most;
    this.bigReward.setLootData({ type, prop_id: id, arg1: pool.guarantee_item_num });
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(pool.reward_pool)!;
    this.rewards.forEach((cell, i) => {
      cell.setLootData(StaticRewardPoolProxy.getRewardByIndex(entries[i]!)!);
    });
    const held = propCount(CData.playerInfo, pool.need_item_id);
    const owned = short(held);
    this.oneLabel.text = `${owned}/${pool.need_item_num}`;
    this.tenLabel.text = `${owned}/${10 * pool.need_item_num}`;
    promise(this.drawOne, "go", held >= pool.need_item_num);
    promise(this.drawTen, "claim", held >= 10 * pool.need_item_num);
    for (const icon of this.costIcon) icon.picture = `item/${pool.need_item_id}`;
  }
}
