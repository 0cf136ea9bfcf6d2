import type { AnswerStore } from './openAnswerStore';
import type { AskServer, ServerAnswer } from './ServerAnswer';

/** With these a server refuses the user, who then shall not see what was there before. */
const REFUSALS = [401, 403];

/** Puts stored answers before or behind those of servers, as each request wants it. */
export function askWithStore(ask: AskServer, store: AnswerStore): AskServer {
  return async (request, signal) => {
    const { cache, method, url } = request;
    if (!cache || method !== 'GET') return ask(request, signal);
    const findStored = () => store.find(cache.owner, url);
    const stored = cache.policy === 'force' && findStored();
    if (stored) return stored;

    try {
      const answer = await ask(request, signal);
      const body = await readWhole(answer.body); // whole, as a stored answer is better than half of a new one
      const isGood = answer.status >= 200 && answer.status < 300;
      if (isGood) store.keep(cache.owner, { ...answer, url }, body);
      const isReplaceable = !isGood && !REFUSALS.includes(answer.status);
      return (isReplaceable && findStored()) || { ...answer, body: [body] };
    } catch (error) {
      const instead = !signal.aborted && findStored();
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
