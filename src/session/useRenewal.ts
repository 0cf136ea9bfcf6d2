import { useEffect, useEffectEvent } from 'react';
import type { LibraryUpdateInfo } from '../api/jellyfin/models';
import { keepFresh, type Renewable } from './keepFresh';

/**
 * Keeps what a page shows as the server has it: renewed when there is news, or only when it `isMine`, and when the page
 * is shown again.
 */
export function useRenewal(list: Renewable, isMine: (changes: LibraryUpdateInfo) => boolean = () => true): void {
  const isAboutList = useEffectEvent(isMine);
  useEffect(() => keepFresh(list, isAboutList), [list]);
}
