import { ask } from '../../../../api/ask';
import { operations } from '../../../../api/jellyfin/operations';
import { clientSettingsAtom } from '../../../../core/clientSettings';
import { store } from '../../../../core/host';
import { requireAccount } from '../../../../session/accountAtom';
import { openPictureFile } from './openPictureFile';
import { openSheets } from './openSheets';
import type { Thumbnails } from './Thumbnails';

/** From the server, or from its plugin for a film of which the server has none. `onNews` tells that one more is there. */
export async function openThumbnails(
  itemId: string,
  sourceId: string,
  onNews: () => void,
  signal: AbortSignal,
): Promise<Thumbnails | undefined> {
  const account = requireAccount();
  const { server, userId } = account;
  const item = await ask(server, operations.getItem, { itemId, userId }, signal); // those from rows and lists don't tell
  if (!item) return undefined;
  if (Object.keys(item.trickplay ?? {}).length > 0) return openSheets(account, item, sourceId, onNews);
  const { enableJellyScrub } = store.get(clientSettingsAtom);
  return enableJellyScrub ? openPictureFile(account, itemId, onNews, signal) : undefined;
}
