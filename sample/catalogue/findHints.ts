import type { Query } from '../server/Query';
import { testNames } from './createFilter';
import type { Reader } from './Reader';
import { sortTitles } from './sortTitles';
import type { Title } from './Title';

/** Everything that a search finds, of all kinds. */
export function findHints(query: Query, reader: Reader): Title[] {
  const { catalogue } = reader;
  const parentId = query.id('parentId');
  const included = new Set(query.words('includeItemTypes'));
  const excluded = new Set(query.words('excludeItemTypes'));
  const mediaTypes = new Set(query.words('mediaTypes'));
  const wants = (name: string) => query.flag(name) ?? true;

  const scope = parentId ? catalogue.below(parentId) : catalogue.titles;
  const all = [
    ...(wants('includeMedia') ? scope.filter(({ Type }) => Type !== 'MusicArtist') : []),
    ...(wants('includeArtists') && !parentId ? catalogue.artists : []),
    ...(wants('includePeople') && !parentId ? catalogue.people : []),
    ...(wants('includeGenres') && !parentId ? catalogue.genres : []),
    ...(wants('includeStudios') && !parentId ? catalogue.studios : []),
  ];
  const tests = testNames(query);
  const found = all.filter(
    title =>
      tests.every(test => test(title)) &&
      (included.size === 0 || included.has(title.Type)) &&
      !excluded.has(title.Type) &&
      (mediaTypes.size === 0 || mediaTypes.has(title.MediaType ?? '')) &&
      reader.canSee(title),
  );
  return sortTitles(found, query, reader);
}

export function describeHint(title: Title) {
  return {
    ItemId: title.Id,
    Id: title.Id,
    Name: title.Name,
    IndexNumber: title.IndexNumber,
    ProductionYear: title.ProductionYear,
    ParentIndexNumber: title.ParentIndexNumber,
    PrimaryImageTag: title.ImageTags?.Primary,
    BackdropImageTag: title.BackdropImageTags?.[0] ?? title.ParentBackdropImageTags?.[0],
    BackdropImageItemId: title.BackdropImageTags?.length ? title.Id : title.ParentBackdropItemId,
    Type: title.Type,
    IsFolder: title.IsFolder || undefined,
    RunTimeTicks: title.RunTimeTicks,
    MediaType: title.MediaType,
    Series: title.SeriesName,
    Status: title.Status,
    Album: title.Album,
    AlbumId: title.AlbumId,
    AlbumArtist: title.AlbumArtist,
    Artists: title.Artists ?? [],
    ChannelId: null,
    PrimaryImageAspectRatio: title.PrimaryImageAspectRatio,
  };
}
