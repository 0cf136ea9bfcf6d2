import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { createReports } from './createReports';
import { type PlaybackState, STOPPED } from './PlaybackState';
import { createItemEntry, createMediaEntry, type QueueEntry } from './queue/QueueEntry';
import { createTestItem } from './testing/createTestItem';
import { TestServer } from './testing/TestServer';

const PLAYING: PlaybackState = { ...STOPPED, status: 'Playing' };
const PAUSED: PlaybackState = { ...STOPPED, status: 'Paused' };

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it('tells the server how far a film is, now and then and at each pause', async () => {
  const { reports, begin, play, list } = openReports();
  begin('Salt');
  await play(0, 31);
  reports.followStatus({ ...PLAYING, status: 'Buffering' });
  for (const state of [PAUSED, PAUSED, PLAYING]) reports.followStatus(state);
  begin('Comet');
  await play(0, 5);
  begin('Comet', 5); // by another stream, or on another player
  reports.end();
  expect(list()).toEqual([
    'Playing Salt',
    'Progress Salt 15',
    'Progress Salt 30',
    'Progress Salt 31 paused',
    'Progress Salt 31',
    'Stopped Salt 31',
    'Playing Comet',
    'Stopped Comet 5',
  ]);
});

it('leaves the place from before to whoever only looks in, and takes the last one when the window goes', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt');
  await play(0, 0.5);
  expect(server.farewells.size).toBe(0);
  reports.end();
  expect(list()).toEqual(['Playing Salt']);

  begin('Comet');
  await play(0, 7);
  expect([...server.farewells]).toMatchObject([{ ItemId: 'Comet', PositionTicks: 70_000_000 }]);
  reports.end();
  await play(0, 0);
  expect(server.farewells.size).toBe(0);
});

it.each([
  ['a trailer', 'Trailer', false],
  ['what another window reports', 'Salt', true],
])('is silent about %s', async (_, title, isLent) => {
  const { begin, play, list } = openReports(isLent);
  begin(title);
  await play(0, 20);
  expect(list()).toEqual([]);
});

function openReports(isLent = false) {
  const items = ['Salt', 'Comet'].map(id => createTestItem(id));
  const server = new TestServer(items);
  const account = { server, userId: 'anna', isAdministrator: false, deviceId: 'pc', streamHeaders: {} };
  const trailer = { id: 't', title: 'Trailer', durationSeconds: 60, isVideo: true, url: 'file:///t' };
  const entries: QueueEntry[] = [...items.map(({ Id }) => createItemEntry(server.find(Id))), createMediaEntry(trailer)];
  const reports = createReports(
    message => expect.fail(message),
    () => isLent,
  );
  return {
    server,
    reports,
    begin(title: string, seconds = 0): void {
      reports.begin({ entry: entries.find(entry => entry.title === title)!, account, seconds }, PLAYING);
    },
    async play(from: number, to: number): Promise<void> {
      for (let seconds = from; seconds <= to; seconds += 0.5) {
        reports.follow(seconds, PLAYING);
        await vi.advanceTimersByTimeAsync(500);
      }
    },
    /** What it has heard, such as "Progress Salt 15". */
    list: () =>
      server.received.map(({ what, body }) => {
        const { ItemId, PositionTicks, IsPaused } = body;
        const seconds = PositionTicks === undefined ? '' : ` ${Math.floor(Number(PositionTicks) / 10_000_000)}`;
        return `${what.split('/').at(-1)} ${ItemId}${seconds}${IsPaused ? ' paused' : ''}`;
      }),
  };
}
