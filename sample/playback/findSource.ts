import type { Item } from '../catalogue/Library';
import { Refusal } from '../server/Refusal';
import type { Sample } from '../server/Sample';
import type { MediaSource } from './MediaSource';

export function findItem({ library, deletedItems }: Sample, itemId: string): Item {
  const item =
    library.items.find(({ Id }) => Id === itemId) ??
    // A version of a film is also known by its own id.
    library.items.find(item => listSources(item).some(({ Id }) => Id === itemId));
  if (!item || deletedItems.has(item.Id)) throw Refusal.problem(404);
  return item;
}

export function listSources(item: Item): MediaSource[] {
  return (item.MediaSources as MediaSource[] | undefined) ?? [];
}

/** The file that is meant: `sourceId` names a version, else the item's first one. */
export function findSource(sample: Sample, itemId: string, sourceId = itemId): MediaSource {
  const sources = listSources(findItem(sample, itemId));
  const source = sources.find(({ Id }) => Id === sourceId.toLowerCase()) ?? sources[0];
  if (!source) throw Refusal.problem(404);
  return source;
}
