import { ask } from '../../../api/ask';
import { isMissing } from '../../../api/http/isMissing';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { pageEntriesAtom } from '../../../pages';
import type { Account } from '../../../session/Account';
import { tellNews } from '../../../session/events';
import { confirm } from '../../../ui/controls/confirm';
import { showMessage } from '../../../ui/controls/showMessage';
import type { PageStack } from '../../../ui/PageStack';
import { listSources } from './listSources';

/**
 * Asks first, since the server deletes the files too, and leaves the page of what is gone. A server that is told to
 * delete one version of a film deletes its folder with all of them, so all go, and the question names them.
 */
export async function deleteItem(item: BaseItemDto, account: Account, pages: PageStack): Promise<void> {
  const { id = '', name, albumId, seasonId, seriesId, seriesName, isFolder } = item;
  try {
    const sources = isFolder ? [] : await listSources(account, item);
    const files = sources.map(({ path = '' }) => path.split(/[/\\]/).findLast(Boolean));
    const isConfirmed = await confirm({
      title: [seriesName, name].filter(Boolean).join(' - '),
      message: [texts.deleteItemConfirmation, files.join('\n')].filter(Boolean).join('\n\n'),
      confirmText: texts.delete,
      isDestructive: true,
    });
    if (!isConfirmed) return;
    const ids = [...new Set([id, ...sources.map(source => source.id ?? id)])];
    const gone: string[] = [];
    try {
      for (const each of ids) {
        await deleteFile(account, each, each !== id);
        gone.push(each);
      }
    } finally {
      const holders = [albumId, seasonId, seriesId].filter(holder => holder !== undefined);
      leavePageOf(gone, pages);
      if (gone.length > 0) tellNews({ itemsRemoved: gone, foldersRemovedFrom: holders });
    }
  } catch (error) {
    appLogger.error(`The item ${id} was not deleted`, error);
    showMessage(describeFailure(error), { kind: 'error' });
  }
}

/** Some servers have already forgotten the other files of a film with its first one. */
async function deleteFile({ server }: Account, itemId: string, mayBeGone: boolean): Promise<void> {
  try {
    await ask(server, operations.deleteItem, { itemId });
  } catch (error) {
    if (!mayBeGone || !isMissing(error)) throw error;
  }
}

function leavePageOf(ids: readonly string[], pages: PageStack): void {
  const location = store.get(pageEntriesAtom).at(-1)?.location ?? '';
  if (ids.some(id => location.includes(id)) && !pages.back()) pages.go('/');
}
