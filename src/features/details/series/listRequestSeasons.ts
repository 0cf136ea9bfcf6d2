import type { TvDetails } from '../../../api/seerr/models';
import { texts } from '../../../l10n';
import { describeSeason, seasonEntries } from '../../requests';
import { requestTitle } from '../ItemPage';
import type { MissingSeason } from './MissingSeason';

/** All seasons that the request service knows: which of them are missing, the library tells. */
export const listRequestSeasons = (details?: TvDetails): readonly MissingSeason[] =>
  seasonEntries(details).map(season => ({
    number: season.seasonNumber,
    status: () => (season.canBeRequested ? texts.addToLibrary : describeSeason(season).text),
    isSettled: !season.canBeRequested,
    request: series => requestTitle(series, [season.seasonNumber]),
  }));
