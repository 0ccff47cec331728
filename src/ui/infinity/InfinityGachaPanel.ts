import { Component, type Label, type Node, type ProgressBar, type Skeleton, type Sprite, storage } from "#engine";
import { type Countdown, promise, showFigure, showPrice } from "../../blocks/index.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { Artifact } from "../../proto/gen/pro_artifact_pb.ts";
import { CData } from "../../state/CData.ts";
import { drawArtifacts } from "../../state/changes/artifacts.ts";
import { artifactPool } from "../../state/rules/infinity.ts";
import { propCount } from "../../state/rules/items.ts";
import { showDraw } from "../shop/draws.ts";
import { ARTIFACT_POOL } from "../shop/EquipChoosePanel.ts";

/** The summon tab: a pool of artifacts, headed by the one that it guarantees. */
export class InfinityGachaPanel extends Component {
  bgSp!: Skeleton;
  iconSprite!: Sprite;
  nameLab!: Label;
  downNode!: Node;
  downLab!: Countdown;
  chooseNode!: Node;
  oneNode!: Node;
  oneCostLab!: Label;
  costOneSprite!: Sprite;
  tenNode!: Node;
  tenCostLab!: Label;
  costTenSprite!: Sprite;
  tipLab!: Label;
  fillSprite!: ProgressBar;
  fillLab!: Label;

  override onLoad() {
    for (const event of [GameEvent.ARTIFACT_POOL_REFRESH, GameEvent.INFINITY_REFRESH, GameEvent.PROP_UPDATE])
      FEvent.inst.on(event, this.updateInfo, this);
  }
  override onEnable() {
    this.updateInfo();
  }

  /** The pool of these days; whoever has the passport has chosen one. */
  private getNowPool() {
    const chosen = Number(storage.get(ARTIFACT_POOL)) + 1;
    const { isBuy } = CData.playerInfo.artifactPassport;
    const id = isBuy ? chosen : artifactPool(CData.playerInfo).pool + 1;
    return StaticArtifactProxy.getExtarctDataById(id) ?? StaticArtifactProxy.getExtarctDataById(1);
  }

  /** What some draws cost: orbs while there are enough of them, else diamonds. */
  private priceOf(draws: number) {
    const { need_item_num, need_diamond_num } = this.getNowPool();
    const orbs = draws * need_item_num;
    return propCount(CData.playerInfo, Prop.ORB) >= orbs
      ? { prop: Prop.ORB, num: orbs }
      : { prop: Prop.DIAMOND, num: draws * need_diamond_num };
  }

  updateInfo() {
    const { guarantee_item_id: artifact, guarantee_times: most } = this.getNowPool();
    const { name, quality } = StaticArtifactProxy.getArtifactById(artifact);
    const { isBuy } = CData.playerInfo.artifactPassport;
    const { times } = CData.playerInfo.artifactExtract;
    showFigure(this.bgSp, `light/shine${quality}`);
    this.iconSprite.picture = `treasure_big/${artifact}`;
    this.nameLab.text = name;
    this.chooseNode.active = isBuy;
    this.downNode.active = !isBuy;
    if (!isBuy) this.downLab.show(artifactPool(CData.playerInfo).ends, () => this.updateInfo());
    promise(this.oneNode, "go", this.showCost(1, this.oneCostLab, this.costOneSprite));
    promise(this.tenNode, "claim", this.showCost(10, this.tenCostLab, this.costTenSprite));
    this.tipLab.text = `${Math.max(0, most - times)}次内必出${name}`;
    this.fillSprite.value = times / most;
    this.fillLab.text = `${times}/${most}`;
  }

  private showCost(draws: number, label: Label, icon: Sprite) {
    const { prop, num } = this.priceOf(draws);
    icon.picture = `item/${prop}`;
    return showPrice(label, propCount(CData.playerInfo, prop), num);
  }

  oneClick() {
    this.sendMsg(1, this.priceOf(1));
  }
  tenClick() {
    this.sendMsg(10, this.priceOf(10));
  }

  /** Whoever draws again pays with the same. */
  private sendMsg(draws: number, price: { prop: Prop; num: number }) {
    const isDear = price.prop === Prop.DIAMOND;
    if (propCount(CData.playerInfo, price.prop) < price.num)
      return shell.showMsgLabel(isDear ? "钻石不足" : "道具不足");
    const owned = Object.keys(CData.playerInfo.artifacts).map(Number);
    const asked = { isTen: draws > 1, configId: this.getNowPool().config_id, useDiamond: isDear };
    ask(Artifact.method.extractArtifact, asked, ({ times, rewards }) => {
      drawArtifacts(CData.playerInfo, { times });
      FEvent.emit(GameEvent.INFINITY_REFRESH);
      const won = rewards.map(reward => (isKnown(reward, owned) ? inChips(reward) : reward));
      const cost = { isOne: draws === 1, costId: price.prop, costNum: price.num };
      showDraw(won.reverse().sort(byQuality), 0, { draw: () => this.sendMsg(draws, price), cost });
    });
  }

  /** The great prize in detail. */
  descClick() {
    shell.showTopPanel("stagePanel/fire/TreasurePreview", preview =>
      preview.initPanel(this.getNowPool().guarantee_item_id),
    );
  }
  porbClick() {
    shell.showTopPanel("shopPanel/Rate", rates => rates.updateArtifact(this.getNowPool().config_id));
  }
  chooseClick() {
    shell.showTopPanel("shopPanel/equip_choose_window", choice => choice.updateArtifacts());
  }
}

const isKnown = ({ rewardType, rewardId }: RewardInfo, owned: number[]) =>
  rewardType === RewardType.ARTIFACT && owned.includes(rewardId);
/** An artifact that the player has already comes as chips. */
const inChips = (reward: RewardInfo) => ({
  ...reward,
  rewardNum: StaticArtifactProxy.getArtifactById(reward.rewardId).same_chip,
  isSherd: true,
});

const qualityOf = ({ rewardId }: RewardInfo) => StaticArtifactProxy.getArtifactById(rewardId).quality;
/** The best first. */
const byQuality = (one: RewardInfo, other: RewardInfo) => qualityOf(other) - qualityOf(one);
