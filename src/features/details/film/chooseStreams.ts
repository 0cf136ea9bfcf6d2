import type { BaseItemDto, MediaSourceInfo } from '../../../api/jellyfin/models';
import type { ChosenStreams } from '../../items';

/** What the user has picked on the page of an item. All else is as the file has it. */
export interface StreamChoice {
  /** The version, by the id of its media source. The tracks are its own. */
  sourceId?: string;
  video?: number;
  audio?: number;
  /** -1: none. */
  subtitle?: number;
}

/** The version in force, and what the play button starts with. */
export function chooseStreams(
  { mediaSources = [] }: BaseItemDto,
  { sourceId, video, ...choice }: StreamChoice,
): { source?: MediaSourceInfo; streams: ChosenStreams } {
  const picked = sourceId === undefined ? undefined : mediaSources.find(({ id }) => id === sourceId);
  const source = picked ?? mediaSources.find(({ mediaStreams }) => mediaStreams?.length);
  // Tracks of a version that has gone are none of another one.
  const { audio, subtitle } = picked ? choice : {};
  return {
    source,
    streams: {
      videoStreamIndex: video,
      audioStreamIndex: audio ?? source?.defaultAudioStreamIndex,
      subtitleStreamIndex: subtitle ?? source?.defaultSubtitleStreamIndex,
      mediaSourceIndex: source && mediaSources.indexOf(source),
    },
  };
}
