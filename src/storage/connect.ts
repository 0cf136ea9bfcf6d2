import { existsSync, writeFileSync } from 'node:fs';
import type { DatabaseSync } from '@photostructure/sqlite';

export type Connection = InstanceType<typeof DatabaseSync>;

/** Programs that make copies of files hold them for a moment. */
const LOCK_PATIENCE_MS = 1000;

/**
 * Only the user can read a new file, and what SQLite writes beside it. SQLite is loaded only here: the start of the app
 * need not wait for it.
 */
export async function connect(file: string): Promise<Connection> {
  if (!existsSync(file)) writeFileSync(file, '', { mode: 0o600 });
  const { DatabaseSync } = await import('@photostructure/sqlite');
  return new DatabaseSync(file, { enableForeignKeyConstraints: false, timeout: LOCK_PATIENCE_MS });
}
