import type { Item, ItemExtras, Library } from '../catalogue/Library';
import { addBooks } from './books/addBooks';
import { addCollection } from './films/addCollection';
import { addFilms } from './films/addFilms';
import { copyFilms } from './films/copyFilms';
import type { AddPart, LibraryPart } from './LibraryPart';
import { listNames } from './listNames';
import { listViews } from './listViews';
import { addMusic } from './music/addMusic';
import { describePeople } from './people/describePeople';
import { addSeries } from './series/addSeries';
import { Workshop } from './Workshop';

interface BuildOptions {
  /** How many more films there are, for measuring. They share the pictures and files of the others. */
  titles?: number;
  /** Is called with all that is ready, each time when more is. */
  show?: (library: Library) => void;
  /** What it consists of, if not of everything. */
  parts?: ((workshop: Workshop, add: AddPart) => Promise<void>)[];
}

const ALL_PARTS = [addFilms, addSeries, addCollection, addMusic, addBooks];

/**
 * Makes the films, music and books of the sample library in the folder, and a catalogue of them. The first time takes
 * up to a minute; later ones find everything in place. An interrupted build goes on where it was.
 */
export async function buildLibrary(
  folder: string,
  { titles = 0, show, parts = ALL_PARTS }: BuildOptions = {},
): Promise<Library> {
  const workshop = new Workshop(folder);
  const [views, portraits] = await Promise.all([listViews(workshop), describePeople(workshop)]);
  const items: Item[] = [];
  const artists: Item[] = [];
  const extras: Record<string, ItemExtras> = Object.fromEntries(views.map(view => [view.item.Id, view.extras]));

  const count = (id: string) => [...items, ...artists].filter(({ ParentId }) => ParentId === id).length;
  const compose = (): Library => {
    const names = listNames(items, extras, portraits);
    return {
      views: views
        .map(({ item }) => ({ ...item, ChildCount: count(item.Id) }))
        .filter(({ ChildCount }) => ChildCount > 0),
      items: [...items],
      artists: [...artists],
      people: names.people,
      genres: names.genres,
      studios: names.studios,
      extras: { ...extras, ...names.extras },
    };
  };
  const add = (part: LibraryPart) => {
    items.push(...part.items.map(item => Object.freeze({ ...item, People: addPortraits(item.People, portraits) })));
    artists.push(...(part.artists ?? []));
    Object.assign(extras, part.extras);
    show?.(compose());
  };
  await Promise.all(parts.map(addPart => addPart(workshop, add)));
  if (titles > 0) add(copyFilms({ items, extras }, titles));
  await workshop.tidy();
  return compose();
}

function addPortraits(people: unknown, portraits: Awaited<ReturnType<typeof describePeople>>) {
  return (people as { Name: string }[]).map(person => ({ ...person, ...portraits.get(person.Name)?.inCast }));
}
