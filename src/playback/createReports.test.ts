import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { createReports } from './createReports';
import { type PlaybackState, STOPPED } from './PlaybackState';
import { createItemEntry, createMediaEntry, type QueueEntry } from './queue/QueueEntry';
import { createTestItem } from './testing/createTestItem';
import { TestServer } from './testing/TestServer';

const marks = vi.hoisted(() => ({ isFavorite: false }));
vi.mock('../session/userData', () => ({ readMarks: () => marks }));

const PLAYING: PlaybackState = { ...STOPPED, status: 'Playing' };
const PAUSED: PlaybackState = { ...STOPPED, status: 'Paused' };

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it('tells the server how far a film is, now and then and whenever the user changes something', async () => {
  const { reports, begin, play, list } = openReports();
  begin('Salt', 40);
  await play(40, 56);
  for (const state of [PAUSED, PAUSED, PLAYING]) {
    reports.follow(56, state);
    await play(56, 56, state);
  }
  await play(70, 70, { ...PLAYING, currentAudioStreamIndex: 2 });
  reports.follow(90, PLAYING); // two jumps, one soon after the other
  await play(110, 111);
  for (const currentVolume of [80, 60, 40]) reports.follow(111, { ...PLAYING, currentVolume });
  await play(111, 112, { ...PLAYING, currentVolume: 40 });
  begin('Comet');
  await play(0, 2);
  begin('Comet', 2); // by another stream, or on another player
  reports.end();
  await play(0, 0);
  expect(list()).toEqual([
    ...['Playing Salt 40', 'Progress Salt 40', 'Progress Salt 55'],
    ...['Progress Salt 56 paused', 'Progress Salt 56'],
    ...['Progress Salt 70 in 2', 'Progress Salt 110', 'Progress Salt 111 at 40', 'Stopped Salt 112'],
    ...['Playing Comet 1', 'Progress Comet 1', 'Stopped Comet 2'],
  ]);
});

it('leaves the place from before to whoever only looks in, and takes the last one when the window goes', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt');
  await play(0, 0.5);
  expect(server.farewells.size).toBe(0);
  reports.end();
  expect(list()).toEqual([]); // a start without an end would make it a film that was seen

  begin('Comet');
  await play(0, 7);
  expect([...server.farewells]).toMatchObject([{ ItemId: 'Comet', PositionTicks: 70_000_000 }]);
  reports.end();
  await play(0, 0);
  expect(server.farewells.size).toBe(0);
});

it.each([
  ['seen further', { PlaybackPositionTicks: 900_000_000 }, 90],
  ['marked as unseen', {}, 0],
])(
  'leaves a film that has rested here for long as it was %s on another device meanwhile',
  async (_, marks, seconds) => {
    const { reports, begin, play, list, server } = openReports();
    begin('Salt', 40);
    const LastPlayedDate = new Date().toISOString(); // of a beginning, which may lie before the one here
    await play(40, 59.5);
    await play(59.5, 60, PAUSED);
    expect([...server.farewells]).toMatchObject([{ PositionTicks: 600_000_000 }]);
    await vi.advanceTimersByTimeAsync(60_000);
    expect([...server.farewells]).toMatchObject([{ Failed: true }]); // the server keeps the place that it has
    tellPlace(server, { ...marks, LastPlayedDate });
    reports.end();
    await play(0, 0);
    expect(list().at(-1)).toBe(`Stopped Salt ${seconds}`);
    expect(server.farewells.size).toBe(0);
  },
);

it('ends a film that rests here before the server does, which would take back the place of another device', async () => {
  const { begin, play, list, server } = openReports();
  begin('Salt', 40);
  await play(40, 60);
  await play(60, 60, PAUSED);
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(server.listReceived('/Stopped')).toEqual([{ ItemId: 'Salt', Failed: true }]);
  await play(60, 61);
  expect(list().at(-1)).toBe('Progress Salt 60');
});

