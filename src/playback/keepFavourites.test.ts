import { atom, type PrimitiveAtom } from 'jotai';
import { beforeAll, expect, it, vi } from 'vitest';
import type { BaseItemDto, UserItemDataDto } from '../api/jellyfin/models';
import { store } from '../core/host';
import { onUserDataChanged, readMarks, toggleFavourite } from '../session/userData';
import { keepFavourites } from './keepFavourites';
import { playingItemAtom } from './playingItemAtom';

vi.mock('../session/userData');
vi.mock('./playingItemAtom', () => ({ playingItemAtom: atom<BaseItemDto | undefined>() }));

const play = (id: string) => store.set(playingItemAtom as PrimitiveAtom<BaseItemDto | undefined>, { id });
const listeners = new Set<(changed: readonly UserItemDataDto[]) => void>();
let isFavorite: boolean;

beforeAll(() => {
  vi.mocked(readMarks).mockImplementation(({ id }) => (id === 'song' ? { isFavorite } : {}));
  vi.mocked(onUserDataChanged).mockImplementation(listener => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  });
  keepFavourites();
});

it.each([
  ['gives a song its heart again that the server has lost with the end', false, true, false, [[{ id: 'song' }, true]]],
  ['does so too where the server tells only of the heart', false, true, true, [[{ id: 'song' }, true]]],
  ['takes one away again that the server has brought back', true, false, true, [[{ id: 'song' }, false]]],
  ['leaves alone what nobody has marked', false, false, true, []],
])('%s', (_, before, wanted, told, marked) => {
  vi.mocked(toggleFavourite).mockClear();
  isFavorite = before;
  play('song');
  isFavorite = wanted;
  play('next');
  isFavorite = told;
  for (const listener of listeners) listener([{ itemId: 'song', isFavorite }]);
  expect(vi.mocked(toggleFavourite).mock.calls).toEqual(marked);
});
