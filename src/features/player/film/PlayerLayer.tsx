import { useAtomValue } from 'jotai';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { PlayerScreen } from './PlayerScreen';

/** Over all pages, while something plays. */
export function PlayerLayer() {
  const state = useAtomValue(playback.stateAtom);
  const entry = currentEntryOf(state);
  return entry && <PlayerScreen entry={entry} state={state} />;
}
