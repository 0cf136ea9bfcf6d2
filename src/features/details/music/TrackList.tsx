import { useCallback, useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { type LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import { ListState } from '../../../ui/cards';
import { groupByDisc, NO_DISC } from './groupByDisc';
import { LongDisc } from './LongDisc';
import styles from './TrackList.module.css';
import { TrackRow } from './TrackRow';

/** An album of more tracks has rows of one height, of which only those in view are in the page. */
const MOST_WHOLE = 100;

interface TrackListProps {
  album: BaseItemDto;
  tracks: LoadedValue<readonly BaseItemDto[]>;
}

/** The tracks of an album by disc. Each of them plays the album from there on. */
export function TrackList({ album, tracks }: TrackListProps) {
  const { value, status } = useLoaded(tracks);
  const discs = useMemo(() => [...groupByDisc(value ?? [])], [value]);
  const playFrom = useCallback(
    (startIndex: number) => playback.playItems({ items: [album], startIndex, shuffle: false }),
    [album],
  );
  if (!value) {
    if (status === 'failed') return <ListState look="failed" onRetry={tracks.reload} />;
    return <div className={styles.place} style={{ '--tracks': album.childCount ?? 1 } as object} aria-busy />;
  }
  if (value.length === 0) return <ListState look="empty" title={texts.nothingToSeeHere} icon="music_note" />;
  return (
    <div className={styles.discs}>
      {discs.map(([disc, those]) => {
        const title = disc === NO_DISC ? texts.songs : texts.discNumber(disc);
        return (
          <section key={disc} aria-label={title} className={styles.disc}>
            {discs.length > 1 && <h2 className={styles.title}>{title}</h2>}
            {value.length > MOST_WHOLE ? (
              <LongDisc tracks={those} onPlay={playFrom} />
            ) : (
              <ol>
                {those.map(({ track, index }) => (
                  <TrackRow key={track.id ?? index} {...{ track, index }} onPlay={playFrom} />
                ))}
              </ol>
            )}
          </section>
        );
      })}
    </div>
  );
}
