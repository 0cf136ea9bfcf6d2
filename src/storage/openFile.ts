import { chmodSync, statSync } from 'node:fs';
import { type Connection, connect } from './connect';
import { keepAside } from './keepAside';
import { CURRENT_VERSION, type FoundSchema, planUpgrade } from './planUpgrade';
import { explainError, StorageTrouble } from './StorageTrouble';
import { takeOverOlderFile } from './takeOverOlderFile';

/**
 * Opens the database, which is taken over from an older place, made or upgraded where needed: wholly or not at all. In
 * place of a damaged one there is a new one, and `tell` hears where the old one lies.
 */
export async function openFile(
  file: string,
  olderFile: string,
  tell: (trouble: StorageTrouble) => void,
): Promise<Connection> {
  await takeOverOlderFile(olderFile, file);
  try {
    return await open(file);
  } catch (error) {
    if (!(error instanceof StorageTrouble) || error.kind !== 'damaged') throw error;
    const keptFile = keepAside(file);
    const connection = await open(file);
    tell(new StorageTrouble('accountsKeptAside', keptFile, error));
    return connection;
  }
}

async function open(file: string): Promise<Connection> {
  let connection: Connection | undefined;
  try {
    connection = await connect(file);
    closeToOthers(file);
    checkContent(connection, file);
    const found = readSchema(connection);
    const changes = planUpgrade(found);
    if (found.version < CURRENT_VERSION) changes.push(`PRAGMA user_version = ${CURRENT_VERSION};`);
    if (found.version > CURRENT_VERSION && changes.length > 0) throw new StorageTrouble('newer', file);
    if (changes.length > 0) connection.exec(['BEGIN;', ...changes, 'COMMIT;'].join('\n'));
    return connection;
  } catch (error) {
    if (connection?.isTransaction) connection.exec('ROLLBACK');
    connection?.close();
    throw explainError(error, file);
  }
}

/** Earlier versions have left it open to whoever could enter its folder. */
function closeToOthers(file: string): void {
  const { mode } = statSync(file);
  if ((mode & 0o077) === 0) return;
  try {
    chmodSync(file, mode & 0o700);
  } catch {
    // It is somebody else's.
  }
}

/** Else some of it would be found to be damaged later, and at each start anew. */
function checkContent(connection: Connection, file: string): void {
  const { quick_check: finding } = connection.prepare('PRAGMA quick_check(1)').get();
  if (finding !== 'ok') throw new StorageTrouble('damaged', file, finding);
}

function readSchema(connection: Connection): FoundSchema {
  const { user_version } = connection.prepare('PRAGMA user_version').get();
  const columns: { table: string; column: string }[] = connection
    .prepare(`
      SELECT tables.name AS "table", columns.name AS "column"
      FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns WHERE tables.type = 'table'
    `)
    .all();
  const tables = new Map<string, string[]>();
  for (const { table, column } of columns) tables.set(table, [...(tables.get(table) ?? []), column]);
  const extras: { sql: string }[] = connection
    .prepare(
      `SELECT sql || ';' AS sql FROM sqlite_schema WHERE tbl_name = 'server_info' AND type <> 'table' AND sql <> ''`,
    )
    .all();
  return { version: user_version, tables, serverExtras: extras.map(({ sql }) => sql) };
}
