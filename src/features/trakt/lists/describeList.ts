import { texts } from '../../../l10n';
import type { Category, MediaType } from './Title';

interface ListWords {
  name: string;
  /** What is in it. */
  text: string;
  /** Why one would look at all of it. */
  invitation?: string;
}

export function describeList(category: Category, mediaType: MediaType): ListWords {
  const kind = mediaType === 'movie' ? texts.moviesInSentence : texts.seriesInSentence;
  switch (category) {
    case 'trending':
      return { name: texts.trending, text: texts.whatOthersAreWatchingRightNow };
    case 'recommended':
      return { name: texts.recommended, text: texts.personalizedRecommendationsJustForYou };
    case 'anticipated':
      return {
        name: texts.upcoming,
        text: texts.mostAnticipatedUpcoming(kind),
        invitation: texts.discoverWhatEveryoneIsLookingForward,
      };
    case 'popular':
      return {
        name: texts.popular,
        text: texts.mostPopularContentFromAroundThe,
        invitation: texts.mostPopularYouMayHaveSeen(kind),
      };
  }
}

export const nameKind = (mediaType: MediaType) => (mediaType === 'movie' ? texts.movies : texts.tvShows);
