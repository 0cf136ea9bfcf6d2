import { texts } from '../../l10n';
import type { TourStop } from '../../ui/tour/Tour';

/** What a newcomer is shown on the first visit: the frame, then how a row turns. */
export const listTourStops = (hasFloatingDrawer: boolean): TourStop[] => [
  hasFloatingDrawer
    ? { at: 'account', title: texts.menu, text: texts.accountOptionsAreHere }
    : { at: 'account', title: texts.accountMenu, text: texts.accountSettingsAreHere, isRound: true },
  { at: 'help', title: texts.help, text: texts.needHelp },
  { at: 'rowArrows', title: texts.scrollThrough, text: texts.sectionsScrollSideways },
];
