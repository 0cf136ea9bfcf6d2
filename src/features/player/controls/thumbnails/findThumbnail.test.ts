import { expect, it } from 'vitest';
import { TrickplayInfo } from '../../../../api/jellyfin/models';
import { findThumbnail } from './findThumbnail';

const SERVER = { Width: 320, Height: 180, TileWidth: 10, TileHeight: 10, ThumbnailCount: 152, Interval: 10_000 };

it.each([
  [0, { sheet: 0, x: 0, y: 0 }],
  [999.9, { sheet: 0, x: 2880, y: 1620 }],
  [1500, { sheet: 1, x: 0, y: 900 }],
  [1529, { sheet: 1, x: 320, y: 900 }], // the film is a little longer than its pictures reach
])('finds the picture of second %d', (seconds, place) => {
  expect(findThumbnail(TrickplayInfo.read({ ...SERVER }), seconds)).toMatchObject(place);
});

it('has no picture where the server tells no interval', () => {
  expect(findThumbnail(TrickplayInfo.read({ ...SERVER, Interval: 0 }), 10)).toBeUndefined();
});
