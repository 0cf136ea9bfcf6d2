import { atom } from 'jotai';
import { unwrap } from 'jotai/utils';
import { appLogger } from '../../../../core/appLogger';
import { accountAtom } from '../../../../session/accountAtom';
import { knownBackendAtom } from '../../../../session/trakt/knownBackendAtom';
import { songAtom } from '../songAtom';
import { findLyrics } from './findLyrics';
import type { Words } from './Words';

const itemAtom = atom(get => get(songAtom)?.item);

const answerAtom = atom(async (get, { signal }): Promise<Words> => {
  const [song, server, backend] = [get(itemAtom), get(accountAtom)?.server, get(knownBackendAtom)];
  if (!song || !server) return [];
  return findLyrics(song, { server, backend, log: appLogger.warning }, signal).catch(error => {
    if (!signal.aborted) appLogger.warning('There are no lyrics', error);
    return [];
  });
});

/** What is sung in the song that plays: absent while we ask for it, and empty where nobody knows. */
export const lyricsAtom = unwrap(answerAtom);
