import { store } from '../../../core/host';
import type { Account } from '../../../session/Account';
import { accountAtom } from '../../../session/accountAtom';
import { createSeriesData, type SeriesData } from './createSeriesData';

let latest: { seriesId: string; account?: Account; data: SeriesData } | undefined;

/** From a series to its seasons and on to the next one: each page begins with what the one before knew. */
export function findSeriesData(seriesId: string): SeriesData {
  const account = store.get(accountAtom);
  const isKnown = latest?.seriesId === seriesId && latest.account === account;
  if (!latest || !isKnown) latest = { seriesId, account, data: createSeriesData(seriesId) };
  return latest.data;
}
