import { store } from '../../../core/host';
import { mediaServerAtom } from '../../../session/accounts';
import { createSeriesData, type SeriesData } from './createSeriesData';

let latest: { seriesId: string; data: SeriesData } | undefined;
store.sub(mediaServerAtom, () => {
  latest = undefined;
});

/** From a series to its seasons and on to the next one: each page begins with what the one before knew. */
export function findSeriesData(seriesId: string): SeriesData {
  if (latest?.seriesId !== seriesId) latest = { seriesId, data: createSeriesData(seriesId) };
  return latest.data;
}
