import { atom } from 'jotai';
import { downloadsAtom, store } from '../core/host';
import { locationOf, pageEntriesAtom } from '../pages';
import { mediaServerAtom } from '../session/accounts';
import { serverStateAtom } from '../session/session';
import type { PageStack } from '../ui/PageStack';

/** The user looks at the downloads only because the home page had nothing to show. */
export const isKeptFromHomeAtom = atom(false);

/** The app opens on what plays without a server when none is in reach, unless the user is already at something else. */
export function openOnDownloads(pages: PageStack): void {
  const opened = store.get(pageEntriesAtom);
  if (opened.length > 1) return; // a link has led to its page
  const stops = [serverStateAtom, downloadsAtom, pageEntriesAtom].map(each => store.sub(each, decide));
  const touches = ['keydown', 'pointerdown', 'wheel'] as const;
  for (const touch of touches) window.addEventListener(touch, leave);
  decide();

  function decide(): void {
    const state = store.get(serverStateAtom);
    const isAway = state === 'unreachable' || !(store.get(mediaServerAtom) || navigator.onLine);
    if ((state !== 'unknown' && !isAway) || store.get(pageEntriesAtom) !== opened) return void leave();
    const canPlay = [...store.get(downloadsAtom).values()].some(({ status }) => status === 'complete');
    if (!isAway || !canPlay) return;
    leave();
    pages.push(locationOf('downloads'));
    store.set(isKeptFromHomeAtom, true);
    const stopWaiting = store.sub(pageEntriesAtom, () => {
      store.set(isKeptFromHomeAtom, false);
      stopWaiting();
    });
  }

  function leave(): void {
    for (const stop of stops) stop();
    for (const touch of touches) window.removeEventListener(touch, leave);
  }
}
