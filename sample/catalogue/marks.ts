import type { Reader } from './Reader';
import type { Title } from './Title';

/** These show how much of them has been played. */
const COUNTING = new Set(['Series', 'Season', 'BoxSet', 'Playlist']);
/** The answers never say that these are played, though lists of what is played have them. */
const SILENT = new Set(['MusicAlbum', 'MusicArtist', 'PhotoAlbum']);

/** The marks of a user as the answers have them. Folders carry those of all that lies in them, summed up. */
export function describeMarks(title: Title, reader: Reader) {
  const own = reader.marks.get(title.Id);
  const isSilent = SILENT.has(title.Type) || (title.Type === 'Playlist' && title.MediaType === 'Audio');
  const marks = {
    PlaybackPositionTicks: own?.PlaybackPositionTicks ?? 0,
    PlayCount: own?.PlayCount ?? 0,
    IsFavorite: own?.IsFavorite ?? false,
    ...(own?.LastPlayedDate && { LastPlayedDate: own.LastPlayedDate }),
    Played: !isSilent && isPlayed(title, reader),
    Key: title.UserData?.Key ?? title.Id.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-'),
    ItemId: title.Id,
  };
  if (title.IsFolder) {
    const parts = COUNTING.has(title.Type) && !isSilent ? partsOf(title, reader) : [];
    if (parts.length === 0) return marks;
    const played = parts.filter(part => isPlayed(part, reader)).length;
    return { PlayedPercentage: (100 * played) / parts.length, UnplayedItemCount: parts.length - played, ...marks };
  }
  if (!marks.PlaybackPositionTicks || !title.RunTimeTicks) return marks;
  return { PlayedPercentage: (100 * marks.PlaybackPositionTicks) / title.RunTimeTicks, ...marks };
}

export function isPlayed(title: Title, reader: Reader): boolean {
  if (!title.IsFolder) return reader.marks.get(title.Id)?.Played ?? false;
  const parts = partsOf(title, reader);
  return parts.length > 0 && parts.every(part => isPlayed(part, reader));
}

export function isBegun(title: Title, reader: Reader): boolean {
  if (!title.IsFolder) return (reader.marks.get(title.Id)?.PlaybackPositionTicks ?? 0) > 0;
  const parts = partsOf(title, reader);
  return parts.some(part => isBegun(part, reader) || isPlayed(part, reader)) && !isPlayed(title, reader);
}

export function isFavorite(title: Title, reader: Reader): boolean {
  return reader.marks.get(title.Id)?.IsFavorite ?? false;
}

/** An empty text where it never was: the dates sort as texts. */
export function lastPlayed(title: Title, reader: Reader): string {
  const own = reader.marks.get(title.Id)?.LastPlayedDate ?? '';
  if (!title.IsFolder) return own;
  return [own, ...partsOf(title, reader).map(part => lastPlayed(part, reader))].sort().at(-1)!;
}

/** What can be played in a folder; a title itself. */
export function partsOf(title: Title, { catalogue }: Reader): Title[] {
  return title.IsFolder ? catalogue.below(title.Id).filter(({ IsFolder }) => !IsFolder) : [title];
}
