import type { CacheUse } from '../../platform/Requests';

/** Answers about the moment, with what signs somebody in, or that go back to the server with a change. */
const NEVER_STORED = /^\/(system\/(info|ping)|quickconnect|sessions|devices|auth|displaypreferences)(\/|$)/i;
/** Answers that stay as they are. */
const ASKED_ONCE = /\/Trickplay|\/genreslider\/(movie|tv)$|\/music\/lyrics$/;

/** How stored answers serve a path of any API, if at all. */
export function chooseCachePolicy(path: string): CacheUse['policy'] | undefined {
  if (NEVER_STORED.test(path)) return undefined;
  return ASKED_ONCE.test(path) ? 'force' : 'refresh';
}
