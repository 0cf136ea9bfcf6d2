import { join } from 'node:path';
import type { Item, ItemExtras } from '../catalogue/Library';
import { createItem } from './createItem';
import { describePictures } from './describePictures';
import { findSource } from './findSource';
import { makeId } from './makeId';
import type { Workshop } from './Workshop';

const VIEWS = [
  { name: 'Books', collectionType: 'books', picture: 'library-books' },
  { name: 'Collections', collectionType: 'boxsets' },
  { name: 'Film archive', collectionType: 'movies', picture: 'library-movies' },
  { name: 'Movies', collectionType: 'movies', picture: 'library-movies' },
  { name: 'Music', collectionType: 'music', picture: 'library-music' },
  { name: 'Playlists', collectionType: 'playlists' },
  { name: 'Shows', collectionType: 'tvshows', picture: 'library-shows' },
];

/** The rooms of the library, as the home page shows them. */
export async function listViews(workshop: Workshop): Promise<{ item: Item; extras: ItemExtras }[]> {
  return Promise.all(
    VIEWS.map(async ({ name, collectionType, picture }) => {
      const files: Record<string, string[]> = picture ? { Primary: [findSource(`art/${picture}.webp`)] } : {};
      const { fields, images } = await describePictures(workshop, files);
      const item = createItem(`Views/${name}`, {
        Name: name,
        Type: name === 'Playlists' ? 'UserView' : 'CollectionFolder',
        CollectionType: collectionType,
        CanDelete: false,
        CanDownload: false,
        IsFolder: true,
        Path: join(workshop.folder, 'Views', name),
        ParentId: makeId('Views'),
        DateLastMediaAdded: '0001-01-01T00:00:00.0000000Z',
        ...fields,
      });
      return { item: { ...item, DisplayPreferencesId: item.Id }, extras: { images } };
    }),
  );
}
