import { expect, it } from 'vitest';
import { groupByDisc, NO_DISC } from './groupByDisc';

it('keeps the order of the album, and each track its place in it', () => {
  const tracks = [2, 1, 2, undefined].map((parentIndexNumber, index) => ({ id: `${index}`, parentIndexNumber }));
  const discs = [...groupByDisc(tracks)].map(([disc, those]) => [disc, those.map(({ index }) => index)]);
  expect(discs).toEqual([
    [2, [0, 2]],
    [1, [1]],
    [NO_DISC, [3]],
  ]);
});
