import { Component, type Node, part, prefab, type ScrollView, type Slot, Sprite } from "#engine";
import { Button, Figure, Scroll, Title, whole } from "../../../blocks/index.ts";
import { st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { liftDusk } from "../dusk.ts";
import { topBarEnd } from "../hud/TopBar.tsx";
import { type CardFace, Face } from "./CardFace.tsx";
import { CARD } from "./ChooseSkillItem.tsx";

/** A card that the hero has been given. */
export class BossSkillItem extends Component {
  newFace!: CardFace;
  elite!: CardFace;
  normal!: CardFace;
  skillId = 0;

  setData(cardId: number) {
    const row = st_skill_card[cardId];
    this.skillId = row.skill_id;
    const isNew = row.skill_id !== 0 && !BattleManager.instance.battle!.Skills.includes(row.skill_id);
    const face = isNew ? this.newFace : row.is_goldcard ? this.elite : this.normal;
    face.node.active = true;
    face.show(row);
    this.node.scale = 0.6;
    this.tween(this.node).to(0.3, { scale: 1 }, "backOut");
  }
}

export const getSkillItem = prefab("Battle", "Prefab/ui/getSkillItem", BossSkillItem, item => (
  <node layout={CARD}>
    <Face name="normal" ref={item.normal} />
    <Face name="elite" edge="elite" ref={item.elite} />
    <Face name="new" flag="new" ref={item.newFace} />
  </node>
));

const GAP = 12;
/** How many stand beside each other, and how large: all can be seen, also the eight that the story gives at most. */
const one = { row: 3, size: CARD };
const two = { row: 3, size: { ...CARD, height: 368 } };
const crowded = { row: 4, size: { width: 168, height: 392 } };

/** Cards that come without a choice: a dead boss left them, or the story gives them. The hero holds them already. */
export class BossSkillGetPanel extends Component {
  scorll!: ScrollView;
  confirmBtn!: Node;
  cards: number[] = [];

  override onLoad() {
    this.confirmBtn.on("touchEnd", this.confirm, this);
  }
  override onResize(_width: number, height: number) {
    this.node.layout({ padding: { top: topBarEnd(height) + 20, bottom: 150 } });
  }

  show(cards: number[]) {
    this.node.active = true;
    AudioManager.inst.playOneShot("sound/boss_card");
    this.cards = cards;
    const { node, content } = this.scorll;
    content.empty();
    const { row, size } = cards.length > 6 ? crowded : cards.length > 3 ? two : one;
    const rows = Math.ceil(cards.length / row);
    this.scorll.enabledByTouch = rows > 1;
    node.layout({ height: rows * (size.height + GAP) + GAP });
    for (const card of cards) {
      const item = content.add(getSkillItem.create());
      item.layout(size);
      item.get(BossSkillItem).setData(card);
    }
    this.scorll.offset = 0;
  }

  private confirm() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    liftDusk(this.node);
    FEvent.inst.emit(BattleEvent.DO_BOSS_SKILL_GETTED, this.cards);
  }
}

export const GivenCards = ({ ref }: { ref: Slot<BossSkillGetPanel> }) => {
  const panel = part(BossSkillGetPanel, {}, ref);
  return (
    <node
      name="skill_get"
      layout={{ ...whole, align: "center", justify: "center", gap: 24 }}
      touchable
      hidden
      use={[part(Sprite, { picture: "ui/white", color: "#0c0820b4" }), panel]}
    >
      <Figure name="rays" path="light/offer" animation="animation" y={40} />
      <Title text="获得魔法卡" />
      <Scroll
        layout={{ self: "stretch", grow: 0 }}
        rows={{ row: true, wrap: true, gap: GAP, justify: "center", padding: [GAP, 4] }}
        ref={panel.scorll}
      />
      <Button name="btn_confirm" text="确 定" look="go" size="large" layout={{ width: 260 }} node={panel.confirmBtn} />
    </node>
  );
};
