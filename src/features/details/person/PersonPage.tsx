import { useMemo } from 'react';
import type { BaseItemDto, BaseItemKind } from '../../../api/jellyfin/models';
import { type LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { askItems } from '../askItems';
import { ItemPage, SimilarTitles, useItem } from '../ItemPage';
import { ItemTabs, TabsPlace } from '../ItemTabs';
import { ArtistPage } from '../music';
import { useLiveValue } from '../useLiveValue';

type Works = Awaited<ReturnType<typeof askWorks>>;

export function PersonPage({ itemId }: { itemId: string }) {
  const page = useItem(itemId);
  const { item, renew } = page;
  const works = useLiveValue(itemId, askWorks);
  const artistId = useLoaded(works).value?.artist?.id;
  const renewAll = async () => {
    await Promise.all([renew(), works.renew()]);
  };
  // The year is that of the first day, which is told with it.
  const head = useMemo(() => item && { ...item, productionYear: undefined }, [item]);
  if (artistId) return <ArtistPage itemId={artistId} />;
  return (
    <ItemPage
      {...page}
      item={head}
      renew={renewAll}
      subtitle={texts.person}
      shape="square"
      facts={listDates(item)}
      end={item && <SimilarTitles item={item} title={item.name && texts.moreLike(item.name)} />}
    >
      {item && <WorksOf person={item} works={works} />}
    </ItemPage>
  );
}

function WorksOf({ person, works }: { person: BaseItemDto; works: LoadedValue<Works> }) {
  const { value, status } = useLoaded(works);
  const label = person.name ?? texts.person;
  if (!value) {
    if (status === 'loading') return <TabsPlace label={label} shape="portrait" />;
    return <ListState look="failed" onRetry={works.reload} />;
  }
  const { films, series, books, photos } = value;
  const lists = [
    { id: 'movie', label: texts.moviesCount(films.length), items: films },
    { id: 'series', label: texts.showsCount(series.length), items: series },
    { id: 'book', label: texts.booksCount(books.length), items: books },
    { id: 'photo', label: texts.photos(photos.length), items: photos },
  ];
  const isUnknown = !person.overview && lists.every(({ items }) => items.length === 0);
  if (isUnknown) return <ListState look="empty" title={texts.noInformationAvailable} icon="person" />;
  return <ItemTabs label={label} lists={lists.map(list => ({ ...list, shape: 'portrait' }))} />;
}

/** Servers keep a life in the fields of a film: its first day, its last one and where it began. */
function listDates({ premiereDate, endDate, productionLocations = [] }: BaseItemDto = {}) {
  const dates = [
    { label: texts.born, value: [writeDay(premiereDate), ...productionLocations].filter(Boolean).join(', ') },
    { label: texts.died, value: writeDay(endDate) },
  ];
  return dates.filter(({ value }) => value);
}

/**
 * A day has no time zone, but a server keeps it as the moment at which it began where the server stands: from 13 hours
 * before Greenwich to 10 hours after it.
 */
const EARLIEST_MS = 13 * 3_600_000;
const writeDay = (date?: string) =>
  date &&
  new Date(Date.parse(date) + EARLIEST_MS).toLocaleDateString(texts.localeName, { dateStyle: 'long', timeZone: 'UTC' });

async function askWorks(personId: string, signal: AbortSignal) {
  const askKind = (kind: BaseItemKind) =>
    askItems(
      {
        personIds: [personId],
        includeItemTypes: [kind],
        recursive: true,
        sortBy: ['premiereDate', 'productionYear', 'sortName'],
        sortOrder: ['descending'],
        fields: ['primaryImageAspectRatio', 'canDownload', 'canDelete'],
      },
      signal,
    );
  const kinds = ['movie', 'series', 'book', 'photo'] as const;
  const lists = await Promise.all(kinds.map(askKind));
  const [films, series, books, photos] = lists;
  const artist = lists.every(({ length }) => length === 0) ? await findArtist(personId, signal) : undefined;
  return { films: films!, series: series!, books: books!, photos: photos!, artist };
}

/** Servers keep musicians twice: as a person of their songs, and as the artist who has the albums. */
async function findArtist(personId: string, signal: AbortSignal) {
  const [song] = await askItems(
    {
      personIds: [personId],
      personTypes: ['Artist', 'AlbumArtist'],
      includeItemTypes: ['audio'],
      recursive: true,
      fields: ['people'],
      limit: 1,
    },
    signal,
  );
  if (!song) return undefined;
  const { people = [], artistItems = [], albumArtists = [] } = song;
  const person = people.find(({ id }) => id === personId);
  return [...artistItems, ...albumArtists].find(({ name }) => name === person?.name);
}
