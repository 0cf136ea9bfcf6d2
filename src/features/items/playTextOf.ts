import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';

/** What a button says that begins an item. */
export const playTextOf = ({ type }: BaseItemDto): string => (type === 'book' ? texts.read : texts.play);
