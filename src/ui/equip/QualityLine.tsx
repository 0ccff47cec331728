import { Component, type Label, type Node, part, type Slot, type Sprite } from "#engine";
import { Box, colours, Icon, sizes, Text } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { cardText, showCards } from "../../cells/cardText.ts";

/** What a quality of a piece brings, won already or not yet. */
export class EquipQuaityDesc extends Component {
  ground!: Sprite;
  text!: Label;
  lock!: Node;
  enlarge!: Node;
  stars!: Node;
  cardIds: number[] = [];

  showCards() {
    showCards(this.cardIds);
  }

  updateInfo(isLocked: boolean, text: string, quality: number, redIndex = 0) {
    this.ground.picture = `equip/bottom_weapon_lv${quality}`;
    this.ground.grey = isLocked;
    this.lock.active = isLocked;
    this.stars.active = redIndex > 0;
    this.stars.children.forEach((star, i) => {
      star.active = i < redIndex;
    });
    const { text: named, cards } = cardText(text);
    this.cardIds = cards;
    this.text.text = named;
    this.text.color = isLocked ? colours.soft : colours.white;
    this.enlarge.active = this.cardIds.length > 0;
  }
}

export const QualityLine = ({ ref, ...rest }: Common & { ref?: Slot<EquipQuaityDesc> }) => {
  const line = part(EquipQuaityDesc, {}, ref);
  return (
    <Box
      name="line"
      picture="equip/bottom_weapon_lv2"
      {...rest}
      layout={{ row: true, minHeight: 68, padding: [8, 18], gap: 10, align: "center", ...rest.layout }}
      use={line}
      ref={line.ground}
    >
      <Icon name="lock" picture="sign/lock" size={32} node={line.lock} />
      <node name="stars" layout={{ row: true }} node={line.stars}>
        {[1, 2, 3].map(() => (
          <Icon picture="ui/star" size={24} />
        ))}
      </node>
      <Text name="text" size={sizes.small} wrap layout={{ grow: 1, shrink: 1, basis: 0 }} ref={line.text} />
      <node
        name="btn_enlarge"
        layout={{ width: 64, height: 64, margin: [-8, -8], align: "center", justify: "center" }}
        tap={line.showCards}
        node={line.enlarge}
      >
        <Icon picture="sign/magnifier" size={44} />
      </node>
    </Box>
  );
};
