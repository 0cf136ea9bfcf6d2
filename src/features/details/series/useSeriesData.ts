import { useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { isFilmPlayingAtom } from '../../../playback/isFilmPlayingAtom';
import { serverStateAtom } from '../../../session/session';
import { useRenewal } from '../../../session/useRenewal';
import { onUserDataChanged } from '../../../session/userData';
import type { SeriesData } from './createSeriesData';
import { findSeriesData } from './findSeriesData';

/** Renewed when something was watched too. */
export function useSeriesData(seriesId: string): SeriesData {
  const series = useMemo(() => findSeriesData(seriesId), [seriesId]);
  useRenewal(series);
  useEffect(() => {
    return onUserDataChanged(() => {
      void series.nextEpisodes.renew();
      void series.seasons.renew(); // of one without a folder of its own, the server doesn't tell the marks
    });
  }, [series]);
  const [isAway, isFilmPlaying] = [useAtomValue(serverStateAtom) === 'unreachable', useAtomValue(isFilmPlayingAtom)];
  useEffect(() => {
    if (isAway && !isFilmPlaying) void series.nextEpisodes.renew(); // nobody else tells what was seen
  }, [series, isAway, isFilmPlaying]);
  return series;
}
