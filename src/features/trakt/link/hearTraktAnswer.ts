import { appLogger } from '../../../core/appLogger';
import { store } from '../../../core/host';
import { texts } from '../../../l10n';
import { pageEntriesAtom } from '../../../pages';
import { forgetQuestion, renewTrakt } from '../../../session/trakt/linkTrakt';
import { traktLinkAtom } from '../../../session/trakt/traktAtom';
import { runWithLoadingDialog } from '../../../ui/controls/runWithLoadingDialog';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import { showInfo } from '../../../ui/controls/showInfo';
import type { PageStack } from '../../../ui/PageStack';

/**
 * The browser has led back into the app, which asks the backend what was decided. Any page can make such a link: one that
 * doesn't know the app's own question changes nothing and shows nothing.
 */
export async function hearTraktAnswer(pages: PageStack, answer: URLSearchParams): Promise<void> {
  const { secret, destination = '/' } = store.get(traktLinkAtom) ?? {};
  if (!secret || answer.get('secret') !== secret) {
    appLogger.warning('A link tells of a Trakt account that nobody has asked for');
    return;
  }
  if (answer.get('traktConnectResult') !== 'true') {
    await forgetQuestion();
    await showErrorAlert(texts.couldNotLinkTraktAccount);
    return;
  }
  if (!(await runWithLoadingDialog(renewTrakt))) {
    await showInfo(texts.couldNotCompleteTraktLink);
    return;
  }
  const isThere = store.get(pageEntriesAtom).at(-1)?.location === destination;
  if (!isThere) pages.push(destination); // the app has started anew meanwhile
}
