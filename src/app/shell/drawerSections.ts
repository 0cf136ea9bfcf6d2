import { libraryIcon } from '../../features/items/libraryIcon';
import { texts } from '../../l10n';
import { locationOf, type RouteName } from '../../pages';
import type { Library } from '../../session/session';
import type { IconName } from '../../ui/Icon';

/** "docked" stands beside the page, "slideOut" comes over it on a phone, "floating" is made for a remote control. */
export type DrawerForm = 'docked' | 'slideOut' | 'floating';

interface DrawerPlace {
  key: string;
  icon: IconName;
  text: string;
  route: RouteName;
  location: string;
  /** Back returns to the page from which it was opened. The others begin anew. */
  opensOnTop?: boolean;
}

export interface DrawerSection {
  key: string;
  title?: string;
  places: DrawerPlace[];
}

/** All places that the drawer leads to, in its order. Those without a page yet are left out. */
export function listDrawerSections(
  form: DrawerForm,
  libraries: readonly Library[],
  hasPage: (route: RouteName) => boolean,
): DrawerSection[] {
  // A floating drawer has no titles: each place says it all. Nor does it have the search bar beside it.
  const isFloating = form === 'floating';
  const titled = (title: string) => (isFloating ? undefined : title);
  const sections: DrawerSection[] = [
    {
      key: 'main',
      places: [
        { key: 'home', route: 'home', icon: 'home', text: texts.home, location: locationOf('home') },
        {
          key: 'calendar',
          route: 'calendar',
          icon: 'calendar_month',
          text: texts.calendar,
          location: locationOf('calendar'),
        },
      ],
    },
    {
      key: 'discover',
      title: titled(texts.discover),
      places: [
        {
          key: 'discoverMovies',
          route: 'discover',
          icon: 'explore',
          text: isFloating ? texts.discoverMovies : texts.movies,
          location: locationOf('discover', { mediaType: 'movie' }),
        },
        {
          key: 'discoverShows',
          route: 'discover',
          icon: 'smart_display',
          text: isFloating ? texts.discoverTvShows : texts.tvShows,
          location: locationOf('discover', { mediaType: 'show' }),
        },
      ],
    },
    {
      key: 'libraries',
      title: titled(texts.libraries),
      places: libraries.map(({ id, name, collectionType }) => ({
        key: id,
        route: 'library',
        icon: libraryIcon(collectionType),
        text: name,
        location: locationOf('library', { itemId: id }),
      })),
    },
    {
      key: 'more',
      places: [
        {
          key: 'downloads',
          route: 'downloads',
          icon: 'download',
          text: texts.downloads,
          location: locationOf('downloads'),
          opensOnTop: true,
        },
        ...(isFloating
          ? [{ key: 'search', route: 'search', icon: 'search', text: texts.search, location: '/search' } as const]
          : []),
      ],
    },
  ];
  return sections
    .map(section => ({ ...section, places: section.places.filter(({ route }) => hasPage(route)) }))
    .filter(({ places }) => places.length > 0);
}
