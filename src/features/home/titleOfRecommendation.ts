import type { RecommendationDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';

/** Why these are recommended. */
export function titleOfRecommendation({ recommendationType, baselineItemName = '' }: RecommendationDto): string {
  switch (recommendationType) {
    case 'hasActorFromRecentlyPlayed':
      return texts.isAlsoIn(baselineItemName);
    case 'hasDirectorFromRecentlyPlayed':
      return texts.alsoDirectedBy(baselineItemName);
    case 'hasLikedActor':
    case 'hasLikedDirector':
    case 'similarToLikedItem':
      return texts.becauseYouLiked(baselineItemName);
    case 'similarToRecentlyPlayed':
      return texts.becauseYouWatched(baselineItemName);
    default:
      return texts.recommended; // a reason that this version doesn't know
  }
}
