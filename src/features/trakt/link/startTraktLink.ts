import { clientInfoAtom } from '../../../core/ClientInfo';
import { store } from '../../../core/host';
import { linkIntoApp } from '../../../core/linkIntoApp';
import { openWebPage } from '../../../core/openWebPage';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { askForTrakt, renewTrakt } from '../../../session/trakt/linkTrakt';
import { type TraktLink, traktAtom } from '../../../session/trakt/traktAtom';
import { showErrorAlert } from '../../../ui/controls/showAlert';
import type { PageStack } from '../../../ui/PageStack';

/**
 * Lets the user link their Trakt account, in a browser or by a code on another device. The answer may come much later:
 * see `renewTrakt` and `hearTraktAnswer`. `isNew`: they have none yet.
 */
export async function startTraktLink(pages: PageStack, destination: string, isNew = false): Promise<void> {
  const { isTv, traktPage, backendAddress } = store.get(clientInfoAtom) ?? {};
  if (store.get(traktAtom) || (await renewTrakt())) return; // they have answered an earlier question
  if (isTv || !traktPage || !backendAddress) {
    pages.push(locationOf('traktConnect'));
    return;
  }
  try {
    await openWebPage(addressOfQuestion(traktPage, await askForTrakt(destination), isNew));
  } catch {
    await showErrorAlert(texts.couldNotOpenBrowser);
  }
}

/** Trakt sends the browser on to the backend, which sends it back into the app. */
export function addressOfQuestion(traktPage: string, link: TraktLink, isNew: boolean): string {
  const { address, token, secret = '', destination = '/' } = link;
  const back = new URL(linkIntoApp(destination));
  back.searchParams.set('secret', secret);
  const redirect = new URL(`${address.replace(/\/$/, '')}/trakt/oauth/redirect`);
  redirect.searchParams.set('access_token', token);
  redirect.searchParams.set('destination', back.href);
  const page = new URL(traktPage);
  page.search = `${new URLSearchParams({
    response_type: 'code',
    client_id: page.searchParams.get('client_id') ?? '',
    redirect_uri: redirect.href,
    signup: String(isNew),
  })}`;
  return page.href;
}
