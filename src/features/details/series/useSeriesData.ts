import { useEffect, useMemo } from 'react';
import { onLibraryChanged, onReturn, onUserDataChanged } from '../../items/userData';
import type { SeriesData } from './createSeriesData';
import { findSeriesData } from './findSeriesData';

/** Renewed when something was watched or has come, and when its page is shown again. */
export function useSeriesData(seriesId: string): SeriesData {
  const series = useMemo(() => findSeriesData(seriesId), [seriesId]);
  useEffect(() => {
    const renewHeads = () => void series.renewHeads();
    renewHeads();
    const stops = [
      onUserDataChanged(() => void series.nextEpisodes.renew()),
      onLibraryChanged(({ foldersAddedTo = [], foldersRemovedFrom = [] }) => {
        renewHeads();
        series.renewEpisodes([...foldersAddedTo, ...foldersRemovedFrom]);
      }),
      onReturn(renewHeads),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [series]);
  return series;
}
