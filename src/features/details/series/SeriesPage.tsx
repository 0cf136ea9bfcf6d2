import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import type { ValuesOf } from '../../../pages/routes';
import { isFilmPlayingAtom } from '../../../playback/isFilmPlayingAtom';
import { PillBar } from '../../../ui/controls/PillBar';
import { MembersContext } from '../../items';
import { ItemSection, useItem } from '../ItemPage';
import { chooseSeason } from './chooseSeason';
import type { SeriesData } from './createSeriesData';
import { EpisodeList, EpisodesPlace } from './EpisodeList';
import { NextEpisode } from './NextEpisode';
import { nameSeason } from './nameSeason';
import { SeasonsGrid } from './SeasonsGrid';
import styles from './SeriesPage.module.css';
import { TitlePage } from './TitlePage';
import { useFilesOf } from './useFilesOf';
import { useMissingSeasons } from './useMissingSeasons';
import { useSeriesData } from './useSeriesData';

export function SeriesPage({ itemId, seasonIndex, episodeIndex }: ValuesOf<'series'>) {
  const page = useItem(itemId);
  const series = useSeriesData(itemId);
  const { item, status } = page;
  const missing = useMissingSeasons(item);
  const renew = async () => {
    await Promise.all([page.renew(), missing.renew()]);
  };
  return (
    <MembersContext value={useFilesOf(itemId, 'series')}>
      <TitlePage {...page} renew={renew} title={item} series={series} startsBelow={episodeIndex !== undefined}>
        {item && (
          <>
            {/* Hidden until all is there, they could not take the focus: they come anew. */}
            <NextEpisode key={`next ${status}`} series={series} isExpected={!item.userData?.played} />
            <ItemSection title={texts.seasons}>
              <SeasonsGrid series={item} seasons={series.seasons} missing={missing} />
            </ItemSection>
            <Episodes key={`all ${status}`} series={series} seasonNumber={seasonIndex} episodeNumber={episodeIndex} />
          </>
        )}
      </TitlePage>
    </MembersContext>
  );
}

interface EpisodesProps {
  series: SeriesData;
  /** The place that the page was opened for. */
  seasonNumber?: number;
  episodeNumber?: number;
}

/**
 * Those of the season that the user is in, until another one is picked. Whoever presses something there stays in it: a
 * mark may move on what comes next.
 */
function Episodes({ series, seasonNumber, episodeNumber }: EpisodesProps) {
  const { value: seasons = [], status } = useLoaded(series.seasons);
  const next = useLoaded(series.nextEpisodes);
  const [pickedId, setPickedId] = useState<string>();
  const [keptId, keep] = useState<string>();
  const isFilmPlaying = useAtomValue(isFilmPlayingAtom);
  useEffect(() => () => keep(undefined), [isFilmPlaying]); // whoever comes back goes on where they are by then
  const isNextKnown = next.value !== undefined || next.status === 'failed';
  const wanted = seasonNumber ?? (episodeNumber === undefined ? undefined : 1);
  const season =
    seasons.find(({ id }) => id === (pickedId ?? keptId)) ??
    (wanted === undefined && !isNextKnown ? undefined : chooseSeason(seasons, wanted, next.value?.[0]));
  if (!season?.id) {
    if (isNextKnown && status !== 'loading') return null;
    return (
      <ItemSection title={texts.episodes}>
        <EpisodesPlace />
      </ItemSection>
    );
  }
  const wantedEpisode = pickedId ? undefined : episodeNumber;
  const stay = () => keep(season.id);
  return (
    <ItemSection title={texts.episodes} onPointerDownCapture={stay} onKeyDownCapture={stay}>
      {seasons.length > 1 && (
        <PillBar
          label={texts.seasons}
          choices={seasons.map(each => ({ key: each.id ?? '', text: nameSeason(each) }))}
          chosen={season.id}
          onChoose={setPickedId}
          className={styles.choice}
        />
      )}
      <EpisodeList key={season.id} list={series.episodesOf(season.id)} wantedNumber={wantedEpisode} />
    </ItemSection>
  );
}
