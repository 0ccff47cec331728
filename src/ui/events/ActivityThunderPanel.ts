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
import { type Countdown, promise, showPrice } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticActiveExtractProxy } from "../../config/accessors/StaticActiveExtractProxy.ts";
import { StaticActiveHeroXEquipProxy } from "../../config/accessors/StaticActiveHeroXEquipProxy.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { drawInHeroEvent } from "../../state/changes/missions.ts";
import { Entry, heroEvent, heroEventBar } from "../../state/rules/events.ts";
import { propCount } from "../../state/rules/items.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { isFreeLeft } from "../../state/rules/shop.ts";
import { canDrawFree } from "../../state/rules/waiting.ts";
import { showDraw } from "../shop/draws.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";
import { inOrder, SevenMissionCell } from "./SevenMissionCell.ts";
import { SkillGiftCell } from "./SkillGiftCell.ts";
import { soldLast } from "./soldLast.ts";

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
  advNode!: Node;
  drawOne!: Node;
  drawTen!: Node;
  oneLabel!: Label;
  tenLabel!: Label;
  costIcon!: Sprite[];

  override onLoad() {
    this.tabs.onCheck = () => this.updateInfo();
    for (const change of [GameEvent.THUNDER_REFRESH, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.updateInfo, this);
    this.updateInfo();
  }

  /** Turns to the draw of the great prize. */
  showDraw() {
    this.tabs.index = this.panels.length - 1;
    this.updateInfo();
  }

  updateInfo() {
    const { season: current, startTime, score } = CData.playerInfo.activeHeroEquip;
    const season = current || 1; // 0 before the first one
    this.title.picture = `shop/img_activity_title_${season}_ch`;
    this.downTimeLab.show(DateManager.instance.addDays(startTime, constant("st_active_heroXequip_last")));
    this.scoreLaB.text = `积分${score}`;
    this.progress.value = score / heroEventBar(season).at(-1)!.score;
    this.itemCells.forEach((cell, i) => {
      cell.updateThundeInfo(i);
    });

    const { guarantee_item_type: type, guarantee_item_id: id } = this.pool;
    const isHero = type === RewardType.HERO_SHARD;
    this.hero.node.active = isHero;
    this.weapon.node.active = !isHero;
    this.heroDescNode.active = isHero;
    if (isHero) showHero(this.hero, id);
    else this.weapon.picture = `event/weapon/${id}`;

    const rows = StaticActiveHeroXEquipProxy.getSeasonData(season).map(id =>
      StaticActiveHeroXEquipProxy.getDataById(id),
    );
    const missions = rows
      .filter(row => row.type === Entry.MISSION)
      .map(row => ({ mission_id: row.arg, score: row.score }))
      .sort((a, b) => inOrder(a.mission_id, b.mission_id));
    const packs = heroEvent(season, Entry.PACK).toSorted(soldLast);
    const waits = [
      missions.some(mission => isClaimable(CData.playerInfo, mission.mission_id)),
      packs.some(pack => isFreeLeft(CData.playerInfo, pack)),
      canDrawFree(CData.playerInfo),
    ];
    this.panels.forEach((panel, page) => {
      panel.active = page === this.tabs.index;
      this.switchTagNodes[page].active = !panel.active && waits[page];
    });
    // hidden lists are filled when they are shown
    this.missions.show(missions.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo(missions[i], GameEvent.THUNDER_REFRESH),
    );
    this.gifts.show(packs.length, (row, i) => row.get(SkillGiftCell).updateInfo(packs[i]));
    if (this.panels.at(-1)!.active) this.refreshExtact();
  }

  // ---- The draw

  private get pool() {
    const season = CData.playerInfo.activeHeroEquip.season || 1;
    return StaticActiveExtractProxy.getDataById(StaticActiveHeroXEquipProxy.getPoolIdx(season));
  }

  private refreshExtact() {
    const { pool } = this;
    const isFree = canDrawFree(CData.playerInfo);
    const { times } = CData.playerInfo.activeExtact;
    const { guarantee_item_type: type, guarantee_item_id: id, guarantee_times: most } = pool;
    this.advNode.active = isFree;
    this.drawOne.active = !isFree;
    this.drawTimesLab.text = `累计召唤${times}次`;
    this.floorTipLab.text = `${most - times}次内必出${CommonUtils.instance.getLootData(type, id).name}`;
    this.floorLab.text = `${times}/${most}`;
    this.floorProgress.value = times / most;
    this.bigReward.setLootData({ type, prop_id: id, arg1: pool.guarantee_item_num });
    const entries = StaticRewardPoolProxy.getRewardListByRewardId(pool.reward_pool);
    this.rewards.forEach((cell, i) => {
      cell.setLootData(StaticRewardPoolProxy.getRewardByIndex(entries[i]));
    });
    const held = propCount(CData.playerInfo, pool.need_item_id);
    promise(this.drawOne, "go", showPrice(this.oneLabel, held, pool.need_item_num));
    promise(this.drawTen, "claim", showPrice(this.tenLabel, held, 10 * pool.need_item_num));
    for (const icon of this.costIcon) icon.picture = `item/${pool.need_item_id}`;
  }

  oneClick() {
    this.drawClick(1, false);
  }
  tenClick() {
    this.drawClick(10, false);
  }
  advClick() {
    WxManager.inst.showRewardedAd(() => this.drawClick(1, true));
  }

  private drawClick(count: number, isAd: boolean) {
    const { config_id: configId, need_item_id: item, need_item_num: cost } = this.pool;
    if (isAd && !canDrawFree(CData.playerInfo)) return shell.showMsgLabel(Text_ch.AD_Limit);
    if (!isAd && propCount(CData.playerInfo, item) < cost * count)
      return shell.showMsgLabel(StaticPropProxy.getPropById(item).name + Text_ch.Lack_Text);
    const asked = { configId, isTen: count === 10, isAd };
    ask(Mission.method.activeExtract, asked, reply => {
      drawInHeroEvent(CData.playerInfo, asked, reply);
      FEvent.emit(GameEvent.THUNDER_REFRESH);
      showDraw(reply.rewards, 0);
    });
  }

  rateClick() {
    shell.showTopPanel("stagePanel/activity_thunder_rate");
  }
  heroPreviewClick() {
    const hero = this.pool.guarantee_item_id;
    shell.showTopPanel("stagePanel/HeroPreview", preview => preview.updateInfo(hero));
  }
}
