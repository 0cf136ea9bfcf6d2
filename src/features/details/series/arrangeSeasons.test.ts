import { expect, it } from 'vitest';
import { arrangeSeasons } from './arrangeSeasons';

const season = (id: string, indexNumber?: number) => ({ id, indexNumber });
const missing = (number: number) => ({ number, status: () => 'Add to library', request: async () => true });

it.each([
  {
    what: 'missing seasons in their places',
    seasons: [season('one', 1), season('three', 3)],
    missing: [1, 2, 3, 4],
    shown: ['one', 2, 'three', 4],
  },
  { what: 'no places between far numbers', seasons: [season('five', 5), season('one', 1)], shown: ['one', 'five'] },
  { what: 'one without a number as the first', seasons: [season('two', 2), season('only')], shown: ['only', 'two'] },
  {
    what: 'both that share a number',
    seasons: [season('old', 1), season('new', 1), season('two', 2)],
    shown: ['new', 'two', 'old'],
  },
])('shows $what', ({ seasons, missing: numbers = [], shown }) => {
  const places = arrangeSeasons(seasons, numbers.map(missing));
  expect(places.map(place => place.season?.id ?? place.missing?.number)).toEqual(shown);
});
