import type { ChosenStreams } from '../PlayItemsIntent';
import type { QueueEntry } from '../queue/QueueEntry';
import type { Stream, StreamWishes } from './findStream';
import type { ChosenIndexes } from './planTracks';

export type HandedOverStreams = ChosenStreams & Pick<StreamWishes, 'mediaSourceId'>;

/** The sound and the subtitles that the user has changed to while it played, and the version that counts them so. */
export function chosenIn(
  state: ChosenIndexes,
  { entry, stream }: { entry?: QueueEntry; stream?: Pick<Stream, 'source'> },
): HandedOverStreams {
  const { id, liveStreamId } = stream?.source ?? {};
  return {
    mediaSourceIndex: entry?.chosen?.mediaSourceIndex,
    mediaSourceId: liveStreamId ? undefined : id, // a channel is opened anew
    videoStreamIndex: state.currentVideoStreamIndex,
    audioStreamIndex: state.currentAudioStreamIndex,
    subtitleStreamIndex: state.currentSubtitleStreamIndex,
  };
}
