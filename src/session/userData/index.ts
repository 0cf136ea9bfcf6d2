import { useCallback, useMemo, useSyncExternalStore } from 'react';
import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { appLogger } from '../../core/appLogger';
import { describeFailure } from '../../core/describeFailure';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import { showMessage } from '../../ui/controls/showMessage';
import { accountAtom } from '../accountAtom';
import { onNews, onServerMessage } from '../events';
import { createUserData } from './createUserData';

const userData = createUserData({
  store,
  accountAtom,
  tellFailure(wish, error) {
    const otherwise = 'played' in wish ? texts.unableToUpdateTheWatchStatus : undefined;
    showMessage(describeFailure(error, otherwise), { kind: 'error' });
  },
});

/** Keeps the marks as the server has them. */
export function startUserData(): void {
  onUserDataChanged(userData.learn);
  onNews(changes => {
    if (!changes) userData.refresh().catch(error => appLogger.warning('The marks may be old', error));
  });
  store.sub(accountAtom, userData.forget);
}

/** The current user's marks and position, which change live. */
export function useUserData(item: BaseItemDto): UserItemDataDto {
  const { id } = item;
  const watch = useCallback((onChange: () => void) => userData.watch({ id }, onChange), [id]);
  return useSyncExternalStore(watch, () => userData.read(item));
}

/** The same of several, such as the files of one film. */
export function useEachUserData(items: readonly BaseItemDto[]): readonly UserItemDataDto[] {
  const all = useMemo(() => {
    let shown: readonly UserItemDataDto[] = [];
    return {
      watch(onChange: () => void) {
        const stops = items.map(item => userData.watch(item, onChange));
        return () => stops.forEach(stop => void stop());
      },
      read() {
        const next = items.map(userData.read);
        if (next.some((marks, index) => marks !== shown[index])) shown = next;
        return shown;
      },
    };
  }, [items]);
  return useSyncExternalStore(all.watch, all.read);
}

/** They show what is wished at once, and what the server has as soon as it answers or fails. */
export const { toggleFavourite, togglePlayed, leaveAt, askMarks, renewMarks, read: readMarks } = userData;

/** Calls the listener with the marks that have changed, here or elsewhere. Gives the way to stop. */
export function onUserDataChanged(listener: (changed: readonly UserItemDataDto[]) => void): () => void {
  return onServerMessage(message => {
    const data = message.is === 'UserDataChanged' ? message.value.data : undefined;
    if (data?.userDataList && data.userId === store.get(accountAtom)?.userId) listener(data.userDataList);
  });
}
