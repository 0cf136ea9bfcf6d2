import { atom } from 'jotai';
import { store } from '../../app/host';
import { currentUserAtom } from '../../app/session';
import { onLibraryChanged, onReturn, onUserDataChanged } from '../items/userData';
import { mediaServerAtom } from '../servers/session';
import { createHomeData } from './createHomeData';

const userIdAtom = atom(get => get(currentUserAtom)?.id);

/** Made anew for each server and user. */
export const homeDataAtom = atom(get => {
  const [server, userId] = [get(mediaServerAtom), get(userIdAtom)];
  return server && userId ? createHomeData(server, userId) : undefined;
});

onUserDataChanged(() => store.get(homeDataAtom)?.renewProgress());
for (const subscribe of [onLibraryChanged, onReturn]) subscribe(() => void store.get(homeDataAtom)?.renewAll());
