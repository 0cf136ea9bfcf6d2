import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { showMessage } from '../../../ui/controls/showMessage';
import { openRequestFlow } from '../../requests';
import { askItem } from './askItem';
import { tmdbIdOf } from './tmdbIdOf';

/** Lets the user ask for what the library lacks of a film or a series. Tells whether something was requested. */
export async function requestTitle(item: BaseItemDto, seasons: readonly number[] = []): Promise<boolean> {
  // Episodes have numbers of their own, which would stand for another title.
  const title = item.seriesId ? await askItem(item.seriesId) : item;
  const tmdbId = tmdbIdOf(title);
  if (tmdbId === undefined) {
    showMessage(texts.titleNotFound, { kind: 'error' });
    return false;
  }
  const kind = title.type === 'movie' || title.type === 'series' ? title.type : undefined;
  return openRequestFlow({ kind, tmdbId, seasons: [...seasons], skipDetails: true, item: title });
}
