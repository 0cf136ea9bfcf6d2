import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../../../../sample/library/createItem';
import { SampleClient } from '../../../../sample/server/SampleClient';
import { startSample } from '../../../../sample/server/startSample';
import { sendFromTest } from '../../../host/http/sendFromTest';
import { requireAccount } from '../../../session/accountAtom';
import { createTestAccount } from '../../../session/testing/createTestAccount';
import { showMessage } from '../../../ui/controls/showMessage';
import { openRequestFlow } from '../../requests';
import { openRelease } from './openRelease';

vi.mock('../../../session/accountAtom', () => ({ requireAccount: vi.fn() }));
vi.mock('../../../ui/controls/showMessage', () => ({ showMessage: vi.fn() }));
vi.mock('../../../ui/controls/runWithLoadingDialog', () => ({
  runWithLoadingDialog: (work: (closed: AbortSignal) => unknown) => work(new AbortController().signal),
}));
vi.mock('../../requests', () => ({ openRequestFlow: vi.fn() }));

const VIEW = createItem('Shows', {
  Name: 'Shows',
  Type: 'CollectionFolder',
  CollectionType: 'tvshows',
  IsFolder: true,
});
const createSeries = (tmdbId: string) => ({
  ...createItem(`Night Ferry ${tmdbId}`, { Name: 'Night Ferry', Type: 'Series', IsFolder: true }),
  ParentId: VIEW.Id,
  ProductionYear: 2019,
  ProviderIds: { Tmdb: tmdbId },
});
const SERIES = createSeries('7');
const SEASON = {
  ...createItem('Season 2', { Name: 'Season 2', Type: 'Season', IsFolder: true }),
  ParentId: SERIES.Id,
  SeriesId: SERIES.Id,
  IndexNumber: 2,
};
const EPISODE = {
  ...createItem('Low Water', { Name: 'Low Water', Type: 'Episode', IsFolder: false }),
  ParentId: SEASON.Id,
  SeriesId: SERIES.Id,
  SeasonId: SEASON.Id,
  IndexNumber: 5,
  ParentIndexNumber: 2,
};

beforeEach(() => void vi.clearAllMocks());

it.each([
  ['opens the episode', { tmdbId: 7, season: 2, episode: 5 }, { opened: `/item/${EPISODE.Id}` }],
  ['tells of one that the season lacks', { tmdbId: 7, season: 2, episode: 6 }, { told: 'Night Ferry S2 E6 is not' }],
  [
    'knows a series under a translated name',
    { seriesName: 'Nachtfähre', year: 2019, tmdbId: 7, season: 2, episode: 5 },
    { opened: `/item/${EPISODE.Id}` },
  ],
  ['lets ask for another season', { tmdbId: 7, season: 3, episode: 1 }, { requested: [7, SERIES.Id] }],
  ['lets ask for another series of that name', { tmdbId: 9, season: 1, episode: 1 }, { requested: [9, undefined] }],
  ['tells of a series that nobody can ask for', { season: 1, episode: 1 }, { told: 'Night Ferry S1 E1 is not' }],
])('%s', async (_, release, { opened, told, requested }: { opened?: string; told?: string; requested?: unknown[] }) => {
  const items = [createSeries('8'), SERIES, SEASON, EPISODE];
  const sample = await startSample({ library: { ...EMPTY_LIBRARY, views: [VIEW], items } });
  onTestFinished(sample.stop);
  const anna = new SampleClient(sample.address);
  await anna.signIn();
  vi.mocked(requireAccount).mockReturnValue(createTestAccount(anna, sendFromTest));
  const navigateToRoute = vi.fn();
  await openRelease({ key: '', seriesName: 'Night Ferry', ...release }, { navigateToRoute } as never);
  const request = vi.mocked(openRequestFlow).mock.lastCall?.[0];
  expect([navigateToRoute.mock.lastCall?.[0], request && [request.tmdbId, request.item?.id]]).toEqual([
    opened,
    requested,
  ]);
  if (told) expect(showMessage).toHaveBeenCalledWith(expect.stringContaining(told), { kind: 'error' });
  else expect(showMessage).not.toHaveBeenCalled();
});