it('keeps the place of a film that rests here for long where the server tells nothing of it', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt', 40);
  await play(40, 60);
  await play(60, 60, PAUSED);
  await vi.advanceTimersByTimeAsync(60_000);
  server.answers = { 'GET /Items/{itemId}': () => ({}) };
  reports.end();
  await play(0, 0);
  expect(list().at(-1)).toBe('Stopped Salt 60');
});

it('tells of a film on a television also while the clock of a hidden window beats once a minute', async () => {
  const { reports, begin, play, list } = openReports();
  begin('Salt', 10);
  await play(10, 12);
  const told = list();
  for (const seconds of [72, 132]) {
    vi.setSystemTime(Date.now() + 60_000); // its timers come later still
    reports.follow(seconds, PLAYING);
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(list().slice(told.length)).toEqual(['Progress Salt 72', 'Progress Salt 132']);
});

it('leaves the place alone when the window is closed right after the machine has slept over a paused film', async () => {
  const { reports, begin, play, server } = openReports();
  begin('Salt', 40);
  await play(40, 60);
  await play(60, 60, PAUSED);
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  reports.leave();
  expect([...server.farewells]).toMatchObject([{ Failed: true }]);
});

it('has the place again as soon as the user goes on here', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt', 40);
  await play(40, 60);
  await play(60, 60, PAUSED);
  await vi.advanceTimersByTimeAsync(60_000);
  tellPlace(server, { PlaybackPositionTicks: 900_000_000, LastPlayedDate: new Date().toISOString() });
  await play(60, 62);
  expect([...server.farewells]).toMatchObject([{ PositionTicks: 620_000_000 }]);
  reports.end();
  await play(0, 0);
  expect(list().at(-1)).toBe('Stopped Salt 62');
});

it.each([
  ['first minutes', 5, {}],
  ['credits', 195, { Played: true }],
])('tells where a film rests in its %s, of which the server keeps no place', async (_, seconds, marks) => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt', seconds);
  await play(seconds, seconds);
  await play(seconds, seconds, PAUSED);
  tellPlace(server, { ...marks, LastPlayedDate: new Date().toISOString() });
  reports.end();
  await play(0, 0);
  expect(list().at(-1)).toBe(`Stopped Salt ${seconds}`);
});

it('tells at which page a reader rests, so that another device opens the book there', async () => {
  const { reports, begin, server } = openReports();
  begin('Novel', 0.2);
  for (const page of [0.2, 0.4, 0.5]) {
    reports.follow(page, PAUSED);
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(server.listReceived('/Progress').at(-1)).toMatchObject({ PositionTicks: 5_000_000 });
});

it('leaves the place to another device that has gone on with a film while the line hung here', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt', 40);
  await play(40, 54);
  server.delayMs = 70_000;
  await play(54.5, 60);
  await play(60, 60, PAUSED);
  reports.end();
  const told = list();
  server.delayMs = 0;
  await vi.advanceTimersByTimeAsync(2000);
  tellPlace(server, { PlaybackPositionTicks: 900_000_000, LastPlayedDate: new Date().toISOString() });
  await vi.advanceTimersByTimeAsync(70_000);
  expect(list().slice(told.length)).toEqual(['Progress Salt 90 paused', 'Stopped Salt 90']);
});

it('lets a film rest that played when the machine fell asleep, and leaves the place to whoever has gone on with it', async () => {
  const { begin, play, list, server, surroundings } = openReports();
  begin('Salt', 40);
  await play(40, 56);
  const told = list();
  vi.setSystemTime(Date.now() + 70_000);
  tellPlace(server, { PlaybackPositionTicks: 900_000_000, LastPlayedDate: new Date().toISOString() });
  await play(56.2, 58);
  expect(surroundings.isPaused).toBe(true);
  expect(list()).toEqual(told);
  await play(58.2, 58.2, PAUSED);
  expect(list().slice(told.length)).toEqual(['Progress Salt 90 paused']);
  expect([...server.farewells]).toMatchObject([{ Failed: true }]); // the server keeps the place that it has
  await play(58, 80); // the user goes on here
  expect(list().at(-1)).toMatch(/^Progress Salt 7\d$/);
  expect([...server.farewells]).toMatchObject([{ PositionTicks: 800_000_000 }]);
});

