import { useAtomValue } from 'jotai';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { PlayerScreen } from './film/PlayerScreen';

/** Over all pages, while a film plays. */
export function PlayerLayer() {
  const state = useAtomValue(playback.stateAtom);
  const entry = currentEntryOf(state);
  return entry?.isVideo ? <PlayerScreen entry={entry} state={state} /> : null;
}
