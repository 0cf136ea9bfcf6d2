import type { DatabaseSync } from '@photostructure/sqlite';

export type Connection = InstanceType<typeof DatabaseSync>;

/** Programs that make copies of files hold them for a moment. */
const LOCK_PATIENCE_MS = 1000;

/** SQLite is loaded only here: the start of the app need not wait for it. */
export async function connect(file: string): Promise<Connection> {
  const { DatabaseSync } = await import('@photostructure/sqlite');
  return new DatabaseSync(file, { enableForeignKeyConstraints: false, timeout: LOCK_PATIENCE_MS });
}
