import { createFailure } from '../../common/createFailure';
import type { SendRequest } from '../../platform/Requests';
import { askServer } from './askServer';
import { nameTrouble } from './nameTrouble';

/** For tests only: what becomes of the page's requests, without a page. */
export const sendFromTest: SendRequest = async (request, signal = new AbortController().signal) => {
  try {
    const { body, url, ...head } = await askServer(request, signal);
    const parts: Uint8Array[] = [];
    for await (const part of body) parts.push(part);
    const response = new Response(head.status === 204 ? null : Buffer.concat(parts), head);
    return Object.defineProperty(response, 'url', { value: url });
  } catch (error) {
    throw createFailure((error as Error).message, signal.aborted ? 'cancelled' : nameTrouble(error));
  }
};
