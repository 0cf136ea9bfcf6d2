import { useMemo, useState } from 'react';
import type { BaseItemDto, PersonKind } from '../../../api/jellyfin/models';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
import { listTracks } from '../../../playback/queue/listTracks';
import { requireAccount } from '../../../session/accountAtom';
import { PageLink } from '../../../ui/PageLink';
import { useLayout } from '../../../ui/useLayout';
import { MembersContext } from '../../items';
import { ItemPage, listMakers, listVersions, SimilarTitles, useItem } from '../ItemPage';
import { useLiveValue } from '../useLiveValue';
import styles from './AlbumPage.module.css';
import { TrackList } from './TrackList';

const NO_TRACKS: readonly BaseItemDto[] = [];

export function AlbumPage({ itemId }: { itemId: string }) {
  const page = useItem(itemId);
  const { item, renew } = page;
  const tracks = useLiveValue(itemId, askTracks);
  const { value: members = NO_TRACKS } = useLoaded(tracks);
  const { isCompact } = useLayout();
  const [versionId, chooseVersion] = useState<string>();
  const renewAll = async () => {
    await Promise.all([renew(), tracks.renew()]);
  };
  const { albumArtist, albumArtists, people = [], mediaSources = [] } = item ?? {};
  const artist = albumArtists?.[0];
  const peopleOf = (kind: PersonKind) => people.filter(({ type }) => type === kind);
  // The keys go to the play button first, and find the artist in the menu.
  return (
    <MembersContext value={useMemo(() => ({ holderId: itemId, members }), [itemId, members])}>
      <ItemPage
        {...page}
        renew={renewAll}
        facts={[
          ...(isCompact ? listMakers(peopleOf('director'), peopleOf('writer')) : []),
          ...listVersions(item ?? {}, versionId, chooseVersion),
        ]}
        streams={versionId ? { mediaSourceIndex: mediaSources.findIndex(({ id }) => id === versionId) } : undefined}
        subtitle={
          albumArtist &&
          artist?.id && (
            <PageLink to={buildItemRoute(artist, 'musicArtist')} data-skip="" tabIndex={-1} className={styles.artist}>
              {texts.byArtist(albumArtist)}
            </PageLink>
          )
        }
        end={item && <SimilarTitles item={item} />}
      >
        {item && <TrackList album={item} tracks={tracks} />}
      </ItemPage>
    </MembersContext>
  );
}

const askTracks = (albumId: string, signal: AbortSignal) => listTracks(requireAccount(), albumId, signal);
