import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { setTimeout } from 'node:timers/promises';
import { Refusal } from '../server/Refusal';
import { nameMime } from './containers';

interface Exchange {
  request: IncomingMessage;
  response: ServerResponse;
}

/** The file, or the part of it that the player asks for. */
export async function sendFile(
  { request, response }: Exchange,
  path: string,
  headers: Record<string, string> = {},
  bytesPerSecond = Number.POSITIVE_INFINITY,
) {
  const file = await stat(path).catch(() => {
    throw Refusal.problem(404);
  });
  const { start, end, isPart } = readRange(request.headers.range, file.size);
  response.writeHead(isPart ? 206 : 200, {
    'content-type': nameMime(extname(path).slice(1)),
    'content-length': end - start + 1,
    'accept-ranges': 'bytes',
    'last-modified': file.mtime.toUTCString(),
    ...(isPart && { 'content-range': `bytes ${start}-${end}/${file.size}` }),
    ...headers,
  });
  if (file.size === 0) return void response.end();
  const bytes = createReadStream(path, { start, end });
  const isSlow = bytesPerSecond < Number.POSITIVE_INFINITY;
  await pipeline(isSlow ? slowDown(bytes, bytesPerSecond) : bytes, response).catch(ignoreLeaving);
}

async function* slowDown(pieces: AsyncIterable<Buffer>, bytesPerSecond: number) {
  for await (const piece of pieces) {
    yield piece;
    await setTimeout((1000 * piece.length) / bytesPerSecond);
  }
}

/** Players break off whenever they have enough. */
export function ignoreLeaving(error: NodeJS.ErrnoException): void {
  if (error.code !== 'ERR_STREAM_PREMATURE_CLOSE' && error.code !== 'ECONNRESET') throw error;
}

function readRange(header: string | undefined, size: number) {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!from && !to) return { start: 0, end: size - 1, isPart: false };
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) throw Refusal.empty(416);
  return { start, end, isPart: true };
}
