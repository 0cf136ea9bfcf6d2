import { type RefObject, useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import type { LongList } from '../../../core/LongList';
import { LongRows } from '../../../ui/rows/LongRows';
import { placeRow } from '../../../ui/rows/placeRow';
import { EpisodeRow } from './EpisodeRow';
import styles from './LongSeason.module.css';

interface LongSeasonProps {
  ref: RefObject<HTMLOListElement | null>;
  list: LongList<BaseItemDto>;
  episodes: readonly (BaseItemDto | undefined)[];
  /** Where the user goes on: it is there for the focus from the beginning. */
  next: number;
  /** The number of the episode that the page was opened for. The list opens there. */
  wantedNumber?: number;
}

/** All episodes of a season of hundreds, which are loaded where the user looks. */
export function LongSeason({ ref, list, episodes, next, wantedNumber }: LongSeasonProps) {
  const [focused, setFocused] = useState(next);
  const { length } = episodes;
  return (
    <div className={styles.season}>
      <LongRows
        ref={ref}
        length={length}
        start={wantedNumber === undefined ? undefined : next}
        kept={focused}
        isHigh
        onLook={list.look}
        onFocus={({ target }) => {
          const row = target.closest('[aria-posinset]');
          if (row) setFocused(Number(row.ariaPosInSet) - 1);
        }}
      >
        {places =>
          places.map(place => {
            const episode = episodes[place];
            if (!episode) return <li key={place} {...placeRow(place, length)} />;
            const isFirst = wantedNumber !== undefined && episode.indexNumber === wantedNumber;
            return <EpisodeRow key={episode.id} {...{ episode, isFirst, place, length }} />;
          })
        }
      </LongRows>
    </div>
  );
}
