export interface Film {
  name: string;
  /** The poster is "poster-salt-lantern.webp" for "salt-lantern". */
  art: string;
  released: string;
  tagline: string;
  plot: string;
  genres: string[];
  studio: string;
  rating: string;
  /** Of 10. */
  score: number;
}

export const FILMS: Film[] = [
  {
    name: 'The Salt Lantern',
    art: 'salt-lantern',
    released: '2024-10-11',
    tagline: 'Every light needs a keeper.',
    plot: 'When the last lighthouse on the Halden coast is sold to a company that wants its view and not its light, a retired cartographer rows out to switch it off. She finds the lamp burning, the table laid for two, and a logbook with her own handwriting in it, dated next spring.',
    genres: ['Drama', 'Mystery'],
    studio: 'North Pier Pictures',
    rating: 'PG-13',
    score: 8.1,
  },
];
