import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { attributeSign } from "../../cells/attributeSigns.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { CData } from "../../state/CData.ts";

const FIRST = 101;

export class HeroAttributeCell extends Component {
  sign!: Sprite;
  nameLabel!: Label;
  num!: Label;
}

/** Every attribute that the hero would begin the next battle with. */
export class HeroAttrTip extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  /** Each has two cells. */
  lines: Node[] = [];
  cells: HeroAttributeCell[] = [];

  override onLoad() {
    const hero = CData.useHero;
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    const shown = Array.from(CData.getPlayerdata().attrs, (value, i) => ({
      id: FIRST + i,
      value,
      row: StaticHeroPropertyProxy.getPropertyById(FIRST + i),
    })).filter(({ row }) => row?.show_player > 0);
    this.lines.forEach((line, i) => {
      line.active = 2 * i <= shown.length;
    });
    this.cells.forEach((cell, i) => {
      const attribute = shown[i];
      cell.node.active = !!attribute;
      if (!attribute) return;
      cell.sign.picture = attributeSign(attribute.id);
      cell.nameLabel.text = attribute.row.name;
      cell.num.text = StringUtil.heroPropValue(attribute.value, attribute.row.show_player);
    });
  }
}
