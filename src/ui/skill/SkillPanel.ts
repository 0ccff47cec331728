import { Component, type Label, type Node, type Skeleton, type Sprite, storage, type ToggleGroup } from "#engine";
import { Pages, short } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import type { SkillCell } from "../../cells/SkillBook.tsx";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { Feature, isUnlocked } from "../../state/rules/unlocks.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";
import { petModel } from "../pet/petModel.ts";
import { toggleWish } from "../shell/wish.ts";
import type { WishCell } from "./WishCell.tsx";

const UNIVERSAL_BOOK = 9991;
const MAGIC = 0;
const PETS = 1;
const HANDBOOK = 2;
/** Kinds of damage, from the top shelf down. */
export const shelves = [2, 4, 3, 5, 1] as const;

/** The library of magic: wishes before the bookcase with the player's skills; pets and the handbook on pages of their own. */
export class SkillPanel extends Component {
  tabs!: ToggleGroup;
  dots: Node[] = [];
  magic!: Node;
  content!: Node;
  hero!: Skeleton;
  wishes: WishCell[] = [];
  wishLock!: Node;
  wishNote!: Node;
  pennants: Sprite[] = [];
  titles: Label[] = [];
  cells: SkillCell[] = [];
  books!: Label;
  resonanceRed!: Node;
  private pages!: Pages;

  override onLoad() {
    shelves.forEach((element, row) => {
      this.pennants[row].picture = `magic/pennant${element}`;
      this.titles[row].text = [...Text_ch.Skill_Name_Text[element - 1]].join("\n");
      const skills = StaticSkillProxy.getSkillType(element - 1) ?? [];
      for (let i = 0; i < 3; i++) {
        const cell = this.cells[3 * row + i];
        cell.node.active = i < skills.length;
        if (skills[i]) cell.setSkillConf(skills[i].config_id);
      }
    });
    for (const cell of this.cells) {
      cell.node.onTap(() => this.skillUp(cell.skillId));
      cell.onWish = toggleWish;
    }
    this.every(6, () => this.cast());
    this.pages = new Pages(this.content, ["", "skillPanel/skill_pet", "skillPanel/skill_handbook"], [this.magic]);
    this.tabs.onCheck = () => this.refresh();
  }

  override onEnable() {
    if (storage.get("NewSkill") === "1") {
      storage.set("NewSkill", "0");
      FEvent.emit("record_change");
      FEvent.emit(GameEvent.SKILL_UPDATE);
    }
    FEvent.inst.on(GameEvent.SKILL_UPDATE, this.refresh, this);
    FEvent.inst.on(GameEvent.PET_UPDATE, this.petsChanged, this);
    this.refresh();
  }

  override onDisable() {
    FEvent.inst.offAll(this);
  }

  refresh() {
    const tab = this.tabs.index;
    this.pages.show(tab);
    if (tab === MAGIC) this.showMagic();
    this.showDots();
    refreshPower();
  }

  /** The handbook begins anew when the player comes back. */
  hideHandbook() {
    this.pages.close(HANDBOOK);
  }

  openResonance() {
    shell.showTopPanel("skillPanel/SkillResonance");
  }

  private petsChanged() {
    this.showDots();
    refreshPower();
  }

  private showDots() {
    const tab = this.tabs.index;
    this.tabs.toggles[PETS].node.active = isUnlocked(CData.playerInfo, Feature.PETS);
    this.dots[MAGIC].active = tab !== MAGIC && SkillHelper.hasSkillUp();
    this.dots[PETS].active = tab !== PETS && petModel.enableRedpoint();
    this.resonanceRed.active = storage.get("New_Resonance") === "1";
  }

  private showMagic() {
    const wishLevel = SkillHelper.getWishLv();
    this.wishes.forEach((wish, i) => {
      wish.node.active = wishLevel > 0;
      wish.updateInfo(i);
    });
    this.wishLock.active = wishLevel === 0;
    this.wishNote.active = wishLevel > 0;
    for (const cell of this.cells) cell.updateData();
    this.books.text = short(CData.itemInfo[UNIVERSAL_BOOK] ?? 0);
    showHero(this.hero, CData.useHero);
  }

  /** Only what is owned can be raised. */
  private skillUp(skillId: number) {
    if (!CData.playerInfo.skills[skillId]) return;
    shell.showTopPanel("skillPanel/SkillLvup", panel => panel.updateInfo(skillId));
  }

  /** Now and then the mage tries a spell. */
  private cast() {
    if (!this.hero.has("cast1")) return;
    this.hero.play("cast1");
    this.hero.onComplete = () => {
      this.hero.onComplete = null;
      this.hero.play("idle1", true);
    };
  }
}
