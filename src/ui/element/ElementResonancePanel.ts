import {
  Component,
  type Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { flashOnce, hasRisen, Milestone, pop, promise, showPrice } from "../../blocks/index.ts";
import { attributeSign } from "../../cells/attributeSigns.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { st_passive_skill } from "../../config/battle/st_passive_skill.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { CData } from "../../state/CData.ts";
import { getElmEff } from "../../state/rules/element.ts";
import { ElmSystem } from "./ElmSystem.ts";

const ATTRIBUTE = 1;
/** Keys of the effects from here on stand for passive skills. */
const FIRST_PASSIVE = 1000;
const attributes = Array.from({ length: 20 }, (_, i) => 101 + i);

const propertyOf = (id: number) => StaticHeroPropertyProxy.getPropertyById(id);
const gainOf = (id: number, amount: number) =>
  `${propertyOf(id).name}+${StringUtil.heroPropValue(amount, propertyOf(id).show_player)}`;

/** An attribute of the hero in the tower. It lights up when a level has just raised it. */
export class AttributeCell extends Component {
  sign!: Sprite;
  nameLabel!: Label;
  value!: Label;
  flash!: Skeleton;

  show(id: number, value: number, isRaised: boolean) {
    const { name, show_player } = propertyOf(id);
    this.sign.picture = attributeSign(id);
    this.nameLabel.text = name;
    this.value.text = StringUtil.heroPropValue(value, show_player);
    if (isRaised) this.nextFrame(() => flashOnce(this.flash));
  }
}

/** The resonance: its level, what the next ones bring, and what all of them together give. */
export class ElementResonancePanel extends Component {
  levelLabel!: Label;
  next!: Node;
  pointsLabel!: Label;
  nextLevel!: Label;
  nextText!: Label;
  levelUp!: Node;
  /** One level, and as many as there are points for. */
  one!: Node;
  all!: Node;
  cost!: Label;
  tabs!: ToggleGroup;
  attrs!: RecyclingList;
  passive!: RecyclingList;
  /** How many levels had raised each attribute when they were last shown. */
  private counts?: Record<number, number>;

  override onLoad() {
    this.tabs.onCheck = () => this.refresh();
    FEvent.inst.on(GameEvent.ELEMENT_REFRESH, this.refresh, this); // a new season begins with other levels
  }
  /** Battles bring points: the page looks again whenever it is turned to. */
  override onEnable() {
    this.refresh();
  }

  private refresh() {
    this.showLevel(ElmSystem.instance.elmLevel);
    const [values, counts] = getElmEff(CData.playerInfo);
    const isEffects = this.tabs.index === 1;
    this.attrs.node.active = !isEffects;
    this.passive.node.active = isEffects;
    if (isEffects) this.showPassives(values);
    else this.showAttributes(values, counts);
    this.counts = counts;
  }

  private showLevel(level: number) {
    const next = StaticElementProxy.getEff(level + 1);
    if (hasRisen(this, level)) pop(this.levelLabel.node);
    this.levelLabel.text = String(level);
    this.next.active = this.levelUp.active = !!next;
    if (!next) return;
    const { effect, arg1, arg2 } = next;
    this.pointsLabel.text = effect === ATTRIBUTE ? gainOf(arg1, arg2) : st_passive_skill[arg1].name;
    const special = StaticElementProxy.nextSpecialEffId(level);
    this.nextLevel.text = `${special}级效果`;
    this.nextText.text = st_passive_skill[StaticElementProxy.getEff(special).arg1].desc;
    promise(this.all, "plain", ElmSystem.instance.enableLvUp);
    promise(this.one, "go", ElmSystem.instance.enableLvUp);
    showPrice(this.cost, CData.playerInfo.element.elementPoints, StaticElementProxy.getEff(level).need_point);
  }

  private showAttributes(values: Record<number, number>, counts: Record<number, number>) {
    const { counts: before } = this;
    const { attrs } = CData.getPlayerdata();
    const shown = attributes.filter(id => propertyOf(id).show_player > 0);
    this.attrs.show(shown.length, (cell, i) => {
      const id = shown[i];
      const value = attrs[id - attributes[0]] + (values[id] ?? 0);
      cell.get(AttributeCell).show(id, value, !!before && (counts[id] ?? 0) > (before[id] ?? 0));
    });
  }

  private showPassives(values: Record<number, number>) {
    const reached = Object.entries(values).flatMap(([key, passive]) => (Number(key) > FIRST_PASSIVE ? [passive] : []));
    this.passive.show(reached.length, (row, i) => {
      const { name, desc } = st_passive_skill[reached[i]];
      row.get(Milestone).show(true, name, desc);
    });
  }

  levelUpOnce() {
    this.raise(false);
  }
  levelUpAll() {
    this.raise(true);
  }
  private raise(isAll: boolean) {
    ElmSystem.instance.levelUpElm(isAll, () => this.isValid && this.refresh());
  }
}
