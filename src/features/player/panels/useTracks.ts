import { useAtomValue } from 'jotai';
import { streamsOfType } from '../../../api/jellyfin/streams';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { nameTrack } from './nameTrack';

interface Track {
  /** As the server counts the streams of the file; -1 for none. */
  index: number;
  name: string;
  isChosen: boolean;
}

const NONE = -1;

/** The sounds or the subtitles of what plays, after the choice of none. Empty where there are none. */
export function useTracks(type: 'audio' | 'subtitle'): readonly Track[] {
  const source = useAtomValue(playback.streamAtom)?.source;
  const { currentAudioStreamIndex, currentSubtitleStreamIndex } = useAtomValue(playback.stateAtom);
  const chosen = type === 'audio' ? currentAudioStreamIndex : currentSubtitleStreamIndex;
  const streams = streamsOfType(source?.mediaStreams, type);
  if (streams.length === 0) return [];
  const tracks = streams.map(stream => ({ index: stream.index ?? NONE, name: nameTrack(stream) }));
  const isKnown = tracks.some(({ index }) => index === chosen);
  return [{ index: NONE, name: texts.disabled }, ...tracks].map(track => ({
    ...track,
    isChosen: track.index === (isKnown ? chosen : NONE),
  }));
}
