import { useMemo } from 'react';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import type { ValuesOf } from '../../../pages/routes';
import { MembersContext } from '../../items';
import { ItemPage, ItemSection, useItem } from '../ItemPage';
import type { SeriesData } from './createSeriesData';
import { EpisodeList } from './EpisodeList';
import { fillFromSeries } from './fillFromSeries';
import { NextEpisode } from './NextEpisode';
import { nameSeason } from './nameSeason';
import { TitlePage } from './TitlePage';
import { useFilesOf } from './useFilesOf';
import { useSeriesData } from './useSeriesData';

/** A link may know a season only by its number. */
export function SeasonPage({ parentId, seasonNumber, seasonId }: ValuesOf<'season'>) {
  const series = useSeriesData(parentId);
  if (seasonId) return <KnownSeason seriesId={parentId} seasonId={seasonId} series={series} />;
  return <NumberedSeason seriesId={parentId} seasonNumber={seasonNumber} series={series} />;
}

interface SeasonProps {
  seriesId: string;
  series: SeriesData;
}

function NumberedSeason({ seasonNumber, ...rest }: SeasonProps & { seasonNumber: number }) {
  const { series } = rest;
  const { value, status } = useLoaded(series.seasons);
  const seasonId = value?.find(({ indexNumber }) => indexNumber === seasonNumber)?.id;
  if (seasonId) return <KnownSeason seasonId={seasonId} {...rest} />;
  return <ItemPage status={status === 'loading' ? 'loading' : 'failed'} renew={series.seasons.reload} />;
}

function KnownSeason({ seriesId, seasonId, series }: SeasonProps & { seasonId: string }) {
  const page = useItem(seasonId);
  const parent = useItem(seriesId);
  const item = useMemo(() => page.item && fillFromSeries(page.item, parent.item), [page.item, parent.item]);
  const status = parent.status === 'loading' ? 'loading' : page.status;
  const heading = item && [item.seriesName, nameSeason(item)].filter(Boolean).join(' - ');
  return (
    <MembersContext value={useFilesOf(seasonId, 'season')}>
      <TitlePage {...page} item={item} status={status} title={parent.item} series={series} heading={heading} isLong>
        {/* Hidden until all is there, it could not take the focus: it comes anew. */}
        <NextEpisode key={status} series={series} seasonId={seasonId} />
        <ItemSection title={texts.episodes}>
          <EpisodeList list={series.episodesOf(seasonId)} />
        </ItemSection>
      </TitlePage>
    </MembersContext>
  );
}
