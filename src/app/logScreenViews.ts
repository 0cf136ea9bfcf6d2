import type { createStore } from 'jotai';
import { usageLogAtom } from '../core/createUsageLog';
import { pageEntriesAtom, type RouteName } from '../pages';

/** Several pages may open in a row, such as by a redirect. */
const SEEN_AFTER_MS = 1000;

/** What the log calls each page, and its place. Others tell of themselves. */
const SCREENS: { [N in RouteName]?: readonly [page: string, place: string] } = {
  home: ['HomePage', 'home'],
  library: ['LibraryPage', 'library-itemId'],
  discover: ['DiscoverPage', 'discover-type'],
  discoverCategory: ['DiscoverDetailPage', 'discover-type-category'],
  item: ['ItemPage', 'item-itemId'],
  series: ['SeriesPage', 'series-itemId'],
  season: ['SeasonPage', 'season'],
  musicAlbum: ['MusicAlbumPage', 'musicalbum-itemId'],
  artist: ['ArtistPage', 'artist-itemId'],
  person: ['PersonPage', 'person-itemId'],
  genre: ['GenrePage', 'genre-itemId'],
  search: ['SearchPage', 'search'],
  settings: ['SettingPage', 'setting'],
  settingsDevices: ['SettingDevicesPage', 'setting-devices'],
  downloads: ['DownloadsPage', 'downloads'],
  downloadsDetails: ['DownloadsDetailsPage', 'downloads-details'],
  musicLyrics: ['MusicLyricsPage', 'music-lyrics'],
  serverAdd: ['ServerAddPage', 'server-add'],
  serverSelect: ['ServerSelectPage', 'server-select'],
  serverLogin: ['ServerLoginPage', 'server-login'],
  quickConnect: ['ServerQuickConnectPage', 'server-quickconnect'],
  traktSuccess: ['TraktSuccessPage', 'trakt-success'],
  traktConnect: ['TraktConnectPage', 'trakt-connect'],
  onboarding: ['OnboardingPage', 'onboarding'],
};
const UNNAMED = ['SplashScreenPage', 'splashscreen'] as const;

/** Notes the page that the user sees a moment after each change. */
export function logScreenViews(store: ReturnType<typeof createStore>): void {
  let shownId: number | undefined;
  const noteSoon = () => {
    const id = store.get(pageEntriesAtom).at(-1)?.id;
    if (id === shownId) return; // only pages below it have changed
    shownId = id;
    setTimeout(() => {
      const page = store.get(pageEntriesAtom).at(-1)?.page;
      store.get(usageLogAtom)?.logScreenView(...((page && SCREENS[page.name]) ?? UNNAMED));
    }, SEEN_AFTER_MS);
  };
  store.sub(pageEntriesAtom, noteSoon);
  noteSoon();
}
