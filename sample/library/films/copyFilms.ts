import type { Item, ItemExtras, Library } from '../../catalogue/Library';
import { createItem } from '../createItem';
import type { MediaSource } from '../describeMedia';
import type { LibraryPart } from '../LibraryPart';
import { makeId } from '../makeId';

const FIRST =
  'Amber Autumn Borrowed Broken Burning Crooked Distant Drowned Early Eastern Empty Fallen Foreign Forgotten Gentle Gilded Hidden Hollow Hungry Idle Iron Last Late Little Lonely Long Lost Lucky Midnight Narrow Northern Painted Paper Patient Quiet Restless Salted Scarlet Second Secret Seventh Silver Sleeping Stolen Summer Tall Unwritten Velvet Wandering Winter'.split(
    ' ',
  );
const SECOND =
  'Almanac Archive Balcony Bell Bridge Cartographer Carousel Cathedral Clock Compass Corridor Detective Echo Elevator Envelope Ferry Garden Gardener Guest Harbour Hotel House Island Key Kingdom Lantern Letter Library Lighthouse Machine Map Market Mirror Neighbour Observatory Orchard Orchestra Passenger Piano Photograph River Shadow Staircase Station Summer Telegram Theatre Train Visitor Winter'.split(
    ' ',
  );
const FORMS = ['The * #', 'The * # Returns', '* # Blues', 'Return to the * #'];

/** Films without end, for measuring. They have names of their own and share the pictures and files of real ones. */
export function copyFilms(library: Pick<Library, 'items' | 'extras'>, count: number): LibraryPart {
  const films = library.items.filter(({ Type, PartCount }) => Type === 'Movie' && !PartCount);
  const items: Item[] = [];
  const extras: Record<string, ItemExtras> = {};
  for (let index = 0; index < count; index++) {
    const film = films[index % films.length]!;
    const item = copyFilm(film, nameFilm(index), 1950 + ((index * 37) % 75));
    items.push(item);
    extras[item.Id] = library.extras[film.Id]!;
  }
  return { items, extras };
}

/** Jumps about, so that neighbours don't look alike. */
function nameFilm(index: number): string {
  const place = (index * 7919) % (FIRST.length * SECOND.length * FORMS.length);
  const form = FORMS[Math.floor(place / FIRST.length / SECOND.length)]!;
  const first = FIRST[place % FIRST.length]!;
  const second = SECOND[Math.floor(place / FIRST.length) % SECOND.length]!;
  const part = Math.floor(index / (FIRST.length * SECOND.length * FORMS.length)) + 1;
  return form.replace('*', first).replace('#', second) + (part > 1 ? ` ${part}` : '');
}

function copyFilm(film: Item, name: string, year: number): Item {
  const place = `Film archive/${name} (${year})`;
  const { Id, Etag, SortName, UserData, DisplayPreferencesId } = createItem(place, {
    Name: name,
    Type: 'Movie',
    IsFolder: false,
  });
  const sources = (film.MediaSources as MediaSource[]).slice(0, 1).map(source => ({ ...source, Id }));
  const trickplay = Object.values(film.Trickplay as object)[0];
  return {
    ...film,
    Id,
    Etag,
    Name: name,
    OriginalTitle: undefined,
    SortName,
    UserData,
    DisplayPreferencesId,
    ParentId: makeId('Views/Film archive'),
    DateCreated: `${year}-06-01T12:00:00.0000000Z`,
    PremiereDate: `${year}-06-01T00:00:00.0000000Z`,
    ProductionYear: year,
    ProviderIds: {},
    MediaSources: sources,
    MediaSourceCount: undefined,
    Trickplay: { [Id]: trickplay },
  };
}
