import { expect, it } from 'vitest';
import type { MediaRequest } from '../../../api/seerr/models';
import { listRequestSeasons } from './listRequestSeasons';

it('offers a missing season until somebody has asked for it, and again after a refusal', () => {
  const request = (seasonNumber: number, status: number) =>
    ({ id: seasonNumber, status, seasons: [{ seasonNumber }] }) as MediaRequest;
  const details = {
    seasons: [0, 1, 2, 3, 4, 5].map(seasonNumber => ({ seasonNumber, episodeCount: 8 })),
    mediaInfo: {
      requests: [request(2, 1), request(3, 2), request(4, 3)],
      seasons: [
        { seasonNumber: 4, status: 1 },
        { seasonNumber: 5, status: 4 },
      ],
    },
  };
  expect(listRequestSeasons(details).map(({ number, status }) => [number, status()])).toEqual([
    [1, 'Add to library'],
    [2, 'Awaiting review'],
    [3, 'Requested'],
    [4, 'Add to library'],
    [5, 'Partly available'],
  ]);
});
