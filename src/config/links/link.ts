import type { Keyed } from "../table.ts";

/** Looks at one cell and says what is wrong with it, or nothing. */
export type Check<Value, Row> = (value: Value, row: Row) => string | undefined;

/** What a table's cells name, column by column. */
export interface TableLinks {
  table: string;
  /** Each with the name under which a designer finds it: its key, or its place in a list. */
  rows: readonly (readonly [name: string, row: object])[];
  checks: Record<string, Check<never, never>>;
}

/** The links of a table: for each column that names something, the check that finds it. */
export const links = <Row extends object>(
  table: string,
  rows: readonly Row[] | Keyed<Row>,
  checks: { [Column in keyof Row]?: Check<Row[Column], Row> },
): TableLinks => ({
  table,
  rows: Array.isArray(rows)
    ? rows.map((row, i) => [`${i + 1} (${Object.keys(row)[0]} ${Object.values(row)[0]})`, row])
    : Object.entries(rows),
  checks: checks as TableLinks["checks"],
});

/** The id must be among these. */
export function among(table: string, ids: Iterable<number | string>) {
  const known = new Set([...ids].map(Number));
  return (id: number) => (known.has(id) ? undefined : `${id} is not in ${table}`);
}

/** 0 stands for nothing. */
export const orNone = (check: (id: number) => string | undefined) => (id: number) => (id === 0 ? undefined : check(id));

/** For a column whose meaning depends on the code in another one. A code that isn't listed is a mistake. */
export const by =
  <Column extends string>(column: Column, checks: Record<number, (id: number) => string | undefined>) =>
  (id: number, row: Record<Column, number>) => {
    const code = row[column];
    return code in checks ? checks[code](id) : `${column} ${code} has no meaning`;
  };

/** A number that names nothing. */
export const plain = () => undefined;

/** All broken links, each with its table, row and column. */
export const broken = (tables: readonly TableLinks[]) =>
  tables.flatMap(({ table, rows, checks }) =>
    rows.flatMap(([name, row]) =>
      Object.entries(checks).flatMap(([column, check]) => {
        const fault = check((row as Record<string, never>)[column], row as never);
        return fault ? [`${table} row ${name}, ${column}: ${fault}`] : [];
      }),
    ),
  );
