import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { tellNews } from '../../../session/events';
import { showMessage } from '../../../ui/controls/showMessage';

/** The title itself stays in the library, so nobody is asked. */
export async function removeFromPlaylist(item: BaseItemDto, playlistId: string, server: ApiClient): Promise<void> {
  try {
    await ask(server, operations.removeFromPlaylist, { playlistId, entryIds: [item.playlistItemId ?? ''] });
    tellNews({ itemsUpdated: [playlistId] });
  } catch (error) {
    appLogger.error(`The item ${item.id} was not taken out of the playlist ${playlistId}`, error);
    showMessage(describeFailure(error), { kind: 'error' });
  }
}
