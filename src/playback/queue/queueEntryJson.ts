import { BaseItemDto, Intro, PlaybackInfoResponse, SubtitleDeliveryMethod } from '../../api/jellyfin/models';
import { bool, int, list, nullWhenUnset, record, required, text, withDefault } from '../../records';
import type { SubtitleTrack } from '../streams/listSubtitleTracks';
import { createItemEntry, createMediaEntry, type QueueEntry } from './QueueEntry';

/** An entry as other windows, receivers and downloads get it, with what the player has found out about it. */
export interface SharedEntry extends QueueEntry {
  readonly playbackInfo?: PlaybackInfoResponse;
  readonly contentType?: string;
  readonly subtitles?: readonly SubtitleTrack[];
  readonly startSeconds?: number;
  /** Who has downloaded it. */
  readonly downloadedBy?: { readonly id: string; readonly name: string };
  /** Of a download: the series of an episode, or the film whose further part it is. */
  readonly parentItem?: BaseItemDto;
}

const subtitleTrack = record('SubtitleTrack', () => ({
  label: required(text),
  src: text,
  srcLang: text,
  srcIndex: required(int),
  originalTitle: text,
  type: required({ ...SubtitleDeliveryMethod, read: readDeliveryMethod }),
  codec: text,
}));

const mediaFields = () => ({
  url: required(text),
  title: required(text),
  duration: withDefault(int, 0),
  artist: nullWhenUnset(text),
  artUri: nullWhenUnset(text),
  displayTitle: nullWhenUnset(text),
  displayDescription: nullWhenUnset(text),
  id: required(text),
  isVideo: required(bool),
  isAudio: required(bool),
  type: nullWhenUnset(text),
  mediaType: nullWhenUnset(text),
  reportProgress: required(bool),
  startTime: nullWhenUnset(int),
  contentType: nullWhenUnset(text),
  subtitles: required(list(subtitleTrack)),
  intro: nullWhenUnset(Intro),
});
const itemFields = () => ({
  ...mediaFields(),
  item: required(BaseItemDto),
  playbackInfo: nullWhenUnset(PlaybackInfoResponse),
  mediaSourceIndex: required(int),
  audioStreamIndex: nullWhenUnset(int),
  subtitleStreamIndex: nullWhenUnset(int),
  isFurtherPart: bool,
  isBeforeFilm: bool,
});
const media = record('MediaPlaybackItem', mediaFields);
const ofItem = record('PlaybackItem', itemFields);
const downloaded = record('DownloadablePlaybackItem', () => ({
  downloadedByUserName: withDefault(text, ''),
  downloadedByUserId: withDefault(text, ''),
  parentItem: nullWhenUnset(BaseItemDto),
  ...itemFields(),
}));

/** Times are whole milliseconds. */
export function writeQueueEntry(entry: SharedEntry): Record<string, unknown> {
  const { item, chosen, downloadedBy, parentItem, startSeconds } = entry;
  const shown = {
    url: entry.url ?? '', // of an item it is known only while it plays
    title: entry.title,
    duration: Math.trunc(entry.durationSeconds * 1000),
    artist: entry.artist,
    artUri: entry.pictureUrl,
    displayTitle: entry.title,
    displayDescription: entry.description,
    id: entry.id,
    isVideo: entry.isVideo,
    isAudio: item ? item.mediaType === 'audio' : !entry.isVideo,
    type: item?.type,
    mediaType: item?.mediaType,
    reportProgress: item !== undefined,
    startTime: startSeconds === undefined ? undefined : Math.trunc(startSeconds * 1000),
    contentType: entry.contentType,
    subtitles: entry.subtitles ?? [],
    intro: entry.intro,
  };
  if (!item) return { runtimeType: media.name, ...(media.write(shown) as object) };
  const whole = {
    ...shown,
    item,
    playbackInfo: entry.playbackInfo,
    mediaSourceIndex: chosen?.mediaSourceIndex ?? 0,
    audioStreamIndex: chosen?.audioStreamIndex,
    subtitleStreamIndex: chosen?.subtitleStreamIndex,
    isFurtherPart: entry.isFurtherPart,
    isBeforeFilm: entry.isBeforeFilm,
  };
  if (!downloadedBy) return { runtimeType: ofItem.name, ...(ofItem.write(whole) as object) };
  const { id: downloadedByUserId, name: downloadedByUserName } = downloadedBy;
  const json = downloaded.write({ ...whole, downloadedByUserName, downloadedByUserId, parentItem });
  return { runtimeType: downloaded.name, ...(json as object) };
}

/** What an item tells about itself is taken from the item. */
export function readQueueEntry(json: unknown): SharedEntry {
  switch ((json as { runtimeType?: string } | null)?.runtimeType) {
    case media.name:
      return readMedia(media.read(json));
    case ofItem.name:
      return readItem(ofItem.read(json));
    case downloaded.name:
      return readDownload(json);
    default:
      throw new TypeError('Could not determine the constructor for mapping from JSON');
  }
}

/** For one that was kept by itself, and so doesn't say what it is. */
export function readDownload(json: unknown): SharedEntry & { readonly item: BaseItemDto } {
  const { downloadedByUserId: id, downloadedByUserName: name, parentItem, ...values } = downloaded.read(json);
  return { ...readItem(values), item: values.item, downloadedBy: { id, name }, parentItem };
}

function readMedia(values: ReturnType<typeof media.read>): SharedEntry {
  const { url, id, title, artist, isVideo, contentType, subtitles, intro, startTime } = values;
  const entry = createMediaEntry({
    url,
    id,
    title,
    artist,
    isVideo,
    description: values.displayDescription,
    pictureUrl: values.artUri,
    durationSeconds: values.duration / 1000,
  });
  return {
    ...entry,
    contentType,
    subtitles,
    intro,
    startSeconds: startTime === undefined ? undefined : startTime / 1000,
  };
}

function readItem(values: ReturnType<typeof ofItem.read>): SharedEntry {
  const { url, title, item, playbackInfo, intro, isFurtherPart, isBeforeFilm } = values;
  const { mediaSourceIndex, audioStreamIndex, subtitleStreamIndex } = values;
  const chosen = { mediaSourceIndex, audioStreamIndex, subtitleStreamIndex };
  const entry = createItemEntry(item, { chosen, playbackInfo });
  const about = { title, pictureUrl: values.artUri, url: url || undefined, playbackInfo, intro };
  return { ...entry, ...about, isFurtherPart, isBeforeFilm };
}

function readDeliveryMethod(json: unknown): SubtitleDeliveryMethod {
  const method = SubtitleDeliveryMethod.read(json);
  if (method === 'unknownDefaultOpenApi') throw new TypeError(`Subtitles don't come by "${json}"`);
  return method;
}
