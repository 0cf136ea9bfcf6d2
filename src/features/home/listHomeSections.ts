import { texts } from '../../l10n';
import type { Library } from '../../session/session';
import type { CardShape } from '../../ui/cards';
import type { HomeSectionConfig } from './homeSections';

interface SectionLooks {
  /** Tells rows apart, also after their order has changed. */
  readonly key: string;
  readonly title: string;
  readonly shape: CardShape;
}

/** A row that asks the server for its items. */
export interface LoadedSection extends SectionLooks {
  readonly type: 'latestmedia' | 'resume' | 'resumeaudio' | 'upnext' | 'genres';
  readonly libraryId?: string;
}

/** A row of the home page, or several that come together. */
export type HomeSection =
  | LoadedSection
  | (SectionLooks & { readonly type: 'libraries' | 'recommendations' })
  /** Rows of which nobody knows yet whether there are any. */
  | { readonly key: string; readonly type: 'undecided' };

/** What comes to these is no news. */
const WITHOUT_LATEST = new Set(['playlists', 'livetv', 'boxsets', 'channels']);

const SHAPES: Readonly<Record<string, CardShape>> = {
  livetv: 'thumb',
  musicvideos: 'thumb',
  folders: 'square',
  playlists: 'square',
  music: 'square',
};

/**
 * The rows in the user's order. Read while a view renders: their titles change with the language. Genres have wide
 * pictures only where a request service is linked. Without libraries, nobody knows them yet.
 */
export function listHomeSections(
  order: readonly HomeSectionConfig[],
  libraries: readonly Library[] | undefined,
  hasGenrePictures: boolean,
): HomeSection[] {
  return order.filter(({ enabled }) => enabled).flatMap(({ key }) => rowsOf(key, libraries, hasGenrePictures));
}

function rowsOf(key: string, libraries: readonly Library[] | undefined, hasGenrePictures: boolean): HomeSection[] {
  const row = (type: Exclude<HomeSection['type'], 'undecided'>, title: string, shape: CardShape): HomeSection[] => [
    { key, type, title, shape },
  ];
  switch (key) {
    case 'librarytiles':
      return row('libraries', texts.libraries, 'thumb');
    case 'resume':
      return row('resume', texts.continueWatching, 'thumb');
    case 'resumeaudio':
      return row('resumeaudio', texts.continueListening, 'square');
    case 'upnext':
      return row('upnext', texts.nextUp, 'thumb');
    case 'genres':
      return row('genres', texts.genres, hasGenrePictures ? 'thumb' : 'square');
    case 'latestmedia':
      if (!libraries) return [{ key, type: 'undecided' }];
      return libraries
        .filter(({ collectionType = '' }) => !WITHOUT_LATEST.has(collectionType))
        .map(
          ({ id, name, collectionType = '' }): HomeSection => ({
            key: `${key}-${id}`,
            type: 'latestmedia',
            title: texts.latestLibrary(name),
            shape: SHAPES[collectionType] ?? 'portrait',
            libraryId: id,
          }),
        );
    case 'recommendations':
      return row('recommendations', texts.recommended, 'portrait');
    default:
      return []; // what can be requested has pages of its own, and newer versions may know more rows
  }
}
