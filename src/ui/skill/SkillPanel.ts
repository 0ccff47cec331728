import { Component, type Label, type Node, type Skeleton, type Sprite, type ToggleGroup } from "#engine";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";
import { Pages, short } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import type { SkillCell } from "../cells/SkillBook.tsx";
import type { WishCell } from "./WishCell.tsx";

const UNIVERSAL_BOOK = 9991;
/** The page with the monsters. */
const HANDBOOK = 2;
/** Kinds of damage, from the top shelf down. */
export const shelves = [2, 4, 3, 5, 1] as const;

/** The library of magic: wishes before the bookcase with the player's skills; pets and the handbook on pages of their own. */
export class SkillPanel extends Component {
  tabs!: ToggleGroup;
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
  resonanceNode!: Node;
  resonanceRed!: Node;
  private pages!: Pages;

  override onLoad() {
    shelves.forEach((element, row) => {
      this.pennants[row]!.picture = `magic/pennant${element}`;
      this.titles[row]!.text = [...Text_ch.Skill_Name_Text[element - 1]!].join("\n");
      const skills = StaticSkillProxy.getSkillType(element - 1) ?? [];
      for (let i = 0; i < 3; i++) {
        const cell = this.cells[3 * row + i]!;
        cell.node.active = i < skills.length;
        if (skills[i]) cell.setSkillConf(skills[i].config_id);
      }
    });
    UITool.SetButton(this.resonanceNode, "", () => GameMainManager.instance.showTopPanel("skillPanel/SkillResonance"));
    for (const cell of this.cells) UITool.SetButton(cell.node, "", () => this.open(cell.skillId));
    this.every(6, () => this.cast());
    this.pages = new Pages(this.content, ["", "skillPanel/skill_pet", "skillPanel/skill_handbook"], [this.magic]);
    this.tabs.onCheck = (_, tab) => this.pages.show(tab);
  }

  override onEnable() {
    this.pages.show(this.tabs.index);
    this.updateInfo();
  }

  /** For when the player turns to another main tab: a hundred living monsters needn't wait. */
  hideHandbook() {
    this.pages.close(HANDBOOK);
  }

  updateInfo() {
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
  private open(skillId: number) {
    if (!CData.playerInfo.skills[skillId]) return;
    GameMainManager.instance.showTopPanel("skillPanel/SkillLvup", panel => panel.updateInfo(skillId));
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
