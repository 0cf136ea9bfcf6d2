import type { Call } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { catalogueOf, renewCatalogue } from './catalogueOf';
import { findAsked, readerOf } from './readCall';
import { tellChange } from './tellChange';

/**
 * Takes a title out of the catalogue, with all that lies in it. Versions of a film share its folder, so that all of them
 * go with any. Its files stay: the library is built only once.
 */
export function deleteTitle(call: Call): void {
  const { sample, user } = call;
  const reader = readerOf(call);
  const title = findAsked(call, reader);
  const playlist = sample.playlists.find(({ id }) => id === title.Id);
  if (!title.CanDelete || !(reader.mayDelete || playlist?.ownerId === user.id)) throw Refusal.empty(403);

  const isHolder = title.Type === 'Playlist' || title.Type === 'BoxSet'; // What they hold lies elsewhere too.
  const below = isHolder ? [] : catalogueOf(sample).below(title.Id);
  const versions = (title.MediaSources ?? []) as { Id: string }[];
  const removed = [...new Set([title, ...below, ...versions].map(({ Id }) => Id))];
  for (const id of removed) sample.deletedItems.add(id);
  sample.playlists = sample.playlists.filter(({ id }) => id !== title.Id);
  renewCatalogue(sample);
  tellChange(sample, { ItemsRemoved: removed });
}
