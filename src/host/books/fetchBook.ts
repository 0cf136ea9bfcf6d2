import { mkdir, rename, rm, stat } from 'node:fs/promises';
import { dirname } from 'node:path';
import { DownloadFailure, explainFailure } from '../downloads/DownloadFailure';
import { fetchFile, SAVED_EVERY_BYTES } from '../downloads/fetchFile';
import { readRoom } from '../downloads/readRoom';
import { leaveAnswer } from '../http/leaveAnswer';
import type { AskServer } from '../http/ServerAnswer';

/** A book is small, and somebody waits for it. */
const LEFT_FREE_BYTES = 20 * 1024 ** 2;
const TIMEOUTS = { connectTimeoutMs: 30_000, readTimeoutMs: 30_000 };

interface Request {
  url: string;
  headers: Record<string, string>;
  ask: AskServer;
  signal: AbortSignal;
  /** From 0 to 1. */
  tellProgress(progress: number): void;
}

/** Nothing lies at the path before the book is whole. */
export async function fetchBook(path: string, key: string, { tellProgress, ...request }: Request): Promise<void> {
  const unfinished = `${path}.${key}.part`;
  let sizeBytes: number | undefined;
  let receivedBytes = 0;
  try {
    await mkdir(dirname(path), { recursive: true });
    await fetchFile({
      ...request,
      path: unfinished,
      begun: {},
      onFound: file => {
        sizeBytes = file.sizeBytes;
      },
      onReceived(bytes) {
        receivedBytes = bytes;
        if (sizeBytes) tellProgress(bytes / sizeBytes);
      },
      async checkRoom() {
        const nextBytes = sizeBytes === undefined ? SAVED_EVERY_BYTES : sizeBytes - receivedBytes;
        if ((await readRoom(dirname(path), LEFT_FREE_BYTES)) < nextBytes) throw new DownloadFailure('full');
      },
    });
    await rename(unfinished, path);
  } catch (error) {
    await rm(unfinished, { force: true });
    throw explainFailure(error);
  }
}

/** Removes a book of which the server has another edition by now. */
export async function forgetOutdated(path: string, request: Omit<Request, 'tellProgress'>): Promise<void> {
  const { url, headers, ask, signal } = request;
  const question = { ...headers, 'accept-encoding': 'identity' };
  const answer = await ask({ method: 'GET', url, headers: question, ...TIMEOUTS }, signal);
  const found = Object.fromEntries(answer.headers);
  await leaveAnswer(answer);
  if (answer.status !== 200) return;
  const { size, mtimeMs } = await stat(path);
  const isOtherSize = found['content-length'] !== undefined && Number(found['content-length']) !== size;
  if (isOtherSize || Date.parse(found['last-modified'] ?? '') > mtimeMs) await rm(path);
}
