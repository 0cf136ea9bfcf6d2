import type { RequestIntent } from './RequestIntent';

export type { RequestIntent } from './RequestIntent';
export { describeSeason, type SeasonEntry, seasonEntries } from './rights/seasonEntries';

/** See there. What it needs is loaded with the first press. */
export const openRequestsLink = async () => (await import('./link/openRequestsLink')).openRequestsLink();
export const openRequestFlow = async (intent: RequestIntent): Promise<boolean> =>
  (await import('./openRequestFlow')).openRequestFlow(intent);
