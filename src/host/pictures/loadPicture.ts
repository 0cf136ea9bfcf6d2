import { noteHeard } from '../http/heardAt';
import { leaveAnswer } from '../http/leaveAnswer';
import { limitBody } from '../http/limitBody';
import type { AskServer } from '../http/ServerAnswer';
import type { Picture } from './Picture';

/** An original in 8K. Several are on their way at once. */
const MOST_BYTES = 32 * 1024 ** 2;
const DAY_MS = 24 * 60 * 60 * 1000;
const TIMEOUTS = { connectTimeoutMs: 15_000, readTimeoutMs: 30_000 };

/**
 * None that ends in "+xml": a drawing of a few lines can hold up the window for ever and fill the memory. Media servers
 * make points of them.
 */
const PICTURE_TYPE = /^image\/[\w.-]+(?=\s*(;|$))/i;

/** The server has no such picture. */
export class MissingPicture extends Error {}

/** Asks a server for a picture. An answer of any other kind is a failure. */
export async function loadPicture(url: string, ask: AskServer, signal: AbortSignal): Promise<Picture> {
  const headers = { accept: 'image/webp,image/*' };
  const answer = await ask({ method: 'GET', url, headers, ...TIMEOUTS }, signal);
  const fields = new Map(answer.headers);
  const type = fields.get('content-type') ?? '';
  const [pictureType] = PICTURE_TYPE.exec(type) ?? [];
  if (answer.status !== 200 || !pictureType) {
    await leaveAnswer(answer);
    // Some proxies answer 404 while the server behind them is away, but as no media server does.
    if (answer.status === 404 && type.includes('json')) throw new MissingPicture();
    throw new Error(`No picture, but ${answer.status} ${type}`);
  }
  const parts: Uint8Array[] = [];
  for await (const part of limitBody(answer.body, MOST_BYTES)) {
    parts.push(part);
    noteHeard(url); // it may take long over a slow line
  }
  return {
    type: pictureType,
    bytes: Buffer.concat(parts),
    freshUntil: Date.now() + lifeOf(url, fields.get('cache-control')),
  };
}

function lifeOf(url: string, cacheControl = ''): number {
  if (new URL(url).searchParams.has('tag')) return 365 * DAY_MS; // a changed picture has another tag
  const maxAgeSeconds = Number(/max-age=(\d+)/.exec(cacheControl)?.[1] ?? 0);
  return Math.max(DAY_MS, maxAgeSeconds * 1000);
}
