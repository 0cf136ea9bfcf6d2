import { libraryIcon } from '../../features/items/libraryIcon';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import type { Library } from '../../session/session';
import type { IconName } from '../../ui/Icon';

/** "docked" stands beside the page, "slideOut" comes over it on a phone, "floating" is made for a remote control. */
export type DrawerForm = 'docked' | 'slideOut' | 'floating';

interface DrawerPlace {
  key: string;
  icon: IconName;
  text: string;
  location: string;
  /** Back returns to the page from which it was opened. The others begin anew. */
  opensOnTop?: boolean;
  /** Without one it would have nothing to show. */
  needsBackend?: boolean;
}

interface DrawerSection {
  key: string;
  title?: string;
  places: DrawerPlace[];
}

/** All places that the drawer leads to, in its order. */
export function listDrawerSections(
  form: DrawerForm,
  libraries: readonly Library[],
  hasBackend: boolean,
): DrawerSection[] {
  // A floating drawer has no titles: each place says it all. Nor does it have the search bar beside it.
  const isFloating = form === 'floating';
  const titled = (title: string) => (isFloating ? undefined : title);
  const films = locationOf('discover', { mediaType: 'movie' });
  const shows = locationOf('discover', { mediaType: 'show' });
  const search: DrawerPlace = { key: 'search', icon: 'search', text: texts.search, location: locationOf('search') };
  const sections: DrawerSection[] = [
    {
      key: 'main',
      places: [
        { key: 'home', icon: 'home', text: texts.home, location: locationOf('home') },
        {
          key: 'calendar',
          icon: 'calendar_month',
          text: texts.calendar,
          location: locationOf('calendar'),
          needsBackend: true,
        },
      ],
    },
    {
      key: 'discover',
      title: titled(texts.discover),
      places: [
        {
          key: 'discoverMovies',
          icon: 'explore',
          text: isFloating ? texts.discoverMovies : texts.movies,
          location: films,
          needsBackend: true,
        },
        {
          key: 'discoverShows',
          icon: 'smart_display',
          text: isFloating ? texts.discoverTvShows : texts.tvShows,
          location: shows,
          needsBackend: true,
        },
      ],
    },
    {
      key: 'libraries',
      title: titled(texts.libraries),
      places: libraries.map(({ id, name, collectionType }) => ({
        key: id,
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
          icon: 'download',
          text: texts.downloads,
          location: locationOf('downloads'),
          opensOnTop: true,
        },
        ...(isFloating ? [search] : []),
      ],
    },
  ];
  const isOffered = ({ needsBackend = false }: DrawerPlace) => hasBackend || !needsBackend;
  return sections
    .map(section => ({ ...section, places: section.places.filter(isOffered) }))
    .filter(({ places }) => places.length > 0);
}
