import { useCallback, useSyncExternalStore } from 'react';
import type { BaseItemDto, LibraryUpdateInfo, UserItemDataDto } from '../../api/jellyfin/models';
import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import { showMessage } from '../../ui/controls/showMessage';
import { mediaServerAtom } from '../accounts';
import { createListeners, onReturn, onServerMessage } from '../events';
import { currentUserAtom } from '../session';
import { createUserData } from './createUserData';

export { onReturn } from '../events';

const userData = createUserData({
  store,
  mediaServerAtom,
  tellFailure: () => showMessage(texts.anErrorHappened, { kind: 'error' }),
});

onUserDataChanged(userData.learn);
onReturn(() => userData.refresh().catch(error => appLogger.warning('The marks may be old', error)));
store.sub(mediaServerAtom, userData.forget);

/** The current user's marks and position, which change live. */
export function useUserData(item: BaseItemDto): UserItemDataDto {
  const { id } = item;
  const watch = useCallback((onChange: () => void) => userData.watch({ id }, onChange), [id]);
  return useSyncExternalStore(watch, () => userData.read(item));
}

/** They show what is wished at once, and what the server has as soon as it answers or fails. */
export const { toggleFavourite, togglePlayed } = userData;

/** Calls the listener with the marks that have changed, here or elsewhere. Gives the way to stop. */
export function onUserDataChanged(listener: (changed: readonly UserItemDataDto[]) => void): () => void {
  return onServerMessage(message => {
    const data = message.is === 'UserDataChanged' ? message.value.data : undefined;
    if (data?.userDataList && data.userId === store.get(currentUserAtom)?.id) listener(data.userDataList);
  });
}

const libraryChanges = createListeners<LibraryUpdateInfo>();
onServerMessage(message => {
  if (message.is === 'LibraryChanged' && message.value.data) libraryChanges.tell(message.value.data);
});

/** Calls the listener when titles have come, gone or changed. Gives the way to stop. */
export const onLibraryChanged = libraryChanges.add;

/** For what is changed from here: a server gathers changes for half a minute before it tells them. */
export const tellLibraryChanged = libraryChanges.tell;
