import type { createStore } from 'jotai';
import { usageLogAtom } from '../core/createUsageLog';
import { type Page, pageEntriesAtom, type RouteName } from '../pages';

/** Several pages may open in a row, such as by a redirect. */
const SEEN_AFTER_MS = 1000;

type Names = { [N in RouteName]?: readonly [page: string, place: string] };

/** What the log calls each page, and its place. */
const SCREENS: Names = {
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

/** What some pages are called besides, each time that they are opened anew. */
const OPENED: Names = {
  discover: ['DiscoveryPage', 'DiscoveryPage'],
  discoverCategory: ['DiscoveryDetailPage', 'DiscoveryDetailPage'],
  settings: ['SettingPage', 'Settings'],
  calendar: ['CalendarRoutePage', 'Calendar'],
  downloads: ['Downloads', 'Downloads'],
  downloadsDetails: ['Downloads', 'Downloads'],
  traktSuccess: ['TraktSuccess', 'TraktSuccess'],
  traktConnect: ['TraktConnect', 'TraktConnect'],
};

/** Notes the page that the user sees a moment after each change. */
export function logScreenViews(store: ReturnType<typeof createStore>): void {
  let shownId: number | undefined;
  let newestId = 0;
  const readShown = () => store.get(pageEntriesAtom).at(-1);
  const noteSoon = () => {
    const id = readShown()?.id;
    if (id === shownId) return; // only pages below it have changed
    shownId = id;
    setTimeout(() => {
      const log = store.get(usageLogAtom);
      const { page, id = 0 } = readShown() ?? {};
      void log?.logScreenView(...((page && SCREENS[page.name]) ?? UNNAMED));
      const opened = page && id > newestId && OPENED[page.name];
      newestId = Math.max(newestId, id);
      if (opened) void log?.logScreenView(...opened, describe(page));
    }, SEEN_AFTER_MS);
  };
  store.sub(pageEntriesAtom, noteSoon);
  noteSoon();
}

function describe({ name, values }: Page): Record<string, string> | undefined {
  if (name === 'discover') return { type: values.mediaType };
  if (name === 'discoverCategory') return { type: values.mediaType, category: values.category };
}
