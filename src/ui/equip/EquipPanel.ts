import { bundle, Component, type Label, type Node, type Skeleton, type Sprite, type ToggleGroup } from "#engine";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { short } from "../blocks/index.ts";
import { guideEquipment } from "../main/guide.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import { driverOf } from "../shell/Layers.ts";
import type { EquipBagPanel } from "./EquipBagPanel.ts";
import type { EquipWearPanel } from "./EquipWearPanel.ts";

const ATTACK = 1;
/** The one page whose list hangs under the screen itself. */
const HEROES = 1;

/** Every page redraws itself from the player's record. */
interface Page extends Component {
  updateInfo(): void;
}

/** Where each page plays: its ground, and where the hero stands there, if he is there at all. */
const scenes = [
  { ground: () => "chamber/hall", hero: { scale: 0.88, y: 0 } },
  {
    ground: (hero: number) => `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`,
    hero: { scale: 0.82, y: 0 },
  },
  { ground: () => "chamber/watch", hero: { scale: 0.66, y: 84 } },
  { ground: () => "chamber/vault" },
];

/** The upper and the lower half of the other pages, which are made when they are first visited. */
const halves = [
  ["equipPanel/RoleDesc", "equipPanel/RoleBag"],
  ["equipPanel/FollowerWear", "equipPanel/FollowerBag"],
  ["equipPanel/TreasureWear", "equipPanel/TreasureBag"],
] as const;

/** The character: the hero with what is worn and the bag; all heroes; the followers; the artifacts. */
export class EquipPanel extends Component {
  heroSp!: Skeleton;
  ground!: Sprite;
  title!: Node;
  topPanel!: Node;
  bagRoot!: Node;
  equipWear!: EquipWearPanel;
  equpBag!: EquipBagPanel;
  tabs!: ToggleGroup;
  atkLabel: Label[] = [];
  heroId = CData.useHero;
  curIdx = 0;
  readonly lockIds = [5, 15, 30];
  /** Of each tab, its two halves once they exist. */
  private pages: Page[][] = [];

  override onLoad() {
    for (const change of [GameEvent.EQUIP_UPDATE, GameEvent.HERO_UPDATE, GameEvent.ARTIFACT_REFRESH])
      FEvent.inst.on(change, this.updateInfo, this);
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.refreshPower, this);
    this.pages[0] = [this.equpBag, this.equipWear];
    this.wireAttack(this.equipWear.node);
    this.tabs.onCheck = () => this.tabClick(this.tabs.index);
  }

  override onStart() {
    if (CData.needGuide) guideEquipment(this, this.equipWear.equipNode, this.equipWear.lvupNode);
  }

  override onEnable() {
    this.updateInfo();
  }

  setHeroId(hero: number) {
    this.heroId = hero;
    this.updateInfo();
  }

  private tabClick(tab: number) {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    if (tab === this.curIdx) return;
    if (this.isLocked(tab)) {
      GameMainManager.instance.showMsgLabel(StaticUnlockProxy.getUnlockById(this.lockIds[tab - 1]!).func);
      this.nextFrame(() => {
        this.tabs.index = this.curIdx;
      });
      return;
    }
    this.curIdx = tab;
    this.pages[tab] ??= this.open(tab);
    this.updateInfo();
  }

  private isLocked(tab: number) {
    return tab > 0 && !ModuleUnLockHelper.isUnLock(this.lockIds[tab - 1]!);
  }

  private open(tab: number) {
    const [upper, lower] = halves[tab - 1]!.map(path => bundle("GameUI").prefab(path)!.create());
    this.topPanel.add(upper!);
    (tab === HEROES ? this.node : this.bagRoot).add(lower!);
    this.wireAttack(upper!);
    return [lower!, upper!].map(half => driverOf<(typeof halves)[number][number]>(half));
  }

  private wireAttack(upper: Node) {
    const attr = upper.at("attr");
    this.atkLabel.push(UITool.SetLable(attr, "atk/num", "")!);
    UITool.SetButton(attr, "btn_tips", () => GameMainManager.instance.showTopPanel("equipPanel/RoleAttr"));
  }

  updateInfo() {
    const { curIdx } = this;
    if (curIdx !== 1) this.heroId = CData.useHero;
    this.tabs.node.children.forEach((toggle, i) => {
      toggle.at("lock").active = this.isLocked(i);
    });
    this.pages.forEach((page, i) => {
      for (const { node } of page) node.active = i === curIdx;
    });
    for (const page of this.pages[curIdx]!) page.updateInfo();
    this.showFigure();
    this.refreshPower();
  }

  private showFigure() {
    const { ground, hero: place } = scenes[this.curIdx]!;
    const { heroId, heroSp } = this;
    this.ground.picture = ground(heroId);
    this.title.active = this.curIdx < 2;
    UITool.SetLable(this.title, "text", StaticHeroProxy.getHeroById(heroId).name);
    heroSp.node.active = !!place;
    if (!place) return;
    heroSp.node.scale = place.scale;
    heroSp.node.place(0, place.y);
    const puppet = bundle("GameUI").puppet(`assets/hero/${heroId}/${heroId}`) ?? null;
    if (heroSp.puppet === puppet) return;
    heroSp.puppet = puppet;
    heroSp.play("idle1", true);
  }

  private refreshPower() {
    const attack = short(refreshPower().attrs[ATTACK]!);
    for (const label of this.atkLabel) label.text = attack;
  }
}
