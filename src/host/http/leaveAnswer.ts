import { limitBody } from './limitBody';
import type { ServerAnswer } from './ServerAnswer';

/** Reading to the end keeps the connection for the next request. It isn't worth more than this. */
const WORTH_BYTES = 16 * 1024;

/** Nobody wants this answer. Left alone, it would keep its connection for ever. */
export async function leaveAnswer({ body }: ServerAnswer): Promise<void> {
  try {
    for await (const _ of limitBody(body, WORTH_BYTES));
  } catch {
    // It has closed by itself, or now.
  }
}
