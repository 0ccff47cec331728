import { type Label, type Node, type Skeleton, Sprite } from "#engine";
import { type Breathe, showFigure } from "../../blocks/index.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { st_skill_card } from "../../config/battle/st_skill_card.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import type { MonsterItem } from "../view/monsters/MonsterItem.tsx";
import { FightField } from "./FightField.ts";
import type { BossBar } from "./hud/BossBar.tsx";
import type { FollowCdBarItem } from "./hud/FollowCdBarItem.tsx";
import type { ShieldItem } from "./hud/ShieldItem.tsx";
import type { SkillCdPanel } from "./hud/SkillCdPanel.tsx";
import type { Rampart } from "./Rampart.ts";

/** Widths of the full bars, in pixels. */
const WALL = 556;
const LEVEL = 456;
/** Seconds in which the wall's loss fades from its bar. */
const LOSS = 0.5;

/** What a fight says about itself: the wall, the level, the clock, the hero's side. What a mode doesn't have is left out. */
export abstract class FightHud extends FightField {
  heroSpine!: Skeleton;
  archerxSpine!: Skeleton;
  wizardxSpine!: Skeleton;
  archerxCdBar!: FollowCdBarItem;
  wizardxCdBar!: FollowCdBarItem;
  skillCdPanel!: SkillCdPanel;
  bossBar!: BossBar;
  rampart!: Rampart;
  torches!: Node;

  wallHpSprite!: Node;
  wallLoss!: Node;
  /** Beats while the wall is in danger. */
  heart!: Breathe;
  wallHpLabel!: Label;
  wallHpMaxLabel!: Label;
  wallSheildItem?: ShieldItem;
  wallHp = 3000;
  wallHpMax = 3000;

  timeLab!: Label;
  stageTitle?: Label;
  exprienceBar?: Node;
  skillLvLabel?: Label;
  /** The level by itself, at the head of the bar. */
  levelBadge?: Label;
  /** The level that is shown: one for which cards have been chosen. */
  curExprienceLv = 0;
  /** The level of the last level-up. */
  curLevelTemp = 0;

  override onLoad() {
    super.onLoad();
    this.stand(this.heroSpine, CData.useHero, "idle1");
    this.setFollowSpine();
  }

  // ---- The hero and his followers

  private setFollowSpine() {
    const slots = [
      [this.archerxSpine, this.archerxCdBar],
      [this.wizardxSpine, this.wizardxCdBar],
    ] as const;
    for (const [i, [figure, bar]] of slots.entries()) {
      const follower = CData.useFollowers[i];
      const row = follower ? StaticFollowerProxy.getDataById(follower) : undefined;
      bar.node.active = !!row;
      if (!row) figure.puppet = null;
      else {
        this.stand(figure, row.icon_id, `wait${row.quality - 1}`);
        bar.setData(row);
      }
    }
  }

  private stand(figure: Skeleton, id: number, animation: string) {
    showFigure(figure, `assets/spine/hero/${id}/${id}`, animation);
  }

  /** Puts what the hero has gained on the bars. A refused choice has gained nothing. */
  addSkillCards(cards: readonly number[] | null) {
    for (const card of cards ?? []) this.skillCdPanel.addSkill(st_skill_card[card].skill_id);
    this.wizardxCdBar.updateLv();
    this.archerxCdBar.updateLv();
  }

  // ---- The wall

  /** At the start: as strong as it is now. */
  protected raiseWall(hp: number) {
    this.wallHpMax = this.battleManger.battle!.MaxHp;
    this.wallHp = hp;
    this.wallHpMaxLabel.text = String(this.wallHpMax);
    this.updateWallHp();
  }

  updateWallHp() {
    const part = this.wallHp / this.wallHpMax;
    this.wallHpLabel.text = String(this.wallHp);
    const width = part * WALL;
    this.wallHpSprite.width = width;
    if (this.wallLoss.width <= width) this.wallLoss.width = width;
    else this.tween(this.wallLoss).to(LOSS, { width }, "quadIn");
    const danger = Math.floor(3 - part * 3);
    this.wallHpSprite.get(Sprite).picture = `ui/bar/${danger > 1 ? "red" : danger > 0 ? "gold" : "green"}`;
    this.heart.by = danger === 2 ? 0.12 : 0;
    this.wallSheildItem?.setShieldValue(danger);
  }

  /** A monster that rams the wall often brings cards, too: how it flies off is seen afterwards. */
  protected override get lights() {
    return [...super.lights, this.rampart.rubble];
  }
  ram(monster: MonsterItem) {
    this.rampart.ram(monster);
  }

  protected loseWall() {
    const { torches, wallSheildItem, archerxCdBar, wizardxCdBar, turnStartPanel } = this;
    const parts = [wallSheildItem, archerxCdBar, wizardxCdBar, turnStartPanel].flatMap(part => part?.node ?? []);
    this.rampart.fall([torches, ...parts]);
  }

  // ---- The level

  protected get stageLvs() {
    return this.battleManger.stageLvs;
  }
  /** Kills that the shown level needs. The dragon's levels need none. */
  get curStageLvNeedKillMonsters() {
    return this.stageLvs[this.curExprienceLv - 1] ?? 0;
  }

  updateStageExprience() {
    const { curExprienceLv: level, curStageLvNeedKillMonsters: need, curStageLvKilledMonsters: killed } = this;
    if (this.skillLvLabel) this.skillLvLabel.text = `${level}/${this.stageLvs.length}`;
    if (this.levelBadge) Object.assign(this.levelBadge, { text: String(level), size: level > 9 ? 21 : 28 });
    if (this.exprienceBar) this.exprienceBar.width = need ? LEVEL * Math.min(1, killed / need) : 0;
  }

  /** A level whose cards are still to be chosen. */
  protected fillLevel() {
    if (this.exprienceBar) this.exprienceBar.width = LEVEL;
  }

  protected beginLevels() {
    this.curExprienceLv = 1;
    this.curStageLvKilledMonsters = 0;
    this.updateStageExprience();
  }

  protected override countKill(monster: MonsterItem) {
    super.countKill(monster);
    this.updateStageExprience();
  }

  // ---- The clock, in seconds of the battle

  protected showTime(seconds: number) {
    this.timeLab.text = DateManager.instance.secondsToStr2(seconds);
  }

  // ---- Who rules the monsters

  override updateSibling() {
    super.updateSibling();
    this.bossBar.follow(this.monsters.values());
    this.rampart.watch(this.monsters.values());
    this.turnStartPanel.watch(this.monsters.values());
  }

  override doMonsterDead(enemyId: number) {
    const isBoss = this.monsters.get(enemyId)?.isBoss;
    super.doMonsterDead(enemyId);
    if (isBoss) this.bossBar.follow(this.monsters.values());
  }
}
