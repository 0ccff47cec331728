import { Component, type Label, type Node, type ScrollView, Skeleton, type Sparks, type Sprite } from "#engine";
import { appearInTurn, promise, showFigure } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { rewardLook } from "../../cells/rewardLook.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { shell } from "../../core/Shell.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";

/** A reward; `isSherd` marks somebody whom the player had already and who came as shards. */
export type Won = RewardInfo & { isSherd?: boolean };

const columns = 5;
/** More rows than these are scrolled. */
const visibleRows = 5;

/** One reward, and the picture of its shards when that is what came. */
export class LootCell extends Component {
  item!: RewardItem;
  shard!: Sprite;

  showShard({ rewardType, rewardId }: Won) {
    this.shard.node.active = true;
    this.shard.picture =
      rewardType === RewardType.FOLLOWER
        ? `item/${StaticFollowerProxy.getDataById(rewardId).icon_id}`
        : `treasure_piece/${rewardId}`;
  }
}

/** What a claim, a purchase or a draw has brought, shown one after the other. */
export class LoopPanel extends Component {
  /** Behind everything, in the colour of the best. */
  light!: Skeleton;
  /** The band that the rewards lie on. */
  band!: Node;
  list!: ScrollView;
  itemPre!: LootCell;
  /** The light in which each appears: behind the list, whose edge would cut it off. */
  flashes!: Node;
  flash!: Skeleton;
  backNode!: Node;
  summonNode!: Node;
  /** Draw once more, or ten times. */
  buyNode: Node[] = [];
  costSprites: Sprite[] = [];
  costLabels: Label[] = [];
  buyHanlder?: Action;
  /** The hint at the month card that lifts the limit of patrols. */
  monthNode!: Node;
  /** Who is glad about it, and the paper that he throws. */
  hero!: Skeleton;
  scraps!: Sparks;

  override onLoad() {
    for (const button of this.buyNode) button.onTap(this.buyClick, this);
    if (CData.useHero) showHero(this.hero, CData.useHero);
    this.after(0.15, () => this.throwPaper());
  }

  private throwPaper() {
    for (const side of [-1, 1])
      this.scraps.burst({
        picture: "ui/white",
        count: 45,
        x: side * 330,
        y: -60,
        seconds: [1.6, 3],
        speed: [420, 980],
        direction: side < 0 ? [48, 84] : [96, 132],
        gravity: 620,
        spin: [-360, 360],
        scale: [1, 2.2],
        colors: ["#ffd23e", "#ff6b8a", "#71c6ff", "#8be07c", "#c79aff", "#fff6e0"],
      });
  }

  setData(
    rewards: readonly Won[],
    again?: Action,
    cost?: { isOne: boolean; costId: number; costNum: number },
    offersMonthCard = false,
  ) {
    AudioManager.inst.playOneShot("sound/loot");
    this.list.content.empty();
    const rows = Math.min(visibleRows, Math.max(1, Math.ceil(rewards.length / columns)));
    this.band.height = rows * 126 + 46;
    const best = Math.max(
      1,
      ...rewards.map(won => rewardLook(won.rewardType, won.rewardId, won.rewardNum)?.quality ?? 1),
    );
    showFigure(this.light, `light/draw${best}`);
    this.nextFrame(() => {
      for (const [i, reward] of rewards.entries()) this.reveal(reward, i);
    });

    this.buyHanlder = again;
    const isPlain =
      !offersMonthCard ||
      MonthHelper.isPerpetualRight(MonthCard.BIG) ||
      !ModuleUnLockHelper.isUnLock(Feature.MONTH_CARDS);
    this.backNode.active = !again && isPlain;
    this.monthNode.active = !isPlain;
    this.summonNode.active = again !== undefined;
    if (!cost) return;
    const canPay = CommonUtils.instance.getHasNum(cost.costId) >= cost.costNum;
    this.buyNode.forEach((button, i) => {
      button.active = cost.isOne === (i === 0);
      promise(button, i ? "claim" : "go", canPay);
    });
    for (const sprite of this.costSprites) GameAssetManager.setSprite(sprite, "GameUI", `item/${cost.costId}`);
    for (const label of this.costLabels) label.text = String(cost.costNum);
  }

  private reveal(reward: Won, i: number) {
    const item = this.list.content.add(this.itemPre.node.clone());
    const cell = item.get(LootCell);
    item.active = true;
    cell.item.setData(reward, true);
    appearInTurn(item, i, () => {
      if (reward.isSherd) cell.showShard(reward);
      this.flashBehind(item);
    });
  }

  private flashBehind(item: Node) {
    const { x, y } = item.pointTo(this.flashes);
    if (Math.abs(y) > this.band.height / 2) return; // it must be scrolled to
    const flash = this.flashes.add(this.flash.node.clone()).place(x, y);
    flash.active = true;
    showFigure(flash.get(Skeleton), "light/UI_GoldenCard1", "click1");
    flash.get(Skeleton).play("click1");
  }

  onBack() {
    if (CData.needGuide && CData.guideStep === 1) FEvent.emit(GameEvent.GUIDE_TRIGGER);
    this.node.destroy();
  }

  jumpClick() {
    shell.showMonthCards();
  }

  /** It stays until the next draw lies over it: else the room behind would flash up. */
  private buyClick() {
    runAction(this.buyHanlder);
    this.after(0.5, () => this.onBack());
  }
}