it('tells where the machine fell asleep once it is awake, as many servers have counted on by themselves', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Salt', 40);
  tellPlace(server, { Played: true, LastPlayedDate: new Date().toISOString() });
  await play(40, 56);
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  server.isAway = true; // the network comes back later
  await play(56.2, 57);
  await play(57, 57, PAUSED);
  server.isAway = false;
  await vi.advanceTimersByTimeAsync(15_000);
  expect(list().at(-1)).toBe('Progress Salt 57 paused');
  tellPlace(server, { PlaybackPositionTicks: 570_000_000, LastPlayedDate: new Date().toISOString() });
  reports.end();
  await play(0, 0);
  expect(list().at(-1)).toBe('Stopped Salt 57');
});

it('lets a film play on that has done so while the page stood still', async () => {
  const { reports, begin, play, server, surroundings } = openReports();
  begin('Salt', 40);
  await play(40, 56);
  vi.setSystemTime(Date.now() + 70_000);
  for (let seconds = 56; seconds < 126; seconds++) reports.follow(seconds, PLAYING);
  await play(126, 127);
  expect(surroundings.isPaused).toBe(false);
  expect([...server.farewells]).toMatchObject([{ PositionTicks: 1_270_000_000 }]);
});

it('has the server read the heart of a song anew that was marked while it played, as soon as it has that', async () => {
  const { reports, begin, play, list, server } = openReports();
  begin('Song');
  await play(0, 5);
  marks.isFavorite = true;
  onTestFinished(() => void Object.assign(marks, { isFavorite: false }));
  reports.followMarks();
  reports.followMarks();
  await play(5, 10);
  expect(server.listReceived('/Stopped')).toEqual([{}]);
  expect(list().at(-1)).toBe('Progress Song 5');

  marks.isFavorite = false;
  reports.end(); // before the server has told it
  await play(0, 0);
  expect(server.listReceived('/Stopped')).toMatchObject([{}, {}, { ItemId: 'Song' }]);
});

it('tells of a film only when the server knows that the one before has ended', async () => {
  const { begin, play, list, server } = openReports();
  begin('Salt');
  await play(0, 5);
  server.delayMs = 3000; // it ends a conversion first
  begin('Comet');
  await play(0, 2);
  expect(list().at(-1)).toBe('Stopped Salt 5');
  await play(2, 9);
  expect(list().slice(-2)).toEqual(['Playing Comet 2', 'Progress Comet 5']);
});

it('tells of a beginning again that the server could not hear, so that it has a date for the place', async () => {
  const { begin, play, list, server } = openReports();
  server.isAway = true;
  begin('Salt');
  await play(0, 5);
  const missed = list();
  server.isAway = false;
  await play(5.5, 33);
  expect(list().slice(missed.length)).toEqual(['Playing Salt 16', 'Progress Salt 16', 'Progress Salt 31']);
});

it('is silent about a trailer, and about what another window reports until that has gone', async () => {
  const { begin, play, list, surroundings } = openReports();
  begin('Trailer');
  await play(0, 20);
  surroundings.isLent = true;
  begin('Salt');
  await play(0, 20);
  expect(list()).toEqual([]);
  surroundings.isLent = false;
  await play(21, 23);
  expect(list()).toEqual(['Progress Salt 21']);
});

it('shows where a film was left before the server tells it, and beside a television how far it is', async () => {
  const { reports, begin, play, left, surroundings } = openReports();
  begin('Salt', 40);
  await play(40, 56);
  surroundings.isElsewhere = true;
  await play(56, 72);
  begin('Comet');
  await play(0, 2); // no server keeps that
  reports.end();
  expect(left).toEqual(['Salt 69', 'Salt 72']);
});

