import { ask } from '../../api/ask';
import type { DeviceProfile, MediaSourceInfo, MediaStreamType } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import type { QueueEntry } from '../queue/QueueEntry';
import { buildStreamUrl } from './buildStreamUrl';

/** How an entry comes. */
export interface Stream {
  readonly address: string;
  /** By which the server sends it, such as "https". */
  readonly protocol: string;
  readonly isTranscoded: boolean;
  readonly source?: MediaSourceInfo;
  readonly playSessionId?: string;
  /** Tracks that the user wants, and the server doesn't mix in. */
  readonly refused?: readonly (number | undefined)[];
}

export interface StreamWishes {
  mediaSourceIndex?: number;
  /** Instead of the index, where it is known. */
  mediaSourceId?: string;
  videoStreamIndex?: number;
  audioStreamIndex?: number;
  subtitleStreamIndex?: number;
  maxStreamingBitrate?: number;
  /** Absent: the server sends the file as it is. */
  deviceProfile?: DeviceProfile;
}

/** Asks the server how it would play the entry. The address is the server's own. */
export async function findStream(
  { server, userId, deviceId }: Account,
  { item, url }: QueueEntry,
  { mediaSourceIndex, mediaSourceId, videoStreamIndex, ...wishes }: StreamWishes,
): Promise<Stream & { mimeType?: string }> {
  if (!item) return { address: url!, protocol: protocolOf(url!), isTranscoded: false };
  const body = {
    userId,
    startTimeTicks: 0,
    mediaSourceId: mediaSourceId ?? item.mediaSources?.[mediaSourceIndex ?? -1]?.id,
    autoOpenLiveStream: true,
    ...wishes,
  };
  const askInfo = (how: object) =>
    ask(server, operations.getPlaybackInfo, { itemId: item.id ?? '', body: { ...body, ...how } });
  let info = await askInfo({});
  // It would send the sound alone. Without a profile it sends the file as it is.
  if (item.mediaType === 'video' && isTakenForCover(info?.mediaSources?.[0]))
    info = await askInfo({ deviceProfile: undefined });
  const source = info?.mediaSources?.[0];
  const stream =
    source && !info?.errorCode
      ? buildStreamUrl(server.address, source, item.mediaType === 'audio' ? 'audio' : 'video', deviceId, item.id)
      : undefined;
  if (!stream) throw new Error(`Could not fetch playback url: ${info?.errorCode ?? 'no stream'}`);
  const isTranscoded = stream.playMethod === undefined;
  // Servers take no wish for a picture with the question, as they do for a sound, but heed it in the address.
  const video = isTranscoded && videoStreamIndex !== undefined ? `&VideoStreamIndex=${videoStreamIndex}` : '';
  return {
    address: stream.url + video,
    protocol: protocolOf(stream.url),
    mimeType: stream.mimeType,
    isTranscoded,
    source,
    playSessionId: info?.playSessionId,
  };
}

export const protocolOf = (url: string): string => new URL(url).protocol.slice(0, -1);

/** Servers don't know the pictures of Motion JPEG as a film. */
function isTakenForCover(source: MediaSourceInfo | undefined): boolean {
  const has = (wanted: MediaStreamType) => source?.mediaStreams?.some(({ type }) => type === wanted);
  return !source?.supportsDirectPlay && has('embeddedImage') === true && !has('video');
}
