import { expect, it } from 'vitest';
import { findGenre } from './genrePicture';

it.each([
  ['Action & Adventure', 'Action & Adventure'],
  ['Comedy & Drama', 'Comedy'],
  ['WESTERN', 'Western'],
  ['Drama', undefined],
  [undefined, undefined],
])('shows %s with the picture of %s', (name, found) => {
  const genres = ['Action', 'Action & Adventure', 'Comedy', 'Western'].map(each => ({ name: each }));
  expect(findGenre(genres, name)?.name).toBe(found);
});
