import { Component, type Skeleton, type Sprite } from "#engine";
import { attributeSign } from "../../cells/attributeSigns.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";

const FIRST = 101;
const CELLS = 20;

/** Values in per mille and in per cent are both read as per cent. */
function written(value: number, unit: number) {
  if (unit === 1000) return `${+(value / 10).toFixed(1)}%`;
  return unit === 100 ? `${value}%` : String(value);
}

/** Every attribute that the hero would begin the next battle with. */
export class HeroAttrTip extends Component {
  ground!: Sprite;
  figure!: Skeleton;

  override onLoad() {
    const hero = CData.useHero;
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    const shown = Array.from(CData.getPlayerdata().attrs, (value, i) => ({
      id: FIRST + i,
      value,
      row: StaticHeroPropertyProxy.getPropertyById(FIRST + i),
    })).filter(({ row }) => row?.show_player > 0);
    for (let i = 0; i < CELLS; i++) {
      const line = this.node.at(`bg/line${Math.floor(i / 2) + 1}`);
      const cell = line.at(`attr_${(i % 2) + 1}`);
      const attribute = shown[i];
      cell.active = !!attribute;
      if (i % 2 === 0) line.active = i <= shown.length;
      if (!attribute) continue;
      UITool.SetSprite(cell, "sign", attributeSign(attribute.id));
      UITool.SetLable(cell, "text", attribute.row.name);
      UITool.SetLable(cell, "num", written(attribute.value, attribute.row.show_player));
    }
  }
}
