import { texts } from '../../l10n';
import type { TourStop } from '../../ui/tour/Tour';

/** What a newcomer is shown of the settings, as far as it is there. */
export const listTourStops = (): TourStop[] => [
  { at: 'homeSections', title: texts.stayOrganized, text: texts.stayOrganizedExplained },
  { at: 'notificationLinks', title: texts.inAppNotifications, text: texts.inAppNotificationsExplained },
  { at: 'linkedServices', title: texts.linkedServices, text: texts.linkedServicesExplained },
];
