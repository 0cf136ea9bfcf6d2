import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { type Connection, connect } from '../../storage/connect';
import { answerKey } from './answerKey';
import type { ServerAnswer } from './ServerAnswer';

const KEPT_FOR_MS = 7 * 24 * 60 * 60 * 1000;
const MOST_BYTES = 100_000_000;
const NOT_KEPT = ['set-cookie', 'age'];
/** The newest stay, as many as fit. */
const DELETE_OLDEST = `
  DELETE FROM answers WHERE rowid IN (
    SELECT rowid FROM (
      SELECT rowid, sum(length(body)) OVER (ORDER BY ends_at DESC, rowid DESC) AS bytes FROM answers
    ) WHERE bytes > ?
  )
`;

export interface AnswerStore {
  find(owner: string, url: string): ServerAnswer | undefined;
  keep(owner: string, answer: ServerAnswer, body: Uint8Array): void;
}

/**
 * Answers of servers, kept for a week; "age" tells for how long already. Beyond the limit the oldest go. Whatever goes
 * wrong with them, such as a full disk, costs only them.
 */
export async function openAnswerStore(folder: string, mostBytes = MOST_BYTES): Promise<AnswerStore> {
  const file = join(folder, 'answers.db');
  let bytesUntilTidying = 0; // nobody knows yet what is there
  let database = (await open()) ?? (await open()); // what can't be opened is gone the second time

  return {
    find(owner, url) {
      const row = use(it =>
        it
          .prepare('SELECT head, body, ends_at FROM answers WHERE owner = ? AND key = ? AND ends_at > ?')
          .get(owner, answerKey(url), Date.now()),
      );
      if (!row) return undefined;
      const { headers, ...head } = JSON.parse(String(row.head));
      const ageSeconds = Math.ceil((Date.now() + KEPT_FOR_MS - Number(row.ends_at)) / 1000);
      return { ...head, headers: [...headers, ['age', String(ageSeconds)]], url, body: [row.body as Uint8Array] };
    },
    keep(owner, { status, statusText, headers, url }, body) {
      const kept = headers.filter(([name]) => !NOT_KEPT.includes(name));
      const head = JSON.stringify({ status, statusText, headers: kept });
      const insert = 'INSERT OR REPLACE INTO answers VALUES (?, ?, ?, ?, ?)';
      use(it => it.prepare(insert).run(owner, answerKey(url), Date.now() + KEPT_FOR_MS, head, body));
      bytesUntilTidying -= body.length;
      if (bytesUntilTidying < 0) use(tidy);
    },
  };

  function tidy(it: Connection): void {
    it.prepare(DELETE_OLDEST).run(mostBytes * 0.9);
    bytesUntilTidying = mostBytes - Number(it.prepare('SELECT sum(length(body)) AS bytes FROM answers').get()?.bytes);
  }

  async function open(): Promise<Connection | undefined> {
    let opened: Connection | undefined;
    try {
      mkdirSync(folder, { recursive: true, mode: 0o700 });
      opened = await connect(file);
      opened.exec(`
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS answers (
          owner TEXT, key TEXT, ends_at INTEGER NOT NULL, head TEXT NOT NULL, body BLOB NOT NULL,
          PRIMARY KEY (owner, key)
        ) STRICT;
      `);
      opened.prepare('DELETE FROM answers WHERE ends_at <= ?').run(Date.now());
      return opened;
    } catch {
      giveUp(opened);
    }
  }

  function use<Result>(work: (database: Connection) => Result): Result | undefined {
    try {
      return database && work(database);
    } catch {
      giveUp(database);
      database = undefined;
    }
  }

  function giveUp(failed?: Connection): void {
    try {
      failed?.close();
      for (const ending of ['', '-wal', '-shm']) rmSync(file + ending, { force: true });
    } catch {
      // Then it stays: the app goes on without.
    }
  }
}
