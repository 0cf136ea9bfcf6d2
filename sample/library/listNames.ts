import type { Item, ItemExtras } from '../catalogue/Library';
import { makeId } from './makeId';
import type { Portrait } from './people/describePeople';

interface Names {
  people: Item[];
  genres: Item[];
  studios: Item[];
  extras: Record<string, ItemExtras>;
}

/** Everybody and everything that the items name: people, genres and studios. */
export function listNames(
  items: Item[],
  itemExtras: Record<string, ItemExtras>,
  portraits: Map<string, Portrait>,
): Names {
  const people = new Map<string, Item>();
  const genres = new Map<string, Item>();
  const studios = new Map<string, Item>();
  const extras: Record<string, ItemExtras> = {};
  for (const item of items) {
    for (const { Name } of item.People as { Name: string }[]) {
      if (people.has(Name)) continue;
      const portrait = portraits.get(Name);
      const person = createName('Person', Name, portrait?.fields);
      people.set(Name, person);
      if (portrait) extras[person.Id] = { images: portrait.images };
    }
    for (const { Name } of item.Studios as { Name: string }[]) {
      if (!studios.has(Name)) studios.set(Name, createName('Studio', Name));
    }
    for (const { Name } of item.GenreItems as { Name: string }[]) {
      const backdrop = itemExtras[item.Id]?.images?.Backdrop?.[0];
      if (genres.get(Name)?.PrimaryImageAspectRatio || (genres.has(Name) && !backdrop)) continue;
      const genre = createName('Genre', Name, backdrop ? borrowBackdrop(item) : {});
      genres.set(Name, genre);
      if (backdrop) extras[genre.Id] = { images: { Primary: [backdrop] } };
    }
  }
  return { people: inOrder(people), genres: inOrder(genres), studios: inOrder(studios), extras };
}

function createName(type: 'Person' | 'Genre' | 'Studio', name: string, more: object = {}): Item {
  const id = makeId(`${type}/${name}`);
  const UserData = {
    PlaybackPositionTicks: 0,
    PlayCount: 0,
    IsFavorite: false,
    Played: false,
    Key: `${type}-${name}`,
    ItemId: id,
  };
  return {
    Name: name,
    Id: id,
    ChannelId: null,
    Type: type,
    ...(type !== 'Genre' && { UserData }),
    ImageTags: {},
    BackdropImageTags: [],
    ImageBlurHashes: {},
    LocationType: 'FileSystem',
    MediaType: 'Unknown',
    ...more,
  };
}

/** A genre is shown by a picture of one of its titles. */
function borrowBackdrop(item: Item) {
  const [tag] = item.BackdropImageTags as string[];
  const { Backdrop } = item.ImageBlurHashes as Record<string, Record<string, string>>;
  return {
    ImageTags: { Primary: tag },
    ImageBlurHashes: { Primary: { [tag!]: Backdrop![tag!] } },
    PrimaryImageAspectRatio: 16 / 9,
  };
}

function inOrder(names: Map<string, Item>): Item[] {
  return [...names.values()].sort((one, other) => one.Name.localeCompare(other.Name));
}
