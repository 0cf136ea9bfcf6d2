import type { BaseItemDto } from '../../api/jellyfin/models';
import { downloadsAtom, store } from '../../core/host';
import { act } from '../../downloads/act';
import { playDownloads } from '../../downloads/playDownloads';
import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';
import { playTextOf } from '../items';
import type { StoredItem } from './groupDownloads';
import { pictureOfDownload } from './pictureOfDownload';
import { titleOf } from './titleOf';

/** Tells what it is about, and plays it once it is there. `followers` come after it. */
export async function openDownload(stored: StoredItem, followers: readonly string[] = []): Promise<void> {
  const { item } = stored;
  const { id = '' } = item;
  const isHere = () => store.get(downloadsAtom).get(id)?.status === 'complete';
  const canPlay = isHere();
  const isWanted = await confirm({
    title: titleOf(item),
    message: describeItem(item),
    image: pictureOfDownload(stored, 'thumb')?.url,
    confirmText: canPlay ? playTextOf(item) : texts.okay,
    cancelText: texts.back,
    canCancel: canPlay,
  });
  if (isWanted && canPlay && isHere()) await act(playDownloads([id, ...followers]));
}

function describeItem({ type, album, artists, overview, taglines }: BaseItemDto): string {
  if (type !== 'audio') return overview || taglines?.[0] || texts.noInformationAvailable;
  const lines = [album && texts.albumNameIs(album), artists?.length && texts.artistsAre(artists.join(', '))];
  return lines.filter(Boolean).join('\n');
}
