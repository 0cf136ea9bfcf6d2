import { expect, it } from 'vitest';
import { PagedList } from './PagedList';

it('never mixes old results into a new search', async () => {
  const answers: Record<string, (films: string[]) => void> = {};
  const search = (text: string) => (_: number, signal: AbortSignal) =>
    new Promise<string[]>(resolve => {
      answers[text] = resolve;
      signal.addEventListener('abort', () => resolve(['Too late']));
    });
  const list = new PagedList(search('t'));
  const first = list.loadPage();
  const second = list.refresh(search('th'));
  answers.th!(['The Salt Lantern']);
  await Promise.all([first, second]);
  expect(list.getState()).toEqual({ items: ['The Salt Lantern'], status: 'wait' });
});

it('asks for one page at a time, goes on after a failure, and stops at the end', async () => {
  const asked: number[] = [];
  const pages: (string[] | Error)[] = [['a', 'b'], new Error('The server is away'), ['c'], []];
  const list = new PagedList(async offset => {
    asked.push(offset);
    const next = pages.shift()!;
    if (next instanceof Error) throw next;
    return next;
  });
  await Promise.all([list.loadPage(), list.loadPage()]);
  expect(list.getState().status).toBe('wait');
  await list.loadPage();
  expect(list.getState()).toMatchObject({ items: ['a', 'b'], status: 'pageError' });
  await list.loadPage();
  await list.loadPage();
  await list.loadPage();
  expect(list.getState()).toEqual({ items: ['a', 'b', 'c'], status: 'pageEmpty' });
  expect(asked).toEqual([0, 2, 2, 3]);
});

it('is renewed in one go, and keeps what it has when that fails', async () => {
  let films = ['a', 'b', 'c', 'd', 'e'];
  let isReachable = true;
  const list = new PagedList(async (offset, _, wanted = 0) => {
    if (!isReachable) throw new Error('The server is away');
    return films.slice(offset, offset + Math.min(3, Math.max(2, wanted)));
  });
  await list.loadPage();
  await list.loadPage();
  const seen: (readonly string[])[] = [];
  list.subscribe(() => seen.push(list.getState().items));

  films = ['new', ...films];
  await list.renew();
  expect(seen).toEqual([['new', 'a', 'b', 'c', 'd']]);
  isReachable = false;
  await expect(list.renew()).rejects.toThrow('away');
  expect(list.getState()).toEqual({ items: ['new', 'a', 'b', 'c', 'd'], status: 'wait' });
  isReachable = true;
  films = ['d'];
  await list.renew();
  expect(list.getState()).toEqual({ items: ['d'], status: 'pageEmpty' });
});
