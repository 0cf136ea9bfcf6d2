import { expect, it } from 'vitest';
import { sortAlbumsByLength } from './sortAlbumsByLength';

it.each([
  ['singles', {}],
  ['singles', { runTimeTicks: 6_000_000_000 }],
  ['eps', { runTimeTicks: 6_000_000_001 }],
  ['eps', { runTimeTicks: 18_000_000_000 }],
  ['albums', { runTimeTicks: 18_000_000_001 }],
  ['albums', { cumulativeRunTimeTicks: 18_000_000_001 }],
] as const)('lists among the %s one of %o', (place, item) => {
  expect(sortAlbumsByLength([item])).toEqual({ albums: [], eps: [], singles: [], [place]: [item] });
});
