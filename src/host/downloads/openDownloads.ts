import { statSync } from 'node:fs';
import { mkdir, rename, statfs } from 'node:fs/promises';
import { setTimeout as wait } from 'node:timers/promises';
import type { Download, DownloadCalls, DownloadSignIn, DownloadTrouble } from '../../platform/Downloads';
import type { AskServer } from '../http/ServerAnswer';
import { DownloadFailure, explainFailure } from './DownloadFailure';
import { fetchFile } from './fetchFile';
import { type DownloadRecord, openRecords } from './openRecords';

const NEWS_EVERY_MS = 500;
const FIRST_RETRY_AFTER_MS = 2000;
const LAST_RETRY_AFTER_MS = 300_000;
/** For all else that writes to the disk. */
const LEFT_FREE_BYTES = 200 * 1024 ** 2;

interface Surroundings {
  /** It must exist: else files meant for a disk that isn't connected would fill another one. */
  folder: string;
  ask: AskServer;
  /** Resolves once the page has heard it. */
  tell(changes: Download[], deletedIds: string[]): Promise<void>;
}

type Places = ReturnType<ReturnType<typeof openRecords>['placesOf']>;

interface Entry {
  record: DownloadRecord;
  readonly places: Places;
  status: Download['status'];
  trouble?: DownloadTrouble;
  receivedBytes: number;
  bytesPerSecond?: number;
  /** When the speed was last worked out. */
  measured?: { atMs: number; receivedBytes: number };
  run?: { stop: AbortController; end: Promise<void> };
  failures: number;
  retryAt: number;
}