it('keeps where a film was left while the server is away', async () => {
  const { reports, begin, play, server, kept } = openReports();
  begin('Salt', 40);
  await play(40, 45);
  await play(45, 45, PAUSED);
  server.isAway = true;
  reports.leave(); // the server has it, and may hear of a newer one meanwhile
  await play(45, 50);
  reports.leave();
  await play(50, 55);
  reports.end();
  reports.leave(); // it isn't sure yet that the server hears nothing of it
  await play(0, 0);
  reports.leave();
  server.isAway = false;
  begin('Comet', 30);
  await play(30, 32);
  reports.end();
  await play(0, 0);
  expect(kept).toEqual(['Salt 45 told', 'Salt 50', 'Salt 55', 'Salt 55', 'Comet 32 told']);
});

it('keeps where a download was left whose window is closed while the server starts anew', async () => {
  const { reports, begin, play, server, surroundings, kept } = openReports();
  begin('Salt', 40);
  await play(40, 45);
  server.isAway = true;
  surroundings.isStarting = true;
  await play(45, 65);
  reports.leave();
  expect(kept).toEqual(['Salt 65']);
});

function tellPlace(server: TestServer, UserData: object): void {
  server.answers = { 'GET /Items/{itemId}': () => ({ Id: 'Salt', UserData }) };
}

function openReports() {
  const surroundings = { isLent: false, isElsewhere: false, isPaused: false, isStarting: false };
  const left: string[] = [];
  const kept: string[] = [];
  const items = [
    ...['Salt', 'Comet'].map(id => createTestItem(id, { RunTimeTicks: 2_000_000_000 })),
    createTestItem('Novel', { MediaType: 'Book', RunTimeTicks: 10_000_000 }),
    createTestItem('Song', { Type: 'Audio', MediaType: 'Audio', RunTimeTicks: 2_000_000_000 }),
  ];
  const server = new TestServer(items);
  const account = { server, userId: 'anna', isAdministrator: false, deviceId: 'pc', streamHeaders: {} };
  const trailer = { id: 't', title: 'Trailer', durationSeconds: 60, isVideo: true, url: 'file:///t' };
  const entries: QueueEntry[] = [...items.map(({ Id }) => createItemEntry(server.find(Id))), createMediaEntry(trailer)];
  const reports = createReports({
    log: message => server.isAway || expect.fail(message),
    isLent: () => surroundings.isLent,
    isElsewhere: () => surroundings.isElsewhere,
    async pause() {
      surroundings.isPaused = true;
    },
    isServerReachable: () => !server.isAway || surroundings.isStarting,
    leaveAt: ({ name }, ticks) => left.push(`${name} ${Math.floor(ticks / 10_000_000)}`),
    keepPlace: (itemId, { positionTicks, isTold }) =>
      kept.push(`${itemId} ${positionTicks / 10_000_000}${isTold ? ' told' : ''}`),
  });
  return {
    server,
    left,
    kept,
    reports,
    surroundings,
    begin(title: string, seconds = 0): void {
      reports.begin({ entry: entries.find(entry => entry.title === title)!, account, seconds }, PLAYING);
    },
    async play(from: number, to: number, state = PLAYING): Promise<void> {
      for (let seconds = from; seconds <= to; seconds += 0.5) {
        reports.follow(seconds, state);
        await vi.advanceTimersByTimeAsync(500);
      }
    },
    /** What it has heard, such as "Progress Salt 15". */
    list: () =>
      server.received.flatMap(({ what, body }) => {
        if (!what.startsWith('POST')) return [];
        const { ItemId, PositionTicks, IsPaused, AudioStreamIndex, VolumeLevel = 100 } = body;
        const seconds = Math.floor(Number(PositionTicks) / 10_000_000);
        const language = AudioStreamIndex === undefined ? '' : ` in ${AudioStreamIndex}`;
        const volume = VolumeLevel === 100 ? '' : ` at ${VolumeLevel}`;
        return `${what.split('/').at(-1)} ${ItemId} ${seconds}${IsPaused ? ' paused' : ''}${language}${volume}`;
      }),
  };
}
