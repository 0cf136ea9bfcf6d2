import type { MediaStream } from '../models';
import { compareMediaStreams } from './compareMediaStreams';

/** In the order in which menus list them. */
export const streamsOfType = (streams: readonly MediaStream[] = [], type: MediaStream['type']): MediaStream[] =>
  streams.filter(stream => stream.type === type).sort(compareMediaStreams);
