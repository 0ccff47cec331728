/*
 * Rows that are put together begin with a named column, or grow by Object.assign. `{ ...row, more }` would give every
 * row a shape of its own: forty times as slow to make, and slow to read in battles ever after.
 */

type Cells<Row, Columns extends readonly (keyof Row)[]> = { readonly [I in keyof Columns]: Row[Columns[I]] };
type Grid<Row> = <const Columns extends readonly (keyof Row)[]>(
  columns: Columns,
  rows: readonly Cells<Row, Columns>[],
) => ([keyof Row] extends [Columns[number]] ? Row : Pick<Row, Columns[number]>)[];

/** Rows found by their key, walked in ascending order of it. A key without a row answers undefined. */
export type Keyed<Row> = Record<number, Row>;

/** A row list written as a grid: the columns once, then one line a row. The compiler knows which columns are still missing. */
export function grid<Row>(): Grid<Row> {
  return (columns, rows) =>
    rows.map(cells => {
      const row = {} as Record<keyof Row, unknown>;
      for (let i = 0; i < columns.length; i++) row[columns[i]] = cells[i];
      return row as never;
    });
}

/** Puts rows under one of their columns. Two rows of one key are a mistake in the table. */
export function keyed<Row>(key: keyof Row & string, rows: readonly Row[]): Keyed<Row> {
  const table: Keyed<Row> = {};
  for (const row of rows) {
    const id = row[key] as number;
    if (id in table) throw new Error(`two rows with ${key} ${id}`);
    table[id] = row;
  }
  return table;
}

/** One row for each number from the first to the last: how rows that follow a rule are written. */
export const series = <Row>(first: number, last: number, row: (n: number) => Row): Row[] =>
  Array.from({ length: last - first + 1 }, (_, i) => row(first + i));
