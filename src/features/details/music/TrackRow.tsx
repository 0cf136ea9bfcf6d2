import { Fragment, memo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { buildItemRoute } from '../../../pages';
import { formatClockSeconds } from '../../../ui/formatClockSeconds';
import { PageLink } from '../../../ui/PageLink';
import { ticksToMilliseconds } from '../../../ui/ticksToMilliseconds';
import { FavouriteButton, ItemMenuButton } from '../../items';
import styles from './TrackRow.module.css';

interface TrackRowProps {
  track: BaseItemDto;
  /** Its place in the album. */
  index: number;
  isPlaying: boolean;
  onPlay(index: number): unknown;
}

export const TrackRow = memo(({ track, index, isPlaying, onPlay }: TrackRowProps) => {
  const { id, name, indexNumber, artistItems = [], runTimeTicks } = track;
  return (
    <li className={`${styles.track} ${isPlaying ? styles.playing : ''}`} aria-current={isPlaying || undefined}>
      <span className={styles.number}>{indexNumber}</span>
      <span className={styles.button}>
        <FavouriteButton item={track} />
      </span>
      <div className={styles.words}>
        <button type="button" data-key={id} className={styles.name} dir="auto" onClick={() => onPlay(index)}>
          {name}
        </button>
        {artistItems.length > 0 && <Artists artists={artistItems} />}
      </div>
      <span className={styles.length}>
        {runTimeTicks !== undefined && formatClockSeconds(Math.trunc(ticksToMilliseconds(runTimeTicks) / 1000))}
      </span>
      <span className={styles.button}>
        <ItemMenuButton item={track} />
      </span>
    </li>
  );
});

/** Not for the keys, which would have to pass them on the way to the next track: the menu leads there too. */
const Artists = ({ artists }: { artists: NonNullable<BaseItemDto['artistItems']> }) => (
  <p className={styles.artists} dir="auto">
    {artists.map((artist, index) => (
      <Fragment key={artist.id ?? index}>
        {index > 0 && ', '}
        <PageLink to={buildItemRoute(artist, 'musicArtist')} data-skip="" tabIndex={-1} className={styles.artist}>
          {artist.name}
        </PageLink>
      </Fragment>
    ))}
  </p>
);
