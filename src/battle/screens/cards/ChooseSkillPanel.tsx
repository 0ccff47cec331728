import { create } from "@bufbuild/protobuf";
import { Component, type Label, type Node, part, type Slot, Sprite } from "#engine";
import { Button, colours, Figure, Icon, sizes, Text, Title, whole } from "../../../blocks/index.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameConfig } from "../../../core/GameConfig.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import { ShowGrey } from "../../../core/ShowGrey.ts";
import { WxManager } from "../../../net/WxManager.ts";
import { RandomChooseSchema } from "../../../proto/gen/verify_pb.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { CARD, Card, type ChooseSkillItem } from "./ChooseSkillItem.tsx";

/** In an offer of more cards than this, two are taken. */
const THREE = 3;
const PICKS = 2;
const WIDE_CARD = { width: 300, height: 356 };
const GAP = 14;

/** An offer of cards: one of three is taken with a tap, two of four with a button. */
export class ChooseSkillPanel extends Component {
  rays!: Node;
  offer: ChooseSkillItem[] = [];
  skills!: Node;
  buttons!: Node;
  refreshBtn: Node[] = [];
  refreshLeft!: Label;
  adSign!: Node;
  confirmBtn!: Node;
  num!: Label;
  conrimGrey!: ShowGrey;
  choose3Node!: Node;
  choose4Node!: Node;
  descLabel!: Label;
  /** The cards as they were drawn: the card at position 1 comes first. */
  cards: number[] = [];
  choosedIndexs: number[] = [];
  choosedSkillIds: number[] = [];
  choosedCardIds: number[] = [];
  /** The picks are final. */
  isEnd = false;
  cardItems: ChooseSkillItem[] = [];

  override onLoad() {
    FEvent.inst.on(BattleEvent.CHOOSE_SKILL, this.onSkillChoose, this);
    this.conrimGrey.sprites = [this.confirmBtn.get(Sprite)];
    this.confirmBtn.on("touchEnd", this.confirm, this);
    for (const button of this.refreshBtn) button.on("touchEnd", this.doRefresh, this);
  }

  show() {
    this.node.active = true;
    this.isEnd = false;
    this.begin();
    const title = this.cards.length > THREE ? this.choose4Node : this.choose3Node;
    title.scale = 0.5;
    this.tween(title).to(0.25, { scale: 1 }, "backOut");
    AudioManager.inst.playOneShot("sound/offer");
  }

  private begin() {
    const manager = BattleManager.instance;
    this.choosedIndexs = [];
    this.choosedSkillIds = [];
    this.choosedCardIds = [];
    manager.choosedCardNum = 0;
    manager.curChoseCard = create(RandomChooseSchema);
    this.refresh();
  }

  /** Draws an offer: every call is one more draw in the battle's record. */
  private refresh() {
    const manager = BattleManager.instance;
    const battle = manager.battle!;
    this.cards = battle.RandomCards();
    manager.curChoseCard!.times += 1;
    const takesTwo = this.cards.length > THREE;
    for (const button of this.refreshBtn) button.active = manager.chooseCardRefreshTimes > 0;
    this.refreshLeft.text = `刷新 x${manager.chooseCardRefreshTimes}`;
    this.adSign.active = !manager.advRefresh;
    this.choose3Node.active = this.cards.length === THREE;
    this.choose4Node.active = this.confirmBtn.active = takesTwo;
    if (takesTwo) {
      this.descLabel.text = "请选择2个技能";
      this.num.text = `${battle.WaitTimes}/${manager.maxChoosedCardsTimes}`;
    }
    for (const node of [this.choose3Node, this.choose4Node, this.buttons, this.rays]) node.opacity = 255;
    this.countPicks();
    this.showCards();
  }

  /** Three lie beside each other; of four, two by two, there is room for larger ones. */
  private showCards() {
    const { cards, offer } = this;
    const [columns, size] = cards.length > THREE ? [2, WIDE_CARD] : [3, CARD];
    this.skills.layout({ width: columns * (size.width + GAP) });
    for (const { node } of offer) node.layout(size);
    this.cardItems = offer.slice(0, cards.length);
    for (const [i, item] of offer.entries()) {
      item.node.active = i < cards.length;
      if (i < cards.length) item.setData(cards[i], i, false, cards.length - PICKS);
    }
  }

  private countPicks() {
    const picks = this.choosedIndexs.length;
    BattleManager.instance.choosedCardNum = picks;
    this.conrimGrey.setStatus(picks < PICKS);
    for (const item of this.cardItems) item.lock(picks === PICKS);
  }

