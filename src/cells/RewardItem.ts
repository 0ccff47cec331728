import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { short, showFigure } from "../blocks/index.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { FEvent } from "../core/FEvent.ts";
import { GameAssetManager } from "../core/GameAssetManager.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { shell } from "../core/Shell.ts";
import type { RewardInfo } from "../proto/gen/common_pb.ts";
import { rewardLook } from "./rewardLook.ts";

/** A line of a reward table, a pool or a choice. */
export interface LootRow {
  type: number;
  prop_id: number;
  arg1: number;
}

/** One reward in the frame of its quality. A tap tells what it is. */
export class RewardItem extends Component {
  /** Off where a tap means something else, such as claiming. Where it is off from the start, touches go to what the cell lies in. */
  openTip = true;
  /** 0 until something has been drawn. */
  type = 0;
  propId = 0;
  quantity = 0;
  reward?: RewardInfo;
  /** A node of the embedding screen, kept for it. */
  extarUI?: Node;
  frame!: Sprite;
  icon!: Sprite;
  num!: Label;
  sIcon!: Sprite;
  equipStar!: Sprite;
  sparkle!: Skeleton;

  override onLoad() {
    if (this.openTip) this.node.on("touchEnd", this.tipClick, this);
  }

  /** Draws a reward that came with a reply. */
  setData(reward: RewardInfo, isHighlighted = false) {
    this.reward = reward;
    this._setUI(reward.rewardType, reward.rewardId, reward.rewardNum, isHighlighted);
  }

  /** Draws a reward that a table promises. */
  setLootData({ type, prop_id, arg1 }: LootRow) {
    this._setUI(type, prop_id, arg1);
  }

  setExtarUI(node: Node) {
    this.extarUI = node;
  }

  _setUI(type: number, id: number, amount: number, isHighlighted = false) {
    Object.assign(this, { type, propId: id, quantity: amount });
    const look = rewardLook(type, id, amount);
    if (look) {
      const count = amount === -1 ? "?" : short(amount);
      this.num.text = type === RewardType.EQUIP ? "" : count;
    }
    const { quality = 1, icon = null, isRare = false, s = 0, star = 0 } = look ?? {};
    show(this.frame, `equip/itemframe_lv${quality}`);
    show(this.icon, icon);
    show(this.sIcon, s ? `equip/item${s === 1 ? "S" : "SS"}` : null);
    show(this.equipStar, star ? `equip/itemstar${star}` : null);
    this.sparkle.node.active = isRare && isHighlighted;
    if (this.sparkle.node.active) showFigure(this.sparkle, "light/UI_chua1");
  }

  tipClick() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (this.type && this.openTip) describe(this.type, this.propId, this.quantity);
  }
}

/** Tells what a reward is: equipment and artifacts have screens of their own. */
function describe(type: RewardType, id: number, amount: number) {
  if (type === RewardType.EQUIP) shell.showEquipLvUp({ configId: id, grade: amount, level: 1, isTake: false });
  else if (type === RewardType.ARTIFACT)
    shell.showTopPanel("stagePanel/fire/TreasurePreview", preview => preview.initPanel(id, 1));
  else shell.showItemDescTip(type, id, amount);
}

function show(sprite: Sprite, picture: string | null) {
  sprite.node.active = picture !== null;
  if (picture) GameAssetManager.setSprite(sprite, "GameUI", picture);
}
