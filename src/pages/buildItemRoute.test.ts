import { expect, it } from 'vitest';
import type { BaseItemDto, BaseItemKind } from '../api/jellyfin/models';
import { buildItemRoute } from './buildItemRoute';

it.each<[string, Partial<BaseItemDto>, BaseItemKind?]>([
  ['/item/1', { type: 'movie' }],
  ['/item/1', {}],
  ['/series/1', { type: 'episode' }, 'series'],
  ['/library/1', { type: 'photoAlbum' }],
  ['/library/1', { type: 'channel' }],
  ['/genres/1?types=movie&types=series', { type: 'genre' }],
  ['/series/S/season/2?season-id=1', { type: 'season', seriesId: 'S', indexNumber: 2 }],
  ['/series/S/season/0?season-id=1', { type: 'season', seriesId: 'S', indexNumber: 0 }],
  ['/item/1', { type: 'season', indexNumber: 2 }],
  ['/item/1', { type: 'season', seriesId: 'S' }],
])('opens %s', (location, item, kind) => {
  expect(buildItemRoute({ id: '1', ...item } as BaseItemDto, kind)).toBe(location);
});
