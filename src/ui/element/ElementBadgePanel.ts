import { Component, type Label, type RecyclingList } from "#engine";
import { Milestone } from "../../blocks/index.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { CData } from "../../state/CData.ts";
import { showTowerHelp } from "./ElementFightPanel.ts";
import { ElmSystem } from "./ElmSystem.ts";

/** The badges of past seasons, and what they give for good. */
export class ElementBadgePanel extends Component {
  count!: Label;
  list!: RecyclingList;

  override onLoad() {
    ElmSystem.instance.seeBadges();
    const { badge } = CData.playerInfo.element;
    this.count.text = String(badge);
    const steps = Object.values(StaticElementProxy.getAllBadge());
    this.list.show(steps.length, (row, i) => {
      const { badge_num, desc } = steps[i];
      row.get(Milestone).show(badge >= badge_num, `拥有${badge_num}个勋章`, desc, { enlarge: showTowerHelp });
    });
    const next = steps.findIndex(step => step.badge_num > badge);
    this.list.scrollTo(Math.max(0, next - 2));
  }
}
