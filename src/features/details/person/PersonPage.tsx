import { useMemo } from 'react';
import type { BaseItemDto, BaseItemKind } from '../../../api/jellyfin/models';
import { type LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { askItems } from '../askItems';
import { ItemPage, SimilarTitles, useItem } from '../ItemPage';
import { ItemTabs, TabsPlace } from '../ItemTabs';
import { useLiveValue } from '../useLiveValue';
import styles from './PersonPage.module.css';

type Works = Awaited<ReturnType<typeof askWorks>>;

export function PersonPage({ itemId }: { itemId: string }) {
  const page = useItem(itemId);
  const { item, renew } = page;
  const works = useLiveValue(itemId, askWorks);
  const renewAll = async () => {
    await Promise.all([renew(), works.renew()]);
  };
  // The story of a life has a tab of its own.
  const head = useMemo(() => item && { ...item, overview: undefined, productionYear: undefined }, [item]);
  return (
    <ItemPage {...page} item={head} renew={renewAll} subtitle={texts.person} shape="square" facts={listDates(item)}>
      {item && (
        <>
          <WorksAndLife person={item} works={works} />
          <SimilarTitles item={item} title={item.name && texts.moreLike(item.name)} />
        </>
      )}
    </ItemPage>
  );
}

function WorksAndLife({ person, works }: { person: BaseItemDto; works: LoadedValue<Works> }) {
  const { value, status } = useLoaded(works);
  if (!value) {
    if (status === 'loading') return <TabsPlace label={person.name ?? texts.person} shape="portrait" />;
    return <ListState look="failed" onRetry={works.reload} />;
  }
  const { films, series, books, photos } = value;
  const lists = [
    { label: texts.moviesCount(films.length), items: films, emptyText: texts.noMoviesFound, icon: 'movie' },
    { label: texts.showsCount(series.length), items: series, emptyText: texts.noShowsFound, icon: 'tv' },
    { label: texts.booksCount(books.length), items: books, emptyText: texts.noBooksFound, icon: 'menu_book' },
    { label: texts.photos(photos.length), items: photos, emptyText: texts.noPhotosFound, icon: 'photo_library' },
  ] as const;
  const firstWithWorks = lists.findIndex(({ items }) => items.length > 0);
  return (
    <ItemTabs
      label={person.name ?? texts.person}
      tabs={[
        ...lists.map(list => ({ ...list, shape: 'portrait' as const })),
        {
          label: texts.information,
          content: (
            <p className={styles.life} dir="auto" data-words="">
              {person.overview || texts.noInformationAvailable}
            </p>
          ),
        },
      ]}
      first={firstWithWorks < 0 ? lists.length : firstWithWorks}
    />
  );
}

/** Servers keep a life in the fields of a film: its first day, its last one and where it began. */
function listDates({ premiereDate, endDate, productionLocations = [] }: BaseItemDto = {}) {
  const dates = [
    { label: texts.born, value: [writeDay(premiereDate), ...productionLocations].filter(Boolean).join(', ') },
    { label: texts.died, value: writeDay(endDate) },
  ];
  return dates.filter(({ value }) => value);
}

/** A day has no time zone: it is the same one everywhere. */
const writeDay = (date?: string) =>
  date && new Date(date).toLocaleDateString(texts.localeName, { dateStyle: 'long', timeZone: 'UTC' });

async function askWorks(personId: string, signal: AbortSignal) {
  const askKind = (kind: BaseItemKind) =>
    askItems(
      {
        personIds: [personId],
        includeItemTypes: [kind],
        recursive: true,
        sortBy: ['premiereDate', 'productionYear', 'sortName'],
        sortOrder: ['descending'],
        fields: ['primaryImageAspectRatio', 'canDelete'],
      },
      signal,
    );
  const kinds = ['movie', 'series', 'book', 'photo'] as const;
  const [films, series, books, photos] = await Promise.all(kinds.map(askKind));
  return { films: films!, series: series!, books: books!, photos: photos! };
}
