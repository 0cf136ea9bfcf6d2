import { useRef } from 'react';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { useStanding } from '../../../ui/useStanding';
import { ItemSection } from '../ItemPage';
import type { SeriesData } from './createSeriesData';
import { EpisodeRow } from './EpisodeRow';
import styles from './NextEpisode.module.css';

interface NextEpisodeProps {
  series: SeriesData;
  /** Only when it belongs to this season. */
  seasonId?: string;
  /** There will be one: its place stands while it is on its way. */
  isExpected?: boolean;
}

const PLACE = 'place';

/** What the user would see next. Nothing, when all was seen. */
export function NextEpisode({ series, seasonId, isExpected }: NextEpisodeProps) {
  const { value, status } = useLoaded(series.nextEpisodes);
  const section = useRef<HTMLElement>(null);
  const isLoading = status === 'loading';
  const place = !value && isLoading && isExpected ? PLACE : undefined;
  const episode = value?.find(each => !seasonId || each.seasonId === seasonId);
  const standing = useStanding(section, episode ?? place, isLoading);
  if (!standing) return null;
  return (
    <ItemSection ref={section} title={texts.nextUp}>
      {standing === PLACE ? (
        <div className={styles.place} aria-busy={isLoading} />
      ) : (
        <ul>
          <EpisodeRow key={standing.id} episode={standing} hasSeason />
        </ul>
      )}
    </ItemSection>
  );
}
