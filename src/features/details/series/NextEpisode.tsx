import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { clientInfoAtom } from '../../../ui/common/ClientInfo';
import { useLoaded } from '../../../ui/common/LoadedValue';
import { ItemSection } from '../ItemPage';
import type { SeriesData } from './createSeriesData';
import { EpisodeRow } from './EpisodeRow';

interface NextEpisodeProps {
  series: SeriesData;
  /** Only when it belongs to this season. */
  seasonId?: string;
  /** Another episode is wanted. */
  isBeside?: boolean;
}

/** What the user would see next. Nothing, when all was seen. */
export function NextEpisode({ series, seasonId, isBeside }: NextEpisodeProps) {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const episode = useLoaded(series.nextEpisodes).value?.[0];
  if (!episode || (seasonId && episode.seasonId !== seasonId)) return null;
  return (
    <ItemSection title={texts.nextUp}>
      <EpisodeRow key={episode.id} episode={episode} hasSeason isFirst={isTv && !isBeside} />
    </ItemSection>
  );
}
