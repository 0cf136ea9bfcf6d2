import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { byPlace } from '../../playback/queue/listHeldHere';
import type { DownloadablePlaybackItem } from '../../playback/queue/readDownloadables';

/** What is known of an item without its server. */
export type StoredItem = Pick<DownloadablePlaybackItem, 'item' | 'parentItem' | 'pictureUrl'>;

/** What one card stands for: a series, an album, or a single item. */
export interface DownloadGroup {
  readonly head: BaseItemDto;
  /** In the order in which they play. */
  readonly members: readonly StoredItem[];
  /** A film with all its files, a book, or a song without others of its album. */
  readonly isSingle: boolean;
}

/** Episodes stand behind their series, and songs behind their album unless they are alone. A film is one, whatever its files. */
export function groupDownloads(stored: Iterable<StoredItem>): DownloadGroup[] {
  const byHead = new Map<string | undefined, StoredItem[]>();
  for (const each of stored) {
    const headId = each.parentItem?.id ?? headOf(each.item)?.id ?? each.item.id;
    byHead.set(headId, [...(byHead.get(headId) ?? []), each]);
  }
  return [...byHead.values()]
    .map(members => {
      const { item } = members[0]!;
      const head = members.find(({ parentItem }) => parentItem)?.parentItem ?? headOf(item);
      const isSingle = !head || head.type === 'movie' || (head.type === 'musicAlbum' && members.length === 1);
      return { head: isSingle ? item : head, members: members.sort(byPlace), isSingle };
    })
    .sort((a, b) => nameOf(a).localeCompare(nameOf(b), texts.localeName, { numeric: true }));
}

/** What the item itself tells of its series or album. */
function headOf({ type, ...item }: BaseItemDto): BaseItemDto | undefined {
  const { seriesId, seriesName: name, seriesPrimaryImageTag, albumId, album, albumPrimaryImageTag } = item;
  if (type === 'episode' && seriesId) return { id: seriesId, name, type: 'series', seriesId, seriesPrimaryImageTag };
  if (type === 'audio' && albumId)
    return { id: albumId, name: album, type: 'musicAlbum', albumId, albumPrimaryImageTag };
}

const nameOf = ({ head }: DownloadGroup) => head.name ?? '';
