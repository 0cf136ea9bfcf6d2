import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import type { PagedList } from '../../../core/PagedList';
import { texts } from '../../../l10n';
import { ListState } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { EPISODES_AT_ONCE } from './createSeriesData';
import styles from './EpisodeList.module.css';
import { EpisodeRow } from './EpisodeRow';

interface EpisodeListProps {
  list: PagedList<BaseItemDto>;
  /** The number of the episode that the page was opened for. */
  wantedNumber?: number;
}

/** The first episodes. Whoever wants more gets them all, as the end comes near. */
export function EpisodeList({ list, wantedNumber }: EpisodeListProps) {
  const { items, status } = useSyncExternalStore(list.subscribe, list.getState);
  const rows = useRef<HTMLOListElement>(null);
  const end = useRef<HTMLDivElement>(null);
  const [wantsAll, setWantsAll] = useState(false);
  const hasMore = items.length > 0 && items.length % EPISODES_AT_ONCE === 0 && status !== 'pageEmpty';

  useEffect(() => {
    if (!wantsAll || !hasMore) return;
    const root = end.current!.closest('[data-scroller]');
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && list.loadPage(), {
      root,
      rootMargin: '100%',
    });
    observer.observe(end.current!);
    return () => observer.disconnect();
  }, [wantsAll, hasMore, list, items]);

  // The list may be known from before, without the wanted one.
  const isShort = hasMore && status === 'wait' && items.length < (wantedNumber ?? 0);
  useEffect(() => {
    if (isShort) void list.loadPage();
  }, [isShort, list]);

  const showMore = async () => {
    const pressed = document.activeElement;
    await list.loadPage();
    if (list.getState().status === 'pageError') return;
    setWantsAll(true);
    requestAnimationFrame(() => {
      if (pressed === document.activeElement) rows.current?.children[items.length]?.querySelector('a')?.focus();
    });
  };

  if (status === 'firstError') {
    return <ListState look="failed" title={texts.errorLoadingEpisodes} onRetry={list.loadPage} />;
  }
  if (status === 'firstEmpty') return <ListState look="empty" icon="tv" title={texts.noEpisodesForThisSeason} />;
  if (items.length === 0) return <div className={styles.place} aria-busy />;
  return (
    <>
      <ol ref={rows} className={styles.episodes}>
        {items.map(episode => (
          <li key={episode.id}>
            <EpisodeRow
              episode={episode}
              isFirst={wantedNumber !== undefined && episode.indexNumber === wantedNumber}
            />
          </li>
        ))}
      </ol>
      {hasMore && (
        <div ref={end} className={styles.end}>
          {status === 'pageError' && <p role="alert">{texts.errorLoadingEpisodes}</p>}
          <Button kind="text" isBusy={status === 'pageLoad'} onClick={showMore}>
            {status === 'pageError' ? texts.retry : texts.showMoreEpisodes}
          </Button>
        </div>
      )}
    </>
  );
}
