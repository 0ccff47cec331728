import {
  Button,
  bundle,
  Component,
  type FlexStyle,
  type Node,
  type Part,
  type Point,
  part,
  prefab,
  Skeleton,
  type Slot,
  Sprite,
  stopTweens,
} from "#engine";
import { Icon } from "../../../blocks/index.ts";
import { st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { type CardFace, Face } from "./CardFace.tsx";
import { cardsOf } from "./cardsOf.ts";

const ONE = 1;
const MOST_PICKS = 2;

/** A card of an offer. It tells when it is picked or put back; who holds the offer decides what comes of it. */
export class ChooseSkillItem extends Component {
  newFace!: CardFace;
  elite!: CardFace;
  normal!: CardFace;
  chooseSp!: Skeleton;
  picked!: Node;
  check!: Node;
  locked!: Node;
  /** Position in the offer, from 1. */
  index = 0;
  skillId = 0;
  cardId = 0;
  isChoosed = false;
  /** It has come in: before that a tap was meant for something else. */
  isEnable = false;
  interactive = true;
  /** 1 when one card is taken, 2 when two are. */
  chooseType = ONE;
  curNode: CardFace | null = null;
  private rest: Point | null = null;

  setData(cardId: number, position: number, isInList = false, chooseType = ONE) {
    const row = st_skill_card[cardId];
    const { Skills, Cards } = BattleManager.instance.battle!;
    Object.assign(this, { isChoosed: false, cardId, skillId: row.skill_id, index: position + 1, chooseType });
    const isNew = row.skill_id !== 0 && !Skills.includes(row.skill_id);
    const face = isNew ? this.newFace : row.is_goldcard ? this.elite : this.normal;
    for (const other of [this.newFace, this.elite, this.normal]) other.node.active = other === face;
    this.curNode = face;
    const flag = isNew ? "新魔法" : row.skill_id ? `Lv.${cardsOf(row.skill_id, Cards)}` : "";
    face.show(row, isInList ? "" : flag);
    this.locked.active = false;
    this.locked.opacity = 255;
    this.showPick();
    this.interactive = !isInList;
    if (!isInList) this.enter();
  }

  private enter() {
    const { node } = this;
    this.isEnable = false;
    stopTweens(node);
    node.scale = 0.8;
    node.opacity = 0;
    this.curNode!.flare();
    this.tween(node)
      .to(0.05 * this.index, { scale: 1, opacity: 255 }, "backOut")
      .call(() => {
        this.isEnable = true;
      });
  }

  override onTouchEnd() {
    const manager = BattleManager.instance;
    if (!this.interactive || !this.isEnable || (!this.isChoosed && manager.choosedCardNum >= MOST_PICKS)) return;
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.isChoosed = !this.isChoosed;
    this.showPick();
    if (this.isChoosed) this.chooseSp.play(this.chooseType === ONE ? "click1" : "click2", this.chooseType !== ONE);
    this.tween(this.node).to(0.1, { scale: this.isChoosed ? 1.05 : 1 }, "quadOut");
    const { index, skillId, cardId, isChoosed } = this;
    FEvent.inst.emit(BattleEvent.CHOOSE_SKILL, index, skillId, cardId, isChoosed);
  }

  /** As many as may be taken are picked: the others are out of reach. */
  lock(isFull: boolean) {
    this.locked.active = isFull && !this.isChoosed;
  }

  private showPick() {
    for (const node of [this.chooseSp.node, this.picked, this.check]) node.active = this.isChoosed;
  }

  /** The offer is over: the picked one grows and flies down to the hero, all others are eaten away. */
  dispear(isPicked: boolean) {
    this.interactive = false;
    const { node, curNode } = this;
    if (!curNode) return;
    if (!isPicked) {
      const speed = BattleManager.instance.choosCardDispearSpeed;
      let threshold = 0;
      this.after(0.2, () => {
        const eating = this.every(0.02, () => {
          threshold = Math.min(1, threshold + speed);
          curNode.dissolve(threshold);
          this.locked.opacity = 255 * (1 - threshold);
          if (threshold >= 1) eating.stop();
        });
      });
      return;
    }
    this.rest = { x: node.x, y: node.y };
    stopTweens(node);
    this.tween(node)
      .wait(0.2)
      .to(0.2, { scale: 1.1 }, "quadOut")
      .wait(0.1)
      .to(0.3, { scale: 0.3, opacity: 0, x: 0, y: node.y - 620 }, "quadIn");
  }

  /** Back to its place among the others, as long as all of them are still there. */
  goHome() {
    this.stopAll();
    if (this.rest) this.node.place(this.rest.x, this.rest.y);
    this.rest = null;
    this.node.scale = 1;
  }

  doDestroy() {
    this.node.active = false;
  }
}

export const CARD = { width: 218, height: 416 };

const faces = (item: Part<ChooseSkillItem>) => [
  <node
    name="picked"
    layout={{ pin: { left: -20, right: -20, top: -20, bottom: -14 } }}
    hidden
    node={item.picked}
    use={part(Sprite, { picture: "card/picked" })}
  />,
  <Face name="normal" ref={item.normal} />,
  <Face name="elite" edge="elite" shines ref={item.elite} />,
  <Face name="new" flag="new" shines ref={item.newFace} />,
  <node
    name="locked"
    layout={{ pin: { left: 0, right: 0, top: 0, bottom: 6 } }}
    hidden
    node={item.locked}
    use={part(Sprite, { picture: "card/locked" })}
  />,
  <Icon
    name="check"
    picture="sign/check"
    size={64}
    layout={{ pin: { right: -8, bottom: -8 } }}
    hidden
    node={item.check}
  />,
  <node
    name="UI_GoldenCard1"
    x={0}
    y={0}
    hidden
    use={part(Skeleton, { puppet: bundle("GameUI").puppet("light/UI_GoldenCard1") ?? null }, item.chooseSp)}
  />,
];

/** A card as a part of a screen. */
export const Card = ({ name, layout, ref }: { name: string; layout?: FlexStyle; ref: Slot<ChooseSkillItem> }) => {
  const item = part(ChooseSkillItem, {}, ref);
  return (
    <node name={name} layout={{ ...CARD, ...layout }} use={[item, part(Button)]}>
      {faces(item)}
    </node>
  );
};

/** A card by itself, for lists. */
export const chooseSkillItem = prefab("Battle", "Prefab/ui/chooseSkillItem", ChooseSkillItem, item => (
  <node layout={CARD}>{faces(item)}</node>
));
