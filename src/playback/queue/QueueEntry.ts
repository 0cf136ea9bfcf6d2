import { findItemImage } from '../../api/jellyfin/images';
import type { BaseItemDto, Intro, PlaybackInfoResponse } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import type { ChosenStreams } from '../PlayItemsIntent';

/** Something that can be played, and what is shown of it. */
export interface QueueEntry {
  /** Its own, as the same song may stand in the queue twice. No other page of the app has the same. */
  readonly key: string;
  /** The item's. */
  readonly id: string;
  readonly title: string;
  readonly artist?: string;
  readonly description?: string;
  readonly pictureUrl?: string;
  readonly durationSeconds: number;
  readonly isVideo: boolean;
  /** Absent for what the media server doesn't have, such as a trailer. */
  readonly item?: BaseItemDto;
  /** Only such an entry knows its address beforehand. */
  readonly url?: string;
  /** What the user has chosen for it before it started. */
  readonly chosen?: ChosenStreams;
  /** What is known of it without the server. */
  readonly intro?: Intro;
  /** Goes on with the film that stands before it, which lies in several files. */
  readonly isFurtherPart?: boolean;
  /** The server plays it before the film that was chosen, as a cinema does. */
  readonly isBeforeFilm?: boolean;
}

const newKey = () => crypto.randomUUID();

interface More {
  /** Of the server that has its picture. */
  address?: string;
  chosen?: ChosenStreams;
  playbackInfo?: PlaybackInfoResponse;
}

export function createItemEntry(item: BaseItemDto, { address, chosen, playbackInfo }: More = {}): QueueEntry {
  const { partCount = 1 } = item;
  const lengths = [item, item.mediaSources?.[0], playbackInfo?.mediaSources?.[0]].map(source => source?.runTimeTicks);
  return {
    key: newKey(),
    id: item.id ?? '',
    title: nameItem(item) + (partCount > 1 ? ` (1/${partCount})` : ''),
    artist: item.type === 'episode' ? item.seriesName : item.albumArtist,
    description: item.overview,
    pictureUrl: address && findItemImage(address, item, 'primary')?.url,
    durationSeconds: ticksToMilliseconds(lengths.find(ticks => ticks !== undefined) ?? 0) / 1000,
    isVideo: item.mediaType === 'video',
    item,
    chosen,
  };
}

/** The further files of a film, which look like it: the server knows little of them. */
export function createPartEntries(film: BaseItemDto, parts: readonly BaseItemDto[], more: More = {}): QueueEntry[] {
  const { pictureUrl } = createItemEntry(film, more);
  return parts.map((part, index) => ({
    ...createItemEntry(part, more),
    title: `${nameItem(film)} (${index + 2}/${parts.length + 1})`,
    pictureUrl,
    isFurtherPart: true,
  }));
}

function nameItem({ type, name = '', seriesName, parentIndexNumber = 0, indexNumber = 0 }: BaseItemDto): string {
  if (type !== 'episode') return name;
  return [seriesName, `S${parentIndexNumber}E${indexNumber}`, name].filter(Boolean).join(' - ');
}

/** For what comes from elsewhere than the media server. */
export const createMediaEntry = (media: Omit<QueueEntry, 'key' | 'item'> & { url: string }): QueueEntry => ({
  key: newKey(),
  ...media,
});
