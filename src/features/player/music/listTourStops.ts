import { texts } from '../../../l10n';
import type { TourStop } from '../../../ui/tour/Tour';

/** What a newcomer is shown with the first song. */
export const listMiniStops = (isLargeOneAPage: boolean): TourStop[] => {
  const cover = { at: 'miniCover', title: texts.maximize, text: texts.tapToMaximize, isRound: true };
  const button = { at: 'maximize', title: texts.maximize, text: texts.alsoTapToMaximize, isRound: true };
  return isLargeOneAPage ? [cover] : [cover, button];
};

/** What a newcomer is shown when the player is large for the first time. */
export const listLargeStops = (): TourStop[] => [
  { at: 'minimize', title: texts.minimize, text: texts.switchBackToMiniPlayer, isRound: true },
  { at: 'lyrics', title: texts.lyrics, text: texts.viewLyrics },
];
