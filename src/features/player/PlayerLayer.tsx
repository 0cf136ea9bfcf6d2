import { useAtomValue } from 'jotai';
import { Suspense } from 'react';
import { later } from '../../pages';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';

const PlayerScreen = later(() => import('./film/PlayerScreen').then(it => it.PlayerScreen));

/** Over all pages, while a film plays. */
export function PlayerLayer() {
  const state = useAtomValue(playback.stateAtom);
  const entry = currentEntryOf(state);
  return <Suspense>{entry?.isVideo && !state.isAside && <PlayerScreen entry={entry} state={state} />}</Suspense>;
}
