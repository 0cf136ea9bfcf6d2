import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';

/** Servers leave out names that they don't know. */
export const nameSeason = ({ name, indexNumber = 1 }: BaseItemDto): string => name || texts.seasonNumber(indexNumber);
