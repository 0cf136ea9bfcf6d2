import { useAtomValue, useStore } from 'jotai';
import { useEffect } from 'react';
import { createMediaSession } from '../../../playback/createMediaSession';
import { listenToMediaKeys } from '../../../playback/listenToMediaKeys';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { PlayerScreen } from './PlayerScreen';

/** Over all pages, while something plays. */
export function PlayerLayer() {
  const state = useAtomValue(playback.stateAtom);
  const entry = currentEntryOf(state);
  const store = useStore();
  useEffect(() => listenToMediaKeys(playback, () => store.get(playback.stateAtom)), [store]);
  useEffect(() => createMediaSession(store, playback), [store]);
  return entry && <PlayerScreen entry={entry} state={state} />;
}
