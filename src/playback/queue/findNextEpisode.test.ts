import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { findNextEpisode } from './findNextEpisode';

it.each([
  ['a new series', '0 1 1 2', 1],
  ['one that is half seen', '0 1+ 1+ 1 2', 3],
  ['a skipped episode', '0 1+ 1 1+ 2', 4],
  ['one that was seen whole', '0 1+ 2+', 1],
  ['seen specials at the end', '1+ 1 0+', 1],
  ['nothing but specials', '0+ 0', 1],
])('goes on where the user is: %s', (_, series, next) => {
  const episodes = series.split(' ').map(text => {
    const [season, seen] = text;
    return { parentIndexNumber: Number(season), userData: { played: seen === '+' } } as BaseItemDto;
  });
  expect(findNextEpisode(episodes)).toBe(next);
});
