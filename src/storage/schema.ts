import type { Column } from './columns';
import type { Columns } from './tables';

/** "serverName" is "server_name" in the database. */
export function sqlName(name: string): string {
  return name.replace(/[A-Z]/g, letter => `_${letter.toLowerCase()}`);
}

export function createTable(table: string, columns: Columns): string {
  const definitions = Object.entries(columns).map(([field, column]) => defineColumn(field, column));
  return `CREATE TABLE IF NOT EXISTS ${table} (${definitions.join(', ')});`;
}

export function defineColumn(field: string, { sqlType, isRequired, constraint }: Column): string {
  const name = sqlName(field);
  return [`"${name}"`, sqlType, isRequired ? 'NOT NULL' : 'NULL', constraint?.(name)].filter(Boolean).join(' ');
}
