import type { MediaSourceInfo, SubtitleDeliveryMethod } from '../../api/jellyfin/models';
import { streamsOfType } from '../../api/jellyfin/streams';
import { placeOnServer } from './placeOnServer';

/** A subtitle as other players get to know it: receivers, other windows, downloads. */
export interface SubtitleTrack {
  readonly label: string;
  /** Where its file is, if it has one. */
  readonly src?: string;
  readonly srcLang?: string;
  /** The server's index; -1 for none. */
  readonly srcIndex: number;
  readonly originalTitle?: string;
  readonly type: SubtitleDeliveryMethod;
  readonly codec?: string;
}

export const listSubtitleTracks = (serverAddress: string, { mediaStreams }: MediaSourceInfo): SubtitleTrack[] =>
  streamsOfType(mediaStreams, 'subtitle').map(stream => {
    const { deliveryMethod: type = 'drop', deliveryUrl } = stream;
    return {
      label: stream.displayTitle ?? stream.title ?? 'Undefined',
      src: type === 'external_' && deliveryUrl ? placeOnServer(serverAddress, deliveryUrl) : undefined,
      srcLang: stream.language,
      srcIndex: stream.index ?? -1,
      originalTitle: stream.title,
      type,
      codec: stream.codec,
    };
  });
