import { bundle, Component, type Label, type Node, type Skeleton, type Sprite, type ToggleGroup } from "#engine";
import { short } from "../../blocks/index.ts";
import { TotalAttack } from "../../cells/CharacterPage.tsx";
import { showHero } from "../../cells/figures.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { guideEquipment } from "../main/guide.ts";
import { driverOf } from "../shell/Layers.ts";
import type { EquipBagPanel } from "./EquipBagPanel.ts";
import type { EquipWearPanel } from "./EquipWearPanel.ts";

const ATTACK = 1;

enum Page {
  EQUIPMENT,
  HEROES,
  FOLLOWERS,
  ARTIFACTS,
}

/** The halves of a page redraw themselves from the player's record. */
interface Half extends Component {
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

/** Whether something can be done on a page that the player doesn't see. */
const news = [
  () => EquipHelper.ShowWearRedPoint() || EquipHelper.ShowEquipStrong() || EquipHelper.ShowEquipMergeLow(),
  () => HeroHelper.canLvUp(CData.useHero) || HeroHelper.canStarUpAllHeros() || HeroHelper.hasHeroUnLock(),
  () => FollowerHelper.hasRedPoint(),
  () => EquipHelper.isShowArtifactTag(),
];

/** The character: the hero with what is worn and the bag; all heroes; the followers; the artifacts. */
export class EquipPanel extends Component {
  heroSp!: Skeleton;
  ground!: Sprite;
  title!: Label;
  ribbon!: Node;
  topPanel!: Node;
  bagRoot!: Node;
  equipWear!: EquipWearPanel;
  equpBag!: EquipBagPanel;
  tabs!: ToggleGroup;
  dots: Node[] = [];
  locks: Node[] = [];
  atkLabel: Label[] = [];
  /** Whom the player looks at: on the first page the hero in use. */
  heroId = CData.useHero;
  curIdx: number = Page.EQUIPMENT;
  readonly lockIds = [Feature.HEROES, Feature.FOLLOWERS, Feature.INFINITY];
  /** Of each page its two halves, once they exist. */
  private pages: Half[][] = [];

  override onLoad() {
    this.pages[Page.EQUIPMENT] = [this.equipWear, this.equpBag];
    this.atkLabel.push(this.equipWear.node.get(TotalAttack).num);
    this.tabs.onCheck = (_, tab) => this.tabClick(tab);
  }

  override onStart() {
    if (CData.needGuide) guideEquipment(this, this.equipWear.equipNode, this.equipWear.lvupNode);
  }

  override onEnable() {
    this.updateInfo();
    this.tabs.toggles[Page.FOLLOWERS].node.active = ModuleUnLockHelper.isShow(Feature.FOLLOWERS);
    const redraws = (event: "EQUIP_UPDATE" | "HERO_UPDATE" | "ARTIFACT_REFRESH", page: Page) =>
      FEvent.inst.on(GameEvent[event], () => this.curIdx === page && this.updateInfo(), this);
    redraws("EQUIP_UPDATE", Page.EQUIPMENT);
    redraws("HERO_UPDATE", Page.HEROES);
    redraws("ARTIFACT_REFRESH", Page.ARTIFACTS);
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.refreshPower, this);
  }

  override onDisable() {
    FEvent.inst.offAll(this);
  }

  setHeroId(hero: number) {
    this.heroId = hero;
    this.updateInfo();
  }

  private tabClick(tab: Page) {
    if (tab === this.curIdx) return;
    if (this.isLocked(tab)) {
      shell.showMsgLabel(StaticUnlockProxy.getUnlockById(this.lockIds[tab - 1]).func);
      this.nextFrame(() => {
        this.tabs.index = this.curIdx;
      });
      return;
    }
    this.curIdx = tab;
    this.pages[tab] ??= this.open(tab);
    this.updateInfo();
  }

  private isLocked(tab: Page) {
    return tab !== Page.EQUIPMENT && !ModuleUnLockHelper.isUnLock(this.lockIds[tab - 1]);
  }

  private open(tab: Page) {
    const [upper, lower] = halves[tab - 1].map(path => bundle("GameUI").prefab(path)!.create());
    this.topPanel.add(upper);
    (tab === Page.HEROES ? this.node : this.bagRoot).add(lower);
    this.atkLabel.push(upper.get(TotalAttack).num);
    return [lower, upper].map(half => driverOf<(typeof halves)[number][number]>(half));
  }

  updateInfo() {
    const { curIdx } = this;
    if (curIdx === Page.EQUIPMENT) this.heroId = CData.useHero;
    this.pages.forEach((page, i) => {
      for (const { node } of page) node.active = i === curIdx;
    });
    for (const half of this.pages[curIdx]) half.updateInfo();
    this.showScene();
    this.refreshPower();
    this.dots.forEach((dot, tab) => {
      const isLocked = this.isLocked(tab);
      this.locks[tab].active = isLocked;
      dot.active = tab !== curIdx && !isLocked && news[tab]();
    });
  }

  private showScene() {
    const { ground, hero: place } = scenes[this.curIdx];
    const { heroId, heroSp } = this;
    this.ground.picture = ground(heroId);
    this.ribbon.active = this.curIdx <= Page.HEROES;
    this.title.text = StaticHeroProxy.getHeroById(heroId).name;
    heroSp.node.active = !!place;
    if (!place) return;
    heroSp.node.scale = place.scale;
    heroSp.node.place(0, place.y);
    showHero(heroSp, heroId);
  }

  private refreshPower() {
    const attack = short(refreshPower().attrs[ATTACK]);
    for (const label of this.atkLabel) label.text = attack;
  }
}
