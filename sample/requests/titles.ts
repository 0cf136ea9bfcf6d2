import { filmNumber, seriesNumber } from '../library/filmDatabase';
import { FILMS } from '../library/films/films';
import { SERIES } from '../library/series/series';
import { MORE_TITLES } from './moreTitles';

export interface Title {
  /** In the film database, which numbers films and series apart from each other. */
  id: number;
  kind: 'movie' | 'tv';
  name: string;
  released: string;
  tagline: string;
  plot: string;
  genres: string[];
  /** What its pictures are called: "poster-salt-lantern.webp" for "salt-lantern". */
  art: string;
  seasons: { number: number; episodes: number; released: string }[];
  /** How much of a film or of its seasons the media server has. */
  present: 'all' | 'none' | 'half of the last season' | 'all but the last season';
}

export interface Missing extends Omit<Title, 'genres' | 'present' | 'seasons'> {
  /** How many episodes each has. */
  seasons?: number[];
}

/** The media server has none of them. A film and a series share a number, as the film database counts them apart. */
const MISSING: Missing[] = [
  {
    id: 97_000_001,
    kind: 'movie',
    name: 'The Ferryman’s Umbrella',
    released: '2025-11-14',
    tagline: 'It never rains on the other side.',
    plot: 'A ferryman finds an umbrella that opens only over people who are about to change their minds.',
    art: 'last-tram',
  },
  {
    id: 97_000_002,
    kind: 'movie',
    name: 'Nine Winters of Rain',
    released: '2024-02-09',
    tagline: 'The tenth is dry.',
    plot: 'In a valley where it has rained since the mill closed, a roofer falls in love with the weather.',
    art: 'glass-weather',
  },
  {
    id: 97_000_003,
    kind: 'movie',
    name: 'A Quiet Engine',
    released: '2025-05-30',
    tagline: 'Listen to what it leaves out.',
    plot: 'A mechanic who has lost her hearing mends the one locomotive that nobody else can get to run.',
    art: 'kestrel-road',
  },
  {
    id: 97_000_004,
    kind: 'movie',
    name: 'Marmalade for the Admiral',
    released: '2023-07-21',
    tagline: 'War is won at breakfast.',
    plot: 'Two cooks on enemy ships trade recipes by signal flag, and nearly peace.',
    art: 'orchard-below',
  },
  {
    id: 96_000_001,
    kind: 'tv',
    name: 'The Lamplighters',
    released: '2022-10-03',
    tagline: 'Somebody has to begin the night.',
    plot: 'Four people light the lamps of a town that has had electricity for years. Nobody has told them why.',
    art: 'ochre-hour',
    seasons: [6, 6, 8],
  },
  {
    id: 96_000_001,
    kind: 'movie',
    name: 'The Lamplighters’ Ball',
    released: '1987-12-11',
    tagline: 'One night without shadows.',
    plot: 'On the longest night of the year, everybody who owns a lamp is invited.',
    art: 'half-a-piano',
  },
];

export const TITLES: readonly Title[] = [
  ...FILMS.map((film, index) => ({
    ...film,
    id: filmNumber(index),
    kind: 'movie' as const,
    seasons: [],
    present: 'all' as const,
  })),
  ...SERIES.map(({ seasons, ...series }, index) => {
    const { number, released } = seasons.at(-1)!;
    const next = { number: number + 1, episodes: 8, released: `${Number(released.slice(0, 4)) + 1}-10-01` };
    return {
      ...series,
      id: seriesNumber(index),
      kind: 'tv' as const,
      released: seasons.find(({ number }) => number === 1)!.released,
      seasons: [...seasons.map(season => ({ ...season, episodes: season.episodes.length })), next],
      present: index === 1 ? ('half of the last season' as const) : ('all but the last season' as const),
    };
  }),
  ...[...MISSING, ...MORE_TITLES].map(({ seasons = [], ...title }) => ({
    ...title,
    genres: ['Drama'],
    seasons: seasons.map((episodes, season) => ({ number: season + 1, episodes, released: title.released })),
    present: 'none' as const,
  })),
];
