import { Fragment, memo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../../common/ticks';
import { buildItemRoute } from '../../../pages';
import { useUserData } from '../../../session/userData';
import { formatClockSeconds } from '../../../ui/formatClockSeconds';
import { PageLink } from '../../../ui/PageLink';
import { usePageStack } from '../../../ui/PageStack';
import { MediaRow } from '../../../ui/rows/MediaRow';
import { placeRow } from '../../../ui/rows/placeRow';
import { DownloadSign, FavouriteButton, ItemMenuButton, listItemActions, usePlayingMark } from '../../items';
import styles from './TrackRow.module.css';

interface TrackRowProps {
  track: BaseItemDto;
  /** Its place in the album. */
  index: number;
  onPlay(index: number): unknown;
  /** Where it stands in `LongRows` of this length. */
  place?: number;
  length?: number;
}

export const TrackRow = memo(({ track, index, onPlay, place, length = 0 }: TrackRowProps) => {
  const { id = '', name = '', indexNumber, artistItems = [], runTimeTicks } = track;
  const userData = useUserData(track);
  const pages = usePageStack();
  return (
    <MediaRow
      id={id}
      number={indexNumber ?? ''}
      title={name}
      subtitle={artistItems.length > 0 && <Artists artists={artistItems} />}
      isCurrent={usePlayingMark(track)}
      onOpen={() => onPlay(index)}
      listMenu={() => listItemActions(track, { userData, pages })}
      {...(place === undefined ? undefined : placeRow(place, length))}
    >
      <DownloadSign item={track} />
      <FavouriteButton item={track} />
      <span className={styles.length}>
        {runTimeTicks !== undefined && formatClockSeconds(Math.trunc(ticksToMilliseconds(runTimeTicks) / 1000))}
      </span>
      <ItemMenuButton item={track} />
    </MediaRow>
  );
});

/** Not for the keys, which would have to pass them on the way to the next track: the menu leads there too. */
const Artists = ({ artists }: { artists: NonNullable<BaseItemDto['artistItems']> }) =>
  artists.map((artist, index) => (
    <Fragment key={artist.id ?? index}>
      {index > 0 && ', '}
      <PageLink to={buildItemRoute(artist, 'musicArtist')} data-skip="" tabIndex={-1} className={styles.artist}>
        {artist.name}
      </PageLink>
    </Fragment>
  ));
