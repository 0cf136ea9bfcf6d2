import { useAtomValue } from 'jotai';
import { PlayerScreen } from './PlayerScreen';
import { playback } from './playback';

/** Over all pages, while something plays. */
export function PlayerLayer() {
  const now = useAtomValue(playback.nowPlayingAtom);
  return now && <PlayerScreen now={now} />;
}
