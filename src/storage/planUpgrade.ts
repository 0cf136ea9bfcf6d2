import { createTable, defineColumn, sqlName } from './schema';
import { type Columns, TABLES } from './tables';

/** The tables last changed with 8. A file with one of the next numbers counts as older, too, and may lack a column. */
export const CURRENT_VERSION = 10;

/** Up to here `server_info` had other definitions for its columns. */
const LAST_WITH_OLD_SERVERS = 5;

export interface FoundSchema {
  version: number;
  /** The names of each table's columns. */
  tables: Map<string, string[]>;
  /** What makes the indexes and triggers of `server_info`. */
  serverExtras: string[];
}

/**
 * The statements that a file needs to have all tables as they are declared. Its number tells little of its columns:
 * upgrades have stopped halfway, and none brought `trakt_refresh_token`.
 */
export function planUpgrade({ version, tables, serverExtras }: FoundSchema): string[] {
  return Object.entries(TABLES).flatMap(([name, columns]) => {
    const table = sqlName(name);
    const found = tables.get(table);
    if (!found) return createTable(table, columns);
    if (name === 'serverInfo' && version <= LAST_WITH_OLD_SERVERS) {
      return [...rebuildTable(table, columns, found), ...serverExtras];
    }
    const missing = Object.entries(columns).filter(([field]) => !found.includes(sqlName(field)));
    return missing.map(([field, column]) => `ALTER TABLE ${table} ADD COLUMN ${defineColumn(field, column)};`);
  });
}

/** Gives a table its present definition and keeps its rows. */
function rebuildTable(table: string, columns: Columns, found: string[]): string[] {
  const newTable = `tmp_for_copy_${table}`;
  const kept = Object.keys(columns)
    .map(sqlName)
    .filter(column => found.includes(column));
  return [
    createTable(newTable, columns),
    `INSERT INTO ${newTable} (${kept}) SELECT ${kept} FROM ${table};`,
    `DROP TABLE ${table};`,
    'PRAGMA legacy_alter_table = ON;', // else a view of the dropped table would stop the renaming
    `ALTER TABLE ${newTable} RENAME TO ${table};`,
    'PRAGMA legacy_alter_table = OFF;',
  ];
}
