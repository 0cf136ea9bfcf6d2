import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { type LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { askItems } from '../askItems';
import { ItemPage, PeopleList, SimilarTitles, useItem } from '../ItemPage';
import { ItemTabs, TabsPlace } from '../ItemTabs';
import { useLiveValue } from '../useLiveValue';
import { sortAlbumsByLength } from './sortAlbumsByLength';

export function ArtistPage({ itemId }: { itemId: string }) {
  const page = useItem(itemId);
  const { item, renew } = page;
  const discography = useLiveValue(itemId, askDiscography);
  const renewAll = async () => {
    await Promise.all([renew(), discography.renew()]);
  };
  // How long all songs are together says nothing of an artist.
  const head = useMemo(() => item && { ...item, runTimeTicks: undefined }, [item]);
  return (
    <ItemPage {...page} item={head} renew={renewAll} side={item && <SimilarTitles item={item} isList />}>
      <Discography discography={discography} />
      {item && <PeopleList title={texts.people} people={item.people ?? []} />}
    </ItemPage>
  );
}

function Discography({ discography }: { discography: LoadedValue<readonly BaseItemDto[]> }) {
  const { value, status } = useLoaded(discography);
  const { albums, eps, singles } = useMemo(() => sortAlbumsByLength(value ?? []), [value]);
  if (!value) {
    if (status === 'loading') return <TabsPlace label={texts.discography} shape="square" />;
    return <ListState look="failed" title={texts.couldNotFetchArtistInfo} onRetry={discography.reload} />;
  }
  const common = { shape: 'square', emptyText: texts.noAlbums, icon: 'music_note' } as const;
  return (
    <ItemTabs
      label={texts.discography}
      tabs={[
        { ...common, label: texts.discography, items: value },
        { ...common, label: texts.albums, items: albums },
        { ...common, label: texts.eps, items: eps },
        { ...common, label: texts.singles, items: singles },
      ]}
    />
  );
}

const askDiscography = (artistId: string, signal: AbortSignal) =>
  askItems(
    {
      albumArtistIds: [artistId],
      includeItemTypes: ['musicAlbum'],
      recursive: true,
      sortBy: ['premiereDate', 'productionYear', 'sortName'],
      sortOrder: ['descending'],
      fields: ['primaryImageAspectRatio', 'canDelete'],
    },
    signal,
  );
