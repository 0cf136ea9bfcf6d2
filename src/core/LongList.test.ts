import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { LongList } from './LongList';

const LENGTH = 10_000;

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it('has its whole length from the first answer, and asks only where somebody looks', async () => {
  const { list, asked, shown } = open();
  await list.refresh();
  expect([shown(99), shown(100), list.getState().items.length]).toEqual(['Film 99', undefined, LENGTH]);
  list.look(9_950, 9_999);
  await expect.poll(() => shown(9_999)).toBe('Film 9999');
  list.look(9_980, 12_000); // a window may be larger than what is left
  list.look(120, 180);
  await expect.poll(() => shown(180)).toBe('Film 180');
  list.look(0, 180);
  expect(asked).toEqual([0, 9_900, 100]);
});

it('asks only for the place where the End key leads, and answers for it first', async () => {
  const { list, asked, shown } = open({ answerAfterMs: 200 });
  await Promise.all([list.refresh(), pass(200)]);
  for (let first = 100; first <= 9_000; first += 100) list.look(first, first + 20);
  await pass(300);
  expect(shown(9_020)).toBe('Film 9020');
  for (const first of [5_000, 3_000, 200]) {
    list.look(first, first + 20);
    await pass(80);
  }
  await pass(300);
  expect(shown(220)).toBe('Film 220');
  expect(asked).toEqual([0, 9_000, 5_000, 200]); // one after the other
});

it('shows titles to whoever scrolls on and on', async () => {
  const { list, shown } = open({ answerAfterMs: 20 });
  await Promise.all([list.refresh(), pass(20)]);
  let seen = 0;
  for (let first = 100; first < 1000; first += 10) {
    list.look(first, first + 40);
    await pass(10);
    if (shown(first)) seen++;
  }
  expect(seen).toBeGreaterThan(0);
});

it('asks once for what lies side by side, and keeps it while a part of it is in view', async () => {
  const { list, asked, shown } = open({ answerAfterMs: 100 });
  await Promise.all([list.refresh(), pass(100)]);
  list.look(580, 620);
  await expect.poll(() => asked).toEqual([0, 500]);
  list.look(640, 720);
  await expect.poll(() => [shown(500), shown(699), shown(700)]).toEqual(['Film 500', 'Film 699', 'Film 700']);
  expect(asked).toEqual([0, 500, 700]);
});

it('asks a service that counts in pages for one page at a time', async () => {
  const { list, asked, shown } = open({ pageLength: 60 });
  await list.refresh();
  list.look(100, 130);
  await expect.poll(() => shown(130)).toBe('Film 130');
  expect(asked).toEqual([0, 60, 120]);
});

it('never mixes old results into a new search', async () => {
  const { list, films } = open({ answerAfterMs: 50 });
  const first = list.refresh();
  list.look(0, 20);
  films.splice(0, LENGTH, 'The Salt Lantern');
  await Promise.all([first, list.refresh(), pass(50)]);
  expect(list.getState()).toEqual({ items: ['The Salt Lantern'], status: 'loaded' });
});

it('tries again after a failure, and keeps what it has', async () => {
  const server = open();
  const { list, shown } = server;
  server.isAway = true;
  await list.refresh();
  expect(list.getState()).toEqual({ items: [], status: 'failed' });
  server.isAway = false;
  list.look(0, 20);
  await expect.poll(() => list.getState().status).toBe('loaded');
  server.isAway = true;
  list.look(500, 520);
  await expect.poll(() => list.getState().status).toBe('failed');
  await expect(list.renew()).rejects.toThrow('away');
  expect(shown(20)).toBe('Film 20');
  server.isAway = false;
  list.look(501, 521);
  await expect.poll(() => shown(500)).toBe('Film 500');
});

it('renews only what is in view, in one go, also where that has moved', async () => {
  const { list, asked, films, shown } = open();
  await list.refresh();
  list.look(550, 580);
  await expect.poll(() => shown(550)).toBe('Film 550');
  asked.length = 0;
  const seen: unknown[] = [];
  list.subscribe(() => seen.push(shown(670)));

  films.unshift(...Array.from({ length: 120 }, (_, index) => `New film ${index}`));
  await list.renew();
  expect([seen, list.getState().items.length]).toEqual([['Film 550'], LENGTH + 120]);
  expect(asked).toEqual([500, 600]);

  list.look(0, 20); // old by now
  await expect.poll(() => shown(0)).toBe('New film 0');
  films.splice(0, LENGTH + 119);
  await list.renew();
  expect(list.getState()).toEqual({ items: ['Film 9999'], status: 'loaded' });
});

it('takes all that a search gives at once', async () => {
  const hits = Array.from({ length: 420 }, (_, index) => `Harbour ${index}`);
  const search = vi.fn(async () => ({ items: hits, total: hits.length }));
  const list = new LongList(search);
  await list.refresh();
  list.look(0, 419);
  expect([search.mock.calls.length, list.getState().items]).toEqual([1, hits]);
});

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** A list of films, and the server that has them. */
function open({ answerAfterMs = 0, pageLength = undefined as number | undefined } = {}) {
  const films = Array.from({ length: LENGTH }, (_, index) => `Film ${index}`);
  const asked: number[] = [];
  const server = { isAway: false, films, asked, list: undefined as unknown as LongList<string>, shown };
  server.list = new LongList(async (start, limit) => {
    if (server.isAway) throw new Error('The server is away');
    asked.push(start);
    const part = { items: films.slice(start, start + limit), total: films.length };
    if (answerAfterMs) await new Promise(resolve => setTimeout(resolve, answerAfterMs));
    return part;
  }, pageLength);
  return server;

  function shown(index: number) {
    return server.list.getState().items[index];
  }
}
