import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { downloadNewsAtom, store } from '../../../core/host';
import { listFiles } from '../../../downloads/listFiles';
import { tellNews } from '../../../session/events';
import { useFilesOf } from './useFilesOf';

vi.mock('../../../downloads/listFiles');
vi.mock(import('../../../session/accountAtom'), async original => ({
  ...(await original()),
  requireAccount: () => ({}) as never,
}));

it('counts an episode that arrives while the page of its season is open', async () => {
  const [first, second] = [{ id: 'first' }, { id: 'second' }];
  vi.mocked(listFiles).mockResolvedValue([first]);
  store.set(downloadNewsAtom, new Map([['first', {} as never]]));
  const { result } = await renderHook(() => useFilesOf('season', 'season'), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await expect.poll(() => result.current.members).toEqual([first]);

  vi.mocked(listFiles).mockResolvedValue([first, second]);
  tellNews({ itemsAdded: ['second'] });
  await expect.poll(() => result.current.members).toEqual([first, second]);
});
