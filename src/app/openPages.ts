import { atom } from 'jotai';
import { clientInfoAtom } from '../core/ClientInfo';
import { clientSettingsAtom } from '../core/clientSettings';
import { appLinkAtom, store } from '../core/host';
import { findRedirect, pageEntriesAtom, type Session, startPages } from '../pages';
import { playback } from '../playback/playback';
import { mediaServerAtom, savedUsersAtom } from '../session/accounts';
import { currentUserAtom, sessionAtom } from '../session/session';
import type { PageStack } from '../ui/PageStack';
import { logScreenViews } from './logScreenViews';
import { readAppLink } from './readAppLink';

const isAdministratorAtom = atom(get => get(currentUserAtom)?.isAdministrator);

/** The app's pages, which links from outside open too. */
export function openPages(): PageStack {
  const pages = startPages(store, readSession);
  logScreenViews(store);
  store.sub(mediaServerAtom, () => {
    closeQuestions(); // each belongs to a page
    const visible = store.get(pageEntriesAtom).at(-1)!;
    store.set(pageEntriesAtom, [visible]); // the others belong to the user before
    pages.go(visible.location); // or to where the guards lead whoever has signed out
  });
  store.sub(isAdministratorAtom, () => {
    if (!findRedirect(store.get(pageEntriesAtom).at(-1)!.page, readSession())) return;
    closeQuestions();
    pages.back(); // away from a page that is for others now
  });
  const followAppLink = () => {
    const link = store.get(appLinkAtom);
    if (!link) return;
    store.set(appLinkAtom, undefined);
    const location = readAppLink(link);
    if (!location) return;
    const values = new URLSearchParams(location.split('?')[1]);
    if (values.get('traktConnectResult')) {
      void import('../features/trakt').then(it => it.hearTraktAnswer(pages, values));
      return;
    }
    closeQuestions(); // else they would hide the page that the link opens
    leaveFilmOrBook(); // as these would
    pages.push(location);
  };
  store.sub(appLinkAtom, followAppLink);
  followAppLink();
  return pages;
}

/** A film in a small window hides nothing. On a television, or in a window of its own, it plays on. */
function leaveFilmOrBook(): void {
  if (!document.querySelector('dialog:modal')) return;
  if (store.get(playback.isElsewhereAtom)) playback.setAside(true);
  else void playback.close();
}

/** What plays, or is read, goes by itself when it has to: a film plays on when its server has moved. */
function closeQuestions(): void {
  const questions = document.querySelectorAll<HTMLDialogElement>('dialog:modal:not([data-area=player], [data-book])');
  for (const dialog of questions) dialog.close();
  document.querySelector<HTMLElement>('[popover=auto]:popover-open')?.hidePopover(); // a menu would come back with its page
}

function readSession(): Session {
  const { knowsFeatures, requireLoginToViewDownloads } = store.get(clientSettingsAtom);
  return {
    ...store.get(sessionAtom),
    mustSignInForDownloads: requireLoginToViewDownloads,
    isNewcomer: !knowsFeatures,
    signsInByCode:
      store.get(clientInfoAtom)?.isTv && store.get(savedUsersAtom).every(({ hasPassword }) => hasPassword !== false),
    isAdministrator: store.get(currentUserAtom)?.isAdministrator,
  };
}
