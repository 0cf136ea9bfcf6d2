import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';

const KEPT_HEADERS = ['content-type', 'content-length', 'content-range', 'accept-ranges'];

/**
 * libmpv sends the headers of a file also to wherever a redirect, a playlist or a subtitle leads, so it never gets a
 * token: it opens an address of this relay, which adds the headers for one origin only.
 */
export function createRelay(ownAddress: string) {
  const origins = new Map<string, { origin: string; headers: Record<string, string> }>();
  return {
    /** The path stays as it is, so that relative addresses inside a playlist come back here too. */
    open(url: string, headers: Record<string, string>): string {
      const { origin, pathname, search } = new URL(withoutToken(url));
      const key = randomUUID();
      origins.set(key, { origin, headers });
      return `${ownAddress}relay/${key}${pathname}${search}`;
    },

    close(address: string): void {
      const [, key = ''] = /\/relay\/([^/]+)/.exec(address) ?? [];
      origins.delete(key);
    },

    async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
      const [, key = '', path] = /^\/([^/]+)(\/.*)$/.exec(request.url ?? '') ?? [];
      const target = origins.get(key);
      if (!target) return void response.writeHead(404).end();

      const gone = new AbortController();
      response.on('close', () => gone.abort());
      const range: Record<string, string> = request.headers.range ? { range: request.headers.range } : {};
      try {
        // Certificates are checked, and "Authorization" is dropped when a redirect leaves the origin.
        const answer = await fetch(target.origin + path, {
          headers: { ...target.headers, ...range, 'accept-encoding': 'identity' },
          signal: gone.signal,
        });
        const kept = KEPT_HEADERS.flatMap(name =>
          answer.headers.has(name) ? [[name, answer.headers.get(name)!]] : [],
        );
        if (answer.headers.get('content-type')?.includes('mpegurl')) {
          return void response
            .writeHead(answer.status, { 'content-type': 'application/x-mpegURL' })
            .end(withoutToken(await answer.text()));
        }
        response.writeHead(answer.status, Object.fromEntries(kept));
        if (answer.body) await pipeline(Readable.fromWeb(answer.body as ReadableStream), response);
        else response.end();
      } catch {
        // Ending it half-way is the only way left to tell the player that the server has gone.
        if (response.headersSent) response.destroy();
        else response.writeHead(502).end();
      }
    },
  };
}

/** Servers write the user's token into the addresses of a playlist. The relay signs in by itself. */
const withoutToken = (text: string) => text.replace(/([?&])ApiKey=[^&\s"]*&?/gi, '$1');
