import { useAtomValue, useStore } from 'jotai';
import { useEffect } from 'react';
import { createMediaSession } from '../createMediaSession';
import { listenToMediaKeys } from '../listenToMediaKeys';
import { currentEntryOf } from '../PlaybackState';
import { playback } from '../playback';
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
