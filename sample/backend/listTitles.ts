import { TITLES, type Title } from '../requests/titles';
import { Refusal } from '../server/Refusal';

/** Each mixes the titles in its own way. */
const STEPS: Record<string, number> = { trending: 37, popular: 53, anticipated: 61, recommended: 73 };

/** A page of "movies/trending" and its like, as Trakt counts them: from 1. */
export function listTitles(list: string, query: URLSearchParams): object {
  const [type, category = ''] = list.split('/');
  const kind = type === 'shows' ? 'tv' : 'movie';
  const step = STEPS[category];
  if (!step) throw Refusal.empty(404);
  const titles = TITLES.filter(title => title.kind === kind);
  const mixed = titles.map((_, index) => titles[(index * step) % titles.length]!);
  const listed = [...new Set(mixed)];
  const [page, limit] = [Number(query.get('page') ?? 1), Number(query.get('limit') ?? 10)];
  return {
    totalItems: listed.length,
    limit,
    page,
    totalPages: Math.ceil(listed.length / limit),
    data: listed.slice((page - 1) * limit, page * limit).map((title, index) => {
      const details = describeDetails(title);
      if (category === 'popular' || category === 'recommended') return { ...nameTitle(title), ...details };
      const count = 4000 - 50 * index;
      const rank = category === 'trending' ? { watchers: count } : { list_count: count };
      return { ...rank, [kind === 'tv' ? 'show' : 'movie']: nameTitle(title), ...details };
    }),
  };
}

export const nameTitle = ({ id, name, released }: Title) => ({
  title: name,
  year: Number(released.slice(0, 4)),
  ids: { trakt: id, slug: name.toLowerCase().replace(/[^a-z\d]+/g, '-'), tmdb: id },
});

const describeDetails = ({ kind, tagline, plot, genres, released }: Title) => ({
  tagline,
  overview: plot,
  genres: genres.map(genre => genre.toLowerCase()),
  rating: 7.5,
  ...(kind === 'tv' ? { first_aired: `${released}T19:00:00.000Z` } : { released }),
});
