import type { CacheUse } from '../../platform/Requests';

/** Answers about the moment, or with what signs somebody in. */
const NEVER_STORED = /^\/(system\/(info|ping)|quickconnect|sessions|devices|auth)(\/|$)/i;
/** Answers that stay as they are. */
const ASKED_ONCE = /\/Trickplay|\/genreslider\/(movie|tv)$|\/music\/lyrics$/;

/** How stored answers serve a path of any API, if at all. */
export function chooseCachePolicy(path: string): CacheUse['policy'] | undefined {
  if (NEVER_STORED.test(path)) return undefined;
  return ASKED_ONCE.test(path) ? 'force' : 'refresh';
}
