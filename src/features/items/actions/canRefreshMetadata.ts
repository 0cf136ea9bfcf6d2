import type { BaseItemDto } from '../../../api/jellyfin/models';
import type { Account } from '../../../session/Account';

/** Live television has its facts from the programme guide, and a recording only once it has ended. */
export function canRefreshMetadata(
  { type, collectionType, status }: BaseItemDto,
  { isAdministrator }: Pick<Account, 'isAdministrator'>,
): boolean {
  const isLive = collectionType === 'livetv' || type === 'program' || type === 'tvChannel';
  const isStillRecorded = type === 'recording' && status !== 'Completed';
  return isAdministrator && !isLive && !isStillRecorded;
}
