import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { pageEntriesAtom } from '../../../pages';
import { tellNews } from '../../../session/events';
import { confirm } from '../../../ui/controls/confirm';
import { showMessage } from '../../../ui/controls/showMessage';
import type { PageStack } from '../../../ui/PageStack';

/** Asks first, since the server deletes the files too, and leaves the page of what is gone. */
export async function deleteItem(item: BaseItemDto, server: ApiClient, pages: PageStack): Promise<void> {
  const { id = '', albumId, seasonId, seriesId } = item;
  if (!(await confirm({ message: texts.deleteItemConfirmation, confirmText: texts.delete }))) return;
  try {
    await ask(server, operations.deleteItem, { itemId: id });
  } catch (error) {
    appLogger.error(`The item ${id} was not deleted`, error);
    showMessage(texts.anErrorHappened, { kind: 'error' });
    return;
  }
  const isItsPage = store.get(pageEntriesAtom).at(-1)?.location.includes(id);
  if (isItsPage && !pages.back()) pages.go('/');
  const holders = [albumId, seasonId, seriesId].filter(holder => holder !== undefined);
  tellNews({ itemsRemoved: [id], foldersRemovedFrom: holders });
}
