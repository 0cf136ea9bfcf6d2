import { type FileHandle, open } from 'node:fs/promises';
import { uptime } from 'node:os';
import { leaveAnswer } from '../http/leaveAnswer';
import type { AskServer, ServerAnswer } from '../http/ServerAnswer';
import { DownloadFailure } from './DownloadFailure';
import { type Delivery, readAnswer, type ServerFile } from './readAnswer';

const TIMEOUTS = { connectTimeoutMs: 30_000, readTimeoutMs: 30_000 };
/** So much at most is fetched twice after a power cut, and comes from one look at the disk's room to the next. */
export const SAVED_EVERY_BYTES = 64 * 1024 ** 2;

export interface FileRequest {
  url: string;
  headers: Record<string, string>;
  /** Where the file grows. Its length is all that has to be known to go on. */
  path: string;
  /** What it was begun as. */
  begun: ServerFile;
  ask: AskServer;
  signal: AbortSignal;
  /** The server has this file. Whoever goes on later must know it. */
  onFound(file: ServerFile): void;
  onReceived(bytes: number): void;
  /** Fails where the disk can't take the rest. */
  checkRoom(): Promise<void>;
}

/** Fetches what is missing of a file. After a failure it goes on from there, if the server still has the same. */
export async function fetchFile(request: FileRequest): Promise<void> {
  const file = await open(request.path, 'a', 0o600);
  try {
    const size = await dropUnsaved(file);
    request.onReceived(size);
    if (size !== request.begun.sizeBytes) await fetchRest(request, file, size);
    await file.datasync();
  } finally {
    await file.close();
  }
}

/** What was written last before the machine went down may be there by its length only. */
async function dropUnsaved(file: FileHandle): Promise<number> {
  const { size, mtimeMs } = await file.stat();
  if (mtimeMs >= Date.now() - uptime() * 1000) return size;
  const saved = size - (size % SAVED_EVERY_BYTES);
  await file.truncate(saved);
  return saved;
}

async function fetchRest(request: FileRequest, file: FileHandle, begunBytes: number): Promise<void> {
  const { answer, delivery } = await askForRest(request, begunBytes);
  const { sizeBytes } = delivery.file;
  let size = delivery.startsAt;
  if (size === 0) {
    await file.truncate(0);
    request.onFound(delivery.file);
  }
  await request.checkRoom();

  for await (const bytes of answer.body) {
    await file.appendFile(bytes);
    const isSaveDue = Math.trunc(size / SAVED_EVERY_BYTES) < Math.trunc((size + bytes.length) / SAVED_EVERY_BYTES);
    size += bytes.length;
    request.onReceived(size);
    if (isSaveDue) {
      await file.datasync();
      await request.checkRoom();
    }
  }
  if (size !== (sizeBytes ?? size)) throw new DownloadFailure('unreachable');
  if (sizeBytes === undefined) request.onFound({ ...delivery.file, sizeBytes: size });
}

async function askForRest(
  request: FileRequest,
  begunBytes: number,
): Promise<{ answer: ServerAnswer; delivery: Delivery }> {
  const { url, headers, begun, ask, signal } = request;
  const from = begun.sizeBytes && begun.version ? begunBytes : 0;
  const part = from > 0 && { range: `bytes=${from}-`, 'if-range': begun.version! };
  const question = { ...headers, ...part, 'accept-encoding': 'identity' };
  const answer = await ask({ method: 'GET', url, headers: question, ...TIMEOUTS }, signal);
  try {
    const delivery = readAnswer(answer, begun, from);
    if (delivery) return { answer, delivery };
  } catch (error) {
    await leaveAnswer(answer);
    throw error;
  }
  await leaveAnswer(answer);
  return askForRest(request, 0);
}
