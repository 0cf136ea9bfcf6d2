import { useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { store } from '../../../core/host';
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
  const isFilmPlaying = useAtomValue(isFilmPlayingAtom);
  useEffect(() => {
    if (!isFilmPlaying) return;
    return () => {
      // Without the server nobody tells what was seen.
      if (store.get(serverStateAtom) === 'unreachable') void series.nextEpisodes.renew();
    };
  }, [series, isFilmPlaying]);
  return series;
}
