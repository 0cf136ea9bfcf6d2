import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { later } from '../../../pages';
import { accountAtom } from '../../../session/accountAtom';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { openOverlay } from '../../../ui/controls/openOverlay';
import type { PageStack } from '../../../ui/PageStack';
import { addToPlaylistAction } from './addToPlaylistAction';
import { canRefreshMetadata } from './canRefreshMetadata';
import { deleteItem } from './deleteItem';
import { removeFromPlaylist } from './removeFromPlaylist';
import type { ShownPlaylist } from './ShownPlaylist';

const MediaInfoSheet = later(() => import('./MediaInfoSheet').then(it => it.MediaInfoSheet));
const RefreshMetadataDialog = later(() => import('./RefreshMetadataDialog').then(it => it.RefreshMetadataDialog));

/** What the server does with an item, apart from playing it. */
export function listServerActions(item: BaseItemDto, pages: PageStack, playlist?: ShownPlaylist): MenuAction[] {
  const account = store.get(accountAtom);
  if (!account || !item.id) return [];
  const { server, isAdministrator } = account;
  const mayDelete = item.canDelete === true && (isAdministrator || item.type === 'playlist'); // which users have of their own
  return [
    addToPlaylistAction(item),
    {
      text: () => texts.mediaInfo,
      icon: 'info',
      isAvailable: () => item.isFolder === false, // what has no file doesn't say so
      run() {
        openOverlay(close => <MediaInfoSheet item={item} account={account} onClose={close} />);
      },
    },
    {
      text: () => texts.refreshMetadata,
      icon: 'refresh',
      isAvailable: () => canRefreshMetadata(item, account),
      run() {
        openOverlay(close => <RefreshMetadataDialog item={item} server={server} onClose={close} />);
      },
    },
    {
      text: () => texts.removeFromPlaylist,
      icon: 'close',
      isAvailable: () => playlist !== undefined && item.playlistItemId !== undefined,
      run: () => removeFromPlaylist(item, playlist!, server),
    },
    {
      text: () => texts.deleteFromLibrary,
      icon: 'delete',
      isDanger: true,
      isAvailable: () => mayDelete && playlist === undefined, // there, whoever wants to be rid of a title means the list
      run: () => deleteItem(item, account, pages),
    },
  ];
}
