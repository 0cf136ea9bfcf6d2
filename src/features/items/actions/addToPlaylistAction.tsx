import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { later } from '../../../pages';
import { requireAccount } from '../../../session/accountAtom';
import type { MenuAction } from '../../../ui/controls/MenuAction';
import { openOverlay } from '../../../ui/controls/openOverlay';

const AddToPlaylistSheet = later(() => import('./AddToPlaylistSheet').then(it => it.AddToPlaylistSheet));

export const addToPlaylistAction = (item: BaseItemDto): MenuAction => ({
  text: () => texts.addToPlaylist,
  icon: 'playlist_add',
  isAvailable: () => canBeInPlaylist(item),
  run() {
    openOverlay(close => <AddToPlaylistSheet item={item} account={requireAccount()} onClose={close} />);
  },
});

/** Of what holds several, the server adds all that can be played. */
const canBeInPlaylist = ({ type, mediaType }: BaseItemDto) =>
  mediaType === 'video' ||
  mediaType === 'audio' ||
  ['boxSet', 'musicAlbum', 'musicArtist', 'musicGenre', 'season', 'series'].includes(type ?? '');
