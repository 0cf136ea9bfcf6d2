import type { RecommendationDto } from '../../api/jellyfin/models';
import type { Library } from '../../app/session';
import { texts } from '../../l10n';
import type { CardShape } from '../../ui/common/art';
import type { HomeSectionConfig } from './homeSections';

/** A row of the home page. */
export interface HomeSection {
  /** Tells rows apart, also after their order has changed. */
  readonly key: string;
  readonly type: 'libraries' | 'latestmedia' | 'resume' | 'resumeaudio' | 'upnext' | 'genres' | 'recommendations';
  readonly title: string;
  readonly shape: CardShape;
  readonly libraryId?: string;
  readonly recommendation?: RecommendationDto;
}

/** What comes to these is no news. */
const WITHOUT_LATEST = new Set(['playlists', 'livetv', 'boxsets', 'channels']);

const SHAPES: Readonly<Record<string, CardShape>> = {
  livetv: 'thumb',
  musicvideos: 'thumb',
  folders: 'square',
  playlists: 'square',
  music: 'square',
};

/** The rows in the user's order. Read while a view renders: their titles change with the language. */
export function listHomeSections(
  order: readonly HomeSectionConfig[],
  libraries: readonly Library[],
  recommendations: readonly RecommendationDto[],
): HomeSection[] {
  return order.filter(({ enabled }) => enabled).flatMap(({ key }) => rowsOf(key, libraries, recommendations));
}

function rowsOf(key: string, libraries: readonly Library[], recommendations: readonly RecommendationDto[]) {
  const row = (type: HomeSection['type'], title: string, shape: CardShape): HomeSection[] => [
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
      return row('genres', texts.genres, 'square');
    case 'latestmedia':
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
      return recommendations.map(
        (recommendation, index): HomeSection => ({
          key: `${key}-${recommendation.categoryId ?? index}`,
          type: 'recommendations',
          title: titleOf(recommendation),
          shape: 'portrait',
          recommendation,
        }),
      );
    default:
      return []; // rows of requests, which have no page yet, and those of newer versions
  }
}

function titleOf({ recommendationType, baselineItemName = '' }: RecommendationDto): string {
  switch (recommendationType) {
    case 'hasActorFromRecentlyPlayed':
      return texts.isAlsoIn(baselineItemName);
    case 'hasDirectorFromRecentlyPlayed':
      return texts.alsoDirectedBy(baselineItemName);
    case 'similarToRecentlyPlayed':
      return texts.becauseYouWatched(baselineItemName);
    default:
      return texts.becauseYouLiked(baselineItemName);
  }
}
