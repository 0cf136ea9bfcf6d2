import { ItemPageByKind } from '../features/details/film';
import { AlbumPage, ArtistPage } from '../features/details/music';
import { PersonPage } from '../features/details/person';
import { SeasonPage, SeriesPage } from '../features/details/series';
import { HomePage } from '../features/home/HomePage';
import { GenrePage, LibraryPage } from '../features/library';
import { SearchPage } from '../features/search/SearchPage';
import { AddServerPage, ChooseServerPage, QuickConnectPage, SignInPage } from '../features/servers';
import type { Screens } from '../pages';

/** What each route shows. */
export const screens: Screens = {
  home: HomePage,
  library: LibraryPage,
  genre: GenrePage,
  item: ItemPageByKind,
  series: SeriesPage,
  season: SeasonPage,
  musicAlbum: AlbumPage,
  artist: ArtistPage,
  person: PersonPage,
  search: SearchPage,
  serverAdd: AddServerPage,
  serverSelect: ChooseServerPage,
  serverLogin: SignInPage,
  quickConnect: QuickConnectPage,
};
