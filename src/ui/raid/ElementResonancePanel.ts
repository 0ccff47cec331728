import { Component, Label, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { st_passive_skill } from "../../config/battle/st_passive_skill.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { CData } from "../../state/CData.ts";
import { Milestone, short } from "../blocks/index.ts";

const ATTRIBUTE = 1;

/** The resonance: its level, what the next ones bring, and what all of them together give. */
export class ElementResonancePanel extends Component {
  levelLabel!: Label;
  pointsLabel!: Label;
  nextLevel!: Label;
  nextText!: Label;
  cost!: Label;
  tabs!: ToggleGroup;
  attrs!: RecyclingList;
  passive!: RecyclingList;

  override onLoad() {
    const level = CData.playerInfo.element?.elementEffect || 1;
    const next = StaticElementProxy.getEff(level + 1)!;
    const special = StaticElementProxy.nextSpecialEffId(level)!;
    this.levelLabel.text = String(level);
    const property = StaticHeroPropertyProxy.getPropertyById(next.arg1);
    this.pointsLabel.text =
      next.effect === ATTRIBUTE
        ? `${property!.name}+${StringUtil.heroPropValue(next.arg2, property!.show_player)}`
        : st_passive_skill[next.arg1]!.name;
    this.nextLevel.text = `${special}级效果`;
    this.nextText.text = st_passive_skill[StaticElementProxy.getEff(special)!.arg1]!.desc;
    this.cost.text = `12.4K/${short(StaticElementProxy.getEff(level)!.need_point)}`;
    this.tabs.onCheck = (_, i) => this.show(i);
    this.showSum(level);
    this.show(0);
  }

  private show(page: number) {
    this.attrs.node.active = page === 0;
    this.passive.node.active = page === 1;
  }

  /** What all levels so far add up to. */
  private showSum(level: number) {
    const sums: Record<number, number> = {};
    const passives: Record<number, number> = {};
    for (let i = 1; i <= level; i++) {
      const { effect, arg1, arg2 } = StaticElementProxy.getEff(i)!;
      if (effect === ATTRIBUTE) sums[arg1] = (sums[arg1] ?? 0) + arg2;
      else passives[arg2] = arg1;
    }
    const ids = Array.from({ length: 20 }, (_, i) => 101 + i).filter(
      id => StaticHeroPropertyProxy.getPropertyById(id)!.show_player > 0,
    );
    const { attrs } = CData.getPlayerdata();
    this.attrs.show(ids.length, (cell, i) => {
      const { name, show_player } = StaticHeroPropertyProxy.getPropertyById(ids[i]!)!;
      const value = (attrs[ids[i]! - 101] ?? 0) + (sums[ids[i]!] ?? 0);
      cell.at("text").get(Label).text = name;
      cell.at("num").get(Label).text = StringUtil.heroPropValue(value, show_player);
    });
    const reached = Object.values(passives);
    this.passive.show(reached.length, (row, i) => {
      const { name, desc } = st_passive_skill[reached[i]!]!;
      row.get(Milestone).show(true, name, desc);
    });
  }
}
