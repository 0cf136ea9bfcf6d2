import { useMemo } from 'react';
import { buildItemRoute } from '../../../app/pages';
import { texts } from '../../../l10n';
import { LoadedValue } from '../../../ui/common/LoadedValue';
import { PageLink } from '../../../ui/common/PageLink';
import { askItems } from '../askItems';
import { ItemPage, SimilarTitles, useItem } from '../ItemPage';
import styles from './AlbumPage.module.css';
import { TrackList } from './TrackList';

export function AlbumPage({ itemId }: { itemId: string }) {
  const { item, status, renew } = useItem(itemId);
  const tracks = useMemo(() => new LoadedValue(signal => askTracks(itemId, signal)), [itemId]);
  const renewAll = async () => {
    await Promise.all([renew(), tracks.renew()]);
  };
  const { albumArtist, albumArtists } = item ?? {};
  const artist = albumArtists?.[0];
  // The keys go to the play button first, and find the artist in the menu.
  return (
    <ItemPage
      item={item}
      status={status}
      renew={renewAll}
      subtitle={
        albumArtist &&
        artist?.id && (
          <PageLink to={buildItemRoute(artist, 'musicArtist')} data-skip="" tabIndex={-1} className={styles.artist}>
            {texts.byArtist(albumArtist)}
          </PageLink>
        )
      }
    >
      {item && (
        <>
          <TrackList album={item} tracks={tracks} />
          <SimilarTitles item={item} />
        </>
      )}
    </ItemPage>
  );
}

const askTracks = (parentId: string, signal: AbortSignal) =>
  askItems({ parentId, sortBy: ['sortName'], sortOrder: ['ascending'], fields: ['canDelete'] }, signal);
