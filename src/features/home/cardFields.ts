import type { ItemFields } from '../../api/jellyfin/models';

/** What a card needs beside what every answer tells. */
export const CARD_FIELDS: readonly ItemFields[] = [
  'primaryImageAspectRatio',
  'canDownload',
  'canDelete',
  'providerIds',
];
