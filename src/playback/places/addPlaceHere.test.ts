import { expect, it, vi } from 'vitest';
import { downloadNewsAtom, store } from '../../core/host';
import type { DownloadPlace } from '../../platform/Downloads';
import { type Reachability, serverStateAtom } from '../../session/session';
import { addPlaceHere } from './addPlaceHere';

vi.mock('../../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom({ userId: 'anna' }) }));

const EVENING = '2026-01-01T20:00:00Z';
const userData = { playbackPositionTicks: 20, lastPlayedDate: EVENING, isFavorite: true } as const;
const begun = Date.parse(EVENING);
const [earlier, later] = [begun - 1000, begun + 1000];

it.each<[what: string, Partial<DownloadPlace>, Reachability, marks: object]>([
  ['where the download was left since', {}, 'unreachable', { playbackPositionTicks: 50, playedPercentage: 50 }],
  ['the same, before the server has heard of it', {}, 'reachable', { playbackPositionTicks: 50 }],
  ['the same, after it has', { isTold: true }, 'unreachable', { playbackPositionTicks: 50 }],
  ['the same, by its date', { isTold: true, leftAtMs: begun }, 'unreachable', { playbackPositionTicks: 50 }],
  ['what the server says of it since', { isTold: true }, 'reachable', userData],
  ['what went on elsewhere', { leftAtMs: earlier }, 'unreachable', userData],
  ['a film in which somebody else is further', { userId: 'ben' }, 'unreachable', userData],
  ['that the film was seen', { positionTicks: 95 }, 'unreachable', { playbackPositionTicks: 0, played: true }],
  [
    'that it was seen elsewhere since it was downloaded',
    { positionTicks: 0, isTold: true, isSeen: true },
    'unreachable',
    { playbackPositionTicks: 0, played: true },
  ],
])('knows %s', (_, place, state, marks) => {
  leave(place);
  store.set(serverStateAtom, state);
  expect(addPlaceHere({ id: 'salt', runTimeTicks: 100 }, userData)).toMatchObject({ isFavorite: true, ...marks });
});

it('keeps the place in the last hour of an audio book, and none once it has ended', () => {
  const minutes = (count: number) => count * 600_000_000;
  const item = { id: 'salt', type: 'audioBook', runTimeTicks: minutes(660) } as const;
  leave({ positionTicks: minutes(616) });
  expect(addPlaceHere(item, userData)).toMatchObject({ playbackPositionTicks: minutes(616) });
  leave({ positionTicks: minutes(659) });
  expect(addPlaceHere(item, userData)).toMatchObject({ playbackPositionTicks: 0, played: true });
});

it('takes marks that came with the download for older than what the server has told since', () => {
  leave({ positionTicks: 0, isTold: true, isSeen: true });
  store.set(serverStateAtom, 'reachable');
  const stored = { id: 'salt', runTimeTicks: 100, userData };
  expect(addPlaceHere(stored, userData)).toMatchObject({ isFavorite: true, played: true });
});

function leave(place: Partial<DownloadPlace>): void {
  const places = [{ userId: 'anna', positionTicks: 50, leftAtMs: later, ...place }];
  store.set(
    downloadNewsAtom,
    new Map([['salt', { itemId: 'salt', status: 'complete', progress: 1, url: '', places }]]),
  );
}
