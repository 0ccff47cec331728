/** How many of the hero's cards belong to a skill. */
export const cardsOf = (skill: number, cards: readonly number[]) =>
  cards.filter(card => Math.floor(card / 1000) === skill).length;
