import type { UserUserIdQuotaGet200Response } from '../../../api/seerr/models';

/** How many films or seasons a user may ask for, until some of their requests are old enough to count no more. */
export interface Quota {
  readonly limit: number;
  readonly left: number;
}

/** Absent: as many as they like. */
export function quotaOf(quotas: UserUserIdQuotaGet200Response | undefined, kind: 'movie' | 'tv'): Quota | undefined {
  const { limit = 0, used = 0, remaining = limit - used } = quotas?.[kind] ?? {};
  return limit > 0 ? { limit, left: Math.max(0, remaining) } : undefined;
}
