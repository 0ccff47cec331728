/** Lists by their grouping value, walked in ascending order of it. A value that no row has answers undefined. */
export type Groups<Item> = Record<number | string, Item[]>;

/** Gathers the rows of a table under a grouping value, in table order. `pick` says what the lists hold of a row. */
export function group<Row, Item>(
  rows: readonly Row[],
  by: (row: Row) => number,
  pick: (row: Row, position: number) => Item,
): Groups<Item> {
  const groups: Groups<Item> = {};
  for (let i = 0; i < rows.length; i++) {
    const key = by(rows[i]);
    const item = pick(rows[i], i);
    if (key in groups) groups[key].push(item);
    else groups[key] = [item];
  }
  return groups;
}

/** For groups that hold the rows themselves. */
export const whole = <Row>(row: Row) => row;

/** For groups that hold the places of the rows in their list. */
export const place = (_row: unknown, position: number) => position;

/** For groups that hold the keys of the rows. */
export const id = (row: { config_id: number }) => row.config_id;
