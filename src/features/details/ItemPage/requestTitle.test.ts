import { beforeEach, expect, it, vi } from 'vitest';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { openRequestFlow } from '../../requests';
import { requestTitle } from './requestTitle';

const SERIES: BaseItemDto = { id: 'series', type: 'series', providerIds: { Tmdb: '42' } };

vi.mock('../../requests', () => ({ openRequestFlow: vi.fn(async () => true) }));
vi.mock('./askItem', () => ({ askItem: async (id: string) => (id === 'series' ? SERIES : { id, type: 'series' }) }));
vi.mock('../../../ui/controls/showMessage', () => ({ showMessage() {} }));
beforeEach(() => void vi.mocked(openRequestFlow).mockClear());

it.each<[string, BaseItemDto, object | undefined]>([
  ['a film', { type: 'movie', providerIds: { Tmdb: '7' } }, { kind: 'movie', tmdbId: 7 }],
  ['a series', SERIES, { kind: 'series', tmdbId: 42 }],
  ['the series of an episode', { type: 'episode', seriesId: 'series', providerIds: { Tmdb: '9' } }, { tmdbId: 42 }],
  ['a title of unknown kind', { type: 'video', providerIds: { Tmdb: '7' } }, { kind: undefined, tmdbId: 7 }],
  [
    'nothing for an episode of an unknown series',
    { type: 'episode', seriesId: 'x', providerIds: { Tmdb: '9' } },
    undefined,
  ],
  ['nothing for a number that is none', { type: 'movie', providerIds: { Tmdb: 'tt7' } }, undefined],
])('asks for %s', async (_, item, asked) => {
  expect(await requestTitle(item)).toBe(asked !== undefined);
  if (asked) expect(openRequestFlow).toHaveBeenCalledWith(expect.objectContaining(asked));
  else expect(openRequestFlow).not.toHaveBeenCalled();
});