/** Fetches files one after the other, and keeps them in the folder. */
export function openDownloads({ folder, ask, tell }: Surroundings) {
  const records = openRecords(folder);
  let opening: Promise<Map<string, Entry>> | undefined;
  let signIn: DownloadSignIn | undefined;
  const running = new Set<Entry>();
  const changed = new Set<Entry>();
  const deletedIds = new Set<string>();
  let isTelling = false;
  let isEnded = false;
  let retryTimer: NodeJS.Timeout | undefined;

  const calls: DownloadCalls = {
    async signInDownloads(newSignIn) {
      signIn = newSignIn;
      const left = [...running].filter(entry => !mayRun(entry));
      await Promise.all(left.map(entry => leave(entry, { status: 'waiting', trouble: 'signedOut' })));
      for (const entry of (await open()).values()) entry.retryAt = 0;
      await startNext();
    },
    async startDownload(file) {
      const entries = await open();
      if (entries.has(file.itemId)) return calls.resumeDownload(file.itemId);
      const entry = describeStored({ ...file, startedAt: Date.now() });
      records.write(entry.record);
      entries.set(file.itemId, entry);
      change(entry, {});
      await startNext();
    },
    async resumeDownload(itemId) {
      const entry = (await open()).get(itemId);
      if (entry?.run?.stop.signal.aborted) await entry.run.end;
      if (!entry || entry.run || entry.status === 'complete') return;
      keep(entry, { isPaused: false, isComplete: false });
      change(entry, { status: 'waiting', trouble: undefined, failures: 0, retryAt: 0 });
      await startNext();
    },
    async pauseDownload(itemId) {
      const entry = (await open()).get(itemId);
      if (!entry || entry.status === 'complete') return;
      await leave(entry, { status: 'paused', trouble: undefined });
      keep(entry, { isPaused: true });
      await startNext();
    },
    async deleteDownload(itemId) {
      const entries = await open();
      const entry = entries.get(itemId);
      if (!entry) return;
      await leave(entry, { status: 'paused' });
      records.delete(itemId);
      entries.delete(itemId);
      changed.delete(entry);
      deletedIds.add(itemId);
      void tellChanges();
      await startNext();
    },
    async keepDownloadPlace(itemId, place) {
      const entry = (await open()).get(itemId);
      if (!entry) return;
      keep(entry, { place });
      change(entry, {});
    },
    listDownloads: async () => [...(await open()).values()].map(describe),
    async readDownloadDetails(itemIds) {
      const entries = await open();
      return itemIds.flatMap(itemId => {
        const details = entries.get(itemId)?.record.details;
        return details ? { itemId, details } : [];
      });
    },
    async readDownloadSpace() {
      const received = [...(await open()).values()].map(({ receivedBytes }) => receivedBytes);
      const free = (await readFreeBytes()) - LEFT_FREE_BYTES;
      return { usedBytes: received.reduce((sum, bytes) => sum + bytes, 0), freeBytes: Math.max(0, free) };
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

  function open(): Promise<Map<string, Entry>> {
    opening ??= records.readAll().then(
      found => new Map(found.map(record => [record.itemId, describeStored(record)])),
      error => {
        opening = undefined; // the disk may be connected later
        throw error;
      },
    );
    return opening;
  }

  function describeStored(record: DownloadRecord): Entry {
    const places = records.placesOf(record);
    const whole = sizeOf(places.file);
    const begun = whole === undefined ? sizeOf(places.unfinishedFile) : undefined;
    const isComplete = whole !== undefined && whole === record.sizeBytes;
    const isLost = record.isComplete && !isComplete && begun === undefined;
    return {
      record,
      places,
      status: isComplete ? 'complete' : isLost ? 'failed' : record.isPaused ? 'paused' : 'waiting',
      trouble: isLost ? 'noFolder' : undefined,
      receivedBytes: isComplete ? whole : (begun ?? 0),
      failures: 0,
      retryAt: 0,
    };
  }

  function mayRun({ record }: Entry): boolean {
    // Others may write to the folder: a record must not lead the sign-in to another server.
    return signIn?.userId === record.userId && originOf(signIn.address) === originOf(record.url);
  }

  async function startNext(): Promise<void> {
    const now = Date.now();
    let nextRetryAt = Number.POSITIVE_INFINITY;
    for (const entry of (await open()).values()) {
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
    const { record, places } = entry;
    const [startedBy, startedWith] = [signIn!, entry.receivedBytes];
    change(entry, { status: 'running', trouble: undefined });
    try {
      await makeFolder(places.folder);
      await fetchFile({
        url: record.url,
        headers: startedBy.headers,
        path: places.unfinishedFile,
        begun: record,
        ask,
        signal,
        onFound(file) {
          if (entry.receivedBytes > 0 && file.version !== entry.record.version) change(entry, { trouble: 'changed' });
          keep(entry, file);
        },
        onReceived: receivedBytes => change(entry, { receivedBytes }),
        checkRoom,
      });
      keep(entry, { isComplete: true });
      await rename(places.unfinishedFile, places.file);
      change(entry, { status: 'complete', trouble: undefined });
    } catch (error) {
      const failure = explainFailure(error);
      if (failure.trouble === 'signedOut' && signIn === startedBy) signIn = undefined; // it would be refused again
      if (!signal.aborted) noteFailure(entry, failure, startedWith);
    }
    entry.run?.stop.abort(); // an answer that was not read to its end would keep its connection
    running.delete(entry);
    Object.assign(entry, { run: undefined, measured: undefined, bytesPerSecond: undefined });
    void startNext();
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

  /** With what the others that run still need. */
  async function checkRoom(): Promise<void> {
    const missing = [...running].map(({ record, receivedBytes }) => (record.sizeBytes ?? 0) - receivedBytes);
    const needed = missing.reduce((sum, bytes) => sum + Math.max(0, bytes), LEFT_FREE_BYTES);
    if ((await readFreeBytes()) < needed) throw new DownloadFailure('full');
  }

  async function readFreeBytes(): Promise<number> {
    const { bavail, bsize } = await statfs(folder);
    return bavail * bsize;
  }

  function keep(entry: Entry, changes: Partial<DownloadRecord>): void {
    entry.record = { ...entry.record, ...changes };
    records.write(entry.record);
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

  function describe({ record, places, status, trouble, receivedBytes, bytesPerSecond }: Entry): Download {
    const progress = status === 'complete' ? 1 : record.sizeBytes ? receivedBytes / record.sizeBytes : 0;
    const { itemId, sizeBytes, place } = record;
    return { itemId, status, progress, sizeBytes, bytesPerSecond, url: places.url, trouble, place };
  }
}

const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : undefined);

function sizeOf(file: string): number | undefined {
  try {
    return statSync(file).size;
  } catch {
    return undefined;
  }
}

/** Only the last folder of the path: those before it must be there. */
async function makeFolder(path: string): Promise<void> {
  await mkdir(path).catch(error => {
    if (error.code !== 'EEXIST') throw error;
  });
}
