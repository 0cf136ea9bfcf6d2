import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import { statusOf } from '../../../api/http/statusOf';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import { tellNews } from '../../../session/events';
import { confirm } from '../../../ui/controls/confirm';
import { showMessage } from '../../../ui/controls/showMessage';
import type { ShownPlaylist } from './ShownPlaylist';

/** The title itself stays in the library, so nobody is asked. */
export async function removeFromPlaylist(item: BaseItemDto, playlist: ShownPlaylist, server: ApiClient): Promise<void> {
  const [playlistId, entryId] = [playlist.id, item.playlistItemId ?? ''];
  const entries = playlist.readEntries();
  const place = entries.indexOf(item);
  try {
    const ids = await listIds(playlistId, server);
    // A server gives all entries of a title one id, and removes them together.
    const isOften = ids.indexOf(entryId) !== ids.lastIndexOf(entryId);
    const isAsShown = ids.length === entries.length && ids[place] === entryId;
    if (isOften && isAsShown) {
      await ask(server, operations.updatePlaylist, { playlistId, body: { ids: ids.toSpliced(place, 1) } });
    } else {
      // Whoever writes a list anew loses what others have put there, and what this user may not see.
      if (isOften && !(await confirmAll(item))) return;
      await ask(server, operations.removeFromPlaylist, { playlistId, entryIds: [entryId] });
    }
    tellNews({ itemsUpdated: [playlistId] });
  } catch (error) {
    appLogger.error(`The item ${item.id} was not taken out of the playlist ${playlistId}`, error);
    showMessage(describeFailure(error), { kind: 'error' });
  }
}

/** Older servers don't tell, and give each entry an id of its own. */
async function listIds(playlistId: string, server: ApiClient): Promise<readonly string[]> {
  try {
    return (await ask(server, operations.getPlaylist, { playlistId }))?.itemIds ?? [];
  } catch (error) {
    if ([404, 405].includes(statusOf(error))) return [];
    throw error;
  }
}

const confirmAll = ({ name }: BaseItemDto): Promise<boolean> =>
  confirm({
    title: name ?? '',
    message: texts.allEntriesWillBeRemoved,
    confirmText: texts.removeFromPlaylist,
    isDestructive: true,
  });
