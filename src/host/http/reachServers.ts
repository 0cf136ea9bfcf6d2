import { askServer } from './askServer';
import { type AnswerStore, openAnswerStore } from './openAnswerStore';
import type { AskServer, ServerAnswer } from './ServerAnswer';

/** With these a server refuses the user, who then shall not see what was there before. */
const REFUSALS = [401, 403];

/** The way to all servers. Stored answers stand before or behind theirs, as each request wants it. */
export function reachServers(cacheFolder: string): AskServer {
  let opening: Promise<AnswerStore> | undefined;

  return async (request, signal) => {
    const { cache, method, url } = request;
    if (!cache || method !== 'GET') return askServer(request, signal);
    opening ??= openAnswerStore(cacheFolder);
    const findStored = async () => (await opening)!.find(cache.owner, url);
    const stored = cache.policy === 'force' && (await findStored());
    if (stored) return stored;

    try {
      const answer = await askServer(request, signal);
      const body = await readWhole(answer.body); // a stored answer is better than half of a new one
      const isGood = answer.status >= 200 && answer.status < 300;
      if (isGood) (await opening).keep(cache.owner, { ...answer, url }, body);
      const isReplaceable = !isGood && !REFUSALS.includes(answer.status);
      return (isReplaceable && (await findStored())) || { ...answer, body: [body] };
    } catch (error) {
      const instead = !signal.aborted && (await findStored());
      if (!instead) throw error;
      return instead;
    }
  };
}

async function readWhole(body: ServerAnswer['body']): Promise<Uint8Array> {
  const parts: Uint8Array[] = [];
  for await (const part of body) parts.push(part);
  return Buffer.concat(parts);
}
