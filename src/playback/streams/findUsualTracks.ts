import { ask } from '../../api/ask';
import { fromServer } from '../../api/http/fromServer';
import type { BaseItemDto, MediaSourceInfo } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import { findAlike } from './findAlike';

/** A file on this device is there at once, and waits no longer than that. */
const ANSWERS_WITHIN_MS = 1000;

/**
 * The sound and the subtitles that the server now takes for usual. Those that came along with a download are from that day,
 * and for whoever has started it.
 */
export async function findUsualTracks(
  { server, userId }: Account,
  { id = '' }: BaseItemDto,
  file: MediaSourceInfo,
): Promise<Pick<MediaSourceInfo, 'defaultAudioStreamIndex' | 'defaultSubtitleStreamIndex'> | undefined> {
  const limit = AbortSignal.timeout(ANSWERS_WITHIN_MS);
  const wanted = { userId, ids: [id], fields: ['mediaSources'] as const, enableTotalRecordCount: false };
  const found = await ask(fromServer(server), operations.getItems, wanted, limit);
  const source = found?.items?.[0]?.mediaSources?.find(each => each.id === file.id);
  if (!source) return undefined;
  // Subtitles that came beside the film since then are counted first, and aren't here.
  const indexHere = (index?: number, indexThen?: number) => {
    const stream = source.mediaStreams?.find(each => each.index === index);
    return stream && (findAlike(file, stream)?.index ?? indexThen);
  };
  return {
    defaultAudioStreamIndex: indexHere(source.defaultAudioStreamIndex, file.defaultAudioStreamIndex),
    defaultSubtitleStreamIndex: indexHere(source.defaultSubtitleStreamIndex, file.defaultSubtitleStreamIndex),
  };
}
