import { expect, it, vi } from 'vitest';
import { tellNews } from './events';
import { keepFresh } from './keepFresh';

it('renews what is shown with news of it, and after a time without any', () => {
  const film = { renew: vi.fn(async () => {}) };
  const hide = keepFresh(film, ({ itemsUpdated }) => itemsUpdated?.includes('film') ?? false);
  tellNews({ itemsUpdated: ['series'] });
  expect(film.renew).not.toHaveBeenCalled();
  tellNews({ itemsUpdated: ['film'] });
  tellNews();
  expect(film.renew).toHaveBeenCalledTimes(2);
  hide();
  tellNews({ itemsUpdated: ['film'] });
  expect(film.renew).toHaveBeenCalledTimes(2);
});

it('renews what is shown again only after news, or when it has failed', () => {
  const [film, library] = [{ renew: vi.fn(async () => {}) }, { renew: vi.fn(async () => {}), isDear: true }];
  const show = () => [film, library].map(list => keepFresh(list, () => true));
  const hide = (shown: (() => void)[]) => shown.forEach(stop => void stop());
  const countRenewals = () => [film, library].map(({ renew }) => renew.mock.calls.length);
  hide(show());
  expect(countRenewals()).toEqual([0, 0]);
  hide(show());
  expect(countRenewals()).toEqual([0, 0]);
  tellNews({ itemsAdded: ['film'] });
  hide(show());
  expect(countRenewals()).toEqual([1, 1]);
  Object.assign(film, { getState: () => ({ status: 'failed' }) });
  hide(show());
  expect(countRenewals()).toEqual([2, 1]);
});
