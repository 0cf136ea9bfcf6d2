import { createFailure } from '../../common/createFailure';
import type { SendRequest } from '../../platform/Requests';
import { nameTrouble } from './nameTrouble';
import type { AskServer } from './ServerAnswer';
import { showCookies } from './serveRequests';

/** For tests only: what becomes of the page's requests, without a page. */
export function sendThrough(ask: AskServer): SendRequest {
  return async (request, signal = new AbortController().signal) => {
    try {
      const { body, url, headers, ...status } = await ask(request, signal);
      const head = { ...status, headers: showCookies(headers) };
      const parts: Uint8Array[] = [];
      for await (const part of body) parts.push(part);
      const response = new Response(head.status === 204 ? null : Buffer.concat(parts), head);
      return Object.defineProperty(response, 'url', { value: url });
    } catch (error) {
      throw createFailure((error as Error).message, signal.aborted ? 'cancelled' : nameTrouble(error));
    }
  };
}
