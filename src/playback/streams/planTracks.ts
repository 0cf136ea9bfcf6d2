import type { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import { streamsOfType } from '../../api/jellyfin/streams';
import type { PlaybackState } from '../PlaybackState';
import type { ChosenStreams } from '../PlayItemsIntent';
import type { Stream } from './findStream';

export type ChosenIndexes = Pick<
  PlaybackState,
  'currentVideoStreamIndex' | 'currentAudioStreamIndex' | 'currentSubtitleStreamIndex'
>;

/** What was chosen before the start, else what the server takes for usual. */
export function chooseStreams(source: MediaSourceInfo | undefined, chosen: ChosenStreams = {}): ChosenIndexes {
  const markedSound = streamsOfType(source?.mediaStreams, 'audio').find(({ isDefault }) => isDefault);
  return {
    currentVideoStreamIndex: chosen.videoStreamIndex,
    currentAudioStreamIndex:
      chosen.audioStreamIndex ?? known(source?.defaultAudioStreamIndex) ?? known(markedSound?.index),
    // Where the server names none, the user has switched them off there, whatever the file says.
    currentSubtitleStreamIndex: chosen.subtitleStreamIndex ?? source?.defaultSubtitleStreamIndex,
  };
}

/** Of a live channel, servers don't know the places: all are -1, which a user's choice means as "none". */
const known = (index: number | undefined) => (index === -1 ? undefined : index);

export interface TrackPlan {
  /** In the player's own counting. Where one is absent or "auto", the player chooses. */
  video?: number;
  audio: number | 'auto' | 'no';
  subtitle: number | 'no';
  /** Comes as a file of its own. */
  subtitleFile?: MediaStream;
}

/** How the chosen streams are reached in what the server sends. A converted film has one sound, and no subtitles. */
export function planTracks(stream: Stream, indexes: ChosenIndexes): TrackPlan {
  const { source, isTranscoded } = stream;
  const video = findStream(source, indexes.currentVideoStreamIndex);
  const audio = findStream(source, indexes.currentAudioStreamIndex);
  const subtitle = findStream(source, indexes.currentSubtitleStreamIndex);
  const isFile = subtitle?.deliveryUrl !== undefined && subtitle.deliveryMethod === 'external_';
  return {
    // The one that was picked stays so for the film's other versions, which may have a sound at its place.
    video: !isTranscoded && video?.type === 'video' ? numberOf(source, video) : undefined,
    audio:
      indexes.currentAudioStreamIndex === -1 ? 'no' : (!isTranscoded && audio && numberOf(source, audio)) || 'auto',
    subtitle: (!isTranscoded && !isFile && subtitle && numberOf(source, subtitle)) || 'no',
    subtitleFile: isFile ? subtitle : undefined,
  };
}

/** Whether only another stream can bring this track, or take it away: as the server mixes it into the film. */
export function isMixedIn({ source, isTranscoded }: Stream, index: number | undefined): boolean {
  const { type, deliveryMethod, isExternal } = findStream(source, index) ?? {};
  const comesAsItIs = !isTranscoded && !isExternal;
  return !comesAsItIs && (type === 'audio' || deliveryMethod === 'encode');
}

const findStream = (source: MediaSourceInfo | undefined, index: number | undefined) =>
  index === undefined ? undefined : source?.mediaStreams?.find(stream => stream.index === index);

/** The player counts the tracks of each kind from 1, in the order of the file, as the server does. */
function numberOf(source: MediaSourceInfo | undefined, stream: MediaStream): number {
  const own = source?.mediaStreams?.filter(({ type, isExternal }) => type === stream.type && !isExternal) ?? [];
  return own.toSorted((a, b) => (a.index ?? 0) - (b.index ?? 0)).indexOf(stream) + 1;
}
