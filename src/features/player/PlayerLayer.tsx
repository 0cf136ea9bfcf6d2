import { useAtomValue, useStore } from 'jotai';
import { useEffect } from 'react';
import { listenToMediaKeys } from './listenToMediaKeys';
import { PlayerScreen } from './PlayerScreen';
import { playback } from './playback';

/** Over all pages, while something plays. */
export function PlayerLayer() {
  const now = useAtomValue(playback.nowPlayingAtom);
  const store = useStore();
  useEffect(() => listenToMediaKeys(playback, () => store.get(playback.nowPlayingAtom)), [store]);
  return now && <PlayerScreen now={now} />;
}
