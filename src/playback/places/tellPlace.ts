import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import { appLogger } from '../../core/appLogger';
import type { DownloadPlace } from '../../platform/Downloads';
import type { Account } from '../../session/Account';

/** Tells the server where something was left while it was away, and when, so that the newest of several devices counts. */
export async function tellPlace(
  { server, userId }: Account,
  itemId: string,
  { positionTicks, leftAtMs }: Pick<DownloadPlace, 'positionTicks' | 'leftAtMs'>,
): Promise<void> {
  // No start before it: were the connection lost in between, the server would take the film for seen.
  await ask(server, operations.reportPlaybackStopped, { body: { itemId, positionTicks } });
  const body = { lastPlayedDate: new Date(leftAtMs).toISOString() as `${string}Z` };
  await ask(server, operations.updateUserData, { itemId, userId, body }).catch(error =>
    appLogger.warning('A place was told without its date', error),
  );
}
