import { HomePage } from '../features/home/HomePage';
import { later, type Screens } from '../pages';

/** What each route shows. The app opens with the first one as a rule, and the code of the others comes after that. */
export const screens: Screens = {
  home: HomePage,
  serverAdd: later(() => import('../features/servers').then(it => it.AddServerPage)),
  serverSelect: later(() => import('../features/servers').then(it => it.ChooseServerPage)),
  serverLogin: later(() => import('../features/servers').then(it => it.SignInPage)),
  quickConnect: later(() => import('../features/servers/QuickConnectPage').then(it => it.QuickConnectPage)),
  onboarding: later(() => import('../features/firstSteps').then(it => it.FirstStepsPage)),
  library: later(() => import('../features/library').then(it => it.LibraryPage)),
  genre: later(() => import('../features/library').then(it => it.GenrePage)),
  item: later(() => import('../features/details/film').then(it => it.ItemPageByKind)),
  series: later(() => import('../features/details/series').then(it => it.SeriesPage)),
  season: later(() => import('../features/details/series').then(it => it.SeasonPage)),
  musicAlbum: later(() => import('../features/details/music').then(it => it.AlbumPage)),
  artist: later(() => import('../features/details/music').then(it => it.ArtistPage)),
  person: later(() => import('../features/details/person').then(it => it.PersonPage)),
  musicLyrics: later(() => import('../features/player/music/lyrics/LyricsPage').then(it => it.LyricsPage)),
  discover: later(() => import('../features/trakt').then(it => it.DiscoverPage)),
  discoverCategory: later(() => import('../features/trakt').then(it => it.DiscoverListPage)),
  downloads: later(() => import('../features/downloads').then(it => it.DownloadsPage)),
  downloadsDetails: later(() => import('../features/downloads').then(it => it.DownloadsDetailsPage)),
  search: later(() => import('../features/search/SearchPage').then(it => it.SearchPage)),
  traktConnect: later(() => import('../features/trakt').then(it => it.TraktConnectPage)),
  traktSuccess: later(() => import('../features/trakt').then(it => it.TraktSuccessPage)),
  calendar: later(() => import('../features/trakt').then(it => it.CalendarPage)),
  settings: later(() => import('../features/settings').then(it => it.SettingsPage)),
  settingsDevices: later(() => import('../features/settings').then(it => it.DevicesPage)),
};
