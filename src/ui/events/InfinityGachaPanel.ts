import { Component, type Label, type Node, type ProgressBar, type Sprite } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { propCount } from "../../state/rules/items.ts";
import { type Countdown, promise, short } from "../blocks/index.ts";

const TICKET = 120;
const POOL = 3;

/** The summon tab: a pool of artifacts, headed by the one that it guarantees. */
export class InfinityGachaPanel extends Component {
  iconSprite!: Sprite;
  nameLab!: Label;
  downNode!: Node;
  downLab!: Countdown;
  chooseNode!: Node;
  descNode!: Node;
  porbNode!: Node;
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
    this.updateInfo();
  }

  updateInfo() {
    const pool = StaticArtifactProxy.getExtarctDataById(POOL)!;
    const { name } = StaticArtifactProxy.getArtifactById(pool.guarantee_item_id)!;
    const { times = 0 } = CData.playerInfo.artifactExtract ?? {};
    const isBuy = !!CData.playerInfo.artifactPassport?.isBuy;
    const tickets = propCount(CData.playerInfo, TICKET);
    const held = short(tickets);
    this.iconSprite.picture = `treasure_big/${pool.guarantee_item_id}`;
    this.nameLab.text = name;
    this.downNode.active = !isBuy;
    this.chooseNode.active = isBuy;
    this.downLab.show(DateManager.instance.nowTimestamp + 38 * 3600);
    this.oneCostLab.text = `${held}/${pool.need_item_num}`;
    this.tenCostLab.text = `${held}/${10 * pool.need_item_num}`;
    promise(this.oneNode, "go", tickets >= pool.need_item_num);
    promise(this.tenNode, "claim", tickets >= 10 * pool.need_item_num);
    for (const icon of [this.costOneSprite, this.costTenSprite]) icon.picture = `item/${TICKET}`;
    this.tipLab.text = `${Math.max(0, pool.guarantee_times - times)}次内必出${name}`;
    this.fillSprite.value = times / pool.guarantee_times;
    this.fillLab.text = `${times}/${pool.guarantee_times}`;
  }
}
