import type { ValuesOf } from '../../../app/pages/routes';
import { texts } from '../../../l10n';
import { useLoaded } from '../../../ui/common/LoadedValue';
import { ItemPage, ItemSection, SimilarTitles, useItem } from '../ItemPage';
import type { SeriesData } from './createSeriesData';
import { EpisodeList } from './EpisodeList';
import { NextEpisode } from './NextEpisode';
import { TitlePage } from './TitlePage';
import { useSeriesData } from './useSeriesData';

/** A link may know a season only by its number. */
export function SeasonPage({ parentId, seasonNumber, seasonId }: ValuesOf<'season'>) {
  const series = useSeriesData(parentId);
  if (seasonId) return <KnownSeason seasonId={seasonId} series={series} />;
  return <NumberedSeason seasonNumber={seasonNumber} series={series} />;
}

function NumberedSeason({ seasonNumber, series }: { seasonNumber: number; series: SeriesData }) {
  const { value, status } = useLoaded(series.seasons);
  const seasonId = value?.find(({ indexNumber }) => indexNumber === seasonNumber)?.id;
  if (seasonId) return <KnownSeason seasonId={seasonId} series={series} />;
  return <ItemPage status={status === 'loading' ? 'loading' : 'failed'} renew={series.seasons.reload} />;
}

function KnownSeason({ seasonId, series }: { seasonId: string; series: SeriesData }) {
  const page = useItem(seasonId);
  const { item } = page;
  const heading = [item?.seriesName, item?.name].filter(Boolean).join(' - ');
  return (
    <TitlePage {...page} series={series} heading={heading}>
      <NextEpisode series={series} seasonId={seasonId} />
      <ItemSection title={texts.episodes}>
        <EpisodeList list={series.episodesOf(seasonId)} />
      </ItemSection>
      {item && <SimilarTitles item={item} />}
    </TitlePage>
  );
}
