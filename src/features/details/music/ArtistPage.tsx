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
  if (!value) {
    if (status === 'loading') return <TabsPlace label={texts.discography} shape="square" />;
    return <ListState look="failed" title={texts.couldNotFetchArtistInfo} onRetry={discography.reload} />;
  }
  if (value.length === 0) return <ListState look="empty" title={texts.noAlbums} icon="album" />;
  const { albums, eps, singles } = sortAlbumsByLength(value);
  const lengths = [
    { id: 'albums', label: texts.albums, items: albums },
    { id: 'eps', label: texts.eps, items: eps },
    { id: 'singles', label: texts.singles, items: singles },
  ];
  // Where all are of one length, they are the discography.
  const isMixed = lengths.filter(({ items }) => items.length > 0).length > 1;
  const lists = [{ id: 'all', label: texts.discography, items: value }, ...(isMixed ? lengths : [])];
  return <ItemTabs label={texts.discography} lists={lists.map(list => ({ ...list, shape: 'square' }))} />;
}

const askDiscography = (artistId: string, signal: AbortSignal) =>
  askItems(
    {
      albumArtistIds: [artistId],
      includeItemTypes: ['musicAlbum'],
      recursive: true,
      sortBy: ['premiereDate', 'productionYear', 'sortName'],
      sortOrder: ['descending'],
      fields: ['primaryImageAspectRatio', 'canDownload', 'canDelete'],
    },
    signal,
  );
