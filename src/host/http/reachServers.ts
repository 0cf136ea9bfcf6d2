import type { ServerRequest } from '../../platform/Requests';
import { limitBody } from './limitBody';
import { nameTrouble } from './nameTrouble';
import { type AnswerStore, openAnswerStore } from './openAnswerStore';
import type { AskServer, ServerAnswer } from './ServerAnswer';

/** With these a server refuses the user, who then shall not see what was there before. */
const REFUSALS = [401, 403];

/**
 * Away from home a server's address often swallows every question. So long a connection may take before a stored answer
 * comes in place of the server's, and so long everything may take once the server was silent.
 */
const PATIENCE_MS = 3000;
const SHORT_PATIENCE_MS = 1500;
const SILENCES = ['connectTimeout', 'readTimeout'];

/** The way to all servers. Stored answers stand before or behind theirs, as each request wants it. */
export function reachServers(cacheFolder: string, ask: AskServer): AskServer {
  let opening: Promise<AnswerStore> | undefined;
  /** The origins of servers that took no connection the last time, or gave no answer. */
  const silent = new Set<string>();

  return async (request, signal) => {
    if (!request.cache || request.method !== 'GET') return reach(request, signal);
    const wasSilent = silent.has(new URL(request.url).origin);
    const connectTimeoutMs = Math.min(request.connectTimeoutMs, wasSilent ? SHORT_PATIENCE_MS : PATIENCE_MS);
    const readTimeoutMs = Math.min(request.readTimeoutMs, wasSilent ? SHORT_PATIENCE_MS : Infinity);
    try {
      return await askOrRemember({ ...request, connectTimeoutMs, readTimeoutMs }, signal);
    } catch (error) {
      const trouble = nameTrouble(error);
      const hadTime = trouble === 'readTimeout' ? !wasSilent : trouble !== 'connectTimeout';
      if (signal.aborted || hadTime) throw error;
      return askOrRemember(request, signal); // with nothing stored there is time
    }
  };

  async function askOrRemember(request: ServerRequest, signal: AbortSignal): Promise<ServerAnswer> {
    const { url } = request;
    const { owner, policy } = request.cache!;
    opening ??= openAnswerStore(cacheFolder);
    const findStored = async () => (await opening)!.find(owner, url);
    const stored = policy !== 'refresh' && (await findStored());
    if (stored) return stored;
    if (policy === 'only') return { url, status: 204, statusText: 'No Content', headers: [], body: [] };

    try {
      const answer = await reach(request, signal);
      const body = await readWhole(answer.body); // a stored answer is better than half of a new one
      const isGood = answer.status >= 200 && answer.status < 300 && !isPage(answer);
      if (isGood) (await opening).keep(owner, { ...answer, url }, body);
      const isServersWord = isGood || REFUSALS.includes(answer.status) || isMissing(answer);
      const isReplaceable = !isServersWord || isPage(answer);
      return (isReplaceable && (await findStored())) || { ...answer, body: [body] };
    } catch (error) {
      const instead = !signal.aborted && (await findStored());
      if (!instead) throw error;
      return instead;
    }
  }

  async function reach(request: ServerRequest, signal: AbortSignal): Promise<ServerAnswer> {
    const { origin } = new URL(request.url);
    try {
      const answer = await ask(request, signal);
      silent.delete(origin);
      return { ...answer, body: limitBody(answer.body) };
    } catch (error) {
      if (SILENCES.includes(nameTrouble(error) ?? '')) silent.add(origin);
      throw error;
    }
  }
}

/** Servers answer with data. A page comes from a network or a proxy that wants its guests to sign in first. */
const isPage = ({ headers }: ServerAnswer) =>
  headers.some(([name, value]) => name === 'content-type' && value.startsWith('text/html'));

/** What the server itself says of something that is gone. A proxy before a server that is away answers otherwise. */
const isMissing = ({ status, headers }: ServerAnswer) =>
  status === 404 && headers.some(([name, value]) => name === 'content-type' && value.includes('json'));

async function readWhole(body: ServerAnswer['body']): Promise<Uint8Array> {
  const parts: Uint8Array[] = [];
  for await (const part of body) parts.push(part);
  return Buffer.concat(parts);
}
