import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
import { runWithLoadingDialog } from '../../../ui/controls/runWithLoadingDialog';
import { showMessage } from '../../../ui/controls/showMessage';
import type { PageStack } from '../../../ui/PageStack';
import { openRequestFlow } from '../../requests';
import { findRelease } from './findRelease';
import type { Release } from './Release';

/** Opens the episode's page. The user may ask for a series or a season that the library lacks. */
export async function openRelease(release: Release, pages: PageStack): Promise<void> {
  let closed: AbortSignal | undefined;
  try {
    const { series, season, episode } = await runWithLoadingDialog(signal => {
      closed = signal;
      return findRelease(release, signal);
    });
    if (episode) return pages.navigateToRoute(buildItemRoute(episode));
    const { tmdbId, seriesName } = release;
    if (!season && tmdbId !== undefined) {
      await openRequestFlow({ kind: 'series', tmdbId, seasons: [], skipDetails: false, item: series });
      return;
    }
    const name = `${seriesName} ${texts.seasonEpisodeShort(release.episode, release.season)}`;
    showMessage(texts.notInYourLibrary(name), { kind: 'error' });
  } catch (error) {
    if (closed?.aborted) return;
    appLogger.warning('A release could not be looked up', error);
    showMessage(describeFailure(error), { kind: 'error' });
  }
}