  /** The same card may lie in an offer twice: only its position tells which one is meant. */
  onSkillChoose(position: number, skillId: number, cardId: number, isPicked: boolean) {
    if (this.isEnd) return;
    if (isPicked) {
      this.choosedIndexs.push(position);
      this.choosedSkillIds.push(skillId);
      this.choosedCardIds.push(cardId);
      if (this.cards.length <= THREE) return this.end();
    } else {
      const at = this.choosedIndexs.indexOf(position);
      for (const list of [this.choosedIndexs, this.choosedSkillIds, this.choosedCardIds]) list.splice(at, 1);
    }
    this.countPicks();
  }

  confirm() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (this.choosedIndexs.length === PICKS && !this.isEnd) this.end();
  }

  private end() {
    this.isEnd = true;
    this.countPicks();
    AudioManager.inst.playOneShot("sound/card");
    for (const node of [this.choose3Node, this.choose4Node, this.buttons]) this.tween(node).to(0.2, { opacity: 0 });
    this.tween(this.rays).wait(0.3).to(0.4, { opacity: 0 });
    for (const item of this.cardItems) item.dispear(this.choosedIndexs.includes(item.index));
    this.after(1 / BattleManager.instance.choosCardDispearSpeed / 50 + 0.5, () => {
      for (const item of this.cardItems) item.goHome();
      for (const item of this.cardItems) item.doDestroy();
      const { choosedIndexs, choosedSkillIds, choosedCardIds } = this;
      FEvent.inst.emit(BattleEvent.CHOOSE_SKILLS, choosedIndexs, choosedSkillIds, choosedCardIds);
    });
  }

  /** The first new draw of a battle is paid for with an advertisement. */
  doRefresh() {
    if (this.isEnd) return;
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (BattleManager.instance.advRefresh) return this.adSuccess();
    const { curChoseCard } = BattleManager.instance;
    const isSame = () => this.isValid && !this.isEnd && BattleManager.instance.curChoseCard === curChoseCard;
    WxManager.inst.showRewardedAd(
      () => {
        if (isSame()) this.adSuccess();
      },
      () => this.adFail(),
    );
  }

  adSuccess() {
    const manager = BattleManager.instance;
    if (!GameConfig.isDev) manager.chooseCardRefreshTimes -= 1;
    manager.advRefresh = true;
    this.begin();
  }

  adFail() {
    shell.showMsgLabel("广告失败，无法刷新");
  }
}

export const CardChoice = ({ ref }: { ref: Slot<ChooseSkillPanel> }) => {
  const panel = part(ChooseSkillPanel, {}, ref);
  const confirm = part(ShowGrey, {}, panel.conrimGrey);
  return (
    <node
      name="skillChoosePanel"
      layout={{ ...whole, align: "center", justify: "center", padding: { top: 90, bottom: 150 }, gap: 26 }}
      touchable
      hidden
      use={[part(Sprite, { picture: "ui/white", color: "#0c0820b4" }), panel]}
    >
      <Figure name="rays" path="light/offer" animation="animation" y={40} node={panel.rays} />
      <node name="choose3" layout={{ align: "center" }} node={panel.choose3Node}>
        <Title text="选择一张魔法卡" />
      </node>
      <node name="choose4" layout={{ align: "center" }} node={panel.choose4Node}>
        <Title text="选择魔法卡" />
        <Text name="desc" color={colours.cream} ref={panel.descLabel} />
      </node>
      <node name="skills" layout={{ row: true, wrap: true, gap: GAP, justify: "center" }} node={panel.skills}>
        {[0, 1, 2, 3].map(i => (
          <Card name={`chooseSkillItem${i}`} ref={panel.offer[i]} />
        ))}
      </node>
      <node name="buttons" layout={{ row: true, gap: 24, align: "center", height: 92 }} node={panel.buttons}>
        <Button name="refresh" size="large" node={panel.refreshBtn[0]}>
          <Icon name="sign" picture="sign/refresh" size={40} />
          <Text name="left" ref={panel.refreshLeft} />
          <Icon name="ad" picture="sign/ad" size={40} node={panel.adSign} />
        </Button>
        <Button name="confirm" text="确 定" look="go" size="large" node={panel.confirmBtn} use={confirm}>
          <node name="layout" layout={{ row: true, gap: 6, align: "center" }}>
            <Text name="caption" text="剩余" size={sizes.small} color={colours.cream} />
            <Text name="num" color={colours.gold} ref={panel.num} />
          </node>
        </Button>
      </node>
    </node>
  );
};
