import { statSync } from 'node:fs';
import { access, constants, readdir, rename } from 'node:fs/promises';
import { setTimeout as wait } from 'node:timers/promises';
import { takeTurns } from '../../common/takeTurns';
import type { Download, DownloadCalls, DownloadSignIn, DownloadTrouble } from '../../platform/Downloads';
import type { AskServer } from '../http/ServerAnswer';
import { DownloadFailure, explainFailure } from './DownloadFailure';
import { fetchFile } from './fetchFile';
import type { DownloadFolders } from './keepFolders';
import type { OlderDownloads } from './keepOlderDownloads';
import { makeFolder } from './makeFolder';
import { type DownloadRecord, openRecords } from './openRecords';
import { readRoom } from './readRoom';

const NEWS_EVERY_MS = 500;
const FIRST_RETRY_AFTER_MS = 2000;
const LAST_RETRY_AFTER_MS = 300_000;

interface Surroundings {
  folders: DownloadFolders;
  older: OlderDownloads;
  ask: AskServer;
  /** Resolves once the page has heard it. */
  tell(changes: Download[], deletedIds: string[]): Promise<void>;
  /** The downloads of one folder can't be had, and those of the others can. */
  report(error: unknown): void;
}

type Records = ReturnType<typeof openRecords>;

interface Entry {
  record: DownloadRecord;
  readonly records: Records;
  readonly paths: ReturnType<Records['pathsOf']>;
  status: Download['status'];
  trouble?: DownloadTrouble;
  lackingBytes?: number;
  receivedBytes: number;
  bytesPerSecond?: number;
  /** When the speed was last worked out. */
  measured?: { atMs: number; receivedBytes: number };
  run?: { stop: AbortController; end: Promise<void> };
  failures: number;
  retryAt: number;
}

