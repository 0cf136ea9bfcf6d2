import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { hasRequestsLinkAtom } from '../../../session/requests/requestsAtom';
import { confirm } from '../../../ui/controls/confirm';
import { showMessage } from '../../../ui/controls/showMessage';
import type { PageStack } from '../../../ui/PageStack';
import { openRequestFlow } from '../../requests';
import type { Title } from './Title';

/** What the library doesn't have can be requested. */
export async function requestTitle({ mediaType, tmdbId }: Title, pages: PageStack): Promise<void> {
  if (!store.get(hasRequestsLinkAtom)) {
    const wantsToLink = await confirm({
      title: texts.linkJellyseerr,
      message: texts.jellyseerrNeeded,
      confirmText: texts.goToSettings,
      cancelText: texts.back,
    });
    if (wantsToLink) pages.navigateToRoute(locationOf('settings'));
  } else if (tmdbId === undefined) {
    showMessage(texts.noInformationAvailable);
  } else {
    await openRequestFlow({
      kind: mediaType === 'movie' ? 'movie' : 'series',
      tmdbId,
      seasons: [],
      skipDetails: false,
    });
  }
}
