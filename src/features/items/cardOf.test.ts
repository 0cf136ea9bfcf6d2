import { expect, it, vi } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { cardOf } from './cardOf';

vi.mock('../../session/pictureOf', () => ({
  pictureOf: ({ imageTags }: BaseItemDto) => ({ url: imageTags?.Primary ?? 'poster of the series' }),
}));

const series: BaseItemDto = { id: 's', type: 'series', name: 'Polar Noon', productionYear: 2019 };
const episode: BaseItemDto = {
  id: 'e',
  type: 'episode',
  name: 'Thaw',
  seriesName: 'Polar Noon',
  seriesId: 's',
  indexNumber: 2,
  parentIndexNumber: 1,
};
const album: BaseItemDto = { id: 'a', type: 'musicAlbum', name: 'Low Tide', albumArtist: 'Mara Quell' };

it.each<[string, BaseItemDto, title: string, subtitle: string, titleTo?: string, subtitleTo?: string]>([
  ['a film', { id: 'f', type: 'movie', name: 'Fathom Line', productionYear: 1987 }, 'Fathom Line', '1987'],
  ['an episode', episode, 'Polar Noon', 'S1 E2 - Thaw', '/series/s', '/item/e'],
  ['an episode of no series', { id: 'e', type: 'episode', name: 'Thaw' }, 'Thaw', 'S0 E0 - Thaw', undefined, '/item/e'],
  ['a series that goes on', { ...series, status: 'Continuing' }, 'Polar Noon', '2019 - Present'],
  ['one of a single year', { ...series, endDate: '2019-11-02T00:00:00.000Z' }, 'Polar Noon', '2019'],
  ['one of several years', { ...series, endDate: '2021-01-01T00:00:00.000Z' }, 'Polar Noon', '2019 - 2021'],
  ['one without an end', { ...series, status: 'Ended' }, 'Polar Noon', ''],
  ['one without a year', { ...series, productionYear: undefined, status: 'Continuing' }, 'Polar Noon', 'Present'],
  ['an album', { ...album, albumArtists: [{ id: 'm' }] }, 'Low Tide', 'Mara Quell', undefined, '/artist/m'],
  ['a song', { type: 'audio', name: 'Ebb', artists: ['Mara Quell', 'Vale'] }, 'Ebb', 'Mara Quell, Vale'],
  ['a file of an audio book', { type: 'audioBook', name: 'Chapter 7', album: 'Low Tide' }, 'Chapter 7', 'Low Tide'],
  ['an audio book', { type: 'audioBook', name: 'Ebb', album: 'Ebb', productionYear: 2019 }, 'Ebb', '2019'],
  ['an album of nobody', { ...album, albumArtist: undefined, albumArtists: [] }, 'Low Tide', ''],
  ['something that nothing is known of', {}, '', ''],
])('names %s', (_, item, title, subtitle, titleTo, subtitleTo) => {
  expect(cardOf(item)).toMatchObject({ title, subtitle });
  expect([cardOf(item).titleTo, cardOf(item).subtitleTo]).toEqual([titleTo, subtitleTo]);
});

it.each<[BaseItemDto, boolean]>([
  [{ type: 'movie', mediaType: 'video', userData: { played: false } }, true],
  [{ type: 'movie', mediaType: 'video', userData: { played: true } }, false],
  [{ type: 'series', userData: { played: true, unplayedItemCount: 3 } }, true],
  [{ type: 'musicAlbum', userData: { played: false } }, false],
  [{ type: 'movie', mediaType: 'video' }, false],
  [{ type: 'tvChannel', mediaType: 'video', userData: { played: false } }, false],
])('marks what the user has not watched: %o', (item, isUnwatched) => {
  expect(cardOf(item).isUnwatched).toBe(isUnwatched);
});

it('shows a new episode among posters with that of its series', () => {
  const pictured = { ...episode, imageTags: { Primary: 'still' }, seriesPrimaryImageTag: 'p' };
  const urls = [undefined, 'portrait' as const].map(shape => cardOf(pictured, shape).picture?.url);
  expect(urls).toEqual(['still', 'poster of the series']);
  expect(cardOf({ ...pictured, seriesPrimaryImageTag: undefined }, 'portrait').picture?.url).toBe('still');
});
