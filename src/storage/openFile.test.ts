import { spawnSync } from 'node:child_process';
import { chmodSync, cpSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from '@photostructure/sqlite';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import type { Connection } from './connect';
import { makeTestFolder } from './makeTestFolder';
import { openDatabase } from './openDatabase';
import { openSecrets } from './openSecrets';
import type { StorageTrouble } from './StorageTrouble';

// What changed the tables from one version to the next.
const VERSION_1 = `
  CREATE TABLE server_info (id INTEGER NOT NULL PRIMARY KEY AUTOINCREMENT, reference TEXT NOT NULL, server_name TEXT,
    version TEXT, product_name TEXT, operating_system TEXT, startup_wizard_completed INTEGER, public_address TEXT,
    jellyseerr_address TEXT, is_default INTEGER NOT NULL);
  CREATE INDEX servers_by_reference ON server_info (reference);
  CREATE TABLE user (name TEXT NULL, server_id TEXT NULL, server_name TEXT NULL, id TEXT NULL UNIQUE,
    primary_image_tag TEXT NULL, has_password INTEGER NULL, has_configured_password INTEGER NULL,
    has_configured_easy_password INTEGER NULL, enable_auto_login INTEGER NULL, last_login_date INTEGER NULL,
    last_activity_date INTEGER NULL, policy INTEGER NULL, configuration INTEGER NULL,
    primary_image_aspect_ratio REAL NULL);
  CREATE TABLE access_token (id TEXT NOT NULL UNIQUE, access_token TEXT NULL);
  INSERT INTO server_info VALUES (7, 'server', 'Home', '10.10', NULL, NULL, 1, 'http://home:8096', NULL, 0);
  INSERT INTO user (id, name) VALUES ('anna', 'Anna');
`;
const COOKIES = 'ALTER TABLE user ADD COLUMN jellyseerr_cookie TEXT NULL;';
const DOWNLOADS = `
  CREATE TABLE item_meta (id INTEGER NULL PRIMARY KEY AUTOINCREMENT, item_id TEXT NULL UNIQUE,
    last_known_position INTEGER NOT NULL, meta_data TEXT NULL);
`;
const OPTIONAL_SERVER_FIELDS = `
  CREATE TABLE tmp_for_copy_server_info (id INTEGER NULL PRIMARY KEY AUTOINCREMENT, reference TEXT NULL,
    server_name TEXT NULL, version TEXT NULL, product_name TEXT NULL, operating_system TEXT NULL,
    startup_wizard_completed INTEGER NULL, public_address TEXT NULL, jellyseerr_address TEXT NULL,
    is_default INTEGER NULL);
  INSERT INTO tmp_for_copy_server_info SELECT * FROM server_info;
  DROP TABLE server_info;
  ALTER TABLE tmp_for_copy_server_info RENAME TO server_info;
  CREATE INDEX servers_by_reference ON server_info (reference);
`;

describe('a file of an older version', () => {
  it.each([
    ['version 1', 1, [VERSION_1]],
    ['version 5', 5, [VERSION_1, COOKIES, DOWNLOADS]],
    ['version 7', 7, [VERSION_1, COOKIES, DOWNLOADS, OPTIONAL_SERVER_FIELDS]],
    ['an upgrade that stopped after its first step', 1, [VERSION_1, COOKIES]],
    ['an upgrade that stopped after its second step', 1, [VERSION_1, COOKIES, DOWNLOADS]],
    ['an upgrade that stopped after its third step', 1, [VERSION_1, COOKIES, DOWNLOADS, OPTIONAL_SERVER_FIELDS]],
  ])('gets all tables and keeps its rows: %s', async (_name, version, steps) => {
    const folder = makeTestFolder();
    writeDatabase(folder, version, steps).close();
    const { serverInfo, user } = openIn(folder);

    expect(await serverInfo.select()).toMatchObject([
      { id: 7, serverName: 'Home', startupWizardCompleted: true, publicAddress: 'http://home:8096', isDefault: false },
    ]);
    expect(await serverInfo.replace({ serverName: 'Cabin' })).toBe(8);
    expect(await user.select()).toEqual([{ id: 'anna', name: 'Anna' }]);
    const newFolder = makeTestFolder();
    await openIn(newFolder).open();
    expect(describeSchema(folder)).toEqual(describeSchema(newFolder));
    expect(query(folder, "SELECT name FROM sqlite_schema WHERE name = 'servers_by_reference'")).toHaveLength(1);
  });

  it('moves in from its older folder, with what an app that crashed had not yet written into it', async () => {
    const [folder, olderFolder, crashedFolder] = [makeTestFolder(), makeTestFolder(), makeTestFolder()];
    const app = writeDatabase(olderFolder, 1, [VERSION_1, 'PRAGMA journal_mode = WAL', 'DELETE FROM user']);
    cpSync(olderFolder, crashedFolder, { recursive: true });
    app.close();

    expect(await openIn(folder, crashedFolder).user.select()).toEqual([]);
    expect(await openIn(folder).serverInfo.select()).toHaveLength(1);
    expect(readdirSync(crashedFolder)).toEqual([]);
  });

  it('stays where it is when there is one in the new folder', async () => {
    const [folder, olderFolder] = [makeTestFolder(), makeTestFolder()];
    writeDatabase(olderFolder, 1, [VERSION_1]).close();
    await openIn(folder).user.upsert({ id: 'ben' });
    expect(await openIn(folder, olderFolder).user.select()).toEqual([{ id: 'ben' }]);
    expect(readdirSync(olderFolder)).toEqual(['db.sqlite']);
  });
});

it.each([
  ['a database', (folder: string) => writeDatabase(folder, 3, ['CREATE TABLE user (id)']).close()],
  ['no database', (folder: string) => writeFileSync(join(folder, 'db.sqlite'), 'notes')],
])("leaves another program's file among the documents alone: %s", async (_name, write) => {
  const olderFolder = makeTestFolder();
  write(olderFolder);
  const content = readFileSync(join(olderFolder, 'db.sqlite'));
  expect(await openIn(makeTestFolder(), olderFolder).user.select()).toEqual([]);
  expect(readFileSync(join(olderFolder, 'db.sqlite'))).toEqual(content);
});

it('opens a file of a newer version that has all it needs, and leaves the version as it is', async () => {
  const folder = makeTestFolder();
  await openIn(folder).user.upsert({ id: 'anna' });
  writeDatabase(folder, 99, ['ALTER TABLE user ADD COLUMN nickname TEXT']).close();
  expect(await openIn(folder).user.select()).toEqual([{ id: 'anna' }]);
  expect(query(folder, 'PRAGMA user_version')).toEqual([{ user_version: 99 }]);
});

it.each([
  ['no database', () => Buffer.alloc(5000, 'x')],
  ['a part that is gone', (whole: Buffer) => whole.fill(0, 8192, 16_384)],
])('puts a damaged file aside, and says where: %s', async (_name, damage) => {
  const folder = makeTestFolder();
  const [file, tell] = [join(folder, 'db.sqlite'), vi.fn()];
  const before = openIn(folder);
  await before.user.upsert({ id: 'anna' });
  await before.close();
  const damaged = damage(readFileSync(file));
  writeFileSync(file, damaged);

  const { user } = openIn(folder, undefined, tell);
  await user.upsert({ id: 'ben' });
  expect(await user.select()).toEqual([{ id: 'ben' }]);
  const [{ kind, about }] = tell.mock.lastCall!;
  expect([kind, readFileSync(about)]).toEqual(['accountsKeptAside', damaged]);
});

it('lets only the user read the file, wherever it lies', async () => {
  const folder = makeTestFolder();
  const rights = () => statSync(join(folder, 'db.sqlite')).mode & 0o777;
  await openIn(folder).open();
  expect(rights()).toBe(0o600);
  chmodSync(join(folder, 'db.sqlite'), 0o644);
  await openIn(folder).open();
  expect(rights()).toBe(0o600);
});

describe('a file that cannot be used', () => {
  it.each([
    ['newer', 'newer version', (folder: string) => writeDatabase(folder, 99, ['CREATE TABLE person (id)']).close()],
    ['locked', 'Another program', (folder: string) => lock(writeDatabase(folder, 1, [VERSION_1]))],
  ])('is left alone, and the user is told: %s', async (kind, words, write) => {
    const folder = makeTestFolder();
    write(folder);
    const content = readFileSync(join(folder, 'db.sqlite'));
    const { open, user } = openIn(folder);
    await expect(open()).rejects.toMatchObject({ kind, message: expect.stringContaining(words) });
    await expect(user.upsert({ id: 'anna' })).rejects.toThrow(join(folder, 'db.sqlite'));
    expect(readFileSync(join(folder, 'db.sqlite'))).toEqual(content);
  });

  it('can still be read when it is read-only', async () => {
    const folder = makeTestFolder();
    await openIn(folder).user.upsert({ id: 'anna' });
    chmodSync(join(folder, 'db.sqlite'), 0o444);
    chmodSync(folder, 0o755);
    beOrdinaryUser();
    const { user } = openIn(folder);
    expect(await user.select()).toEqual([{ id: 'anna' }]);
    await expect(user.upsert({ id: 'ben' })).rejects.toMatchObject({ kind: 'noAccess' });
  });

  it('is as before when the disk was full during its upgrade', async ({ skip }) => {
    const folder = makeTestFolder();
    if (!mountSmallDisk(folder)) skip('Only root can make a small disk');
    writeDatabase(folder, 1, [VERSION_1]).close();
    expect(() => writeFileSync(join(folder, 'film'), Buffer.alloc(1e6))).toThrow('ENOSPC');
    await expect(openIn(folder).open()).rejects.toMatchObject({ kind: 'full' });
    rmSync(join(folder, 'film'));
    expect(await openIn(folder).user.select()).toEqual([{ id: 'anna', name: 'Anna' }]);
  });
});

function openIn(folder: string, olderFolder?: string, tell?: (trouble: StorageTrouble) => void) {
  const database = openDatabase(folder, openSecrets(folder), { olderFolder, tell });
  onTestFinished(() => database.close());
  return database;
}

function writeDatabase(folder: string, version: number, steps: string[]): Connection {
  const file = new DatabaseSync(join(folder, 'db.sqlite'));
  for (const step of [...steps, `PRAGMA user_version = ${version}`]) file.exec(step);
  return file;
}

function query(folder: string, sql: string): unknown[] {
  const file = new DatabaseSync(join(folder, 'db.sqlite'));
  try {
    return file.prepare(sql).all();
  } finally {
    file.close();
  }
}

/** The version and all columns. An upgrade may leave them in another order. */
function describeSchema(folder: string): unknown[] {
  const columns = `
    SELECT tables.name AS "table", columns.name, columns.type, "notnull", pk
    FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns ORDER BY 1, 2
  `;
  return [...query(folder, 'PRAGMA user_version'), ...query(folder, columns)];
}

function lock(file: Connection): void {
  file.exec('BEGIN EXCLUSIVE');
  onTestFinished(() => file.close());
}

/** Root may write everything. */
function beOrdinaryUser(): void {
  if (process.getuid?.() !== 0) return;
  process.seteuid!('nobody');
  onTestFinished(() => process.seteuid!(0));
}

function mountSmallDisk(folder: string): boolean {
  const { status } = spawnSync('/bin/mount', ['-t', 'tmpfs', '-o', 'size=100k', 'none', folder]);
  if (status !== 0) return false;
  onTestFinished(() => void spawnSync('/bin/umount', ['--lazy', folder]));
  return true;
}
