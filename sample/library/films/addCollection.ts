import { createItem } from '../createItem';
import { describePictures } from '../describePictures';
import { findSource } from '../findSource';
import type { AddPart } from '../LibraryPart';
import { makeId } from '../makeId';
import type { Workshop } from '../Workshop';
import { FILMS } from './films';
import { placeFilm } from './placeFilm';

const MEMBERS = ['salt-lantern', 'brackwater', 'fathom-line', 'submarine', 'quiet-rivers'];

/** Films that belong together. */
export async function addCollection(workshop: Workshop, add: AddPart): Promise<void> {
  const films = FILMS.filter(({ art }) => MEMBERS.includes(art));
  const pictures = await describePictures(workshop, {
    Primary: [findSource('art/poster-fathom-line.webp')],
    Backdrop: [findSource('art/backdrop-fathom-line.webp')],
  });
  const item = createItem('Collections/Close to the Water', {
    ...pictures.fields,
    Name: 'Close to the Water',
    Type: 'BoxSet',
    ParentId: makeId('Views/Collections'),
    IsFolder: true,
    Overview: 'Lighthouses, ferries, whales and one grandmother: for evenings when it rains anyway.',
    Genres: [...new Set(films.flatMap(({ genres }) => genres))],
    DisplayOrder: 'PremiereDate',
    ChildCount: films.length,
    RecursiveItemCount: films.length,
  });
  const members = films.map(film => makeId(placeFilm(film)));
  add({ items: [item], extras: { [item.Id]: { images: pictures.images, members } } });
}
