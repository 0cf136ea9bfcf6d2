import { catalogueOf } from '../catalogue/catalogueOf';
import type { Item } from '../catalogue/Library';
import { createReader } from '../catalogue/Reader';
import type { OpenCall } from '../server/Call';
import { shortenId } from '../server/isOfKind';
import { Refusal } from '../server/Refusal';
import type { MediaSource } from './MediaSource';

/** The item that the path names. What a user may not see isn't there for them. */
export function findItem({ sample, user, path }: OpenCall, itemId = path.itemId!): Item {
  const { find, titles } = catalogueOf(sample);
  // A version of a film is also known by its own id.
  const item = find(itemId) ?? titles.find(title => listSources(title).some(({ Id }) => Id === itemId));
  if (!item || (user && !createReader(sample, user).canSee(item))) throw Refusal.problem(404);
  return item;
}

export function listSources(item: Item): MediaSource[] {
  return (item.MediaSources as MediaSource[] | undefined) ?? [];
}

/** The file that is meant: `sourceId` names a version, else the item's first one. */
export function findSource(call: OpenCall, itemId = call.path.itemId!, sourceId = itemId): MediaSource {
  const sources = listSources(findItem(call, itemId));
  const source = sources.find(({ Id }) => Id === shortenId(sourceId)) ?? sources[0];
  if (!source) throw Refusal.problem(404);
  return source;
}
