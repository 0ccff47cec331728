/** Amounts by attribute of the hero. */
export type Attributes = Record<number, number>;

export function add(attributes: Attributes, attribute: number, amount: number) {
  attributes[attribute] = (attributes[attribute] ?? 0) + amount;
}

export function addAll(attributes: Attributes, more: Attributes) {
  for (const attribute in more) add(attributes, Number(attribute), more[attribute]);
}

/** The rows from the first one on for as long as they are reached. */
export function reached<Row>(rows: readonly Row[] = [], isReached: (row: Row) => boolean) {
  const end = rows.findIndex(row => !isReached(row));
  return end < 0 ? rows : rows.slice(0, end);
}
