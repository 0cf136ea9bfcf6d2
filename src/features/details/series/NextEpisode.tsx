import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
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

/** What the user would see next. Nothing, when all was seen. */
export function NextEpisode({ series, seasonId, isExpected }: NextEpisodeProps) {
  const { value, status } = useLoaded(series.nextEpisodes);
  const [episode] = value ?? [];
  if (!value && status === 'loading' && isExpected) {
    return (
      <ItemSection title={texts.nextUp}>
        <div className={styles.place} aria-busy />
      </ItemSection>
    );
  }
  if (!episode || (seasonId && episode.seasonId !== seasonId)) return null;
  return (
    <ItemSection title={texts.nextUp}>
      <ul>
        <EpisodeRow key={episode.id} episode={episode} hasSeason />
      </ul>
    </ItemSection>
  );
}
