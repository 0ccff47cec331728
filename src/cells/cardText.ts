import { StaticSkillCardProxy } from "../config/accessors/StaticSkillCardProxy.ts";
import { shell } from "../core/Shell.ts";

/** A text in which cards are only numbered: names them, and lists them. Six digits mean the first level of a card. */
export function cardText(numbered: string) {
  const cards: number[] = [];
  const text = numbered.replace(/\[#(\d+)\]/g, (_, digits: string) => {
    const card = Number(digits.length === 6 ? `${digits}1` : digits);
    cards.push(card);
    return `[${StaticSkillCardProxy.getCardNameById(card)}]`;
  });
  return { text, cards };
}

/** Shows what the cards of a text do. */
export const showCards = (cards: number[]) =>
  shell.showTopPanel("skillPanel/SkillDescPanel", panel => panel.setData(cards));
