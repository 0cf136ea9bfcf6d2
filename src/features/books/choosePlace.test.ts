import { expect, it } from 'vitest';
import { downloadNewsAtom, store } from '../../core/host';
import type { BookPlace } from '../../platform/Books';
import { createItemEntry } from '../../playback/queue/QueueEntry';
import { type Reachability, serverStateAtom } from '../../session/session';
import { choosePlace } from './choosePlace';

const EVENING = '2026-01-01T20:00:00Z';
const [earlier, later] = [Date.parse(EVENING) - 1000, Date.parse(EVENING) + 1000];

it.each<
  [
    what: string,
    isHere: boolean,
    place: Partial<BookPlace>,
    Reachability,
    more?: { progress?: number; isDownload?: true },
  ]
>([
  ['where it was left here, while the server may not know', true, { toldAtMs: later }, 'unreachable'],
  ['the same, where the server could not be told', true, { untoldAtMs: later }, 'reachable'],
  ['where the server has it, while that is there', false, { toldAtMs: later }, 'reachable'],
  ['where it was left elsewhere since', false, { untoldAtMs: earlier }, 'unreachable'],
  ['where its download has it', false, { toldAtMs: later }, 'unreachable', { isDownload: true }],
  ['at the beginning, as chosen', false, { toldAtMs: later }, 'unreachable', { progress: 0 }],
])('reads on %s', (_, isHere, place, state, { progress = 0.2, isDownload } = {}) => {
  store.set(serverStateAtom, state);
  const download = { itemId: 'salt', status: 'complete', progress: 1, url: '' } as const;
  store.set(downloadNewsAtom, new Map(isDownload && [['salt', download]]));
  const userData = { playbackPositionTicks: 2_000_000, lastPlayedDate: EVENING } as const;
  const entry = createItemEntry({ id: 'salt', mediaType: 'book', runTimeTicks: 10_000_000, userData });
  const left = { progress: 0.5, ...place };
  expect(choosePlace({ entry, progress }, left)).toEqual(isHere ? left : { progress });
});