/** Fetches files one after the other, and keeps them in a folder. */
export function openDownloads({ folders, older, ask, tell, report }: Surroundings) {
  const inTurn = takeTurns();
  const entries = new Map<string, Entry>();
  const opened = new Map<string, Records>();
  let signIn: DownloadSignIn | undefined;
  const running = new Set<Entry>();
  const changed = new Set<Entry>();
  const deletedIds = new Set<string>();
  let isTelling = false;
  let isEnded = false;
  let retryTimer: NodeJS.Timeout | undefined;

  const calls: DownloadCalls = {
    async signInDownloads(newSignIn) {
      const before = signIn?.limitedTo;
      signIn = newSignIn;
      if (String(before) !== String(signIn?.limitedTo)) for (const entry of entries.values()) change(entry, {});
      const left = [...running].filter(entry => !mayRun(entry));
      await Promise.all(left.map(entry => leave(entry, { status: 'waiting', trouble: 'signedOut' })));
      await open();
      for (const entry of entries.values()) if (entry.status === 'waiting') change(entry, { retryAt: 0 });
      await startNext();
    },
    async startDownload(file) {
      const folder = folders.readCurrent();
      await open();
      const known = entries.get(file.itemId);
      if (known && !startersOf(known).includes(file.userId)) {
        keep(known, { userIds: [...startersOf(known), file.userId] });
        change(known, {});
      }
      if (known?.record.details) {
        // Somebody else has begun it, and may not be here for long.
        if (known.status !== 'complete' && !known.run) keep(known, { ...file, name: known.record.name });
        return calls.resumeDownload(file.itemId);
      }
      if (known) {
        keep(known, { ...file, name: known.record.name }); // the file is called so
        return change(known, {});
      }
      const records = opened.get(folder) ?? openRecords(folder);
      const entry = describeStored({ ...file, startedAt: Date.now() }, records);
      records.write(entry.record);
      folders.add(folder);
      entries.set(file.itemId, entry);
      change(entry, {});
      await startNext();
    },
    async resumeDownload(itemId) {
      const entry = await find(itemId);
      if (entry?.run?.stop.signal.aborted) await entry.run.end;
      if (!entry || entry.run || entry.status === 'complete') return;
      keep(entry, { isPaused: false, isComplete: false });
      change(entry, { status: 'waiting', trouble: undefined, failures: 0, retryAt: 0 });
      await startNext();
    },
    async pauseDownload(itemId) {
      const entry = await find(itemId);
      if (!entry || entry.status === 'complete') return;
      await leave(entry, { status: 'paused', trouble: undefined });
      keep(entry, { isPaused: true });
      await startNext();
    },
    async deleteDownload(itemId) {
      const entry = await find(itemId);
      if (!entry) return;
      const others = startersOf(entry).filter(userId => !isOwn(userId));
      if (others.length > 0) {
        keep(entry, { userId: others.at(-1)!, userIds: others });
        await leave(entry, entry.run ? { status: 'waiting' } : {});
        change(entry, {});
        return startNext();
      }
      await leave(entry, { status: 'paused' });
      entry.records.delete(itemId);
      entries.delete(itemId);
      changed.delete(entry);
      deletedIds.add(itemId);
      void tellChanges();
      await older.forget(itemId);
      await startNext();
    },
    async keepDownloadPlace(itemId, place) {
      await open();
      // Also of who has just left.
      for (const entry of entries.values()) {
        const { versionOf = entry.record.itemId, places = [] } = entry.record;
        if (versionOf !== itemId) continue;
        keep(entry, { places: [...places.filter(({ userId }) => userId !== place.userId), place] });
        change(entry, {});
      }
    },
    async listDownloads() {
      const failure = await open();
      if (failure && entries.size === 0 && !opened.has(folders.readCurrent())) throw failure;
      return [...entries.values()].map(describe);
    },
    async findDownload(itemId) {
      const entry = await find(itemId);
      if (entry?.status !== 'complete') return undefined;
      if (sizeOf(entry.paths.file) === entry.receivedBytes) return entry.paths.url;
      change(entry, { status: 'failed', trouble: 'noFolder', receivedBytes: 0 });
      return undefined;
    },
    async readDownloadDetails(itemIds) {
      await open();
      return itemIds.flatMap(itemId => {
        const entry = entries.get(itemId);
        return entry?.record.details && !isHidden(entry) ? { itemId, details: entry.record.details } : [];
      });
    },
    async keepDownloadSubtitles(itemId, index, text) {
      await (await find(itemId))?.records.keepSubtitles(itemId, index, text);
    },
    async readDownloadSubtitles(itemId, index) {
      return (await find(itemId))?.records.readSubtitles(itemId, index);
    },
    async checkDownloadFolder(path) {
      const folder = folders.find(path.trim());
      try {
        await makeFolder(folder);
        await readdir(folder); // it may be a file
        await access(folder, constants.W_OK);
      } catch (error) {
        throw explainFailure(error);
      }
    },
    async readDownloadSpace() {
      await open();
      const usedBytes = [...entries.values()].reduce((sum, { receivedBytes }) => sum + receivedBytes, 0);
      return { usedBytes, freeBytes: Math.max(0, await readRoom(folders.readCurrent())) };
    },
  };
  return {
    calls,
    /** What runs now goes on at the next start. */
    async end(): Promise<void> {
      isEnded = true;
      clearTimeout(retryTimer);
      await Promise.all([...running].map(entry => leave(entry, {})));
    },
  };

  /** Nothing that is not for whoever is signed in. */
  async function find(itemId: string): Promise<Entry | undefined> {
    await open();
    const entry = entries.get(itemId);
    return entry && !isHidden(entry) ? entry : undefined;
  }

  function isHidden(entry: Entry): boolean {
    return !startersOf(entry).some(isOwn);
  }

  function isOwn(userId: string): boolean {
    return signIn?.limitedTo?.includes(userId) ?? true;
  }

  /**
   * Reads the folders that could not be read until now: a disk may be connected later, or again. One that stays away
   * keeps nothing else from going on, so its failure is only told.
   */
  function open(): Promise<unknown> {
    return inTurn(async () => {
      for (const entry of entries.values()) if (entry.trouble === 'noFolder') findAgain(entry);
      let failure: unknown;
      for (const folder of folders.readAll().filter(each => !opened.has(each))) {
        const records = openRecords(folder);
        try {
          const found = await records.readAll();
          for (const record of await Promise.all(found.map(older.complete)))
            if (!entries.has(record.itemId)) entries.set(record.itemId, describeStored(record, records));
          opened.set(folder, records);
        } catch (error) {
          failure = error;
          report(error);
        }
      }
      return failure;
    });
  }

  function findAgain(entry: Entry): void {
    const { status, receivedBytes } = describeStored(entry.record, entry.records);
    if (status === 'complete') change(entry, { status, receivedBytes, trouble: undefined });
  }

  function describeStored(record: DownloadRecord, records: Records): Entry {
    const paths = records.pathsOf(record);
    const whole = sizeOf(paths.file);
    const begun = whole === undefined ? sizeOf(paths.unfinishedFile) : undefined;
    const isComplete = whole !== undefined && whole === record.sizeBytes;
    const isLost = record.isComplete && !isComplete && begun === undefined;
    return {
      record,
      records,
      paths,
      status: isComplete ? 'complete' : isLost ? 'failed' : record.isPaused ? 'paused' : 'waiting',
      trouble: isLost ? 'noFolder' : undefined,
      receivedBytes: isComplete ? whole : (begun ?? 0),
      failures: 0,
      retryAt: 0,
    };
  }

  function mayRun({ record }: Entry): boolean {
    return signIn?.userId === record.userId && pathOf(record) !== undefined;
  }

  async function startNext(): Promise<void> {
    const now = Date.now();
    let nextRetryAt = Number.POSITIVE_INFINITY;
    for (const entry of entries.values()) {
      if (isEnded || running.size) break;
      if (entry.status !== 'waiting' || entry.run || !mayRun(entry)) continue;
      if (entry.retryAt > now) {
        nextRetryAt = Math.min(nextRetryAt, entry.retryAt);
        continue;
      }
      start(entry);
    }
    clearTimeout(retryTimer);
    if (!isEnded && nextRetryAt < Number.POSITIVE_INFINITY) retryTimer = setTimeout(startNext, nextRetryAt - now);
  }

  function start(entry: Entry): void {
    const stop = new AbortController();
    running.add(entry);
    entry.run = { stop, end: run(entry, stop.signal) };
  }

  async function run(entry: Entry, signal: AbortSignal): Promise<void> {
    const { record, paths } = entry;
    const [startedBy, startedWith] = [signIn!, entry.receivedBytes];
    const isAway = entry.trouble === 'unreachable'; // until something comes
    change(entry, { status: 'running', trouble: isAway ? entry.trouble : undefined });
    try {
      await makeFolder(paths.folder);
      await fetchFile({
        url: startedBy.address.replace(/\/$/, '') + pathOf(record),
        headers: startedBy.headers,
        path: paths.unfinishedFile,
        begun: record,
        ask,
        signal,
        onFound(file) {
          if (entry.receivedBytes > 0 && file.version !== entry.record.version) change(entry, { trouble: 'changed' });
          keep(entry, file);
        },
        onReceived(receivedBytes) {
          if (receivedBytes > startedWith && entry.receivedBytes <= startedWith) noteAnswer();
          change(entry, { receivedBytes });
        },
        checkRoom: () => checkRoom(entry),
      });
      keep(entry, { isComplete: true });
      await rename(paths.unfinishedFile, paths.file);
      change(entry, { status: 'complete', trouble: undefined });
    } catch (error) {
      const failure = explainFailure(error);
      if (failure.trouble === 'full') entry.lackingBytes = await readLack(entry).catch(() => undefined);
      if (failure.trouble === 'signedOut' && signIn === startedBy) signIn = undefined; // it would be refused again
      if (!signal.aborted) noteFailure(entry, failure, startedWith);
    }
    entry.run?.stop.abort(); // an answer that was not read to its end would keep its connection
    running.delete(entry);
    Object.assign(entry, { run: undefined, measured: undefined, bytesPerSecond: undefined });
    void startNext();
  }

  /** The server is there for those that wait, too. */
  function noteAnswer(): void {
    for (const entry of entries.values()) if (entry.trouble === 'unreachable') change(entry, { trouble: undefined });
  }

  function noteFailure(entry: Entry, { trouble }: DownloadFailure, startedWith: number): void {
    const isPassing = trouble === 'unreachable' || trouble === 'signedOut';
    const failures = entry.receivedBytes > startedWith ? 0 : entry.failures + 1;
    const retryAt = Date.now() + Math.min(FIRST_RETRY_AFTER_MS * 2 ** failures, LAST_RETRY_AFTER_MS);
    change(entry, { status: isPassing ? 'waiting' : 'failed', trouble, failures, retryAt });
  }

  /** Ends the run, if there is one. */
  async function leave(entry: Entry, changes: Partial<Entry>): Promise<void> {
    entry.run?.stop.abort();
    await entry.run?.end;
    if (entry.status !== 'complete') change(entry, changes); // it may just have come to its end
  }

  async function checkRoom(entry: Entry): Promise<void> {
    if ((await readLack(entry)) > 0) throw new DownloadFailure('full');
  }

  async function readLack({ record, records, receivedBytes }: Entry): Promise<number> {
    return (record.sizeBytes ?? receivedBytes) - receivedBytes - (await readRoom(records.folder));
  }

  function keep(entry: Entry, changes: Partial<DownloadRecord>): void {
    entry.record = { ...entry.record, ...changes };
    entry.records.write(entry.record);
  }

  function change(entry: Entry, changes: Partial<Entry>): void {
    Object.assign(entry, changes);
    changed.add(entry);
    void tellChanges();
  }

  /** One message for all, and none before the page has heard the last: while there is no page, nothing piles up. */
  async function tellChanges(): Promise<void> {
    if (isTelling) return;
    isTelling = true;
    while (changed.size + deletedIds.size > 0) {
      for (const entry of running) measureSpeed(entry);
      const news = [[...changed].map(describe), [...deletedIds]] satisfies Parameters<typeof tell>;
      changed.clear();
      deletedIds.clear();
      await tell(...news).catch(() => {}); // a page that can't show it still hears the next
      await wait(NEWS_EVERY_MS);
    }
    isTelling = false;
  }

  function measureSpeed(entry: Entry): void {
    const { measured, receivedBytes } = entry;
    const nowMs = performance.now();
    if (measured) entry.bytesPerSecond = (1000 * (receivedBytes - measured.receivedBytes)) / (nowMs - measured.atMs);
    entry.measured = { receivedBytes, atMs: nowMs };
  }

  function describe(entry: Entry): Download {
    const { record, paths, status, receivedBytes, bytesPerSecond } = entry;
    const trouble = entry.trouble ?? (status === 'waiting' && !mayRun(entry) ? 'signedOut' : undefined);
    const progress = status === 'complete' ? 1 : record.sizeBytes ? receivedBytes / record.sizeBytes : 0;
    const { itemId, sizeBytes, filmId, versionOf, places } = record;
    return {
      itemId,
      status,
      progress,
      sizeBytes,
      bytesPerSecond,
      url: paths.url,
      trouble,
      lackingBytes: trouble === 'full' ? entry.lackingBytes : undefined,
      filmId,
      versionOf,
      isUnknown: !record.details,
      isHidden: isHidden(entry),
      places,
    };
  }
}

const startersOf = ({ record }: Entry) => record.userIds ?? [record.userId];

/**
 * Where the file lies on its server, which may have another address by now, at home or away. Others may write to the
 * folder: a record must not lead the sign-in elsewhere.
 */
const pathOf = ({ url }: DownloadRecord) => /\/Items\/[^/?#]+\/Download$/.exec(url)?.[0];

function sizeOf(file: string): number | undefined {
  try {
    return statSync(file).size;
  } catch {
    return undefined;
  }
}
