import { type Connection, connect } from './connect';
import { CURRENT_VERSION, type FoundSchema, planUpgrade } from './planUpgrade';
import { explainError, StorageTrouble } from './StorageTrouble';
import { takeOverOlderFile } from './takeOverOlderFile';

/** Opens the database, which is taken over from an older place, made or upgraded where needed: wholly or not at all. */
export async function openFile(file: string, olderFile: string): Promise<Connection> {
  await takeOverOlderFile(olderFile, file);
  let connection: Connection | undefined;
  try {
    connection = await connect(file);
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
