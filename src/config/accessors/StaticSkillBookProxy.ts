import { st_skill_book } from "../heroes/st_skill_book.ts";
import { type Groups, group, place } from "./group.ts";
import { StaticSkillCardProxy } from "./StaticSkillCardProxy.ts";

const BRINGS_CARD = 3;

/** What skills gain at set levels. */
export class StaticSkillBookProxy {
  private static data: typeof st_skill_book;
  private static skillBook: Groups<number>;
  private static cardLock: Record<number, number>;

  static loadData() {
    this.data = st_skill_book;
    this.skillBook = group(st_skill_book, row => row.skill_id, place);
    this.cardLock = {};
    for (const { effect, effect_arg1, level } of st_skill_book) {
      if (effect_arg1) this.cardLock[10 * effect_arg1 + (effect === BRINGS_CARD ? 1 : 2)] = level;
    }
  }

  static getSkillBookById(i: number) {
    return this.data[i];
  }

  /** The places of a skill's rows, lowest level first. */
  static getSkillBookBySkill(skill: number) {
    return this.skillBook[skill];
  }

  static getSkillBook() {
    return this.data;
  }

  /** The skill level that grants a card, for the cards that the book grants. */
  static getSkillCardLockLv(card: number): number | undefined {
    return this.cardLock[card];
  }

  /** The text of a row with the cards that it refers to, such as [#1001021], called by their names. */
  static getSkillDesc(i: number) {
    return this.data[i].desc.replace(
      /\[#(\d+)\]/g,
      (_, card) => `[${StaticSkillCardProxy.getCardNameById(Number(card))}]`,
    );
  }
}
