import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { flushSync } from 'react-dom';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import type { LongList } from '../../../core/LongList';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { useMoreNearEnd } from '../../../ui/useMoreNearEnd';
import styles from './EpisodeList.module.css';
import { EpisodeRow } from './EpisodeRow';
import { LongSeason } from './LongSeason';

const FIRST_EPISODES = 10;
/** So many join them at once, before the end comes into view. */
const MORE_EPISODES = 50;
/** Whoever wants to see more of them gets rows of one height, of which only those in view are in the page. */
const MOST_WHOLE = 300;

interface EpisodeListProps {
  list: LongList<BaseItemDto>;
  /** The number of the episode that the page was opened for. */
  wantedNumber?: number;
}

/** The first episodes. Whoever wants more gets them all, as the end comes near. */
export function EpisodeList({ list, wantedNumber }: EpisodeListProps) {
  const { items, status } = useSyncExternalStore(list.subscribe, list.getState);
  const rows = useRef<HTMLOListElement>(null);
  const end = useRef<HTMLDivElement>(null);
  const [count, setCount] = useState(
    Math.ceil(Math.max(FIRST_EPISODES, wantedNumber ?? 0) / FIRST_EPISODES) * FIRST_EPISODES,
  );
  const [wantsAll, setWantsAll] = useState(false);
  const isLong = items.length > MOST_WHOLE && (wantsAll || count > MOST_WHOLE);
  const hasMore = items.length > count && !isLong;
  const hasFailed = status === 'failed';

  useEffect(() => {
    if (!isLong) list.look(0, Math.min(count, MOST_WHOLE) - 1);
  }, [list, count, isLong]);

  useMoreNearEnd(end, wantsAll && hasMore, count, () => setCount(count + MORE_EPISODES));

  const showMore = () => {
    const next = items[count]?.id;
    // At once: in a long season the button goes, and the focus with it.
    flushSync(() => {
      setWantsAll(true);
      setCount(count + MORE_EPISODES);
    });
    const row = rows.current?.querySelector<HTMLElement>(`[data-key="${next}"]`);
    row?.focus();
    row?.closest('li')?.scrollIntoView({ block: 'nearest' }); // all of it
  };

  if (items.length === 0) {
    if (hasFailed) return <ListState look="failed" title={texts.errorLoadingEpisodes} onRetry={() => list.refresh()} />;
    if (status === 'loading') return <EpisodesPlace />;
    return <ListState look="empty" icon="tv" title={texts.noEpisodesForThisSeason} />;
  }
  const wantedPlace = (wantedNumber ?? 1) - (items[0]?.indexNumber ?? 1); // some count on from season to season
  return (
    <>
      {isLong ? (
        <LongSeason
          ref={rows}
          list={list}
          episodes={items}
          next={wantsAll ? count - MORE_EPISODES : Math.max(0, Math.min(wantedPlace, items.length - 1))}
          wantedNumber={wantsAll ? undefined : wantedNumber}
        />
      ) : (
        <ol ref={rows} className={styles.episodes}>
          {items
            .slice(0, count)
            .map((episode, index) =>
              episode ? (
                <EpisodeRow
                  key={episode.id}
                  episode={episode}
                  isFirst={wantedNumber !== undefined && episode.indexNumber === wantedNumber}
                />
              ) : (
                <li key={index} className={styles.row} />
              ),
            )}
        </ol>
      )}
      {(hasMore || hasFailed) && (
        <div ref={end} className={styles.end}>
          {hasFailed && <p role="alert">{texts.errorLoadingEpisodes}</p>}
          <Button kind="text" onClick={hasFailed ? () => list.renew().catch(() => {}) /* then this stays */ : showMore}>
            {hasFailed ? texts.retry : texts.showMoreEpisodes}
          </Button>
        </div>
      )}
    </>
  );
}

/** Stands until they come, so that the window has no reason to scroll up. */
export const EpisodesPlace = () => <div className={styles.place} aria-busy />;
