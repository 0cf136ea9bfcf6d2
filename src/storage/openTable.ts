import type { Column, SqlValue } from './columns';
import type { Connection } from './connect';
import type { Secrets } from './openSecrets';
import { sqlName } from './schema';
import type { Columns } from './tables';

/** Carries out one piece of work after the other, in the order in which they were asked for. */
export type InOrder = <Result>(work: (connection: Connection) => Result | Promise<Result>) => Promise<Result>;

export interface Table<Row> {
  /** The rows whose fields have these values, or all. */
  select(where?: Partial<Row>): Promise<Row[]>;
  /** Adds the row in place of those with the same key or unique value, and gives its key. */
  replace(row: Written<Row>): Promise<number>;
  /** Adds the row, or changes the given fields of the one with the same id. */
  upsert(row: Written<Row>): Promise<void>;
  /** Gives the number of rows that are gone. */
  delete(where: Partial<Row>): Promise<number>;
}

/** `null` empties a column. One that is left out keeps its value, and is empty in a new row. */
type Written<Row> = { [Field in keyof Row]: undefined extends Row[Field] ? Row[Field] | null : Row[Field] };

export function openTable<Row extends object>(
  name: string,
  columns: Columns,
  secrets: Secrets,
  inOrder: InOrder,
): Table<Row> {
  const table = sqlName(name);

  return {
    async select(where = {}) {
      const { conditions, values } = conditionsOf(where);
      const filter = conditions ? `WHERE ${conditions}` : '';
      const rows = await inOrder(connection => connection.prepare(`SELECT * FROM ${table} ${filter}`).all(...values));
      return Promise.all(rows.map(readRow));
    },
    replace: row =>
      inOrder(async connection => {
        const { names, values } = await writeRow(row);
        const insert = `INSERT OR REPLACE INTO ${table} (${names}) VALUES (${names.map(() => '?')})`;
        return Number(connection.prepare(insert).run(...values).lastInsertRowid);
      }),
    upsert: row =>
      inOrder(async connection => {
        const { names, values } = await writeRow(row);
        const insert = `INSERT INTO ${table} (${names}) VALUES (${names.map(() => '?')})`;
        const update = `ON CONFLICT (id) DO UPDATE SET ${names.map(column => `${column} = excluded.${column}`)}`;
        connection.prepare(`${insert} ${update}`).run(...values);
      }),
    async delete(where) {
      const { conditions, values } = conditionsOf(where);
      if (!conditions) throw new TypeError(`Which rows of ${name} to delete was not said`);
      return inOrder(
        connection => connection.prepare(`DELETE FROM ${table} WHERE ${conditions}`).run(...values).changes,
      );
    },
  };

  function columnOf(field: string): Column {
    const column = Object.hasOwn(columns, field) && columns[field];
    if (!column) throw new TypeError(`${name} has no field "${field}"`);
    return column;
  }

  /** A value that is absent matches no row: nothing equals NULL. */
  function conditionsOf(where: Partial<Row>): { conditions: string; values: SqlValue[] } {
    const fields = Object.entries(where);
    return {
      conditions: fields.map(([field]) => `"${sqlName(field)}" = ?`).join(' AND '),
      values: fields.map(([field, value]) => (value == null ? null : columnOf(field).toSql(value))),
    };
  }

  async function writeRow(row: Record<string, unknown>): Promise<{ names: string[]; values: SqlValue[] }> {
    const missing = Object.keys(columns).find(field => columns[field]!.isRequired && row[field] == null);
    if (missing) throw new TypeError(`A row of ${name} needs "${missing}"`);
    const fields = Object.keys(row).filter(field => row[field] !== undefined);
    return {
      names: fields.map(field => `"${sqlName(field)}"`),
      values: await Promise.all(fields.map(field => writeValue(columnOf(field), row[field]))),
    };
  }

  async function writeValue({ isSecret, toSql }: Column, value: unknown): Promise<SqlValue> {
    if (value === null) return null;
    return isSecret ? secrets.encrypt(String(value)) : toSql(value);
  }

  async function readRow(stored: Record<string, SqlValue>): Promise<Row> {
    const row: Record<string, unknown> = {};
    for (const [field, { isSecret, fromSql }] of Object.entries(columns)) {
      const value = stored[sqlName(field)]!;
      const plain = isSecret && value !== null ? await secrets.decrypt(String(value)) : value;
      if (plain != null) row[field] = fromSql(plain);
    }
    return Object.freeze(row) as Row;
  }
}
