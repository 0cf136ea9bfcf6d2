import { useAtomValue } from 'jotai';
import { streamsOfType } from '../../../api/jellyfin/streams';
import { playback } from '../../../playback/playback';
import { listTracks, type Track } from './listTracks';

/** The sounds or the subtitles of what plays. Empty where there are none. */
export function useTracks(type: 'audio' | 'subtitle'): readonly Track[] {
  const source = useAtomValue(playback.streamAtom)?.source;
  const { currentAudioStreamIndex, currentSubtitleStreamIndex } = useAtomValue(playback.stateAtom);
  const chosen = type === 'audio' ? currentAudioStreamIndex : currentSubtitleStreamIndex;
  return listTracks(streamsOfType(source?.mediaStreams, type), chosen);
}
