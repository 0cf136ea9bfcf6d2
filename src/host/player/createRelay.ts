import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { setTimeout } from 'node:timers/promises';
import { isStatusOfAbsence } from '../../common/isStatusOfAbsence';
import { takePlace } from '../../common/placeInStream';
import type { ServerRequest } from '../../platform/Requests';
import { foreignHeaders } from '../http/foreignHeaders';
import { leaveAnswer } from '../http/leaveAnswer';
import { limitBody } from '../http/limitBody';
import type { AskServer, ServerAnswer } from '../http/ServerAnswer';
import { createOpening } from './createOpening';
import { moveTimes } from './moveTimes';

const KEPT_HEADERS = ['content-type', 'content-length', 'content-range', 'accept-ranges'];
const TIMEOUTS = { connectTimeoutMs: 30_000, readTimeoutMs: 30_000 };
const ASKS_AGAIN_AFTER_MS = 1000;

interface Target {
  origin: string;
  headers: Record<string, string>;
  /** The server has sent something of it. */
  hasWorked: boolean;
  /** Of a converted film that begins in the middle. */
  opening?: ReturnType<typeof createOpening>;
}

/**
 * libmpv sends the headers of a file also to wherever a redirect, a playlist or a subtitle leads, so it never gets a
 * token: it opens an address of this relay, which adds the headers for one origin only.
 */
export function createRelay(ownAddress: string, ask: AskServer) {
  const origins = new Map<string, Target>();
  return {
    /** The path stays as it is, so that relative addresses inside a playlist come back here too. */
    open(url: string, headers: Record<string, string>): string {
      const { origin, pathname, search } = new URL(withoutToken(url));
      const key = randomUUID();
      origins.set(key, { origin, headers, hasWorked: false });
      return `${ownAddress}relay/${key}${pathname}${search}`;
    },

    close(address: string): void {
      const [, key = ''] = /\/relay\/([^/]+)/.exec(address) ?? [];
      origins.delete(key);
    },

    async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
      const [, key = '', asked = ''] = /^\/([^/]+)(\/.*)$/.exec(request.url ?? '') ?? [];
      const target = origins.get(key);
      if (!target) return void response.writeHead(404).end();

      const { path, seconds } = takePlace(asked);
      if (seconds) target.opening ??= createOpening(seconds);
      const standIn = target.opening?.findStandIn(path);

      const gone = new AbortController();
      response.on('close', () => gone.abort());
      const range: Record<string, string> = request.headers.range ? { range: request.headers.range } : {};
      try {
        // Certificates are checked, and a redirect that leaves the origin takes no sign-in along.
        const headers = { ...target.headers, ...range, 'accept-encoding': 'identity' };
        const question = { method: 'GET', url: target.origin + (standIn?.path ?? path), headers, ...TIMEOUTS };
        const answer = await askPatiently(ask, question, target, gone.signal);
        if (answer.status >= 400) console.error(`The player gets no stream: the server has answered ${answer.status}`);
        const kept = Object.fromEntries(answer.headers.filter(([name]) => KEPT_HEADERS.includes(name)));
        if (/mpegurl/i.test(kept['content-type'] ?? '')) {
          response.writeHead(answer.status, { ...foreignHeaders, 'content-type': 'application/x-mpegURL' });
          const playlist = withoutToken(await text(limitBody(answer.body)));
          target.opening?.learn(playlist, path);
          return void response.end(playlist);
        }
        response.writeHead(answer.status, { ...foreignHeaders, ...kept });
        await pipeline(standIn ? moveTimes(answer.body, -standIn.earlierSeconds) : answer.body, response);
      } catch (error) {
        if (!gone.signal.aborted) console.error(`The player gets no stream: ${(error as Error).message}`);
        // Ending it half-way is the only way left to tell the player that the server has gone.
        if (response.headersSent) response.destroy();
        else response.writeHead(502).end();
      }
    },
  };
}

/**
 * A server that goes while something plays comes back, mostly. Until then the player waits: if it heard of a failure, a
 * jump would land anywhere in the film, and the film would end where its data does.
 */
async function askPatiently(
  ask: AskServer,
  question: ServerRequest,
  target: Target,
  signal: AbortSignal,
): Promise<ServerAnswer> {
  for (;;) {
    try {
      const answer = await ask(question, signal);
      const isAway = isStatusOfAbsence(answer.status);
      if (!isAway) target.hasWorked ||= answer.status < 400;
      if (!isAway || !target.hasWorked) return answer;
      await leaveAnswer(answer);
    } catch (error) {
      if (!target.hasWorked) throw error;
    }
    await setTimeout(ASKS_AGAIN_AFTER_MS, undefined, { signal });
  }
}

/** Servers write the user's token into the addresses of a playlist. The relay signs in by itself. */
const withoutToken = (text: string) => text.replace(/([?&])ApiKey=[^&\s"]*&?/gi, '$1');
