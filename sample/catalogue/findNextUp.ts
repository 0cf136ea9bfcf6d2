import type { Query } from '../server/Query';
import { isBegun, isPlayed, lastPlayed } from './marks';
import type { Reader } from './Reader';
import type { Title } from './Title';

/** The episode that each series goes on with; the series watched last comes first. */
export function findNextUp(query: Query, reader: Reader): Title[] {
  const { catalogue } = reader;
  const seriesId = query.id('seriesId');
  const parentId = query.id('parentId');
  const series = seriesId ? [catalogue.find(seriesId)] : parentId ? catalogue.below(parentId) : catalogue.titles;
  const again = query.flag('enableRewatching') ?? false;
  const withBegun = query.flag('enableResumable') ?? true;
  const since = query.date('nextUpDateCutoff')?.toISOString() ?? '';

  return series
    .filter(title => title?.Type === 'Series' && reader.canSee(title) && lastPlayed(title, reader) >= since)
    .map(title => findNext(findEpisodes(title!, reader), again, reader))
    .filter(next => next !== undefined)
    .filter(({ episode }) => withBegun || !isBegun(episode, reader))
    .sort((a, b) => (a.watched === b.watched ? 0 : a.watched < b.watched ? 1 : -1))
    .map(({ episode }) => episode);
}

/** All that can be played, in the order of their numbers. */
export function findEpisodes(series: Title, { catalogue, canSee }: Reader): Title[] {
  return catalogue
    .below(series.Id)
    .filter(title => title.Type === 'Episode' && canSee(title))
    .sort((a, b) => seasonOf(a) - seasonOf(b) || (a.IndexNumber ?? 0) - (b.IndexNumber ?? 0));
}

const seasonOf = (episode: Title) => episode.ParentIndexNumber ?? Number.POSITIVE_INFINITY;

function findNext(all: Title[], again: boolean, reader: Reader): { episode: Title; watched: string } | undefined {
  const played = all.filter(episode => isPlayed(episode, reader));
  if (played.length === 0) {
    const episode = all.find(episode => isBegun(episode, reader));
    return episode && { episode, watched: '' };
  }

  const watched = played
    .map(episode => lastPlayed(episode, reader))
    .sort()
    .at(-1)!;
  const regular = all.filter(
    ({ ParentIndexNumber, LocationType }) => ParentIndexNumber !== 0 && LocationType !== 'Virtual',
  );
  const last = regular.findLastIndex(
    episode => isPlayed(episode, reader) && (!again || lastPlayed(episode, reader) === watched),
  );
  const episode = regular.slice(last + 1).find(episode => again || !isPlayed(episode, reader));
  return episode && { episode, watched };
}
