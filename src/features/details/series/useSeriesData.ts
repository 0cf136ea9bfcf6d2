import { useEffect, useMemo } from 'react';
import { onLibraryChanged, onReturn, onUserDataChanged } from '../../../session/userData';
import type { SeriesData } from './createSeriesData';
import { findSeriesData } from './findSeriesData';

/** Renewed when something was watched or has come, and when its page is shown again. */
export function useSeriesData(seriesId: string): SeriesData {
  const series = useMemo(() => findSeriesData(seriesId), [seriesId]);
  useEffect(() => {
    const renew = () => void series.renew();
    renew();
    const stops = [onUserDataChanged(() => void series.nextEpisodes.renew()), onLibraryChanged(renew), onReturn(renew)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [series]);
  return series;
}
