import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { findNextEpisode } from './findNextEpisode';

it.each([
  ['a new series', '0 1 1 2', 1],
  ['one that is half seen', '0 1+ 1+ 1 2', 3],
  ['a skipped episode', '0 1+ 1 1+ 2', 4],
  ['one that was seen whole', '0 1+ 2+', 1],
  ['the last episode seen, and others not', '0 1+ 1 2 2+', 2],
  ['seen specials at the end', '1+ 1 0+', 1],
  ['nothing but specials', '0+ 0', 1],
  ['two that were begun, and none seen', '0 1 1~2 1~3 1', 3],
  ['one that was begun, and others seen since then', '1 1~2 1+3 1', 3],
  ['one that is seen again', '1+1 1~4 1+3', 1],
  ['a special that was begun', '0~5 1+1 1', 2],
])('goes on where the user is: %s', (_, series, next) => {
  const episodes = series.split(' ').map(text => {
    const [season, mark, day] = text;
    const userData = {
      played: mark === '+',
      playbackPositionTicks: mark === '~' ? 9000 : 0,
      lastPlayedDate: day && `2026-05-0${day}T20:00:00Z`,
    };
    return { parentIndexNumber: Number(season), userData } as BaseItemDto;
  });
  expect(findNextEpisode(episodes)).toBe(next);
});
