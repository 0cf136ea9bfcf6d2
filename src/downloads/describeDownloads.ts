import { ask } from '../api/ask';
import type { BaseItemDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { findEach } from '../playback/queue/findEach';
import { listAdditionalParts } from '../playback/queue/listAdditionalParts';
import { createItemEntry, createPartEntries } from '../playback/queue/QueueEntry';
import type { SharedEntry } from '../playback/queue/queueEntryJson';
import type { DownloadablePlaybackItem } from '../playback/queue/readDownloadables';
import { buildDownloadUrl } from '../playback/streams/buildDownloadUrl';
import type { Account } from '../session/Account';

/** Addresses must not become too long. */
const ASKED_AT_ONCE = 50;

interface DescribedDownload extends DownloadablePlaybackItem {
  /** The film of which it is another version. */
  readonly film?: BaseItemDto;
}

/** All that will be wanted of them without the server, in the same order. What the server doesn't have is left out. */
export async function describeDownloads(
  account: Account,
  itemIds: readonly string[],
  downloadedBy: SharedEntry['downloadedBy'],
): Promise<DescribedDownload[]> {
  const { server, userId } = account;
  const items = await readItems(itemIds, ids =>
    ask(server, operations.getItems, {
      userId,
      ids,
      fields: ['mediaSources', 'overview', 'taglines', 'genres', 'chapters', 'canDownload'],
    }),
  );
  /** Of films that lie in several files. Only the first ones tell of the others. */
  const furtherParts = new Map<string, DownloadablePlaybackItem>();
  for (const film of items.values()) {
    const parts = await listAdditionalParts(account, film);
    for (const entry of createPartEntries(film, parts, { address: server.address }))
      furtherParts.set(entry.id, { ...entry, item: entry.item!, parentItem: film });
  }
  const unlisted = itemIds.filter(id => !items.has(id) && !furtherParts.has(id));
  /** By the id of another version of theirs. */
  const films = new Map<string, BaseItemDto>();
  for (const item of await findEach(account, unlisted)) {
    const { id = '', mediaSources = [] } = item;
    const otherIds = mediaSources.flatMap(source => (source.id && source.id !== id ? source.id : []));
    // Servers list only the version that has the marks of the film.
    const [film] = (await readItems(otherIds, ids => ask(server, operations.getItems, { userId, ids }))).values();
    if (film) films.set(id, film);
    items.set(id, film ? { ...item, name: film.name, userData: film.userData } : item);
  }
  const seriesIds = [...items.values()].flatMap(({ type, seriesId }) => (type === 'episode' && seriesId) || []);
  const series = await readItems([...new Set(seriesIds)], ids =>
    ask(server, operations.getItems, {
      userId,
      ids,
      fields: ['overview'],
      enableImageTypes: ['backdrop', 'primary', 'logo'],
    }),
  );
  return itemIds.flatMap(id => {
    const item = items.get(id);
    const parentItem = item?.type === 'episode' ? series.get(item.seriesId ?? '') : undefined;
    const entry = furtherParts.get(id) ?? (item && { ...createItemEntry(item, server), item, parentItem });
    return entry ? { ...entry, url: buildDownloadUrl(server.address, id), downloadedBy, film: films.get(id) } : [];
  });
}

async function readItems(
  itemIds: readonly string[],
  read: (ids: readonly string[]) => Promise<{ items?: readonly BaseItemDto[] } | undefined>,
): Promise<Map<string, BaseItemDto>> {
  const found = new Map<string, BaseItemDto>();
  for (let from = 0; from < itemIds.length; from += ASKED_AT_ONCE) {
    const answer = await read(itemIds.slice(from, from + ASKED_AT_ONCE));
    for (const item of answer?.items ?? []) found.set(item.id ?? '', item);
  }
  return found;
}
