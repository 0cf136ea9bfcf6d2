import { useEffect, useMemo, useRef } from 'react';
import { onLibraryChanged, onReturn, onUserDataChanged } from '../../items/userData';
import { createSeriesData, type SeriesData } from './createSeriesData';

/** Renewed when something was watched or has come, also while the page was hidden. */
export function useSeriesData(seriesId: string): SeriesData {
  const series = useMemo(() => createSeriesData(seriesId), [seriesId]);
  const wasHidden = useRef(false);
  useEffect(() => {
    const renewHeads = () => void series.renewAll([]);
    if (wasHidden.current) renewHeads();
    const stops = [
      onUserDataChanged(() => void series.nextEpisodes.renew()),
      onLibraryChanged(({ foldersAddedTo = [], foldersRemovedFrom = [] }) => {
        void series.renewAll(new Set([...foldersAddedTo, ...foldersRemovedFrom]));
      }),
      onReturn(renewHeads),
    ];
    return () => {
      wasHidden.current = true;
      for (const stop of stops) stop();
    };
  }, [series]);
  return series;
}
